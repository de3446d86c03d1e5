/*
 * Loads the player's info card, statistics and song extras from the server and keeps them in
 * static properties, while the answers about other players go straight to the callback. Requests
 * that change something update the kept copy once the server has answered, and the callback runs
 * after that, so it already sees the new values. The getters read just the kept copies and fall
 * back to values such as -1, an empty text or null, so the matching request has to succeed before
 * they tell anything.
 */
using System.Globalization;
using Glimmerix.Battle;
using Glimmerix.Cards;
using Glimmerix.League;
using Glimmerix.Net;

namespace Glimmerix.Accounts;

/// <summary>The info cards, statistics and song extras of the player, and those of others.</summary>
public static partial class UserControl
{
    /// <summary>The card that others see. Null until it was loaded, like the two properties below.</summary>
    public static PlayerInfo? MyInfo { get; private set; }

    /// <summary>
    /// GetMyStatistics replaces the whole dictionary, whereas SetStatistics edits an entry in
    /// place, so code that holds an entry sees that change.
    /// </summary>
    public static Dictionary<StatisticsInfoType, StatisticsInfo>? MyStatisticsInfoList { get; private set; }

    /// <summary>The songs' extra pictures and videos, by their codes.</summary>
    public static Dictionary<short, MusicContentInfo>? MyMusicContentInfoList { get; private set; }

    /// <summary>
    /// A failed request keeps the card loaded before, so a MyInfo that isn't null doesn't prove
    /// that the last call succeeded.
    /// </summary>
    public static void GetMyInfo(Action<int>? callback)
    {
        // If this is true, nothing is sent and this method doesn't invoke the callback itself.
        if (IsAnswered(callback))
            return;

        Account.getMyInfo((handle, info) =>
        {
            if (handle.isSucceed)
                MyInfo = new PlayerInfo(info);
            callback?.Invoke(handle.outcome);
        }, ObjectID);
    }

    /// <summary>
    /// Leaves MyInfo alone, even when the ID is the player's own.
    /// </summary>
    public static void GetOtherPlayerInfo(long targetUserObjectID, Action<int, PlayerInfo?>? callback) =>
        Account.getMyInfo((handle, info) => callback?.Invoke(handle.outcome, info), targetUserObjectID);

    /// <summary>
    /// Both values are sent, but the local copy takes just the one that fits the category:
    /// StatusMsg uses strValue, LeaderCard uses numberValue.
    /// </summary>
    public static void ChangeMyInfo(PlayerInfoCategory category, long numberValue, string strValue, Action<int>? callback)
    {
        if (IsAnswered(callback))
            return;

        Account.changeMyInfo(handle =>
        {
            // Without a loaded card there is nothing to update here, and the callback still gets
            // the server's outcome.
            if (handle.isSucceed && MyInfo is { } info)
                Change(info, category, numberValue, strValue);
            callback?.Invoke(handle.outcome);
        }, category, numberValue, strValue);
    }

    /// <summary>
    /// Repeats on the loaded card what the server has accepted. A category without a case leaves
    /// the card as it is.
    /// </summary>
    static void Change(PlayerInfo info, PlayerInfoCategory category, long number, string text)
    {
        switch (category)
        {
            case PlayerInfoCategory.InfoPopupTopColor:
                info.uiColorTop = text;
                break;
            case PlayerInfoCategory.InfoPopupBottomColor:
                info.uiColorBottom = text;
                break;
            case PlayerInfoCategory.LeaderCard:
                // The number is the card's object ID. If the inventory doesn't have that card, its
                // ID, grade and level become 0, but LeaderCard still returns the object ID.
                InventoryControl.CardItem? card = InventoryControl.FindToCardItem(number);
                info.repCardInfo = new CardInfo
                {
                    cardObejctID = number, cardID = card?.CardID ?? 0, cardGrade = (int?)card?.Grade ?? 0, cardLevel = card?.Level ?? 0,
                };
                break;
            case PlayerInfoCategory.LeaderTheme:
                info.repThemeCode = (int)number;
                break;
            case PlayerInfoCategory.LeaderBackground:
                // The field is a short, so the code has to lie between -32768 and 32767 to survive
                // the cast.
                info.repLobbyBgCode = (short)number;
                break;
            case PlayerInfoCategory.StatusMsg:
                info.stateMsg = text;
                break;
        }
    }

    // The colours are empty if the player hasn't chosen any.
    public static string InfoPopupTopColor => MyInfo?.uiColorTop ?? "";
    public static string InfoPopupBottomColor => MyInfo?.uiColorBottom ?? "";
    /// <summary>
    /// -1 means either that no info is loaded or that the info has no leader card.
    /// </summary>
    public static long LeaderCard => MyInfo?.repCardInfo?.cardObejctID ?? -1;
    public static int LeaderTheme => MyInfo?.repThemeCode ?? -1;
    public static int LeaderBackground => MyInfo?.repLobbyBgCode ?? -1;
    public static string StatusMessage => MyInfo?.stateMsg ?? "";

    public static void GetMyStatistics(Action<int>? callback)
    {
        if (IsAnswered(callback))
            return;

        Account.getStatistics((handle, figures) =>
        {
            if (handle.isSucceed)
                MyStatisticsInfoList = StatisticsInfo.ByType(figures, endless: -1);
            callback?.Invoke(handle.outcome);
        }, ObjectID);
    }

    public static void GetOtherStatistics(long targetUserObjectID, Action<int, List<StatisticsInfo>?>? callback) =>
        Account.getStatistics((handle, figures) => callback?.Invoke(handle.outcome, figures), targetUserObjectID);

