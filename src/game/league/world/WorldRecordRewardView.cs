/*
 * Builds a panel with the reward earned so far above two rule tiles, and fills it from a Param.
 * Make creates the layout and, through Saying, collects the fixed texts with their labels; Refresh
 * then writes those texts, the count and the reward tiles. It has to be called before the panel
 * says anything, and can be called again with new values.
 */
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>The rewards of a season that counts the songs with a top place: what the player has earned, and the rules.</summary>
public sealed class WorldRecordRewardView : View
{
    const float StageHeight = 176, RuleHeight = 76;

    /// <param name="rewardQuantity">For one song.</param>
    /// <param name="maxCount">The most songs that earn something.</param>
    public sealed record Param(WWWFile.DownloadPath? rewardPath, int rewardQuantity, int count, int maxCount)
    {
        /// <summary>
        /// Songs past the limit earn nothing: a count of 12 with a maxCount of 10 and 5 for each
        /// song gives 10 * 5 = 50.
        /// </summary>
        public int availiableRewardQuantity => Math.Min(count, maxCount) * rewardQuantity;

        /// <summary>
        /// The count is not cut to the limit here. With a maxCount of 10, a count of 12 is shown as
        /// 12 in red, while 10 keeps the label's colour.
        /// </summary>
        public string oneDivideTwoTxt =>
            LocaleText.Fill(RECORD_ACHIEVEMENT_FORM, count > maxCount ? $"<color=#FF0000>{count}</color>" : count, maxCount);
    }

    /// <summary>
    /// Filled while Make runs and read on each Refresh, so the words are looked up anew every time.
    /// </summary>
    readonly List<(Label Label, int Text)> texts = [];
    readonly GoodsTile earned = GoodsTile.Tile(104, Color.Clear, Palette.Paper);
    readonly GoodsTile[] offered = [GoodsTile.Inline(120, 40), GoodsTile.Inline(120, 40)];
    readonly Label oneDivideTwo = Text.Button().Named("Count");

    public static WorldRecordRewardView Make(float width, float height)
    {
        var view = new WorldRecordRewardView();
        SceneObject stage = Spotlight.Stage(width, StageHeight, Picture("Glow", Shapes.Glow).Sized(220, 220).MiddleAt(1, 0.5f, -136, 20),
            view.Saying(MYREWARD_INFO, Text.Button(color: Palette.Paper, align: TextAlign.Left)).Sized(320, 30).At(0, 1, 36, -26),
            view.Saying(ACHIEVE_WORLDRECORD_SEASON, Text.Small(color: Palette.PaperQuiet)).Sized(320, 20).At(0, 1, 36, -82),
            Shape("Plate", Shapes.Pill, Palette.Paper).Sized(220, 40).At(0, 1, 34, -108).Object.With(view.oneDivideTwo.Filling(12, 0, 12)),
            view.earned.MiddleAt(1, 0.5f, -136, 12),
            view.Saying(AMOUNT_OF_REWARDS_CURRENTLY_OBTAINABLE, Text.Small(color: Palette.PaperQuiet, align: TextAlign.Center))
                .Sized(220, 20).MiddleAt(1, 0, -136, 30));
        return Box("AchievementReward", stage.At(0, 1),
            view.Saying(WORLDRECORD_REWARD_INFO, Text.Small(color: Palette.InkQuiet)).Sized(width, 20).At(0, 1, 4, -StageHeight - 12),
            Rule(0, ONE_TO_HUNDRED, SAME_REWARD_FOR_ALL_RANKS), Rule(1, HUNDRED_WAVY, OFFERED_ONLY_IF_THE_SCORE_IS_THE_SAME_AS_THE_TOP_1),
            view.Saying(WORLDRECORD_LONG_DESC, Text.Small(color: Palette.InkQuiet, align: TextAlign.Center)).Sized(width, 36).At(0, 0))
            .Sized(width, height).Add(view);

        // The first rule hangs 176 + 36 = 212 below the top, and the second 76 + 6 = 82 lower, at
        // 294. The index also picks the tile in offered, which has two entries.
        SceneObject Rule(int index, int places, int remark) => Tickets.Tile("Rule", width, RuleHeight,
            view.Saying(places, Text.Row()).Sized(width - 180, 26).At(0, 0.5f, 24, 11),
            view.Saying(remark, Text.Small(color: Palette.InkQuiet)).Sized(width - 180, 20).At(0, 0.5f, 24, -13),
            view.offered[index].At(1, 0.5f, -16)).At(0, 1, 0, -StageHeight - 36 - index * (RuleHeight + 6));
    }

    public void Refresh(Param p)
    {
        foreach ((Label label, int text) in texts)
            label.Text = Say(text);
        oneDivideTwo.Text = p.oneDivideTwoTxt;
        earned.Show(p.rewardPath, p.availiableRewardQuantity);
        // The tile hides an amount of 0, but here it says that nothing is earned yet.
        earned.amount.Object.Active = true;
        // Both rules offer the amount for one song, not the earned total.
        Array.ForEach(offered, tile => tile.Show(p.rewardPath, p.rewardQuantity));
    }

    /// <summary>
    /// Returns the same label, so that it can be placed in the middle of the layout expression.
    /// </summary>
    Label Saying(int text, Label label)
    {
        texts.Add((label, text));
        return label;
    }
}
