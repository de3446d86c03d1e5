/*
 * Wraps one answer of the server as the player's record, the season's data and a ranking of fixed
 * length. The answer must hold myPvPRankInfo, which GetMusicBattle checks before it makes this
 * object. The record is read through, not copied, so SetPlayCount writes into the answer's own
 * object and PlayableCount shows the change.
 */
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

public static partial class MusicBattleControl
{
    /// <summary>A place of the ranking. Without <paramref name="info"/> nobody has it yet.</summary>
    public sealed record MusicBattleRanking(MusicBattleUserInfo? info)
    {
        public bool isEmpty => info == null;
    }

    /// <summary>The player's record and the ranking, as the server last sent them.</summary>
    public sealed partial class CurrentMusicBattle(MusicBattleInfo raw)
    {
        const int PreloadedFaces = 10;

        readonly MusicBattleUserInfo mine = raw.myPvPRankInfo!;

        /// <summary>
        /// Looked up once, at construction. It is null if the table lacks the season, and Songs is
        /// then empty.
        /// </summary>
        public MusicBattleSeasonControl.Data? SeasonData { get; } = MusicBattleSeasonControl.Find(raw.myPvPRankInfo!.seasonCode);

        /// <summary>
        /// Has MaxRankCount places whatever the server sends: with 3 players, the other 97 places
        /// are empty, and players beyond the 100th are dropped.
        /// </summary>
        public List<MusicBattleRanking> Ranking { get; } =
            [.. Enumerable.Range(0, MaxRankCount).Select(place => new MusicBattleRanking(raw.otherPvPRankInfo?.ElementAtOrDefault(place)))];

        /// <summary>0 before the first battle.</summary>
        public long MyRank => mine.rank;

        public int MyWin => mine.win;
        public int MyDraw => mine.draw;
        public int MyLose => mine.lose;
        public double MyRate => mine.rate;
        public short PlayableCount => mine.playableCount;

        /// <summary>
        /// Makes a new list at each access. OfType drops the codes for which no song is found.
        /// </summary>
        public List<MusicControl.Data> Songs =>
            [.. (SeasonData?.Musics ?? []).Select(static code => MusicControl.GetData(code)).OfType<MusicControl.Data>()];

        public void SetPlayCount(short count) => mine.playableCount = count;

        public void ExtractPreloadImagePath(List<WWWFile.DownloadPath> pathList)
        {
            // Take counts places before the empty ones are dropped, so only the first 10 are
            // looked at. The filter also guards row.info below.
            foreach (MusicBattleRanking row in Ranking.Take(PreloadedFaces).Where(static row => !row.isEmpty))
                AssetControl.AddPathSafe(pathList, ProfileControl.Find((int)row.info!.profileImage)?.ProfileImagePath);
            foreach (MusicControl.Data song in Songs)
                AssetControl.AddPathSafe(pathList, song.AlbumImagePath);
        }
    }
}
