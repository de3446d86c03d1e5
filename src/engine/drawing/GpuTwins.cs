using Silk.NET.OpenGL;

namespace Glimmerix.Engine;

/// <summary>What a renderer keeps on the graphics card for one resource. It ends with the resource, unloaded or merely forgotten.</summary>
abstract class GpuTwin(GpuTrash trash)
{
    bool freed;

    ~GpuTwin() => Free();

    /// <summary>Whether this renderer made it: a later one has copies of its own.</summary>
    public bool BelongsTo(GpuTrash other) => trash == other;

    /// <summary>Any thread may call it. The renderer deletes the twin when it next draws.</summary>
    public void Free()
    {
        if (freed)
            return;

        freed = true;
        GC.SuppressFinalize(this);
        trash.Enqueue(this);
    }

    public abstract void Delete(GL gl);
}

sealed class GpuTrash : System.Collections.Concurrent.ConcurrentQueue<GpuTwin>
{
    public void Empty(GL gl)
    {
        while (TryDequeue(out GpuTwin? twin))
            twin.Delete(gl);
    }
}

sealed class GpuTexture(GpuTrash trash) : GpuTwin(trash)
{
    public uint Name;
    public int Width, Height, Version;

    public override void Delete(GL gl) => gl.DeleteTexture(Name);
}

sealed class GpuMesh(GpuTrash trash) : GpuTwin(trash)
{
    public uint Array;

    /// <summary>One buffer for each part of a mesh, in the order of <see cref="MeshPart"/>.</summary>
    public readonly uint[] Buffers = new uint[6];

    public int IndexCount;

    public override void Delete(GL gl)
    {
        gl.DeleteVertexArray(Array);
        gl.DeleteBuffers(Buffers);
    }
}
