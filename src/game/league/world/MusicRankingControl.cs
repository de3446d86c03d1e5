using System.Text.Json;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>The world rankings of songs. They are plain files, by season and song, and may be older than the player's own record.</summary>
public static partial class MusicRankingControl
{
    public static int DisplayCount { get; set; } = 100;

    // Named seconds, but added to a time in milliseconds without conversion.
    public static long RefreshSummarySeconds { get; set; } = 864_000;
    public static long RefreshViewSeconds { get; set; } = 1800;

    /// <summary>Whether a player is signed in.</summary>
    public static bool IsOpened { get; private set; }

    /// <summary>What was loaded last, by song.</summary>
    public static Dictionary<short, Data> Map { get; private set; } = [];

    public static void Open() => (IsOpened, Map) = (true, []);

    public static void Close() => (IsOpened, Map) = (false, []);

    public static Data CreateEmptyRankData(int musicCode) => new((short)musicCode, new MusicRank { type = MusicRank.Type.Empty });

    /// <summary>Loads a song's ranking. After a failure the callback gets an empty one. It doesn't come if the player has left.</summary>
    public static void LoadRankData(int musicCode, int worldRecordCode, MusicRank.Type type, Action<Data>? callback)
    {
        if (!IsOpened)
        {
            DebugX.LogWarning("MUSICRANK_CONTROL_CHECK_RAMCACHE_EXCEPT: nobody is signed in");
            return;
        }

        Dictionary<short, Data> map = Map;
        var signal = new CancellableSignal(() => Map != map);
        string address = NetworkControl.GetMusicRankingAddress((short)musicCode, (short)worldRecordCode, type == MusicRank.Type.Summary);
        CustomAssetControl.Download(signal, address, (result, text) =>
        {
            if (CancellableSignal.IsCanceled(signal))
                return;
            if (result != CustomAssetControl.DOWNLOAD_RESULT.Ok || Read(text ?? "", type) is not { } raw)
            {
                callback?.Invoke(CreateEmptyRankData(musicCode));
                return;
            }

            var data = new Data((short)musicCode, raw);
            if (worldRecordCode == WorldRecordControl.GetCurrentWorldRecordSeasonCode() && GameControl.GetRecord(data.Code) is { } record)
                data.MergeOwn(record, isOfSeason: record.seasonCode == worldRecordCode);
            map[data.Code] = data;
            data.SaveCacheAsync(signal, null);
            callback?.Invoke(data);
        });
    }

    public static void UpdateUser(MusicRank.Item item, IUser user)
    {
        item.objectID = user.objectID;
        item.nickname = user.nickname;
        item.specialUserCode = user.specialUserCode;
        item.profileCode = user.profileCode;
        item.leaderCard = user.leaderCard;
    }

    public static void UpdateRecord(MusicRank.Item item, int score, long updatedAt) =>
        (item.highscore, item.updatedAt) = (score, updatedAt);

    /// <summary>
    /// 1 when the right one is ahead, -1 for the left: by the higher score, then the earlier time, then the older account.
    /// </summary>
    public static int CalcNewRanker(int lHighscore, int rHighscore, long lUpdatedAt, long rUpdatedAt, long lObjectID, long rObjectID) =>
        Math.Sign((rHighscore, lUpdatedAt, lObjectID).CompareTo((lHighscore, rUpdatedAt, rObjectID)));

    static MusicRank.Item EntryOf(IUser user, int score, long updatedAt)
    {
        var entry = new MusicRank.Item();
        UpdateUser(entry, user);
        UpdateRecord(entry, score, updatedAt);
        return entry;
    }

    /// <summary>Null if the text is not a list of entries.</summary>
    internal static MusicRank? Read(string text, MusicRank.Type type)
    {
        long now = TimeControl.CurrentTimeMs;
        try
        {
            var rank =
                MusicRank.Create(text, type, now + (type == MusicRank.Type.Summary ? RefreshSummarySeconds : RefreshViewSeconds));
            return text.AsSpan().TrimStart() is ['[', ..] && rank.ranking.All(static entry => entry != null) ? rank : null;
        }
        catch (JsonException problem)
        {
            DebugX.LogWarning("MUSICRANK_CONTROL_REQUEST_EXCEPT:{0}", problem.Message);
            return null;
        }
    }
}
