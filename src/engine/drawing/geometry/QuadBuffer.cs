namespace Glimmerix.Engine;

/// <summary>Quads that are kept from frame to frame. Only those that have changed are sent to the graphics card again.</summary>
public sealed class QuadBuffer
{
    Vertex[] vertices = new Vertex[256], before = [];

    /// <summary>How many quads there are, of four corners each.</summary>
    public int Count { get; private set; }

    internal ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, Count * 4);

    /// <summary>The corners that have changed since the renderer last looked.</summary>
    internal (int From, int To) Changed { get; private set; }
    internal GpuQuads? Gpu { get; set; }

    /// <summary>Sets a new length. Each quad is then copied with <see cref="Keep"/> or written anew.</summary>
    public void Rearrange(int count)
    {
        (vertices, before) = (before, vertices);
        if (count * 4 > vertices.Length)
            vertices = new Vertex[Math.Max(count * 4, before.Length)];

        Count = count;
        Changed = (0, count * 4);
    }

    /// <summary>Copies quads from their old place to the new one.</summary>
    public void Keep(int oldFirst, int first, int count) =>
        before.AsSpan(oldFirst * 4, count * 4).CopyTo(vertices.AsSpan(first * 4));

    /// <summary>Returns the corners of some quads, to be written.</summary>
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
