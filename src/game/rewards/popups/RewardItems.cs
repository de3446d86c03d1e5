/*
 * Draws one row of the league's rewards, with a medal or rank text on the left and goods tiles
 * beside it. Build makes the objects once with a fixed number of tiles, and Refresh fills them
 * from a Params, so a row can be refilled. Medal and text share one spot, and RankText is empty
 * whenever the medal shows.
 */
using Glimmerix.League;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>A row of the star league's rewards: a range of ranks or a share of all players, and what they get.</summary>
public sealed class RewardItems : View
{
    const int Medals = 3;
    const float RankWidth = 150;

    public sealed class Params
    {
        /// <summary>The row is for ranks above the first number, up to the second. Both are 0 in a row of percentages.</summary>
        public int rankGradeMin, rankGradeMax;
        public int rankRangeMin, rankRangeMax;

        public WWWFile.DownloadPath?[] rewardIconPath = [];
        public int[] rewardValue = [];
    }

    public required Image medal;
    public required Label rank;
    public required GoodsTile[] rewardItem;

    public static RewardItems Build(float width, int places = 3)
    {
        Image medal = Pieces.Picture("Medal", LeagueArt.Medal(0)).Sized(52, 52).MiddleAt(0, 0.5f, RankWidth / 2);
        Label rank = Text.Number(size: 26, align: TextAlign.Center).Named("Rank").Sized(RankWidth - 16, 40)
            .MiddleAt(0, 0.5f, RankWidth / 2);
        // The tiles share what the rank column and the margin of 16 leave. A width of 616 with 3
        // places gives (616 - 150 - 16) / 3 = 150 each.
        GoodsTile[] goods = [.. Enumerable.Range(0, places).Select(_ => GoodsTile.Inline((width - RankWidth - 16) / places, 40))];
        SceneObject row = Pieces.Row("Rewards", 0, [.. goods.Select(static tile => tile.Object)]).Filling(RankWidth, 0, 16);
        return Tickets.Tile("RewardItems", width, 64, medal, rank, row)
            .Add(new RewardItems { medal = medal, rank = rank, rewardItem = goods });
    }

    public void Refresh(Params p)
    {
        medal.Object.Active = p.rankGradeMax is >= 1 and <= Medals;
        rank.Text = RankText(p);
        if (medal.Object.Active)
            medal.Sprite = LeagueArt.Medal(p.rankGradeMax - 1);

        // Paths and values are matched by index. Tiles past the last path are hidden, paths past
        // the last tile are not shown, and a missing value counts as 0.
        foreach ((int index, GoodsTile tile) in rewardItem.Index())
        {
            tile.Object.Active = index < p.rewardIconPath.Length;
            if (!tile.Object.Active)
                continue;

            tile.Show(p.rewardIconPath[index], p.rewardValue.ElementAtOrDefault(index));
            tile.amount.Text = "X " + tile.amount.Text;
        }
    }

    /// <summary>
    /// Grades 3 and 10 read "4 ~ 10", but two equal grades of 5 read "5". Percentages keep their
    /// lower end, so 1 and 5 read "1% ~ 5%".
    /// </summary>
    static string RankText(Params p) => p switch
    {
        { rankGradeMax: > Medals } =>
            p.rankGradeMax == p.rankGradeMin ? $"{p.rankGradeMax}" : $"{p.rankGradeMin + 1}<size=18> ~ </size>{p.rankGradeMax}",
        { rankGradeMax: < 1, rankRangeMax: > 0 } =>
            p.rankRangeMax == p.rankRangeMin
                ? $"{p.rankRangeMax}%" : $"{p.rankRangeMin}<size=18>% ~ </size>{p.rankRangeMax}<size=18>%</size>",
        _ => "",
    };
}
