/*
 * Adds small accessors to the league's partial classes, reading straight from the model, table or
 * array that each class already holds. The exception is LeagueClassView, which gets an emblem and
 * remembers the path it last showed.
 */
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.League;

// Members that nothing needs yet, of classes that are in use.

public static partial class GlimmerixLeagueControl
{
    public sealed partial class RewardData
    {
        public int Turn => model.turn;
    }

    public sealed partial class RankData
    {
        /// <summary>
        /// Gives null for an index outside the array, negative ones included.
        /// </summary>
        public GlimmerixLeagueRank.RankInfo? GetRankInfo(int index) => RankArray.ElementAtOrDefault(index);
    }
}

public static partial class GlimmerixLeagueRewardControl
{
    public sealed partial class Data
    {
        public short Code => model.code;
        public int LocaleName => model.localeName;
    }

    public static bool IsOpened => table.IsOpened;

    public static void Close() => table.Close();
}

public sealed partial class LeagueClassView
{
    public Emblem? emblem;

    WWWFile.DownloadPath? lastEmblemPath;

    /// <summary>
    /// The path is remembered only when the emblem is really updated. A call while the view is
    /// inactive therefore leaves no trace, and the same path still works once the view is active.
    /// </summary>
    public void RefreshEmblem(WWWFile.DownloadPath? path)
    {
        if (Object.IsActiveInTree && emblem.IsAlive() && path != lastEmblemPath)
            emblem.UpdateEmblem(lastEmblemPath = path, Emblem.DIRECTION.Right);
    }
}

public static partial class LeagueControl
{
    /// <summary>
    /// Without infoData this is the default colour, whose alpha is 0.
    /// </summary>
    public static Color32 ClassColor => infoData?.ClassColor ?? default;
}

public static partial class LeagueWeeklyInfoControl
{
    public sealed partial class Data
    {
        public short Code => model.code;
        public double ScoreRate => model.scoreRate;
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;
}

public static partial class LeagueWeeklyRewardControl
{
    /// <summary>
    /// The table's own map, unlike ClassMap, which has only class rows and is keyed by class.
    /// </summary>
    public static Dictionary<short, Data> Map => table.Map;

    public static Data? Find(int code) => table.Find((short)code);
}

public static partial class NpcControl
{
    public static bool IsOpened => table.IsOpened;
}

public static partial class WorldRecordControl
{
    public sealed partial class Data
    {
        public short Code => model.code;
        /// <summary>
        /// -1 stands for a row without a rank.
        /// </summary>
        public int Rank => model.rank ?? -1;
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    public static Data? Find(short code) => table.Find(code);
}
