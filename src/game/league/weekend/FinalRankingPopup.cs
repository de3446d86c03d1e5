using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;
using Zone = Glimmerix.League.WeeklyLeagueCellView.Result;

namespace Glimmerix.League;

/// <summary>A week's final ranking, beside a trophy. For first place there is a fanfare, and the popup stays for five seconds.</summary>
public abstract class FinalRankingPopup<TParams> : Popup<TParams> where TParams : Popup.Params
{
    protected const float TrophySize = 172;

    const float Height = 372, StageWidth = 320, FirstPlaceHold = 5;

    static readonly Clip crowning = new Clip("Crown", 1.2f).Lands("Laurel", 0.6f);

    public FilledList items = null!;
    public SceneObject rankedTopEffect = null!;
    public Label place = null!;

    public override void OnBack()
    {
        if (BtnXVisible)
            base.OnBack();
    }

    protected void Lay(PopupFrame frame, SceneObject trophy)
    {
        place =
            Text.Number(size: 46, color: Palette.Marigold, align: TextAlign.Center).Named("Place").Sized(200, 60).MiddleAt(0.5f, 0, 0, 68);
        rankedTopEffect = Box("First",
            Spotlight.Light(170).MiddleAt(0.5f, 1, 0, -116), Widgets.Sparks(StageWidth, Height),
            Picture("Laurel", LeagueArt.Laurel(0, scale: 2.2f)).MiddleAt(0.5f, 0, 0, 72)).Filling();
        rankedTopEffect.Plays(crowning);
        SceneObject stage = Spotlight.Stage(StageWidth, Height,
            Picture("Glow", Shapes.Glow).Sized(340, 340).MiddleAt(0.5f, 1, 0, -116), rankedTopEffect,
            trophy.MiddleAt(0.5f, 1, 0, -116), place);
        items = WeeklyLeagueCellView.List(frame.InnerWidth - StageWidth - 20, Height).At(1, 0);
        frame.Insert(Box("Page", stage.At(0, 0.5f), items).Sized(frame.InnerWidth, Height).High(Height));
        this.WithButtons(frame, hasCancel: false);
    }

    /// <param name="promote">How many rows are marked as going up. The next parameter is for going down.</param>
    /// <param name="myRank">From 0; -1 when the player has no place.</param>
    protected void ShowRanking(List<RankingItem.Params> rows, int promote, int degrade, int myRank, int myRow)
    {
        items.Show<WeeklyLeagueCellView>(rows.Count, (cell, row) =>
        {
            Zone zone = WeeklyLeagueCellView.ZoneOf(row, rows.Count, promote, degrade);
            cell.SetItem((_, index) => rows[index], zone == Zone.Keep ? null : zone, null);
        });
        items.Scroller.JumpTo(myRow, glides: false);

        rankedTopEffect.Active = myRank == 0;
        place.Text = myRank > 0 ? LeagueResultPopup.Ordinal(myRank + 1) : "";
        if (myRank != 0)
            return;

        BtnOkEnable = BtnXVisible = false;
        SoundFx.Play(AssetControl.SOUND_WEEKLY_LEAGUE_TOP);
        Wait.Active(FirstPlaceHold, isUsingLock: true, _ =>
        {
            if (this.IsAlive())
                BtnOkEnable = BtnXVisible = true;
        });
    }
}
