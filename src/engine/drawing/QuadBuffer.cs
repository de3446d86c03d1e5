namespace Glimmerix.Engine;

/// <summary>Quads that stay from frame to frame. Only what was written since goes to the graphics card again.</summary>
public sealed class QuadBuffer
{
    Vertex[] vertices = new Vertex[256];

    /// <summary>How many quads there are, of four corners each.</summary>
    public int Count { get; private set; }

    internal ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, Count * 4);

    /// <summary>The corners written since the renderer last looked.</summary>
    internal (int From, int To) Changed { get; private set; }
    internal GpuQuads? Gpu { get; set; }

    /// <summary>Adds or cuts off quads at the end. Those that stay keep their corners.</summary>
    public void Resize(int count)
    {
        if (count * 4 > vertices.Length)
            Array.Resize(ref vertices, Math.Max(count * 4, vertices.Length * 2));

        Count = count;
    }

    /// <summary>Hands over the corners of some quads to be written.</summary>
    public Span<Vertex> Write(int first, int count)
    {
        int from = first * 4, to = (first + count) * 4;
        Changed = Changed.From == Changed.To ? (from, to) : (Math.Min(Changed.From, from), Math.Max(Changed.To, to));
        return vertices.AsSpan(from, count * 4);
    }

    internal void MarkSeen() => Changed = default;

    public void Unload()
    {
        Gpu?.Free();
        Gpu = null;
    }
}
