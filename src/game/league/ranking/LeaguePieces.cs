using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>Builds what the screens of all leagues and rankings are made of.</summary>
public static partial class LeaguePieces
{
    public const float RowHeight = 56, RewardWidth = 104;

    /// <summary>The ground of the player's own row, wherever it stands.</summary>
    public static readonly Color Own = Color.Parse("FFE39A");

    static readonly Color[] grounds = [Palette.PaperInset, Own, Color.Parse("D8F1E4"), Color.Parse("FBDDD6")];

    // In the order of the kinds of cash.
    static readonly string[] currencies = ["c-diamond", "c-point", "c-phones", "c-coin"];

    static readonly Clip turning = new Clip("Turn", 24, ClipWrap.Loop).Turn("", (0, 0), (24, -360));

    /// <summary>Place, face, name, score and card, and for a league that pays by place the reward.</summary>
    /// <param name="row">For a kind of row that shows more.</param>
    public static RankingItem Row(float width, bool hasReward = false, RankingItem? row = null)
    {
        const float ScoreWidth = 104, NameStart = 122;
        row ??= new RankingItem();
        float end = hasReward ? RewardWidth + 8 : 4;
        row.typeList = [.. grounds.Select(static color => Shape("Ground", Shapes.Ticket(Bite.Small), color).Filling().Object)];
        row.effect1stObj = Light(76).MiddleAt(0, 0.5f, 36);
        row.laurel = Picture("Laurel", LeagueArt.Laurel(0)).MiddleAt(0, 0.5f, 36);
        row.count = Text.Number(size: 20, align: TextAlign.Center).Named("Place").Sized(62, 30).MiddleAt(0, 0.5f, 36);
        row.noRanking = Text.Number("-", 20, Palette.InkQuiet, TextAlign.Center).Named("NoPlace").Sized(40, 30).MiddleAt(0, 0.5f, 36);
        row.profile = Faces.Profile(44).MiddleAt(0, 0.5f, 92);
        row.nickname = Faces.NickName(width - NameStart - ScoreWidth - end - 88, 26, static () => Text.Row()).At(0, 0.5f, NameStart);
        row.score = Text.Number().Named("Score").Sized(ScoreWidth, 26).At(1, 0.5f, -end - 84);
        row.noRecord = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Named("NoRecord").Sized(ScoreWidth, 40).At(1, 0.5f, -end - 84);
        row.emblem = Faces.Emblem(24, 24).MiddleAt(1, 0.5f, -end - 62);
        row.card = CardPieces.Small(0.36f).MiddleAt(1, 0.5f, -end - 28);

        SceneObject made = Box("RankingItem",
        [
            .. row.typeList, row.effect1stObj, row.laurel, row.count, row.noRanking, row.profile, row.nickname, row.score, row.noRecord,
            row.emblem, row.card,
        ]).Sized(width, RowHeight);
        if (hasReward)
            made.With((row.reward = Reward()).root.At(1, 0.5f, -10));
        return made.Add(row);
    }

    /// <summary>An amount of one of the currencies, on a pill of paper.</summary>
    public static RankingItem.RewardObj Reward()
    {
        SceneObject[] icons = [.. currencies.Select(static currency => Good(currency, 24).MiddleAt(0, 0.5f, 17).Object)];
        Label quantity = Text.Number(size: 14).Named("Quantity").Filling(30, 0, 10);
        return new(Shape("Reward", Shapes.Pill, Palette.Paper).Sized(RewardWidth, 32).Object.With([.. icons, quantity]), icons, quantity);
    }

    /// <param name="name">The colour of the class's name below it, where it is to have one.</param>
    public static LeagueClassView Trophy(float size, Color? name = null)
    {
        var view = new LeagueClassView { light = Light(size * 1.7f), trophy = Picture("Trophy", LeagueArt.Trophy(0, size)) };
        view.light.Active = false;
        SceneObject made = Box("LeagueClass", view.light, view.trophy).Sized(size, size);
        if (name != null)
            made.With(view.className = Text.Button(color: name).Named("ClassName").Sized(Math.Max(size, 170), 28).At(0.5f, 0, 0, -32));
        return made.Add(view);
    }

    /// <summary>Rays that turn slowly, behind whatever has won.</summary>
    public static SceneObject Light(float size)
    {
        Image rays = Picture("Rays", CardArt.Rays, Palette.Marigold).Sized(size, size);
        rays.Object.Add(new ClipPlayer { PlaysAutomatically = true, Clip = turning });
        return Box("Light", Picture("Glow", Shapes.Glow).Sized(size, size), rays).Sized(size, size);
    }
}
