using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Session;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.League;

/// <summary>Loads another player's data and shows it as an info card.</summary>
public sealed class LeagueUserInfoAssist
{
    public enum TYPE { Weekly, Arena }

    readonly LeagueMember member;
    readonly Action<bool>? completeCallback;
    TYPE currentViewType;
    LeagueUserInfoPopup mPopup = null!;
    bool isChangeScene;

    LeagueUserInfoAssist(LeagueMember member, TYPE viewType, Action<bool>? callback) =>
        (this.member, currentViewType, completeCallback) = (member, viewType, callback);

    bool IsWeeklyView => currentViewType == TYPE.Weekly;

    /// <param name="callback">Told whether the card has led to another scene.</param>
    public static void Open(long userObjectID, TYPE viewType, Action<bool>? callback)
    {
        LoadingIndicator.Active();
        UserControl.GetUserInfo(userObjectID, (result, leagueClass, weekly, arena) =>
        {
            if (!result.IsOk)
            {
                Fail(ViewControl.GetUserInfoFailedPopup);
                return;
            }

            UserControl.GetOtherPlayerInfo(userObjectID, (_, info) => UserControl.GetOtherStatistics(userObjectID, (outcome, figures) =>
            {
                if (weekly == null || info == null || !outcome.IsOk)
                    Fail(ViewControl.GetUserInfoFailedPopup);
                else
                    GetBook(new LeagueMember(
                        leagueClass, weekly, arena, new PlayerInfo(info), StatisticsInfo.ByType(figures, endless: long.MaxValue)));
            }));
        });

        void GetBook(LeagueMember member) => CardBookControl.GetList(false, userObjectID, (result, book) =>
        {
            if (!result.IsOk || book == null)
            {
                Fail(ViewControl.GetUserCardbookInfoFailedPopup);
                return;
            }

            AssetControl.PreloadBusy([.. member.Pictures()], () =>
            {
                book.Person = member.WeeklyRanking.User;
                (CardBookControl.SharedInfo = CardBookControl.OthersInfo = book).Sort();
                new LeagueUserInfoAssist(member, viewType, callback).OpenInfoPopup();
            });
        });

        void Fail(Func<Action?, Popup?> notice)
        {
            LoadingIndicator.Complete();
            notice(() => callback?.Invoke(false));
        }
    }

    void OpenInfoPopup() => ViewControl.OpenPopup<LeagueUserInfoPopup>(new LeagueUserInfoPopup.Params
    {
        title = LocaleText.Fill(USER_INFO_POPUP_TITLE_TEXT, member.WeeklyRanking.Name), btnOkText = Say(COMMON_OK),
        titleProfilePath = ViewControl.ToProfilePath(member.WeeklyRanking.ProfileCode),
        getInfoBasicParams = member.GetInfoBasicParams,
        getInfoStatisticsParams = () => member.GetInfoStatisticsParams(CardBookControl.SharedInfo),
        getInfoTotalScoreParams = GetInfoTotalScoreParams, getInfoTopScoreParams = GetInfoTopScoreParams,
        onEventStatCardbook = OnCardBook, onEventRewardInfo = OnRewardInfo, onEventSwitchInfo = OnSwitch,
    }, (_, _) => completeCallback?.Invoke(isChangeScene), loaded =>
    {
        mPopup = loaded;
        mPopup.OnPress(LeagueUserInfoPopup.EVENT.GUIDE, () => LeagueAssist.OpenGuide(mPopup, GuideType.WeeklyLeague));
    });

    InfoTotalScoreView.Params GetInfoTotalScoreParams() => new(
        Say(INFO_POP_TEXT_TOTAL_SCORE_HEADER),
        ((IsWeeklyView ? (Ranked)member.WeeklyRanking : member.ArenaWeeklyRanking)?.Score ?? 0).ToCommaSeparatedStringI(),
        Say(IsWeeklyView ? WEEKLY_LEAGUE_REWARD_INFO : ARENA_LEAGUE_INFO));

    InfoTopScoreView.Params GetInfoTopScoreParams() => new()
    {
        btnSwitchEnable = member.ArenaWeeklyRanking != null,
        btnSwitchText = Say(IsWeeklyView ? ARENA_NAME_MASTERS : LEAGUE_HEADER_TEXT),
        isWeeklyView = IsWeeklyView,
        weeklyRecordViewParam = LeagueRecordView.Params.Of(member.WeeklyRanking),
        arenaRecordViewParam = LeagueRecordView.Params.Of(member.ArenaWeeklyRanking),
        onEventWeeklyRecord = slot => OnRecord(member.WeeklyRanking.GetRecordMusic(slot)),
        onEventArenaRecord = slot => OnRecord(member.ArenaWeeklyRanking?.GetRecordMusic(slot) ?? RecordInfo.NoSong),
    };

    void OnRecord(short song)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        if (song < 0)
            return;

        isChangeScene = true;
        mPopup.Close();
        LeagueRecordView.GoTo(song);
    }

    void OnCardBook(Popup popup)
    {
        LoadingIndicator.Active();
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.CardBook);
        isChangeScene = true;
        popup.Close();
    }

    void OnRewardInfo(Popup popup)
    {
        popup.Hide();
        if (IsWeeklyView)
            LeagueRewardInfoAssist.Open(_ => popup.ShowIfOpen());
        else
            ArenaRewardInfoAssist.Open(popup.ShowIfOpen);
    }

    void OnSwitch(LeagueUserInfoPopup popup)
    {
        currentViewType = IsWeeklyView ? TYPE.Arena : TYPE.Weekly;
        popup.RefreshScore();
    }
}