    /// <summary>
    /// Changes an entry that is already loaded but adds none. If the type is missing, its getter
    /// still gives -1 after a success.
    /// </summary>
    public static void SetStatistics(StatisticsInfoType type, string target, int value, Action<int>? callback) =>
        Account.setStatistics(handle =>
        {
            if (handle.isSucceed && MyStatisticsInfoList?.GetValueOrDefault(type) is { } figure)
                (figure.target, figure.value) = (target, value);
            callback?.Invoke(handle.outcome);
        }, type, target, value);

    // These are -1 if the statistic is missing.
    public static short WeeklyBestScoreMusicCode => SongOf(StatisticsInfoType.WeeklyBestScoreMusic);
    public static int WeeklyBestScoreMusicScore => ValueOf(StatisticsInfoType.WeeklyBestScoreMusic);
    public static short WeeklyMostPlayMusicCode => SongOf(StatisticsInfoType.WeeklyMostPlayMusic);
    public static int WeeklyMostPlayMusicCount => ValueOf(StatisticsInfoType.WeeklyMostPlayMusic);
    public static int WeeklyGlimmerixScore => ValueOf(StatisticsInfoType.WeeklyGlimmerix);
    public static int MonthlyAllSuperPerpectMusicCount => ValueOf(StatisticsInfoType.MonthlyAllSuperPerpectMusicCount);
    public static int MonthlyPlayCount => ValueOf(StatisticsInfoType.MonthlyPlayCount);
    public static int MonthlyMyRecordCount => ValueOf(StatisticsInfoType.MonthlyMyRecordCount);
    public static int MonthlyAttendanceCount => ValueOf(StatisticsInfoType.MonthlyAttendanceCount);
    public static int BestCardbook => ValueOf(StatisticsInfoType.BestCardbook);

    /// <summary>The card of the week's best star league result. An empty one if there was no result.</summary>
    public static Card WeeklyGlimmerixCard
    {
        get
        {
            // The card is stored as JSON in the statistic's target. A null result and unreadable
            // JSON both end as an empty card, so callers needn't check for null. The text is
            // parsed on every read, so keep the result if it's needed repeatedly.
            try
            {
                return WireJson.Parse<Card>(TargetOf(StatisticsInfoType.WeeklyGlimmerix)) ?? new Card();
            }
            catch (System.Text.Json.JsonException)
            {
                return new Card();
            }
        }
    }

    /// <summary>
    /// A list that isn't loaded, a missing type and a null target all give the empty text.
    /// </summary>
    static string TargetOf(StatisticsInfoType type) => MyStatisticsInfoList?.GetValueOrDefault(type)?.target ?? "";
    static int ValueOf(StatisticsInfoType type) => MyStatisticsInfoList?.GetValueOrDefault(type)?.value ?? -1;

    /// <summary>
    /// The song's code is stored as text in the target. "123" gives 123, a text that doesn't fit a
    /// short, such as "70000", gives 0, and an empty or missing target gives -1.
    /// </summary>
    static short SongOf(StatisticsInfoType type) => TargetOf(type) is { Length: > 0 } target
        ? short.TryParse(target, CultureInfo.InvariantCulture, out short code) ? code : (short)0
        : (short)-1;

    /// <summary>Asks for a player's places in league and arena.</summary>
    public static void GetUserInfo(
        long objectID, Action<int, int, LeagueControl.WeeklyRanking?, ArenaControl.ArenaWeeklyRanking?>? callback) =>
        Game.getUserInfo((handle, league, arena, leagueClass) => callback?.Invoke(
            handle.outcome, leagueClass, league == null ? null : new LeagueControl.WeeklyRanking(league),
            arena == null ? null : new ArenaControl.ArenaWeeklyRanking(arena, listIndex: -1)), objectID);

    public static void GetUserMusicContentsStatus(Action<int>? callback)
    {
        if (IsAnswered(callback))
            return;

        Account.getUserMusicContentsStatus((handle, contents) =>
        {
            if (handle.isSucceed)
            {
                // A successful answer without a list leaves an empty dictionary, not null. A
                // failed one keeps the old entries.
                MyMusicContentInfoList = [];
                // If a code occurs twice, the first entry stays.
                foreach (MusicContentInfo content in contents ?? [])
                    MyMusicContentInfoList.TryAdd(content.contentsCode, new MusicContentInfo(content));
            }

            callback?.Invoke(handle.outcome);
        });
    }

    public static void UnlockUserMusicContents(short contentsCode, short type, Action<int>? callback)
    {
        if (IsAnswered(callback))
            return;

        Account.unlockUserMusicContents((handle, content) =>
        {
            // Goes by the returned content, not by the outcome, and replaces an entry with the
            // same code. It creates the dictionary if needed, so one that isn't null may hold just
            // the unlocked extras and not the full list.
            if (content != null)
                (MyMusicContentInfoList ??= [])[content.contentsCode] = content;
            callback?.Invoke(handle.outcome);
        }, contentsCode, type);
    }

    public static MusicContentInfo? GetMusicContentInfo(short contentCode) => MyMusicContentInfoList?.GetValueOrDefault(contentCode);

    /// <summary>
    /// An extra without an entry counts as not owned, and so does every extra while the list isn't
    /// loaded.
    /// </summary>
    public static bool IsHaveMusicContent(short contentCode) =>
        GetMusicContentInfo(contentCode)?.ContentStatus == MusicContentInfo.Status.Have;
}
