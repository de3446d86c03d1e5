/*
 * Describes a ranking row by its parameters: the place where it is shown, its kind, and the
 * player's figures and pictures. The weekly league and the arena have a reward field each.
 */
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>A row of a ranking.</summary>
[Unbuilt]
public sealed class RankingItem : View
{
    public enum PLACE { LOBBY_RANK, LOBBY_RANK_GLIM, MUSIC_RANKING, RANKING_RESULT, CHANGE_RANK, LOBBY_RANK_ARENA, WORLD_RECORD }
    public enum TYPE { None, My, Promote, Degrade }

    /// <summary>
    /// Unset fields keep their defaults: place is LOBBY_RANK, type is None, numbers are 0 and the
    /// pictures, card and colour are null.
    /// </summary>
    public sealed class Params
    {
        public PLACE place;
        public TYPE type;
        public LeaguePopup.TYPE leagueType;
        public bool isTransformRefresh, is1stEffect;
        public LeagueWeeklyRewardControl.Data? rewardInfo;
        public ArenaRewardControl.Data? rewardArenaInfo;
        public long rank, score;
        public double rate;
        public WWWFile.DownloadPath? emblemPath, profilePath;
        public short specialUserCode;
        public string nickname = "";
        public CardSmallView.Params? cardParams;
        public Color? color;
    }
}
