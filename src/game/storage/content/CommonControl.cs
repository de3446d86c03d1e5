/*
 * Keeps the common values in a map from code to Data, filled from the storage by Open and emptied
 * by Close. Rows are copied into the map, so a changed table shows only after Open is called
 * again.
 */
namespace Glimmerix.Storage;

/// <summary>The keys of the common values.</summary>
public enum CommonCodes
{
    /// <summary>
    /// The numbers run from 0 in this order and Find casts them to the table's codes, so an entry
    /// put in between would shift those after it.
    /// </summary>
    STARLEAGUE_MUSIC_CHANGE_COST,
    STARLEAGUE_MUSIC_CHANGE_COST_NUMBER,
    STARLEAGUE_PLAY_FREE_COUNT,
    STARLEAGUE_PLAY_FEE_COST,
    STARLEAGUE_PLAY_FEE_TYPE,
    STARLEAGUE_PLAY_FEE_COST_NUMBER,
    STARLEAGUE_QUORVACOIN_NUMBER,
    STARLEAGUE_QUORVACOIN_GET_JUDGE,
    STARLEAGUE_ADD_SCORE_DAY1,
    STARLEAGUE_ADD_SCORE_DAY2,
    STARLEAGUE_ADD_SCORE_DAY3,
    STARLEAGUE_ADD_SCORE_DAY4,
    STARLEAGUE_ADD_SCORE_DAY5,
    STARLEAGUE_ADD_SCORE_DAY6,
    STARLEAGUE_ADD_SCORE_DAY7,
    STARLEAGUE_HEADPHONE_USE,
}

/// <summary>Values that come in groups of up to five texts and five numbers.</summary>
public static partial class CommonControl
{
    public sealed partial class Data(CommonData model)
    {
        /// <summary>
        /// An empty column counts as 0.
        /// </summary>
        public readonly int[] valueArray = [model.value1 ?? 0, model.value2 ?? 0, model.value3 ?? 0, model.value4 ?? 0, model.value5 ?? 0];
    }

    static readonly Dictionary<short, Data> map = [];

    public static bool IsOpened { get; private set; }

    public static void Open()
    {
        // Without this, opening twice would throw on the first repeated code.
        Close();
        IsOpened = true;
        foreach ((short code, CommonData row) in Storage<short, CommonData>.KeyValues)
            map.Add(code, new Data(row));
    }

    public static void Close()
    {
        IsOpened = false;
        map.Clear();
    }

    public static Data? Find(CommonCodes code) =>
        IsOpened ? Missing.Row(map.GetValueOrDefault((short)code), typeof(CommonData), code) : null;
    /// <summary>
    /// A missing row or an index outside 0 to 4 gives 0.
    /// </summary>
    public static int GetValue(CommonCodes code, int index) => Find(code)?.valueArray.ElementAtOrDefault(index) ?? 0;
}
