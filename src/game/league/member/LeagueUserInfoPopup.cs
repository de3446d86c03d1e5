/*
 * Lays out four info views in one scrolling area and fills them through functions that the opener
 * passes in. The template sets the fields that start as null!, so it has to run before the methods
 * that use them. A refresh calls the get functions again instead of keeping their results, and
 * presses go back to the opener through the onEvent actions, with the popup as argument.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>Another player's info card, and below it their week.</summary>
public sealed class LeagueUserInfoPopup : Popup<LeagueUserInfoPopup.Params>
{
    const float WindowHeight = 468, ScoresHeight = 288, Gap = 8;

    public enum EVENT { GUIDE }

    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? titleProfilePath;
        public required Action<LeagueUserInfoPopup> onEventStatCardbook, onEventRewardInfo, onEventSwitchInfo;
        public required Func<InfoBasicView.Params> getInfoBasicParams;
        public required Func<InfoStatisticsView.Params> getInfoStatisticsParams;
        public required Func<InfoTotalScoreView.Params> getInfoTotalScoreParams;
        public required Func<InfoTopScoreView.Params> getInfoTopScoreParams;
    }

    public Profile titleProfile = Faces.Profile(48, Palette.Paper);
    public SceneObject btnHelp = null!;
    public InfoBasicView infoBasic = InfoBasicView.Make();
    public InfoStatisticsView infoStatistics = InfoStatisticsView.Make();
    public InfoTotalScoreView infoTotalScore = InfoTotalScoreView.Make(InfoStatisticsView.Width, ScoresHeight - 8);
    public InfoTopScoreView infoTopScore = InfoTopScoreView.Make(InfoBasicView.Width, ScoresHeight);

    ScrollBox sections = null!;

    /// <summary>
    /// Runs when the module is loaded, so the template is registered before code of this assembly
    /// can open the popup.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeagueUserInfoPopup>("Custom/Popup_League_UserInfo", PopupWidth.Large, static (frame, popup) =>
        {
            // The card needs the whole height, so OK stands in the header.
            popup.btnOk = new ButtonCache(Buttons.Primary(width: 112, height: 44).Named("BtnOk").At(1, 0.5f, -108).Object);
            frame.Header.With(popup.titleProfile.At(0, 0.5f, 64), popup.btnOk.gameObject!);
            popup.btnHelp = frame.AddHelp().Raising(popup, EVENT.GUIDE);
            // The views sit in the four corners, so the height has to be that of the upper row,
            // the gap of 8 and the 288 of the scores. What exceeds WindowHeight is reached by
            // scrolling.
            SceneObject content = Pieces.Box("Sections", popup.infoBasic.At(0, 1), popup.infoStatistics.At(1, 1),
                popup.infoTopScore.At(0, 0), popup.infoTotalScore.At(1, 0))
                    .Sized(frame.InnerWidth, InfoBasicView.Height + Gap + ScoresHeight);
            SceneObject window = Pieces.Box("Window", content.At(0.5f, 1)).Filling().AsWindow();
            ScrollBar bar = FilledList.Bar().Filling(frame.InnerWidth + 10, 0, -16);
            popup.sections = window.Add(new ScrollBox { Content = content.Rect, VerticalBar = bar });
            frame.AddPage(WindowHeight, window, bar);
        });

    /// <summary>
    /// Asks only the two score functions, so the opener can change the scores without rebuilding
    /// the upper views. It reads Shown, so it needs a popup that has its parameters.
    /// </summary>
    public void RefreshScore()
    {
        infoTotalScore.Refresh(Shown.getInfoTotalScoreParams());
        infoTopScore.Refresh(Shown.getInfoTopScoreParams());
    }

    protected override void OnAwake()
    {
        // The lambdas read Shown at the time of the press, so handlers attached once still reach
        // the actions of the current parameters.
        infoStatistics.OnPress(InfoStatisticsView.EVENT.CardBook, () => Shown.onEventStatCardbook(this));
        infoTotalScore.OnPress(InfoTotalScoreView.EVENT.RewardInfo, () => Shown.onEventRewardInfo(this));
        infoTopScore.OnPress(InfoTopScoreView.EVENT.Switch, () => Shown.onEventSwitchInfo(this));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        titleProfile.UpdateFace(Shown.titleProfilePath);
        btnHelp.Active = HelpControl.IsEnableHelp;
        // Puts the scroll position back to the top, where the card is, whatever it was before.
        sections.VerticalPosition = 1;
        // Paired with RemoveChildEvent in OnClose; keep both, or the binding outlasts the popup's
        // showing.
        infoTopScore.BindChildEvent();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        infoBasic.Refresh(Shown.getInfoBasicParams());
        infoStatistics.Refresh(Shown.getInfoStatisticsParams());
        RefreshScore();
    }

    protected override void OnClose() => infoTopScore.RemoveChildEvent();
}
