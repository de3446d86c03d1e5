namespace Glimmerix.Engine;

/// <summary>Finds which part of a text that is too long for its field is seen: always the one with the caret.</summary>
static class InputWindow
{
    public static (int First, int End) Find(string text, Label label, int first, int caret)
    {
        float room = label.Object.Rect?.Size.X ?? 0;
        if (text.Length == 0 || room <= 0)
            return (0, text.Length);

        var line = TextLayout.Of(text, label.Style with { Align = TextAlign.Left });
        if (line.Size.X <= room)
            return (0, text.Length);

        // The text may run from left to right or from right to left.
        float X(int index) => line.Caret(index).X;
        first = Math.Min(first, caret);
        while (first < caret && Math.Abs(X(caret) - X(first)) > room)
            first++;

        int end = caret;
        while (end < text.Length && Math.Abs(X(end + 1) - X(first)) <= room)
            end++;

        // After deleting at the end, earlier characters come back into view.
        while (end == text.Length && first > 0 && Math.Abs(X(end) - X(first - 1)) <= room)
            first--;

        if (first > 0 && first < text.Length && char.IsLowSurrogate(text[first]))
            first++;
        if (end < text.Length && char.IsLowSurrogate(text[end]))
            end--;

        return (first, Math.Max(first, end));
    }
}
