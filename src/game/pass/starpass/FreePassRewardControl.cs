using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>The tiers of the passes, with what each brings on the free track.</summary>
public static partial class FreePassRewardControl
{
    public sealed partial class Data(FreePassRewardData model)
    {
        public short StarPassID => model.starPassID;
        public short PassTier => model.passTier;

        /// <summary>Null for a tier without a free reward.</summary>
        public int? FreePassRewardQuantity => model.freePassRewardQuantity;
        public WWWFile.DownloadPath? FreePassitemIcon => model.freePassitemIcon is { } icon ? ExtraResourceControl.FindPath(icon) : null;

        /// <summary>The points from this tier to the next one.</summary>
        public short PassExperience => model.passExperience;

        /// <summary>The points from the start to this tier.</summary>
        public short PassCumulativeExperience => model.passCumulativeExperience;
    }

    static readonly ContentTable<short, FreePassRewardData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static List<Data> RefreshDisplayList(int starPassID) => [.. table.All.Where(tier => tier.StarPassID == starPassID)];
}
