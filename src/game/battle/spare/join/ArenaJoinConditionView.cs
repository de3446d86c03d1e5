using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>An arena's cup and its terms: who may enter, the fee, and the gift for entering.</summary>
public sealed class ArenaJoinConditionView : View
{
    const float CupRoom = 252;

    /// <summary>A heading over one or two amounts.</summary>
    public sealed record Amounts(SceneObject root, Label title, GoodsTile[] items, SceneObject plus)
    {
        public void Show(int heading, ArenaInfoControl.Amount[]? amounts)
        {
            root.Active = amounts != null;
            title.Text = Say(heading);
            foreach ((GoodsTile tile, ArenaInfoControl.Amount amount) in items.Zip(amounts ?? []))
            {
                tile.Object.Active = amount.Icon != null;
                tile.Show(amount.Icon, amount.Value);
            }
            plus.Active = items[^1].Object.Active;
        }
    }

    public required Label titleText, infoTitleText, infoConditionText;
    public required ArenaClassView trophy;
    public required Amounts joinCost, joinGift;

    public static ArenaJoinConditionView Build(float width, float height)
    {
        float room = width - CupRoom - 24;
        var view = new ArenaJoinConditionView
        {
            trophy = ArenaClassView.Build(176).MiddleAt(0, 0.5f, CupRoom / 2, 20),
            titleText = Text.Header(color: Palette.Marigold, align: TextAlign.Left).Sized(room, 40).At(0, 1, CupRoom, -20),
            infoTitleText = Text.Small(color: Palette.PaperQuiet).Named("Terms").Sized(room, 22).At(0, 1, CupRoom, -70),
            infoConditionText = Text.Row(color: Palette.Paper).Named("Condition").Sized(room, 44).At(0, 1, CupRoom, -88),
            joinCost = Pair("Cost", CupRoom), joinGift = Pair("Gift", CupRoom + room / 2 + 8),
        };
        return Spotlight.Stage(width, height,
            view.trophy, view.titleText, view.infoTitleText, view.infoConditionText, view.joinCost.root, view.joinGift.root).Add(view);

        static Amounts Pair(string name, float x)
        {
            Label title = Text.Small(color: Palette.PaperQuiet).Sized(184, 22).At(0, 1);
            GoodsTile[] items = [GoodsTile.Tile(80, Palette.Paper).At(0, 0), GoodsTile.Tile(80, Palette.Paper).At(1, 0)];
            SceneObject plus = Icon("i-plus", Palette.Paper, 18).MiddleAt(0.5f, 0, 0, 40);
            return new(Box(name, [title, plus, .. items]).Sized(184, 108).At(0, 0, x, 32), title, items, plus);
        }
    }

    public void Refresh(LeagueWeeklyClass myClass)
    {
        titleText.Text = ArenaControl.GetArenaName(myClass);
        trophy.Object.Active = ArenaControl.GetArenaLeagueClass(myClass) != null;
        trophy.className.Text = titleText.Text;
        infoTitleText.Text = LocaleText.Fill(ARENA_JOIN_CONDITION_TITLE, ArenaControl.GetArenaClassName(myClass));
        infoConditionText.Text = LocaleText.Fill(ARENA_JOIN_CONDITION_INFO, ArenaControl.GetLeagueClassName(myClass));

        ArenaInfoControl.Data? arena = ArenaInfoControl.FindArenaDataOpen(myClass);
        joinCost.Show(ARENA_JOIN_CONDITION_COST, arena?.EntryFees);
        joinGift.Show(ARENA_JOIN_CONDITION_GIFT, arena?.EntryRewards);
    }
}
