/*
 * Builds and refreshes two kinds of reward row from one view class. BuildTotal makes the row for a
 * whole class and fills only totalInfo; BuildDetail makes the row with a cell for each of the
 * three classes of a tier and fills only detailInfo. Each Refresh overload writes to the pieces of
 * its own builder, so a row must be refreshed with the data that matches how it was built.
 */
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>A row of the weekly league's rewards: a class of the overview, or one place in the three classes of a tier.</summary>
public sealed class WeeklyRewardItems : View
{
    /// <param name="selected">Whether this is the player's class.</param>
    public sealed record Total(LeagueWeeklyClass leagueClass, string leagueName, int averageScore, string bonusText, bool selected);

    /// <param name="rewardTypeIndex">A code of ProvidableItemControl.</param>
    /// <param name="selected">Whether this is the player's class and place.</param>
    public sealed record Detail(int grade, int rewardTypeIndex = 0, int rewardQuantity = 0, bool selected = false);

    /// <summary>
    /// The pieces that Refresh rewrites. The label for the class name isn't among them, because the
    /// trophy holds it as its className.
    /// </summary>
    sealed record TotalInfo(Image ground, LeagueClassView trophy, Image light, Label averageText, SceneObject bonusIcon, Label bonusText);

    sealed record DetailInfo(Image ground, Image rankIcon, Label rankText, RankingItem.RewardObj reward);

    /// <summary>
    /// Stays null on a row from BuildDetail, where Refresh(Total) would throw.
    /// </summary>
    TotalInfo? totalInfo;
    /// <summary>
    /// Stays empty on a row from BuildTotal, where Refresh(Detail[]) then changes nothing.
    /// </summary>
    DetailInfo[] detailInfo = [];

    /// <summary>Makes the three labels for a row of the overview, or for the headers above the rows.</summary>
    public static Label[] TotalColumns(Func<Label> look, float height) =>
        [.. ((float[])[80, 330, 590]).Select(x => look().Sized(x > 500 ? 160 : 220, height).At(0, 0.5f, x))];

    public static SceneObject BuildTotal(float width)
    {
        // The order is name, average score, bonus text; the indexes below rely on it.
        Label[] columns = TotalColumns(static () => Text.Row(), 40);
        LeagueClassView trophy = LeaguePieces.Trophy(38).MiddleAt(0, 0.5f, 40);
        trophy.className = columns[0];
        var info = new TotalInfo(Ground(width, 56), trophy, trophy.light!.FindObject("Rays")!.Get<Image>()!, columns[1],
            Good("c-point", 26).MiddleAt(0, 0.5f, 570), columns[2]);
        return info.ground.Object.With(trophy, columns[0], columns[1], info.bonusIcon, columns[2])
            .Add(new WeeklyRewardItems { totalInfo = info }).Object;
    }

    public static SceneObject BuildDetail(float width)
    {
        const float Height = 52;
        // Cells start a full column apart but are 6 narrower. With a width of 600 they start at 0,
        // 200 and 400 and are 194 wide.
        float column = width / LeagueWeeklyRewardControl.ClassesOfTier;
        DetailInfo[] cells = [.. Enumerable.Range(0, LeagueWeeklyRewardControl.ClassesOfTier).Select(index =>
        {
            // The medal and the number share one spot, and ShowPlace is given both together with
            // the place.
            var cell = new DetailInfo(
                Ground(column - 6, Height).At(0, 0.5f, index * column), Picture("Medal", LeagueArt.Medal(0)).MiddleAt(0, 0.5f, 38),
                Text.Number(size: 20, align: TextAlign.Center).Named("Place").Sized(48, 30).MiddleAt(0, 0.5f, 38), LeaguePieces.Reward());
            cell.ground.Object.With(cell.rankIcon, cell.rankText, cell.reward.root.Sized(136, 32).At(1, 0.5f, -14));
            return cell;
        })];
        return Box("Place", [.. cells.Select(static cell => cell.ground.Object)]).Sized(width, Height)
            .Add(new WeeklyRewardItems { detailInfo = cells }).Object;
    }

    public void Refresh(Total p)
    {
        TotalInfo info = totalInfo!;
        info.ground.Color = GroundOf(p.selected);
        info.trophy.ShowClass((int)p.leagueClass, useLight: true, p.leagueName);
        info.light.Color = LeagueArt.ColorOf((int)p.leagueClass);
        info.averageText.Text = p.averageScore.ToCommaSeparatedStringI();
        info.bonusText.Text = p.bonusText;
        // The icon needs a text of at least two characters. A single character is still written to
        // the label, but without the icon beside it.
        info.bonusIcon.Active = p.bonusText.Length > 1;
    }

    public void Refresh(Detail[] classes)
    {
        // Pairs cells and data by position, so the array must be in the order of the columns. Zip
        // stops at the shorter side: with two entries, the third cell keeps what it showed before.
        foreach ((DetailInfo cell, Detail p) in detailInfo.Zip(classes))
        {
            cell.ground.Color = GroundOf(p.selected);
            LeaguePieces.ShowPlace(cell.rankIcon, cell.rankText, p.grade);
            cell.reward.SetReward(ProvidableItemControl.ProvidableCash.GetProvidableCashType(p.rewardTypeIndex), p.rewardQuantity);
        }
    }

    static Image Ground(float width, float height) => Shape("Row", Shapes.Ticket(Bite.Small), Palette.PaperInset).Sized(width, height);

    static Color GroundOf(bool isOwn) => isOwn ? LeaguePieces.Own : Palette.PaperInset;
}
