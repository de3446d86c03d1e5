namespace Glimmerix.Session;

/// <summary>The number of notes for each judgement, as a result screen shows them.</summary>
public static partial class ResultControl
{
    public enum NOTE_TYPE { SuperPerfect, Perfect, Good, Miss, MaxNum }

    public sealed class Note
    {
        /// <summary>A <see cref="NOTE_TYPE"/>.</summary>
        public int Index { get; init; }
        public int Count { get; set; }
    }

    /// <summary>The numbers. A screen may sort this list.</summary>
    public static List<Note>? NoteList { get; private set; }

    public static void Open() =>
        NoteList = [.. Enumerable.Range(0, (int)NOTE_TYPE.MaxNum).Select(static index => new Note { Index = index })];
    public static void Close() => NoteList = null;

    /// <summary>Sets all numbers to 0, and sorts the list with the best judgement first.</summary>
    public static void ClearNoteList()
    {
        NoteList?.ForEach(static note => note.Count = 0);
        NoteList?.Sort(static (a, b) => a.Index.CompareTo(b.Index));
    }
}
