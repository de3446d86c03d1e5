using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>Builds the parts that the screens of all leagues and rankings share.</summary>
public static class LeaguePieces
{
    public const float RowHeight = 56, RewardWidth = 104;

    /// <summary>The background of the player's own row.</summary>
    public static readonly Color Own = Color.Parse("FFE39A");

    static readonly Color[] grounds = [Palette.PaperInset, Own, Color.Parse("D8F1E4"), Color.Parse("FBDDD6")];

    static readonly Clip turning = new Clip("Turn", 24, ClipWrap.Loop).Turn("", (0, 0), (24, -360));

    /// <summary>A row with place, face, name, score and card, and with the reward if the league has one for each place.</summary>
    /// <param name="row">The row to fill, if it is of a kind that shows more.</param>
    public static RankingItem Row(float width, bool hasReward = false, RankingItem? row = null)
    {
        const float ScoreWidth = 96, NameStart = 114, CardRoom = 76;
        row ??= new RankingItem();
        float end = 4 + (hasReward ? RewardWidth : 0);
        row.typeList = [.. grounds.Select(static color => Shape("Ground", Shapes.Ticket(Bite.Small), color).Filling().Object)];
        row.effect1stObj = Light(76).MiddleAt(0, 0.5f, 32);
        row.laurel = Picture("Laurel", LeagueArt.Medal(0)).MiddleAt(0, 0.5f, 32);
        row.count = Text.Number(size: 20, align: TextAlign.Center).Named("Place").Sized(62, 30).MiddleAt(0, 0.5f, 32);
        row.noRanking = Text.Number("-", 20, Palette.InkQuiet, TextAlign.Center).Named("NoPlace").Sized(40, 30).MiddleAt(0, 0.5f, 32);
        row.profile = Faces.Profile(44).MiddleAt(0, 0.5f, 86);
        row.nickname = Faces.NickName(width - NameStart - ScoreWidth - CardRoom - end - 4, 26, static () => Text.Row())
            .At(0, 0.5f, NameStart);
        row.score = Text.Number().Named("Score").Sized(ScoreWidth, 26).At(1, 0.5f, -end - CardRoom);
        row.noRecord = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Named("NoRecord").Sized(ScoreWidth, 40)
            .At(1, 0.5f, -end - CardRoom);
        row.emblem = Faces.Emblem(24, 24).MiddleAt(1, 0.5f, -end - 57);
        row.card = CardPieces.Small(0.36f).MiddleAt(1, 0.5f, -end - 24);

        SceneObject made = Box("RankingItem",
        [
            .. row.typeList, row.effect1stObj, row.laurel, row.count, row.noRanking, row.profile, row.nickname, row.score, row.noRecord,
            row.emblem, row.card,
        ]).Sized(width, RowHeight);
        if (hasReward)
            made.With((row.reward = Reward()).root.At(1, 0.5f, -6));
        return made.Add(row);
    }

    /// <summary>An amount, with the icon of its currency.</summary>
    public static RankingItem.RewardObj Reward()
    {
        SceneObject[] icons =
            [.. Rewards.GoodsArt.Currencies.Take(4).Select(static currency => Good(currency, 24).MiddleAt(0, 0.5f, 17).Object)];
        Label quantity = Text.Number(size: 14).Named("Quantity").Filling(30, 0, 10);
        return new(Shape("Reward", Shapes.Pill, Palette.Paper).Sized(RewardWidth, 32).Object.With([.. icons, quantity]), icons, quantity);
    }

    /// <param name="name">The colour of the class's name, which is then shown below on a dark plate. Null for none.</param>
    public static LeagueClassView Trophy(float size, Color? name = null)
    {
        var view = new LeagueClassView { light = Light(size * 1.7f), trophy = Picture("Trophy", LeagueArt.Trophy(0, size)) };
        view.light.Active = false;
        SceneObject made = Box("LeagueClass", view.light, view.trophy).Sized(size, size);
        if (name != null)
        {
            view.className = Text.Button(color: name).Named("ClassName").AsName().Filling(10, 0, 10);
            Image plate = Shape("Plate", Shapes.Pill, Palette.Night).Sized(Math.Min(172, size + 44), 32).At(0.5f, 0, 0, -34);
            made.With(plate.Object.With(view.className));
        }
        return made.Add(view);
    }

    /// <summary>Rays that turn slowly behind a trophy or a winner.</summary>
    public static SceneObject Light(float size)
    {
        Image rays = Picture("Rays", CardArt.Rays, Palette.Marigold).Sized(size, size);
        rays.Object.Add(new ClipPlayer { PlaysAutomatically = true, Clip = turning });
        return Box("Light", Picture("Glow", Shapes.Glow).Sized(size, size), rays).Sized(size, size);
    }

    /// <summary>The emblem of the star league.</summary>
    public static Image Star(float size) => Picture("Star", VectorArt.Paint(
        FormattableString.Invariant($"""<use href="#star-league" transform="scale({size / 128})"/>"""), size, size));

    /// <summary>A medal for the first three, a number for the others.</summary>
    public static void ShowPlace(Image medal, Label number, int place)
    {
        medal.Object.Active = place < LeagueArt.Honoured;
        number.Text = medal.Object.Active ? "" : $"{place + 1}";
        if (medal.Object.Active)
            medal.Sprite = LeagueArt.Medal(place);
    }

    /// <summary>An arrow: green and up, or red and down.</summary>
    public static Image Arrow(float size, bool isUp)
    {
        Image arrow = Picture(isUp ? "Up" : "Down", LeagueArt.Arrow(size), isUp ? LeagueArt.Up : LeagueArt.Down);
        arrow.Transform.LocalAngle = isUp ? 0 : 180;
        return arrow;
    }

    /// <summary>An arrow from the old to the new state, for dark backgrounds.</summary>
    public static Image Onwards(float size = 36)
    {
        Image arrow = Picture("Arrow", LeagueArt.Arrow(size), Palette.Marigold);
        arrow.Transform.LocalAngle = -90;
        return arrow;
    }

    /// <summary>A ticket that goes below a stage. It names the player, and shows <paramref name="about"/> at its end.</summary>
    public static (SceneObject Strip, Profile Face, NickName Name) Owner(float width, params ReadOnlySpan<SceneObject> about)
    {
        Profile face = Faces.Profile(48).MiddleAt(0, 0.5f, 40);
        NickName name = Faces.NickName(220, 28, static () => Text.Button(align: TextAlign.Left)).At(0, 0.5f, 76);
        return (Tickets.Tile("Owner", width, 64, [face, name, .. about]).High(64), face, name);
    }

    /// <summary>Makes a button of a whole row, which darkens a little under the pointer.</summary>
    public static Button Pressable(SceneObject row)
    {
        Image shade = Shape("Press", Shapes.Ticket(Bite.Small), Palette.Blue).Filling();
        row.With(shade).Add<TouchArea>();
        return row.Add(new Button { TargetGraphic = shade, Tints = Chips.Lights });
    }

    /// <summary>A popup's main button, with an amount after its text.</summary>
    internal static ButtonCache Priced(PopupFrame frame, string name, string currency)
    {
        TicketButton button = Buttons.Make(ButtonLook.Primary, name, 260, 64, currency: currency).Named(name);
        frame.Buttons.With(button);
        return new ButtonCache(button.Object);
    }
}
