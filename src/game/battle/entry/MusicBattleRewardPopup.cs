/*
 * Lists the reward tiers of a season under a banner. The template creates the banner and a list
 * whose rows hold two tier views each. OnBuild then sets the caption and fills the rows from
 * Shown, which must already be arranged in pairs, as MusicBattleRewardAssist does.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;
using Item = Glimmerix.Battle.MusicBattleRewardItemView;

namespace Glimmerix.Battle;

/// <summary>The tiers of a season's reward, two in a row.</summary>
public sealed class MusicBattleRewardPopup : Popup<MusicBattleRewardPopup.Params>
{
    /// <summary>
    /// Three rows of 100 and the two gaps between them make a list 324 high; further rows need
    /// scrolling.
    /// </summary>
    const float Gap = 12, BannerHeight = 96, ListHeight = 3 * Item.Height + 2 * Gap;

    public enum EVENT { Help }

    public new sealed class Params : Popup.Params
    {
        public string rankingRewardText = "";
        public List<(Item.Params? Left, Item.Params Right)> rows = [];
    }

    /// <summary>
    /// Keeps both tier views of a row at hand, so that the list's callback can refresh them
    /// together.
    /// </summary>
    sealed class Cell : ListCell
    {
        public required Item left, right;
    }

    public Label tapText = null!;
    public FilledList list = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattleRewardPopup>("Custom/Popup_MusicBattle_Reward", PopupWidth.Large, static (frame, popup) =>
        {
            // Half of the width without the gap goes to each column, so the space between columns
            // equals the one between rows.
            float width = frame.InnerWidth, half = (width - Gap) / 2;
            frame.AddHelp().Raising(popup, EVENT.Help);
            popup.tapText = Text.Header(color: Palette.Paper).Named("Caption").Filling(160, 8, 160, 8);
            SceneObject banner = Spotlight.Stage(width, BannerHeight,
                Spotlight.Light(70).MiddleAt(0, 0.5f, 96), SeasonArt.Emblem(80).MiddleAt(0, 0.5f, 96),
                Spotlight.Light(70).MiddleAt(1, 0.5f, -96), Good("c-gift", 72).MiddleAt(1, 0.5f, -96), popup.tapText);
            popup.list = FilledList.Make("Tiers", width + FilledList.BarRoom, ListHeight, () =>
            {
                var cell = new Cell { left = Item.Build(half).At(0, 0.5f), right = Item.Build(half).At(1, 0.5f) };
                return Box("Row", cell.left, cell.right).Sized(width, Item.Height).Add(cell).Object;
            }, Gap);
            frame.AddPage(BannerHeight + 16 + ListHeight, banner.At(0, 1), popup.list.At(0, 0));
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        // The callback below captures this local, and so keeps to the parameters of this build
        // whenever it fills a row.
        Params p = Shown;
        tapText.Text = p.rankingRewardText;
        list.Show<Cell>(p.rows.Count, (cell, row) =>
        {
            // The best tier comes first, which is the left place of the first row. With a single
            // tier that place is null and the tier stands on the right, so the right one is then
            // marked as best.
            cell.left.Refresh(p.rows[row].Left, isBest: row == 0);
            cell.right.Refresh(p.rows[row].Right, isBest: row == 0 && p.rows[row].Left == null);
        });
    }

    protected override void OnClose() => Events = null;
}
