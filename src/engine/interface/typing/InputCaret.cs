namespace Glimmerix.Engine;

/// <summary>Draws what a text field shows beside its letters: caret, selection and the line under text being composed.</summary>
sealed class InputCaret : Graphic
{
    public InputCaret() => Touchable = false;

    public required InputBox Box { get; init; }

    protected internal override void Fill(VertexList vertices) => Box.FillMarks(vertices, Bounds);
}
