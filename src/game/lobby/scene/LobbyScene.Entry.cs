/*
 * Takes the player from the opening of the scene to the visible lobby, through a chain of requests
 * and popups that starts in SetStateAdInfo and ends in SetStateWaitDone. A typical step calls
 * Enter with its state, returns if that is false, and otherwise starts one request or popup with
 * the next step as its callback. So the chain lives on callbacks: a branch that calls no next step
 * stops it, and the lobby stays hidden. ViewControl's IsEscapeTitle, IsEscapeResult and IsRelogin
 * steer several steps and are cleared in the last one.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Storage.PopupCodes;

namespace Glimmerix.Lobby;

/// <summary>
/// What happens on the way into the lobby. Each step is a method, and they are in the order in which they come. If a step fails, the next
/// one follows, so that the player always reaches the lobby, unless they have been led to another scene.
/// </summary>
public sealed partial class LobbyScene
{
    /// <summary>
    /// The third place, where starLeagueInfo has its message, is 0 here: what this popup lists
    /// comes from the itemParams that OpenStarLeagueWeeklyRanking sets.
    /// </summary>
    static readonly NoticeTexts starRanking =
        new(STARLEAGUE_WEEK_REWARD_ICON, STARLEAGUE_WEEK_RANKING_TITLE, 0, STARLEAGUE_WEEK_RANKING_OK);

    /// <summary>
    /// The order of the values is not quite the order of the steps: UpdateNotice is entered before
    /// PopupStore. The account invitation has no value, so the state is still MembershipReward
    /// while it is open.
    /// </summary>
    public enum STATE
    {
        Ad, TakeHeadphone, Tutorial, Message, LeagueReward, StarReward, NewAndComebackAttendance, EventAttendance, Attendance,
        MembershipReward, PopupStore, UpdateNotice, ComebackUser, MusicBattleResult, MusicBattleInfo, News, CollectEvent, EventMission,
        Help, LoadingData, CheckDeepLinkData, Wait, WaitDone,
    }

    void SetStateAdInfo()
    {
        // The first step sets its state with SetState; the later ones ask Enter, which can refuse.
        SetState(STATE.Ad);
        ADControl.GetAdminInfo(result =>
        {
            // Only a good answer hides the view again, and only if it still lives; the chain goes
            // on either way.
            if (result.IsOk)
                sceneView.Live()?.Hide();

            SetStateTakeHeadphone();
        });
    }

    void SetStateTakeHeadphone()
    {
        if (!Enter(STATE.TakeHeadphone))
            return;

        // The && binds tighter than the ||. After a result the popup opens whatever the league
        // says; after the title it opens only if no league reward is due.
        if (ViewControl.IsEscapeResult || ViewControl.IsEscapeTitle && !LeagueControl.IsReward(TimeControl.CurrentTime))
            TakeHeadphoneAssist.Open(SetStateTutorial);
        else
            SetStateTutorial();
    }

    void SetStateTutorial()
    {
        if (!Enter(STATE.Tutorial))
            return;

        TutorialAssist.Open(isReset =>
        {
            // A reset tutorial leads to the title scene and ends the chain here, so no later step
            // runs on this visit.
            if (isReset)
                SceneControl.OpenScene(SceneControl.SCENE_TYPE.Title);
            else
                SetStateMessage();
        });
    }

    void SetStateMessage()
    {
        if (!Enter(STATE.Message))
            return;

        // The result is ignored, so a failed load goes on as well. The league step is started
        // before the listeners hear of the messages.
        MessageControl.GetMessageList(isForce: true, LoadingIndicator.Until(_ =>
        {
            SetStateLeagueReward();
            Publish(BroadcastKey.UserMessage);
        }));
    }

    void SetStateLeagueReward()
    {
        if (!Enter(STATE.LeagueReward))
            return;

        // After a new login the chain jumps straight to LoadingData. Whatever must happen on every
        // finished way into the lobby therefore belongs there or later, not in the steps between.
        if (ViewControl.IsRelogin)
            SetStateLoadingData();
        else
            LeagueRewardAssist.Open(_ => GetGlimmerixLeague());
    }

    /// <summary>
    /// Has no state of its own, so it checks IsOpened itself: it is called when the league reward's
    /// popup is done, and the scene may have closed by then.
    /// </summary>
    void GetGlimmerixLeague()
    {
        if (!IsOpened)
            return;

        // A rank that is held and still valid saves the request. With no rank the left side is
        // null, which is not equal to false, so the rank is fetched.
        if (GlimmerixLeagueControl.Rank?.IsExpired() == false)
        {
            SetStateStarLeagueReward();
            return;
        }

        GlimmerixLeagueControl.GetRank(LoadingIndicator.Until(result =>
        {
            // Without a rank there is no star reward to ask for, so a failure skips that step.
            if (result.IsOk)
                SetStateStarLeagueReward();
            else
                SetStateNewAndComebackAttendance();
        }));
    }

    void SetStateStarLeagueReward()
    {
        if (!Enter(STATE.StarReward))
            return;

        // The pattern also fails for a null rank. The reward is requested only if there is a rank
        // and its IsReceivedReward is true.
        if (GlimmerixLeagueControl.Rank is not { IsReceivedReward: true })
        {
            SetStateNewAndComebackAttendance();
            return;
        }

        GlimmerixLeagueControl.GetReward((result, reward) =>
        {
            if (result.IsOk && reward != null)
                OpenStarLeagueWeeklyRanking(reward);
            else
                SetStateNewAndComebackAttendance();
        });
    }

    /// <summary>
    /// Shows the week's ranking first and the granted rewards after it. The caller has checked that
    /// the reward is not null. Closing the popup leads to the receipt, whichever way it was closed.
    /// </summary>
    void OpenStarLeagueWeeklyRanking(GlimmerixLeagueControl.RewardData reward)
    {
        LoadingIndicator.Complete();
        StarLeagueRankingPopup.Params p = starRanking.Into(new StarLeagueRankingPopup.Params());
        p.itemParams = ViewControl.GetStarRankingItemData(reward);
        ViewControl.OpenPopup<StarLeagueRankingPopup>(p, (_, _) => OpenStarRewardReceiptPopup(reward.RewardList));
    }

    /// <summary>
    /// Registers the cards among the rewards first, then shows the receipt whatever came of that.
    /// Clear comes before AddRewards so that the receipt lists this grant alone.
    /// </summary>
    void OpenStarRewardReceiptPopup(List<ProvideControl.Data> granted) => CardBookControl.RegistWithProvideList(granted, _ =>
    {
        ProvideControl.Clear();
        ProvideControl.AddRewards(granted, "");
        ProvideControl.Open(new ProvideControl.Param
        {
            icon = Say(STARLEAGUE_WEEK_REWARD_ICON), title = Say(STARLEAGUE_WEEK_REWARD_TITLE), message = Say(REWARD_OBTAINED_MESSAGE),
            btnOkText = Say(STARLEAGUE_WEEK_REWARD_OK),
        }, _ => SetStateNewAndComebackAttendance(), "");
    }, "", ignoreGradeup: false);

    void SetStateNewAndComebackAttendance()
    {
        // The answer's result is ignored here and in the next step, since attendance must not keep
        // the player out of the lobby.
        if (Enter(STATE.NewAndComebackAttendance))
            AttendanceSystemControl.GetNewAndComebackAttendanceInfo(LoadingIndicator.Until(_ => SetStateCheckEventAttendanceInfo()));
    }

    void SetStateCheckEventAttendanceInfo()
    {
        if (Enter(STATE.EventAttendance))
            AttendanceSystemControl.CheckEventAttendanceInfo(LoadingIndicator.Until(_ => SetStateAttendance()));
    }

    void SetStateAttendance()
    {
        // AttendanceAssist hands its bool to SetStateMembershipReward, which uses it to choose
        // between held and fresh memberships.
        if (Enter(STATE.Attendance))
            AttendanceAssist.Open(forceUpdate: false, SetStateMembershipReward);
    }

    /// <param name="isChanged">Whether a new day has begun.</param>
    void SetStateMembershipReward(bool isChanged)
    {
        if (!Enter(STATE.MembershipReward))
            return;

        // On the same day the memberships already held are good enough. On a new day they are
        // fetched first, and a failed fetch skips the notice.
        if (!isChanged)
        {
            ShowMembershipReward();
            return;
        }

        StoreControl.GetMembership(LoadingIndicator.Until(result =>
        {
            if (result.IsOk)
                ShowMembershipReward();
            else
                SetQuorvaAccountEvent();
        }));
    }

    /// <summary>Tells the player once a day that the memberships' rewards are in the message box.</summary>
    void ShowMembershipReward()
    {
        // Read once, so that the comparison and the stamps below use the same moment.
        DateTime now = TimeControl.CurrentTime;
        // A missing user item or list gives an empty array, and entries without a membership are
        // left out. The product, as text, is the key under which the last notice is stored.
        string[] products =
        [
            .. from held in UserControl.Item?.membershipReward ?? [] where held.membership != null select $"{held.membership!.product}",
        ];
        // One product last stamped on another day of the year is enough: with stamps of day 41 and
        // day 42, the notice shows on day 42. With no products Any is false, and the step is
        // skipped.
        if (!products.Any(product => new DateTime(UserControl.GetLastTimeMembership(product)).DayOfYear != now.DayOfYear))
        {
            SetQuorvaAccountEvent();
            return;
        }

        // Stamps all products before the popup opens, so a player who declines is not asked again
        // on the same day.
        foreach (string product in products)
            UserControl.SetLastTimeMembership(product, now.Ticks);

        ViewControl.OpenLocalePopup(MEMBERSHIP_REWARD, isOk =>
        {
            if (!isOk)
            {
                SetQuorvaAccountEvent();
                return;
            }

            // Closing the message box and failing to open it both lead on; without the failed
            // callback the chain would stop here.
            MessageAssist.Open((_, _) => SetQuorvaAccountEvent(), failed: SetQuorvaAccountEvent);
        });
    }

    /// <summary>Invites the player once after each sign-in to join the account service.</summary>
    void SetQuorvaAccountEvent()
    {
        // The invitation needs an open scene, joining enabled, a login and a platform link that
        // are not this service's already, and the flag _isViewJoinEvent. If one is missing, the
        // chain goes on.
        if (!IsOpened || !QuorvaAccountControl._isEnableQuorvaAccountJoin || LoginControl.IsQuorvaAccount
            || SocialPlatform.Quorva.IsLinked || !QuorvaAccountControl._isViewJoinEvent)
        {
            SetStateUpdateNotice();
            return;
        }

        // Cleared before the popup opens, so that declining uses up the invitation, too.
        QuorvaAccountControl._isViewJoinEvent = false;
        ViewControl.OpenQuorvaAccountEvent(isOk =>
        {
            if (isOk)
                QuorvaAccountAssist.Open(
                    QuorvaAccountPopup.STATE.SELECT_LOGIN_TYPE, isNeedConversion: true, isInLobby: true, OnQuorvaAccountJoined);
            else
                SetStateUpdateNotice();
        });
    }

    void OnQuorvaAccountJoined(QuorvaAccountAssist.PopupResult result)
    {
        // Anything but a success with an account in it counts as not joined and goes on. In the
        // branches below, account is therefore set.
        if (result is not { state: QuorvaAccountPopup.RESULT_STATE.SUCCESS, snsLoginResult.quorvaResult: { } account })
            SetStateUpdateNotice();
        else if (account.isRestartSystem)
            Greet(static _ => ViewControl.OpenLocalePopup(QUORVA_ACCOUNT_SYNC_GAME_DATA_RESTART, static _ => SystemControl.Reset()));
        else if (account.isCreateAccount)
            ViewControl.OpenQuorvaAccountJoinComplete(SetStateUpdateNotice);
        else
            Greet(_ => SetStateUpdateNotice());

        // The ! marks hold because Greet is called only in branches where the pattern above has
        // found a quorvaResult.
        void Greet(Action<bool> then) =>
            ViewControl.OpenLocalePopupMessageFormat(QUORVA_ACCOUNT_LOGIN_SUCCESS, result.snsLoginResult!.quorvaResult!.user_id, then);
    }

    void SetStateUpdateNotice()
    {
        if (!Enter(STATE.UpdateNotice))
            return;

        UpdateNoticeAssist.Open(ViewControl.IsEscapeTitle, checkBoxActive: true, isOk =>
        {
            // Only an OK raises the count; the store popup follows in both cases.
            if (isOk)
                UpdateNoticeControl.ShowCount++;
            SetStatePopupStore();
        });
    }

    void SetStatePopupStore()
    {
        if (!Enter(STATE.PopupStore))
            return;

        PopupListStoreAssist.Open(_ =>
        {
            // Worked out before IsBuy is cleared in the next line; the other way round it would
            // always be false. A purchase with a failed count check shows the sold-out popup
            // first.
            bool isSoldOut = PopupListStoreControl.IsBuy && !PopupListStoreControl.IsBuyCountCheck();
            PopupListStoreControl.IsBuy = false;
            if (isSoldOut)
                ViewControl.OpenLocalePopup(POPUPSTORE_NO_ITEM, _ => SetStateComebackAttendance());
            else
                SetStateComebackAttendance();
        }, notice: true);
    }

    void SetStateComebackAttendance()
    {
        if (Enter(STATE.ComebackUser))
            ComebackAttendanceAssist.Open(SetStateResultMusicBattle);
    }

    void SetStateResultMusicBattle()
    {
        if (Enter(STATE.MusicBattleResult))
            MusicBattleResultAssist.Open(SetStateStartMusicBattle);
    }

    void SetStateStartMusicBattle()
    {
        if (Enter(STATE.MusicBattleInfo))
            MusicBattleInfoAssist.Open(SetStateNews);
    }

    void SetStateNews()
    {
        if (Enter(STATE.News))
            NewsControl.GetNewsData(_ => SetStateCollectEvent());
    }

    void SetStateCollectEvent()
    {
        if (!Enter(STATE.CollectEvent))
            return;

        // The collect event is requested again only when a day has turned since the last request;
        // otherwise the held data serves.
        if (TimeControl.HasDayTurnedSince(CollectEventControl.LastRequestTime))
            OnResetCollect();
        else
            SetStateEventMission();
    }

    void OnResetCollect() => CollectEventControl.GetCollectEventInfo(LoadingIndicator.Until(result =>
    {
        // A failure skips only this refresh. SetStateEventMission runs after either result.
        if (result.IsOk)
            OnRefreshEventButton();
        SetStateEventMission();
    }));

    void SetStateEventMission()
    {
        if (!Enter(STATE.EventMission))
            return;

        // May send a request of its own, but nothing waits for it: the help step starts at once.
        OnRefreshEventButton();
        SetStateHelp();
    }

    void SetStateHelp()
    {
        if (Enter(STATE.Help))
            HelpAssist.Open(GameControl.IsGlimmerixLeague ? HelpControl.STATE.StarLeague : HelpControl.STATE.League, SetStateLoadingData);
    }

    void SetStateLoadingData()
    {
        // Here the short way after a new login joins the full chain.
        if (!Enter(STATE.LoadingData))
            return;

        SetRank();
        OnUpdateNews();
        SetDeepLinkData();
    }

    static void SetRank() => Publish(BroadcastKey.UserLeague);

    void SetDeepLinkData()
    {
        if (Enter(STATE.CheckDeepLinkData))
            DeepLinkControl.CheckQRCodeCoupon(SetStateWait);
    }

    void SetStateWait()
    {
        if (!Enter(STATE.Wait))
            return;

        // LobbyDisplayList was brought up to date by OnUpdateNews in the LoadingData step. The
        // lobby shows only when the preload calls back.
        AssetControl.PreloadBusy(NewsControl.LobbyDisplayList.Select(static news => news.ImagePath), SetStateWaitDone);
    }

    void SetStateWaitDone()
    {
        if (!Enter(STATE.WaitDone))
            return;

        // Cleared only now, because steps from TakeHeadphone to UpdateNotice read them. Otherwise
        // the next visit would be taken for one from the same place.
        ViewControl.IsEscapeTitle = ViewControl.IsEscapeResult = ViewControl.IsRelogin = false;
        // A player without a ranking gets -1 as rank.
        sceneView.MyLobbyView.SetRankText(LeagueControl.MyRanking?.Rank ?? -1);
        SetReadyBtn();
        // The |= only ever switches the count on; one that is already running is not stopped by a
        // visit without rewards.
        PlaytimeAttendanceControl.IsCumulTimeStart |= LobbyMyLobbyView.HasPlaytimeRewards;

        TopViewControl.Instance?.TouchLockEnable(false);
        sceneView.Show();
        OnMyLobbyView(null);
        ServerNoticeControl.StartServerNotice();
        NotifyControl.Instance?.ScheduledLocalPushData();
    }
}
