namespace Glimmerix.Engine;

/// <summary>What is marked in the text of a field, in characters of the part that is shown.</summary>
/// <param name="IsComposed">Whether the marked part is still being composed; else it is selected.</param>
/// <param name="Caret">Null while it isn't seen.</param>
readonly record struct InputMarks(int From, int To, bool IsComposed, int? Caret);

/// <summary>Draws caret and selection behind the letters of a field, and a line under text being composed.</summary>
sealed class InputCaret : Graphic
{
    const float Thickness = 1.5f;

    InputMarks marks;

    public InputCaret() => Touchable = false;

    public required InputBox Box { get; init; }

    public void Show(InputMarks shown)
    {
        // Anything marked is drawn again even if the marks are the same, since the letters may have moved.
        if (marks == shown && marks.From == marks.To && marks.Caret is null)
            return;

        marks = shown;
        Redraw();
    }

    protected internal override void Fill(VertexList vertices)
    {
        if (Box.Label is not { } label)
            return;

        Color color = marks.IsComposed ? Box.CaretColor : Box.SelectionColor;
        for (int i = marks.From; i < marks.To; i++)
        {
            Rect at = label.Lines.Caret(i);
            float end = label.Lines.Caret(i + 1).X;
            float top = marks.IsComposed ? at.Bottom + Thickness : at.Top;
            Add(Rect.FromEdges(Math.Min(at.X, end), at.Bottom, Math.Max(at.X, end), top), color);
        }

        if (marks.Caret is { } caret)
        {
            Rect at = label.Lines.Caret(caret);
            Add(at with { X = at.X - Thickness / 2, Width = Thickness }, Box.CaretColor);
        }

        void Add(Rect place, Color color) => vertices.AddQuad(
            place with { X = place.X + Bounds.Left, Y = place.Y + Bounds.Top }, Rect.Unit, color.Premultiplied());
    }
}
