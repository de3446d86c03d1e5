/*
 * Assembles the season's screen from the info, ranking, record and song views, and keeps the
 * balances in its header up to date. Register builds the views once for the template. OnBuild then
 * sets the fixed texts and opens the player's tab, while OnRefresh calls the functions in Params
 * and passes their results to the views. EachFrame renews only the refill time of the headphones,
 * at a limited rate. Taps leave through Events, and the receiver switches tabs with SetInfoView.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;
using CashType = Glimmerix.Stores.PaymentCategoryControl.PaymentCash.TYPE;
using ViewState = Glimmerix.Battle.MusicBattleInfoView.ViewState;

namespace Glimmerix.Battle;

/// <summary>
/// The season's screen: on the left the season with the player's record or the songs, on the right the ranking and the start button.
/// </summary>
public sealed class MusicBattlePopup : Popup<MusicBattlePopup.Params>, IEachFrame
{
    /// <summary>
    /// From the bottom, the left column holds 232 for the record or songs, a gap of 8, tabs of 40,
    /// a gap of 12 and the stage of 164, which adds up to 456. A change here must be matched in
    /// MusicBattleInfoView.
    /// </summary>
    internal const float Height = 456, OwnWidth = 380, Gap = 16;

    /// <summary>
    /// FootHeight is what the ranking leaves free at the bottom for the start button, which is 64
    /// high and stands 4 above the edge.
    /// </summary>
    const float LowerHeight = 232, FootHeight = 80;
    static readonly TimeSpan slowUpdate = TimeSpan.FromSeconds(0.1);

    public enum EVENT { Help, Headphone, RhythmPoint, Diamond }

    public new sealed class Params : Popup.Params
    {
        // Called at each refresh, so that the page shows the present state.
        public required Func<MusicBattleInfoView.Params> infoParam;
        public required Func<MusicBattleRankingView.Params> rankingParam;
        public required Func<List<MusicBattleMusicItemView.Params>> musicListParam;
        public required Func<MusicBattleMyView.Params> myParam;

        /// <summary>Runs when the player leaves by the X or the back key, before the popup closes.</summary>
        public Action? lobbyOpenCallback;

        public string myInfoText = "", musicListText = "", rewardText = "", startText = "", maxText = "";
        public bool isHelpButton;
    }

    public Label headphone = null!, hdRemainingTime = null!, headphoneMax = null!, rhythmPoint = null!, diamond = null!;
    public Button helpButton = null!;
    public MusicBattleInfoView infoView = null!;
    public MusicBattleRankingView rankingView = null!;
    public MusicBattleMyView myView = null!;
    public FilledList musicListView = null!;

    /// <summary>
    /// Starts as DateTime.MinValue, so the first frame in which the popup is open refreshes the
    /// refill time.
    /// </summary>
    DateTime lastTime;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattlePopup>("Custom/Popup_MusicBattle", PopupWidth.Large, static (frame, popup) =>
        {
            // The right inset of 600 keeps the title clear of the balances, the last of which
            // reaches 424 + 152 = 576 from the right edge.
            frame.Title.Filling(88, 4, 600, 4).Style = frame.Title.Style with { Align = TextAlign.Left };
            (popup.helpButton = frame.AddHelp()).Raising(popup, EVENT.Help);
            // The refill time and the Max label are put in the same spot of the headphone balance.
            // RefreshRemainingTime keeps just one of them active.
            popup.hdRemainingTime = Text.Number(size: 12, color: Palette.PaperQuiet, align: TextAlign.Left).Named("Refill");
            popup.headphoneMax = Text.Caption(color: Palette.PaperQuiet).Named("Max");
            frame.Header.With(
                popup.Balance(EVENT.Headphone, "c-phones", -56, 176, out popup.headphone)
                    .With(popup.hdRemainingTime.Sized(40, 24).At(0, 0.5f, 38), popup.headphoneMax.Sized(40, 24).At(0, 0.5f, 38)),
                popup.Balance(EVENT.RhythmPoint, "c-point", -240, 176, out popup.rhythmPoint),
                popup.Balance(EVENT.Diamond, "c-diamond", -424, 152, out popup.diamond));

            // The ranking takes what the left column and the gap leave, that is the inner width
            // less 396.
            float listWidth = frame.InnerWidth - OwnWidth - Gap;
            popup.infoView = MusicBattleInfoView.Build(frame.InnerWidth, LowerHeight);
            popup.rankingView = MusicBattleRankingView.Build(listWidth, Height - FootHeight).At(1, 1);
            popup.myView = MusicBattleMyView.Build(OwnWidth, LowerHeight).At(0, 0);
            // The list is wider than its column by the room for the scroll bar, which the rows
            // subtract again, so songs come out 380 wide like the record they alternate with.
            popup.musicListView = MusicBattleMusicItemView.List(OwnWidth + FilledList.BarRoom, LowerHeight).At(0, 0);
            frame.AddPage(Height, popup.rankingView, popup.myView, popup.musicListView, popup.infoView);
        });

    /// <summary>
    /// The record and the songs occupy the same corner, so exactly one may be active. The tabs are
    /// marked from the same state, to keep them in step with what is seen.
    /// </summary>
    public void SetInfoView(ViewState state)
    {
        (myView.Object.Active, musicListView.Object.Active) = (state == ViewState.My, state == ViewState.MusicList);
        infoView.RefreshButton(state);
    }

    public void RefreshTop()
    {
        headphone.Text = MyLobbyAssist.TopCashRefresh(CashType.Headphone);
        rhythmPoint.Text = MyLobbyAssist.TopCashRefresh(CashType.RhythmPoint);
        diamond.Text = MyLobbyAssist.TopCashRefresh(CashType.Diamond);
        RefreshRemainingTime();
    }

    /// <summary>
    /// The balances are read again at each showing, as they may have changed while the popup was
    /// hidden.
    /// </summary>
    public override void Show()
    {
        base.Show();
        RefreshTop();
    }

    public override void OnBack()
    {
        Shown.lobbyOpenCallback?.Invoke();
        base.OnBack();
    }

    public void EachFrame()
    {
        // Duration drops the sign of the difference. If the clock is set back by an hour, the
        // result is one hour and the text is refreshed; a plain difference would stay below 0.1
        // seconds until the clock had caught up.
        if (!IsOpened || (TimeControl.CurrentTime - lastTime).Duration() <= slowUpdate)
            return;

        lastTime = TimeControl.CurrentTime;
        RefreshRemainingTime();
    }

    /// <summary>
    /// The tab is chosen here and not in OnRefresh, so a refresh of the data leaves the player's
    /// choice alone.
    /// </summary>
    protected override void OnBuild()
    {
        base.OnBuild();
        infoView.SetText(Shown.myInfoText, Shown.musicListText, Shown.startText, Shown.rewardText);
        helpButton.Object.Active = Shown.isHelpButton;
        headphoneMax.Text = Shown.maxText;
        RefreshTop();
        SetInfoView(ViewState.My);
    }

    /// <summary>
    /// Each function is called anew here, so the views get values of this moment and not those from
    /// when the popup was opened.
    /// </summary>
    protected override void OnRefresh()
    {
        base.OnRefresh();
        rankingView.SetData(Shown.rankingParam());
        MusicBattleMusicItemView.Show(musicListView, Shown.musicListParam());
        myView.Refresh(Shown.myParam());
        infoView.Refresh(Shown.infoParam());
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        // The callback runs for the X only; the back key has its own call in OnBack.
        if (IsX)
            Shown.lobbyOpenCallback?.Invoke();
        return true;
    }

    protected override void OnClose()
    {
        // The info view raises events of its own, so its handlers are dropped along with the
        // popup's.
        Events = infoView.Events = null;
        infoView.StopWaiting();
    }

    void RefreshRemainingTime()
    {
        // Headphones may exceed the amount up to which they refill, so the comparison is not for
        // equality. With 7 of 5, for example, Max is shown and no time is computed.
        bool isFull = UserControl.Headphone >= UserControl.MaxRechagableHeadphone;
        (headphoneMax.Object.Active, hdRemainingTime.Object.Active) = (isFull, !isFull);
        if (!isFull)
            hdRemainingTime.Text = TimeControl.GetRefillString(UserControl.HeadphoneRemainingTime);
    }

    /// <summary>
    /// Builds one balance of the header, x being the offset from the right edge. The callers'
    /// offsets follow from the widths plus a gap of 8: 56 + 176 + 8 = 240, and 240 + 176 + 8 = 424.
    /// The button in it raises the event given as store.
    /// </summary>
    SceneObject Balance(EVENT store, string good, float x, float width, out Label amount)
    {
        (SceneObject chip, amount, Button more) = Marks.Currency(good);
        more.Named($"Btn{store}").Raising(this, store);
        return chip.Sized(width, 36).At(1, 0.5f, x);
    }
}
