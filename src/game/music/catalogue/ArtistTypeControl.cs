/*
 * Keeps the table of member types, by code, for lookups such as ArtistControl.Data.IsUnExpose.
 * Open has to run after the table's storage is filled, since it wraps the rows found at that
 * moment; until then, and after Close, Find returns null. Callers must therefore handle null.
 */
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The kinds of members: whether they are shown, and what their cards are good for.</summary>
public static partial class ArtistTypeControl
{
    public static bool IsOpened { get; private set; }
    public static Dictionary<short, Data> Map { get; private set; } = [];

    public static void Open()
    {
        Close();
        IsOpened = true;
        Map = Storage<short, ArtistTypeData>.KeyValues.ToDictionary(static row => row.Key, static row => new Data(row.Value));
    }

    public static void Close() => (IsOpened, Map) = (false, []);

    /// <summary>
    /// A code beyond the range of short finds nothing. Without the comparison, 65537 would wrap to
    /// 1 and find the wrong type.
    /// </summary>
    public static Data? Find(int code) => code == (short)code ? Map.GetValueOrDefault((short)code) : null;

    public sealed partial class Data
    {
        readonly ArtistTypeData model;

        public Data(ArtistTypeData row)
        {
            model = row;
            (row.viewType, row.cardAppearType) = (Known(row.viewType), Known(row.cardAppearType));
            // The values are corrected in the row itself, so the enum properties below can cast
            // without a check.
            row.cardBookScoreType = Known(row.cardBookScoreType);

            // Values outside 0 to 2 become 0: both 3 and -1 count as the first kind.
            static short Known(short value) => value is >= 0 and <= 2 ? value : default;
        }

        public bool IsEquip => model.equipType;
        public ArtistViewType ViewType => (ArtistViewType)model.viewType;
        public bool CardUseType => model.cardUseType;
        public ArtistCardAppearType CardAppearType => (ArtistCardAppearType)model.cardAppearType;
        public ArtistCardBookScoreType CardBookScoreType => (ArtistCardBookScoreType)model.cardBookScoreType;
    }
}
