using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Finds which part of a text that is too long for its field is seen: always the one with the caret.</summary>
static class InputWindow
{
    public static (int First, int End) Find(string text, Label label, int first, int caret)
    {
        Vector2 room = label.Object.Rect?.Size ?? Vector2.Zero;
        if (text.Length == 0 || room.X <= 0)
            return (0, text.Length);

        TextStyle style = label.Style;
        return style.Wrap
            ? FindLines(text, TextLayout.Of(text, style with { VerticalAlign = VerticalAlign.Top }, room.X), room.Y, caret)
            : FindPart(text, TextLayout.Of(text, style with { Align = TextAlign.Left }), room.X, Math.Min(first, text.Length), caret);
    }

    static (int, int) FindPart(string text, TextLayout line, float room, int first, int caret)
    {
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

    static (int, int) FindLines(string text, TextLayout lines, float room, int caret)
    {
        if (lines.Size.Y <= room)
            return (0, text.Length);

        // Lines at the top are left out until the caret's line is in view.
        float bottom = lines.Caret(caret).Bottom;
        int first = 0;
        while (first < caret && lines.Caret(first).Top - bottom > room)
            first++;

        int end = caret;
        while (end < text.Length && lines.Caret(first).Top - lines.Caret(end + 1).Bottom <= room)
            end++;

        return (first, end);
    }
}
