using Glimmerix.Accounts;
using Glimmerix.Net;

namespace Glimmerix.League;

public static partial class MusicRankingControl
{
    public sealed partial class Data
    {
        /// <summary>Reads the copy on the device. The callback gets null if there is none, or if the song is already loaded.</summary>
        public static void LoadCacheAsync(CancellableSignal? signal, int musicCode, Action<Data?> callback)
        {
            string path = PathOf(musicCode), text = "";
            if (!File.Exists(path))
            {
                callback(null);
                return;
            }

            DebugX.Log(" LoadCacheAsync :: {0}", path);
            MusicRank? raw = null;
            Data? data = null;
            CoroutineTaskManager.AddTask(Steps(signal, () => callback(data),
                () => text = File.ReadAllText(path),
                () => raw = WireJson.Parse<JsonCache>(text)?.rankDataRaw,
                () =>
                {
                    if (raw != null && Get(musicCode) == null)
                        Map[(short)musicCode] = data = new Data((short)musicCode, raw);
                }));
        }

        public static void DeleteCache(int code)
        {
            if (File.Exists(PathOf(code)))
                Try(() => AtomicFile.Delete(PathOf(code)));
            Map.Remove((short)code);
        }

        public MusicRank.Type MusicRankType => Raw.type;
        public DateTime NextUpdateTime => TimeExtension.MsToDateTime(Raw.nextUpdate);

        /// <summary>Replaces an entry of the file's ranking. A row that was added here has none, so nothing happens.</summary>
        public void Link(int itemIndex, MusicRank.Item item)
        {
            if (itemIndex < Raw.ranking.Length)
                Raw.ranking[itemIndex] = item;
        }

        /// <summary>Gives the player's entry their present name and picture.</summary>
        public void UpdateMyRankInfo_ForClient()
        {
            if (MyRanking is not { } mine)
                return;

            MusicRank.Item entry = EntryOf(UserControl.Me!, mine.Score, mine.UpdatedTimeMs);
            Link(mine.RawIndex, entry);
            mine.UpdateRaw(entry);
        }

        public void Migrate(Data other)
        {
            Raw.Migrate(other.Raw, other.List.Count);
            Rebuild();
        }

        /// <summary>Takes over a row of the player, unless the present one is better.</summary>
        public void MigrateForMyRank(MusicRanking difference)
        {
            if (MyRanking != null && Ahead(MyRanking, difference) <= 0)
                return;

            MusicRank.Item entry = EntryOf(difference.User!.Data!, difference.Score, difference.UpdatedTimeMs);
            if (MyRanking?.RawIndex < Raw.ranking.Length)
                Link(MyRanking.RawIndex, entry);
            else
                Raw.Migrate(new MusicRank { type = MusicRank.Type.Summary, nextUpdate = Raw.nextUpdate, ranking = [entry] }, DisplayCount);
            Rebuild();
        }
    }

    public static Data? Get(int musicCode) => Map.GetValueOrDefault((short)musicCode);
}
