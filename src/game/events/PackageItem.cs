using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Events;

/// <summary>One gift of a day.</summary>
/// <param name="LocaleName">Its name, with a place for the quantity; 0 for none.</param>
public sealed record PackageItem(IconType IconType, short Icon, int Quantity, int LocaleName = 0)
{
    /// <summary>Null if the picture isn't an icon.</summary>
    public WWWFile.DownloadPath? IconPath => PathOfIcon(Icon);
    public WWWFile.DownloadPath? EventIconPath => ExtraResourceControl.FindPath(Icon);

    /// <summary>The quantity beside the picture; 0 for packs and boxes, which show none.</summary>
    public int ShownQuantity => IconType is IconType.NORMAL or IconType.CARD ? Quantity : 0;

    /// <summary>Makes the gifts from the columns of a row, without incomplete ones.</summary>
    public static List<PackageItem> ListOf(params IEnumerable<(short? Type, short? Icon, int? Quantity)> columns) =>
    [
        .. columns.Where(static gift => gift is (not null, not null, not null))
            .Select(static gift => new PackageItem((IconType)gift.Type!.Value, gift.Icon!.Value, gift.Quantity!.Value)),
    ];

    public static WWWFile.DownloadPath? PathOfIcon(short code) =>
        ExtraResourceControl.Find(code) is { IsIcon: true } icon ? icon.DownloadPath : null;
}
