using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>What each tier of a pass brings on the premium track.</summary>
public static partial class PremiumPassRewardControl
{
    public sealed partial class Data(PremiumPassRewardData model)
    {
        readonly LanguageImage preview = new(model.previewImage, AssetPathControl.PATH_FOLDER_IMAGE_PREMIUMPASS_REWARD_IMAGE, model.code);

        public short StarPassID => model.starPassID;
        public short PassTier => model.passTier;
        public int? PremiumPassQuantity => model.premiumPassQuantity;
        public WWWFile.DownloadPath? PremiumPassitemIcon => ExtraResourceControl.FindPath(model.premiumPassitemIcon);

        /// <summary>Whether the pass may present this reward in large before it is reached.</summary>
        public bool IsPreview => model.preview;
        public WWWFile.DownloadPath? PreviewImagPath => preview.Path;
    }

    static readonly ContentTable<short, PremiumPassRewardData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static List<Data> RefreshDisplayList(int starPassID) => [.. table.All.Where(tier => tier.StarPassID == starPassID)];
}
