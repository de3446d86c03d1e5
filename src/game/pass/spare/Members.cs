/*
 * Extends the partial classes of the pass tables with plain reads of their models and lookups in
 * their tables.
 */
using Glimmerix.Rewards;

namespace Glimmerix.Pass;

// Members that nothing needs yet, of classes that are in use.

public static partial class ArtistStoreDataControl
{
    public sealed partial class Data
    {
        public int Product => model.product;
    }
}

public static partial class FreePassRewardControl
{
    public sealed partial class Data
    {
        public short Code => model.code;
    }

    public static Data? Find(short code) => table.Find(code);
}

public static partial class PassMissionControl
{
    public sealed partial class Data
    {
        /// <summary>
        /// Looked up again at each read instead of being kept, and may be null.
        /// </summary>
        public MissionDetailControl.Data? detailData => MissionDetailControl.GetData(model.conditionCode);

        public short Code => model.code;
    }
}

public static partial class PremiumPassRewardControl
{
    public sealed partial class Data
    {
        public short Code => model.code;
    }

    public static Data? Find(short code) => table.Find(code);
}

public static partial class StarPassControl
{
    /// <summary>
    /// Tells whether the table is open; StarPassAssist goes by IsStarPassOpen to decide whether
    /// there are banners to show.
    /// </summary>
    public static bool IsOpened => table.IsOpened;
}
