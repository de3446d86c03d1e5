/*
 * Lays out the style kit on sheets: buttons, rows, marks, texts, controls, two popups and the
 * scenery. The builders return a box that fills the canvas made by GalleryScene.Open, with pieces
 * set either by On, from the upper left corner, or by an anchor within their row. Nothing here
 * reacts to the game; texts, amounts and states are fixed samples. Half and SwitchedOn hand back
 * what they are given, so a state can be set in the middle of a layout expression.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Engine;
using Glimmerix.Ui;

namespace Glimmerix.Desktop;

/// <summary>The style kit, piece by piece.</summary>
static class KitScenes
{
    /// <summary>
    /// Inside this class the methods Buttons and Marks hide the types of the same name, so those
    /// are written Ui.Buttons and Ui.Marks. The scene named Scenery is built by Backdrop, as a
    /// method called Scenery would hide the type that it and the popups use.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("Gallery/Buttons", Buttons);
        Templates.Add("Gallery/Rows", Rows);
        Templates.Add("Gallery/Marks", Marks);
        Templates.Add("Gallery/Texts", Texts);
        Templates.Add("Gallery/Controls", Controls);
        Templates.Add("Gallery/Popup", Popup);
        Templates.Add("Gallery/SmallPopup", SmallPopup);
        Templates.Add("Gallery/Scenery", Backdrop);
    }

    static SceneObject Buttons()
    {
        // Quiet is the only look not taken in its OnNight form. The strip of paper below is there
        // for it and lies behind its row, the fourth, at 80 + 3 * 130 = 470.
        ButtonLook[] looks = [ButtonLook.Primary.OnNight, ButtonLook.Secondary.OnNight, ButtonLook.Free.OnNight, ButtonLook.Quiet];
        SceneObject scene = Pieces.Box("Buttons", Pieces.Picture("Paper", null, Palette.Paper).Filling(0, 100, 0, 400)).Filling();
        for (int row = 0; row < looks.Length; row++)
        {
            // Kept in a variable because it has to be switched off before it is placed; the other
            // buttons are made in place.
            TicketButton disabled = Ui.Buttons.Make(looks[row], "Retry");
            disabled.Interactable = false;
            scene.With(
                Ui.Buttons.Make(looks[row], "Play").On(140, 80 + row * 130),
                disabled.On(340, 80 + row * 130),
                Ui.Buttons.Make(looks[row], "Refill all now", 300, 64, currency: "c-diamond").On(610, 80 + row * 130),
                Ui.Buttons.Make(looks[row], "Take", 112, 40).On(850, 80 + row * 130),
                Ui.Buttons.Make(looks[row], "Songs", 170, 56, icon: "i-play").On(1020, 80 + row * 130));
        }

        // Goes over all the buttons, but only those made with a currency have this path. For the
        // rest Find gives null and the pattern passes over them. The path follows the inner build
        // of the button, so a change there would leave the prices unset without an error.
        foreach (TicketButton priced in scene.GetAllInTree<TicketButton>(includeInactive: true))
            if (priced.Transform.Find("Base/Price/Text") is { } amount)
                amount.Get<Label>()!.Text = "30";

        return scene;
    }

    /// <summary>
    /// Two columns of rows 524 wide, with middles at 290 and 846: they cover 28 to 552 and 584 to
    /// 1108. The tile, 158 wide at 107, starts at the same 28. Within a row, pieces on the right
    /// are anchored at 1 with a negative offset, so they keep their distance from the right edge if
    /// the width changes.
    /// </summary>
    static SceneObject Rows() => Pieces.Box("Rows",
        Tickets.Row("Ranking", 524,
            Ui.Marks.Grade(3).MiddleAt(0, 0.5f, 42),
            Tickets.TwoLines("Player name", "Lumivane", 220).MiddleAt(0, 0.5f, 190),
            Text.Number("968,240", 20).Sized(160, 30).At(1, 0.5f, -20)).On(290, 80),
        Tickets.Row("Mission", 524,
            Pieces.Icon("i-mission").MiddleAt(0, 0.5f, 42),
            Text.Row("Clear 3 songs on Normal").Sized(260, 44).At(0, 0.5f, 82, 12),
            Half(Bars.Progress(220)).At(0, 0.5f, 82, -14),
            Pieces.Good("c-point").MiddleAt(1, 0.5f, -82),
            Text.Number("500").Sized(50, 26).At(1, 0.5f, -16)).On(846, 80),
        Tickets.Row("Gift", 524,
            Pieces.Good("c-gift", 40).MiddleAt(0, 0.5f, 38),
            Tickets.TwoLines("Welcome gift", "Expires in 6 days", 260).MiddleAt(0, 0.5f, 206),
            Ui.Buttons.Primary("Take", 112, 40).At(1, 0.5f, -16)).On(290, 180),
        Tickets.Row("Setting", 524,
            Text.Row("Music").Sized(160, 44).At(0, 0.5f, 24),
            SwitchedOn(Bars.Switch()).At(1, 0.5f, -28)).On(846, 180),
        Tickets.Tile("Tile", 158, 202,
            Pieces.Good("c-phones", 64).MiddleAt(0.5f, 0.5f, 0, 30),
            Text.Small("5 headphones", align: TextAlign.Center).Sized(140, 40).At(0.5f, 0, 0, 48),
            Ui.Buttons.Secondary("Buy", 134, 40).At(0.5f, 0, 0, 12)).On(107, 350),
        SwitchedOn(Tickets.Tab("Featured", "i-gift")).On(300, 280),
        Tickets.Tab("Card packs", "i-cards").On(300, 346),
        Tickets.Tab("Diamonds").On(300, 412),
        Tickets.Field(280, "2 to 12 letters").On(560, 300)).Filling();

    static SceneObject Marks()
    {
        SceneObject scene = Pieces.Box("Marks").Filling();
        // Grades are passed by number, 0 to 4, and below them difficulties 0 to 2.
        for (int grade = 0; grade < 5; grade++)
            scene.With(Ui.Marks.Grade(grade, 72).On(100 + grade * 110, 90));

        for (int difficulty = 0; difficulty < 3; difficulty++)
            scene.With(Ui.Marks.Difficulty(difficulty).On(720 + difficulty * 130, 90));

        string[] goods = ["c-diamond", "c-point", "c-phones"];
        for (int i = 0; i < goods.Length; i++)
        {
            (SceneObject chip, Label amount, _) = Ui.Marks.Currency(goods[i]);
            // The headphones get an amount with a limit, the other two a plain amount with a
            // separator, so the chip is seen with both kinds of text.
            amount.Text = i == 2 ? "8 / 10" : "84,300";
            scene.With(chip.On(120 + i * 170, 200));
        }

        scene.With(
            Ui.Marks.Dot().On(680, 200), Ui.Marks.Count(3).Badge.On(720, 200), Ui.Marks.Chip("2 days left").On(820, 200),
            Ui.Marks.Chip("New", Palette.Good, "i-check").On(960, 200));
        string[] icons =
        [
            "i-play", "i-cards", "i-store", "i-group", "i-rank", "i-mail", "i-mission", "i-gear", "i-gift", "i-sort", "i-filter", "i-clock",
            "i-lock", "i-check", "i-close", "i-back", "i-plus", "i-pause", "i-heart", "i-flame", "star", "Earth", "VolumeHigh",
        ];
        // Twelve icons to a row. Number 13 has the remainder 1 and the quotient 1, so it stands at
        // x = 60 + 60 = 120 and y = 300 + 60 = 360.
        for (int i = 0; i < icons.Length; i++)
            scene.With(Pieces.Icon(icons[i], Palette.Paper, 32).On(60 + i % 12 * 60, 300 + i / 12 * 60));

        return scene;
    }

    /// <summary>
    /// The paper stops 568 short of the right edge. Texts placed at 284 lie on it in their usual
    /// colour; those at 852 lie on the dark ground and are given the paper's colour to be readable.
    /// </summary>
    static SceneObject Texts() => Pieces.Box("Texts", Pieces.Picture("Paper", null, Palette.Paper).Filling(0, 0, 568),
        Text.Header("Screen title").Sized(400, 40).On(284, 50),
        Text.Button("Buttons and menus").Sized(400, 30).On(284, 100),
        Text.Row("Titles of rows", align: TextAlign.Center).Sized(400, 30).On(284, 140),
        Text.Body("Every song uses one pair of headphones. The next pair is on its way.").Sized(400, 60).On(284, 200),
        Text.Small("Names of fields", align: TextAlign.Center).Sized(400, 24).On(284, 250),
        Text.Caption("Small remarks", align: TextAlign.Center).Sized(400, 20).On(284, 280),
        Text.Number("1,234,567", 64, align: TextAlign.Center).Sized(460, 80).On(284, 350),
        Text.Body("Tags: <b>bold</b>, <i>slanted</i>, <size=24>large</size>, <color=#C4243B>coloured</color>.").Sized(460, 60).On(284, 440),
        Text.Header("On the night", Palette.Paper).Sized(400, 40).On(852, 50),
        Text.Body("한국어 · 日本語 · 简体中文 · 繁體中文 · ไทย · العربية", color: Palette.Paper)
            .Sized(460, 60).On(852, 120)).Filling();

    /// <summary>
    /// The switch and the bar appear twice, to show off beside on, and the plain bar beside a
    /// thicker one with a colour and a gleam.
    /// </summary>
    static SceneObject Controls() => Pieces.Box("Controls", Pieces.Picture("Paper", null, Palette.Paper).Filling(),
        Bars.Switch().On(100, 80), SwitchedOn(Bars.Switch()).On(200, 80),
        Half(Bars.Progress(240)).On(700, 80), Half(Bars.Progress(280, 20, Palette.Marigold, gleams: true)).On(980, 80),
        Tickets.Field(280, "Your name").On(200, 180), Ui.Buttons.Round("i-gear").On(420, 180), Ui.Buttons.Close().On(500, 180)).Filling();

    static SceneObject Popup()
    {
        var frame = new PopupFrame("Popup", PopupWidth.Medium);
        frame.Title.Text = "Out of headphones";
        frame.AddMessage().Text = "Every song uses one pair of headphones.\nThe next pair is on its way.";
        // The bar is 16 thick, and the same 16 is given as its height in the frame's column.
        // Change both together.
        frame.Insert(Half(Bars.Progress(296, 16, Palette.Coral, gleams: true)).Object.High(16));
        ((Label)frame.AddButton("Cancel", ButtonLook.Quiet).Inked[0]).Text = "Wait";
        ((Label)frame.AddButton("Ok", ButtonLook.Primary).Inked[0]).Text = "Refill";
        return Pieces.Box("Scene", Scenery.DuskSky(), frame.Root).Filling();
    }

    /// <summary>
    /// The narrow width with one button and no bar, to compare with the popup above. The cast needs
    /// the button's first inked part to be its label, and throws if it is not.
    /// </summary>
    static SceneObject SmallPopup()
    {
        var frame = new PopupFrame("Popup", PopupWidth.Small);
        frame.Title.Text = "Reward";
        frame.AddMessage().Text = "50 diamonds";
        ((Label)frame.AddButton("Ok", ButtonLook.Primary).Inked[0]).Text = "Take";
        return Pieces.Box("Scene", Scenery.DuskSky(), frame.Root).Filling();
    }

    /// <summary>
    /// The order is the order of drawing: the sky at the back, the disc on it, the crowd in front.
    /// </summary>
    static SceneObject Backdrop() => Pieces.Box("Scene", Scenery.DuskSky(),
        Scenery.SplitDisc(262, Color.Parse("FF6F69"), Color.Parse("FFD36B")).On(852, 330), Scenery.Crowd()).Filling();

    /// <summary>
    /// Sets 0.6 and not a true half, so the end of the filling lies a little past the middle.
    /// </summary>
    static FillBar Half(FillBar bar)
    {
        bar.Part = 0.6f;
        return bar;
    }

    /// <summary>
    /// Generic so that a tab comes back as a tab and a switch as a switch, whichever was passed in.
    /// </summary>
    static T SwitchedOn<T>(T toggle) where T : Toggle
    {
        toggle.IsOn = true;
        return toggle;
    }
}
