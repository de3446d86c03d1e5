using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>
/// A new player's first time in the lobby: a group is chosen, the first cards come, and the account is kept or begun anew.
/// </summary>
public sealed class TutorialAssist
{
    /// <param name="isReset">Whether the player goes back to the title.</param>
    public delegate void CompleteCallback(bool isReset);

    static readonly NoticeTexts
        confirmation = new(ACCOUNT_CONFIRM_POP_ICON, ACCOUNT_CONFIRM_POP_TITLE, ACCOUNT_CONFIRM_POP_MSG, ACCOUNT_CONFIRM_POP_BTN1),
        refused = new(ACCOUNT_CONFIRM_POP_ICON, TUTORIAL_STEP_FAILED_TITLE, TUTORIAL_STEP_FAILED_MSG, COMMON_OK);

    static TutorialAssist? instance;

    CompleteCallback? completeCallback;

    public static void Open(CompleteCallback? callback) => (instance ??= new TutorialAssist()).Start(callback);
    public static void Close() => instance = null;

    void Start(CompleteCallback? callback)
    {
        completeCallback = callback;
        if (TutorialControl.IsCompleted)
        {
            Complete(isReset: false);
            return;
        }

        RequestTutorialStepComplete(TutorialStep.AUTOSYNC_PLAY, _ =>
        {
            TutorialControl.Step = (int)TutorialStep.AUTOSYNC_PLAY;
            if (AssetControl.IsResourceDownloadComplete)
            {
                OpenChangeProfilePopup();
                return;
            }

            AssetControl.IsReturnTitle = true;
            Complete(isReset: true);
        });
    }

    /// <summary>
    /// Reports a step. After a failure the player is told; then <paramref name="otherwise"/> is called, or the step is reported again.
    /// </summary>
    static void RequestTutorialStepComplete(TutorialStep step, Action<List<ProvideControl.Data>> then, Action? otherwise = null)
    {
        LoadingIndicator.Active();
        TutorialControl.TutorialStepComplete(step, (_, granted) =>
        {
            LoadingIndicator.Complete();
            if (granted != null)
                then(granted);
            else
                ViewControl.OpenNoticePopup(refused.ToParams(), _ => (otherwise ?? (() => RequestTutorialStepComplete(step, then)))());
        });
    }

    void Complete(bool isReset)
    {
        CompleteCallback? callback = completeCallback;
        completeCallback = null;
        callback?.Invoke(isReset);
    }

    void OpenChangeProfilePopup() =>
        ChangeGroupAssist.Open(isCancellable: false, (_, _) => RequestTutorialStepComplete(TutorialStep.PROFILE_SETTING, ShowFirstCards));

    void ShowFirstCards(List<ProvideControl.Data> granted)
    {
        TutorialControl.Step = (int)TutorialStep.PROFILE_SETTING;
        ProvideControl.Show(granted, ProvideControl.Param.NewCards, _ => OpenAccountConfirmPopup(), GrantTags.TutorialPack);
    }

    void OpenAccountConfirmPopup()
    {
        bool isLinked = LoginControl.SNSPlatform != SNSPlatformType.NONE;
        var p = (isLinked ? confirmation.Saying(ACCOUNT_CONFIRM_POP_MSG_LOGIN_SNS)
            : confirmation.WithCancel(ACCOUNT_CONFIRM_POP_BTN2)).ToParams();

        // The cancel button deletes the player's cards, so the back key must not press it by accident.
        p.backBtnIsOk = isLinked;
        p.backBtnLock = !isLinked;
        p.useBtnX = false;
        ViewControl.OpenNoticePopup(p, keeps =>
        {
            if (keeps)
                Join();
            else
                RequestTutorialStepComplete(TutorialStep.PROFILE_SETTING, _ => StartOver(), OpenAccountConfirmPopup);
        });
    }

    void Join()
    {
        TrackingControl.SetCustomCohort(2, "Member");
        TrackingControl.TrackEvent("02_information", "accountInfomation", null, null, "joinMember", 1);
        LoginControl.isCreatedNow = true;
        ProposeSong();

        // The league was loaded before there were cards. The player's entry shows the best of them.
        LeagueControl.GetRank(static _ => { });
        Complete(isReset: false);
    }

    /// <summary>Selects a song of the player's group, since the first cards belong to that group.</summary>
    static void ProposeSong()
    {
        if (ProfileControl.Map.GetValueOrDefault(UserControl.ProfileCode) is { } picture
            && MusicControl.Listable.FirstOrDefault(song => song.GroupCode == picture.GroupCode
                && GameControl.IsCanStart(song, GameControl.SelectedDifficult)) is { } song)
            GameControl.SelectedMusicCode = song.Code;
    }

    void StartOver()
    {
        TutorialControl.Step = (int)TutorialStep.NONE;
        UserControl.NicknameChanger++;
        UserControl.ProfileCode = -1;
        Storage<long, Card>.Clear();
        InventoryControl.Open();
        CardBookControl.Clear();
        LoginControl.ResetCard = true;
        LoginControl.isCreatedNow = false;
        LoginControl.isAutoLogin = true;
        Complete(isReset: true);
    }
}
