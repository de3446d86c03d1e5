/*
 * Answers game calls from a table: GetResponseResult joins class and method into a key, runs the
 * ReplyMaker found there and parses its text. A reply is fixed text, text made at the time of the
 * call, or a packaged JSON file named after the key. A new call needs an entry in the table, and a
 * file too if it uses packaged.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Settings;

/// <summary>The replies to a new player's calls, for a build that runs without a game server.</summary>
public static class OfflineModeData
{
    /// <summary>
    /// The table is built once, but a reply is parsed anew for each call, so a caller that changes
    /// its JsonNode doesn't alter later replies.
    /// </summary>
    public static FakeData GetData { get; } = new();

    public sealed class FakeData
    {
        /// <summary>
        /// Class and method are passed on so that GetFromJson can form its file name; the makers
        /// from Always ignore them.
        /// </summary>
        delegate string ReplyMaker(string clazz, string method, object?[]? args);

        const string Folder = "Data/offline/";

        /// <summary>
        /// The text of nothing is an empty JSON array, not an empty text, so the caller gets a node
        /// with no items rather than null.
        /// </summary>
        static readonly ReplyMaker nothing = Always("[]"), packaged = GetFromJson;

        /// <summary>
        /// In texts with two dollar signs, three opening braces mean one literal brace followed by
        /// an inserted value.
        /// </summary>
        readonly Dictionary<string, ReplyMaker> apiDict = new()
        {
            ["Platform_getTimestamp"] = static (_, _, _) => $"{TimeExtension.DateTimeToUnixTimeMs(DateTime.Now)}",
            ["Platform_getRegion"] = Always("""{"region":"KR","isStreaming":false}"""),
            ["Platform_checkAssetBundle"] = packaged,
            ["Attendance_getAttendanceInfo"] = Always($$"""{{{Unset("day", 31)}}"consecutiveCount":0}"""),
            ["Attendance_getPlayTimeAttendanceInfo"] = Always($$"""{{{Unset("isTakeReward", 6)}}"createdAt":1657072838412}"""),
            ["Promotion_getNoticePopupData"] = nothing,
            ["Promotion_getAdminInfo"] = nothing,
            ["Promotion_getGMEvent"] = Always("""{"gmEventList":[],"version":0}"""),
            ["Promotion_getNewsData"] = nothing,
            ["Account_changeAuthentication"] = nothing,
            ["Account_getBuyProfileImage"] = nothing,
            ["Account_getMyInfo"] = Always("""
                {"uiColorTop":null,"uiColorBottom":null,"repLobbyBgCode":null,"stateMsg":null,"repThemeCode":null,"repCardInfo":null}
                """),
            ["Account_getStatistics"] = nothing,
            ["Account_getUserMusicContentsStatus"] = nothing,
            ["Account_login"] = packaged,
            ["Account_searchUser"] = nothing,
            ["CardInventory_getCardList"] = packaged,
            ["CardBook_getFavoriteGroup"] = nothing,
            ["CardBook_getList"] = packaged,
            ["CardBook_regist"] = nothing,
            ["Mission_getEventMissionList"] = nothing,
            ["Mission_getMissionList"] = nothing,
            ["PostBox_getMessageList"] = nothing,
            ["Store_getBuyCount"] = nothing,
            ["Store_getConsumableItemCount"] = nothing,
            ["Store_getMembership"] = nothing,
            ["Store_getMyStoreInfo"] = Always(""),
            ["Store_getPurchaseEvent"] = nothing,
            ["Store_getStoreCardPackPoint"] = nothing,
            ["LiveThemeBook_getList"] = Always("""{"liveThemeLeader":null,"liveThemeGifs":[],"liveThemeSounds":[],"liveThemeCards":[]}"""),
            ["LeagueWeekly_takeLeagueGiftAll"] = nothing,
            ["LeagueWeekly_getRank"] = packaged,
            ["StarLeague_getRank"] = Always("""{"isReceived":false,"rank":-1,"totalScore":0,"rate":0.0,"rankList":[],"top":[]}"""),
            ["Game_getStageStatus"] = Always("""{"musicList":[],"yearMonth":"202207"}"""),
            ["Game_getFavorites"] = Always("""
                {"code":0,"linkeds":[],"groups":[],"plays":[],"prevPlayGroups":[],"prevPlays":[],"prevPlayAlls":[],"prevLinkedAlls":[]}
                """),
            ["Game_stageStart"] = Always("""{"musicID":-1355169864}"""),
            ["Game_stageComplete"] = Always("""{"transactionID":1077,"reward":[],"ticketCount":0}"""),
        };

        /// <summary>The reply to a call. Null if the table doesn't have the call, or if the reply is empty.</summary>
        public JsonNode? GetResponseResult(string clazz, string method, object?[]? args) =>
            apiDict.GetValueOrDefault(GetDictKey(clazz, method))?.Invoke(clazz, method, args) is { Length: > 0 } text
                ? JsonNode.Parse(text) : null;

        public string GetManifest() => LoadJson("Manifest");

        /// <summary>
        /// Platform and getRegion give Platform_getRegion. The table's keys and the names of the
        /// packaged files both follow this form, so all of them must change together.
        /// </summary>
        static string GetDictKey(string clazz, string method) => $"{clazz}_{method}";
        static string GetFromJson(string clazz, string method, object?[]? args) => LoadJson(GetDictKey(clazz, method));
        static ReplyMaker Always(string text) => (_, _, _) => text;
        /// <summary>
        /// Unset("day", 2) gives "day1":false,"day2":false, with a comma at the end. The text
        /// around it must therefore go on with another member, or the JSON won't parse.
        /// </summary>
        static string Unset(string name, int count) => string.Concat(Enumerable.Range(1, count).Select(i => $"\"{name}{i}\":false,"));

        static string LoadJson(string fileName)
        {
            string path = $"{Folder}{fileName}.json";
            if (PackagedFiles.Exists(path))
                return PackagedFiles.ReadText(path);

            // A missing file is logged and gives an empty text, which GetResponseResult turns into
            // null.
            DebugX.LogError($"Haven't Json file : {AppPaths.Packaged}/Resources/{path}");
            return "";
        }
    }
}
