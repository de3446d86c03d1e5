namespace Glimmerix.Session;

/// <summary>The notes of a play by their judgement, as a result screen lists them.</summary>
public static partial class ResultControl
{
    public enum NOTE_TYPE { SuperPerfect, Perfect, Good, Miss, MaxNum }

    public sealed class Note
    {
        /// <summary>A <see cref="NOTE_TYPE"/>.</summary>
        public int Index { get; init; }
        public int Count { get; set; }
    }

    /// <summary>A screen may sort it as it likes.</summary>
    public static List<Note>? NoteList { get; private set; }

    public static void Open() =>
        NoteList = [.. Enumerable.Range(0, (int)NOTE_TYPE.MaxNum).Select(static index => new Note { Index = index })];
    public static void Close() => NoteList = null;

    /// <summary>No counts, and the best judgement first.</summary>
    public static void ClearNoteList()
    {
        NoteList?.ForEach(static note => note.Count = 0);
        NoteList?.Sort(static (a, b) => a.Index.CompareTo(b.Index));
    }
}
