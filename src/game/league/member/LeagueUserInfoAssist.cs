/*
 * Loads a player's data step by step, then shows it in a popup that can switch between the weekly
 * league and the arena. Open fetches the member and the card book, preloads the pictures and only
 * then creates an instance, which lives on through the popup's handlers. If either fetch fails, a
 * message is shown and the callback gets false. Otherwise the callback runs when the popup has
 * closed and tells whether a song or the card book was opened from it.
 */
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
    /// <summary>
    /// The score parameters are built from this whenever the popup asks for them, so a switch needs
    /// no new popup.
    /// </summary>
    TYPE currentViewType;
    LeagueUserInfoPopup mPopup = null!;
    /// <summary>
    /// Has to be set before the popup closes, because completeCallback passes it on then. It stays
    /// false if the player just closes the card.
    /// </summary>
    bool isChangeScene;

    LeagueUserInfoAssist(LeagueMember member, TYPE viewType, Action<bool>? callback) =>
        (this.member, currentViewType, completeCallback) = (member, viewType, callback);

    bool IsWeeklyView => currentViewType == TYPE.Weekly;

    /// <param name="callback">Told whether the card has led to another scene.</param>
    public static async void Open(long userObjectID, TYPE viewType, Action<bool>? callback)
    {
        if (await GetMember(userObjectID) is not { } member)
        {
            ViewControl.GetUserInfoFailedPopup(() => callback?.Invoke(false));
            return;
        }

        (_, CardBookControl.Info? book) =
            await LoadingIndicator.While<int, CardBookControl.Info?>(done => CardBookControl.GetList(isMe: false, userObjectID, done));
        // The result code is ignored above; a missing book is what counts as failure.
        if (book == null)
        {
            ViewControl.GetUserCardbookInfoFailedPopup(() => callback?.Invoke(false));
            return;
        }

        // Waits for the pictures, so that the card does not open without them.
        await Callback.Of(done => AssetControl.PreloadBusy([.. member.Pictures()], done));
        // The book has to be complete and shared before the popup opens, since the statistics view
        // reads it from SharedInfo.
        book.Person = member.WeeklyRanking.User;
        (CardBookControl.SharedInfo = CardBookControl.OthersInfo = book).Sort();
        new LeagueUserInfoAssist(member, viewType, callback).OpenInfoPopup();
    }

    static async Task<LeagueMember?> GetMember(long userObjectID)
    {
        (int result, int leagueClass, LeagueControl.WeeklyRanking? weekly, ArenaControl.ArenaWeeklyRanking? arena) =
            await LoadingIndicator.While<(int, int, LeagueControl.WeeklyRanking?, ArenaControl.ArenaWeeklyRanking?)>(done =>
                UserControl.GetUserInfo(userObjectID, (result, leagueClass, weekly, arena) => done((result, leagueClass, weekly, arena))));
        // Stops at the first failed request, as the other two would be of no use without it.
        if (!result.IsOk)
            return null;

        (_, PlayerInfo? info) = await LoadingIndicator.While<int, PlayerInfo?>(done => UserControl.GetOtherPlayerInfo(userObjectID, done));
        (int outcome, List<StatisticsInfo>? figures) =
            await LoadingIndicator.While<int, List<StatisticsInfo>?>(done => UserControl.GetOtherStatistics(userObjectID, done));
        // All three answers are needed, except for the arena ranking: a player without one still
        // gets a card.
        return weekly == null || info == null || !outcome.IsOk ? null
            : new(leagueClass, weekly, arena, new PlayerInfo(info), StatisticsInfo.ByType(figures, endless: long.MaxValue));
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
        // The popup is known only once it has loaded. OnRecord closes it through this field.
        mPopup = loaded;
        mPopup.OnPress(LeagueUserInfoPopup.EVENT.GUIDE, () => LeagueAssist.OpenGuide(mPopup, GuideType.WeeklyLeague));
    });

    /// <summary>
    /// A player without an arena ranking gets a score of 0 there.
    /// </summary>
    InfoTotalScoreView.Params GetInfoTotalScoreParams() => new(
        Say(INFO_POP_TEXT_TOTAL_SCORE_HEADER),
        ((IsWeeklyView ? (Ranked)member.WeeklyRanking : member.ArenaWeeklyRanking)?.Score ?? 0).ToCommaSeparatedStringI(),
        Say(IsWeeklyView ? WEEKLY_LEAGUE_REWARD_INFO : ARENA_LEAGUE_INFO));

    /// <summary>
    /// The switch button is enabled only with an arena ranking, and its text names the view it
    /// leads to, not the current one.
    /// </summary>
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
        // A negative code means that the slot has no song. The sound and the league mode come
        // before this check, so they apply to an empty slot as well, but the card stays open.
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
        // Hidden rather than closed, so that completeCallback does not run yet. Both reward views
        // bring the card back when they are done, if it is still open.
        popup.Hide();
        if (IsWeeklyView)
            LeagueRewardInfoAssist.Open(_ => popup.ShowIfOpen());
        else
            ArenaRewardInfoAssist.Open(popup.ShowIfOpen);
    }

    void OnSwitch(LeagueUserInfoPopup popup)
    {
        // Has to change before the refresh, which would otherwise show the old view's score again.
        currentViewType = IsWeeklyView ? TYPE.Arena : TYPE.Weekly;
        popup.RefreshScore();
    }
}
