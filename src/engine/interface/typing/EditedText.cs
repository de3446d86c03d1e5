using System.Globalization;

namespace Glimmerix.Engine;

/// <summary>A text with a caret and a selection. Positions lie between whole characters, even if one consists of several codes.</summary>
sealed class EditedText
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>Where the selection began; the caret is its other end.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string Selection => Text[Start..End];

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    public void MoveTo(int position, bool selects = false)
    {
        Caret = Math.Clamp(position, 0, Text.Length);
        if (!selects)
            Anchor = Caret;
    }

    public void Select(int from, int to)
    {
        MoveTo(from);
        MoveTo(to, selects: true);
    }

    /// <summary>Puts a text in place of the selection.</summary>
    public void Replace(string by)
    {
        int start = Start;
        Text = string.Concat(Text.AsSpan(0, start), by, Text.AsSpan(End));
        MoveTo(start + by.Length);
    }

    /// <summary>Takes out the selection, else what lies between the caret and another position.</summary>
    public void Delete(int to)
    {
        if (!HasSelection)
            MoveTo(to, selects: true);

        Replace("");
    }

    public int Next(int from) => from >= Text.Length ? Text.Length : from + StringInfo.GetNextTextElementLength(Text.AsSpan(from));

    public int Previous(int from)
    {
        int last = 0;
        for (int at = 0; at < from; at = Next(at))
            last = at;

        return last;
    }

    public int NextWord(int from)
    {
        while (from < Text.Length && !char.IsLetterOrDigit(Text, from))
            from = Next(from);
        while (from < Text.Length && char.IsLetterOrDigit(Text, from))
            from = Next(from);

        return from;
    }

    public int PreviousWord(int from)
    {
        while (from > 0 && !char.IsLetterOrDigit(Text, Previous(from)))
            from = Previous(from);
        while (from > 0 && char.IsLetterOrDigit(Text, Previous(from)))
            from = Previous(from);

        return from;
    }
}
