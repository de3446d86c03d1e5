namespace Glimmerix.Engine;

/// <summary>Takes touches and draws nothing: for locks over the screen and larger areas around small buttons.</summary>
public sealed class TouchArea : Graphic
{
    protected internal override void Fill(VertexList vertices) { }
}
