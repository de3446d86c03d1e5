/*
 * Builds the popup's scene in code and hands its parts to the views that fill them later. Register
 * gives Build to the popup system. Build sets up a stage with the two messages and below it the
 * panels from Release and Birthdays, which both start from Panel. The day's texts come later, when
 * MusicAnniversaryPopup.OnRefresh passes its data to the two views, so Build has to store both in
 * the popup first.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The popup with a song's bonus of the day. Below the sum stand the release's anniversary and the birthdays.</summary>
static class AnniversaryTemplate
{
    const float Width = 474, Height = 244, RowHeight = 92, Picture = 80;

    /// <summary>
    /// The runtime runs a module initializer before other code of the module is used, so the
    /// template is known without anyone calling this.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Popup.AddTemplate<MusicAnniversaryPopup>("Custom/Popup_Anniversary", PopupWidth.Large, Build);

    static void Build(PopupFrame frame, MusicAnniversaryPopup popup)
    {
        Label total = Text.Header(color: Palette.Marigold).Named("Total").Sized(420, 40).At(0.5f, 1, 0, -10);
        Label rule = Text.Small(color: Palette.Paper, align: TextAlign.Center).Named("Rule").Sized(600, 48).At(0.5f, 0, 0, 8);
        SceneObject bonus = Spotlight.Stage(frame.InnerWidth, 104,
            Spotlight.Light(76).MiddleAt(0, 0.5f, 104), Pieces.Good("c-cake", 80).MiddleAt(0, 0.5f, 104),
            Spotlight.Light(76).MiddleAt(1, 0.5f, -104), Pieces.Good("c-gift", 72).MiddleAt(1, 0.5f, -104), total, rule);
        // Both fields are null until here, and OnRefresh uses them without a check.
        popup.releaseView = Release();
        popup.birthdayView = Birthdays();
        frame.Insert(bonus,
            Pieces.Row("Occasions", 16, popup.releaseView, popup.birthdayView).Sized(frame.InnerWidth, Height).High(Height));
        // The order matches messageList in MusicAnniversaryAssist.Open: the sum first, then the
        // sentence about the days.
        popup.messageText = [total, rule];
        popup.messageBase = new UICache(bonus);
        // The messages stand on the stage, so the frame's own place for them is switched off.
        frame.MessageBase.Active = false;
        popup.WithButtons(frame, hasCancel: false);
    }

    static ReleaseView Release()
    {
        (SceneObject panel, Label title, Label nothing) = Panel("Release", "Album");
        (SceneObject sleeve, RawImage album) = Albums.Sleeve(152);
        Label caption = Line(Text.Caption(), "Caption", 56), date = Line(Text.Button(align: TextAlign.Left), "Date", 30);
        Label bonus = Line(Text.Row(color: Palette.Good), "Bonus", -22), period = Line(Text.Caption(), "Period", -48);
        // The sleeve is in the same box as the texts, so that ReleaseView hides the album and its
        // lines with one switch. The title and the "nothing" label stay outside.
        SceneObject texts = Pieces.Box("Texts", sleeve.At(0, 0.5f, 20), caption, date, bonus, period).Filling(0, 12, 0, 48);
        return panel.With(texts).Add(new ReleaseView
        {
            title = title, nothing = nothing, releaseTexts = texts, album = album, releaseTitle = caption, releaseDate = date,
            bonusText = bonus, bonusPeriod = period,
        });

        static Label Line(Label label, string name, float y) => label.Named(name).Sized(210, 28).At(0, 0.5f, 248, y);
    }

    static BirthdayView Birthdays()
    {
        (SceneObject panel, Label title, Label nothing) = Panel("Birthdays", "CakeVariant");
        // The insets 8 and 52 leave 244 - 60 = 184 of the panel's height, which is two rows of 92.
        // Further members are reached by scrolling.
        SceneObject list = SceneObject.WithRect("Scroller").Filling(20, 8, 20, 52);
        list.Add<RectMask>();
        list.Add<TouchArea>();
        // The pattern for the list's cells. It hangs on the panel, not in the scroller, and is
        // inactive so that it doesn't show up as a member itself. Get finds the view only because
        // Birthday adds one.
        BirthdayItemView cell = Templates.Make(Birthday, panel.Transform).Get<BirthdayItemView>()!;
        cell.Object.Active = false;
        return panel.With(list).Add(new BirthdayView
        {
            title = title, nothing = nothing, scroller = list.Add<RecyclingList>(), cellViewPrefab = cell, itemHeight = RowHeight,
        });
    }

    static SceneObject Birthday()
    {
        (Image ground, RawImage face) = Albums.Cover(Picture);
        ground.Sprite = Shapes.Pill;
        ground.Kind = ImageKind.Simple;
        ground.Color = Palette.Marigold;
        // The name gets 240 instead of 320 because the date stands at the right end of the same
        // line, also at height 24.
        Label name = Line(Text.Row(), "Name", 24, 240), bonus = Line(Text.Small(color: Palette.Good), "Bonus", 0, 320);
        Label period = Line(Text.Caption(), "Period", -22, 320);
        Label day = Text.Number(size: 20).Named("Birthday").Sized(88, 26).At(1, 0.5f, 0, 24);
        return Pieces.Box("Birthday", ground.At(0, 0.5f), name, bonus, period, day)
            .Add(new BirthdayItemView { artistImage = face, artistName = name, bonus = bonus, period = period, birthday = day }).Object;

        static Label Line(Label label, string name, float y, float width) =>
            label.Named(name).Sized(width, 24).At(0, 0.5f, Picture + 16, y);
    }

    /// <summary>
    /// Returns the two labels beside the panel, since the callers need them for the required fields
    /// of their views.
    /// </summary>
    static (SceneObject Panel, Label Title, Label Nothing) Panel(string name, string icon)
    {
        Label title = Text.Row().Named("Title").Sized(Width - 80, 28).At(0, 1, 52, -14);
        Label nothing = Text.Body(color: Palette.InkQuiet).Named("Nothing").Sized(Width - 40, 48).At(0.5f, 0, 0, 28);
        // The icon is a child of the label, so it appears and disappears together with the text.
        nothing.Object.With(Pieces.Icon(icon, Palette.SandLip, 88).At(0.5f, 1, 0, 92));
        return (Tickets.Tile(name, Width, Height, Pieces.Icon(icon, Palette.Coral).At(0, 1, 20, -16), title, nothing), title, nothing);
    }
}
