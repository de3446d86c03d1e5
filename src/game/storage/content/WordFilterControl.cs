namespace Glimmerix.Storage;

/// <summary>The words that are masked in what players write.</summary>
public static class WordFilterControl
{
    /// <summary>The words to mask, in the table's order.</summary>
    public static readonly FastArray<string> liWordFilter = new();

    public static bool IsOpened { get; private set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
        liWordFilter.Reserve(Storage<short, WordFilterData>.Count);
        foreach (WordFilterData row in Storage<short, WordFilterData>.Values)
        {
            if (!string.IsNullOrEmpty(row.keyword))
                liWordFilter.Add(row.keyword);
        }
    }

    /// <summary>Replaces every letter of the masked words by a star.</summary>
    public static string Mask(string text)
    {
        foreach (string word in liWordFilter)
            text = text.Replace(word, new string('*', word.Length), StringComparison.Ordinal);
        return text;
    }

    public static void Close()
    {
        IsOpened = false;
        liWordFilter.Clear();
    }
}
