using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Glimmerix.Engine;

/// <summary>The copy of one resource on the graphics card. It is deleted when the resource is unloaded or collected.</summary>
abstract class GpuTwin(GpuTrash trash)
{
    ~GpuTwin() => Free();

    /// <summary>Whether it was given up. The card may have reused its numbers since, so it must not be drawn any more.</summary>
    public bool IsFreed { get; private set; }

    /// <summary>Whether the renderer that owns this trash has made it. Each renderer has copies of its own.</summary>
    public bool BelongsTo(GpuTrash other) => trash == other;

    /// <summary>Any thread may call it. The renderer deletes the twin when it next draws.</summary>
    public void Free()
    {
        if (IsFreed)
            return;

        IsFreed = true;
        GC.SuppressFinalize(this);
        trash.Enqueue(this);
    }

    public abstract void Delete(GL gl);
}

sealed class GpuTrash : ConcurrentQueue<GpuTwin>
{
    /// <summary>So many pixels go with a scene or some large popups. Their holes are too small for the next large pictures.</summary>
    const int ManyPixels = 3 << 20;

    /// <summary>To give holes back takes up to 20 ms. Nobody notices that in a scene so young, but in a popup that opens.</summary>
    const int YoungFrames = 10;

    long pixels;

    /// <summary>
    /// The last freed texture that was drawn into. Each change of popups needs a new one, and without a graphics card its memory may take
    /// longer than a frame to get. So the next one of the same size takes this one's place.
    /// </summary>
    public GpuTexture? Spare { get; set; }

    public void Empty(GL gl)
    {
        while (TryDequeue(out GpuTwin? twin))
            if (twin is GpuTexture { Framebuffer: not 0 } target)
                KeepAsSpare(target, gl);
            else
                Delete(twin, gl);

        if (pixels >= ManyPixels && Clock.FrameCount - Scenes.LastEntered <= YoungFrames)
        {
            pixels = 0;
            NativeHeap.GiveBack();
        }
    }

    void KeepAsSpare(GpuTexture texture, GL gl)
    {
        if (Spare is { } former)
            Delete(former, gl);
        Spare = texture;
    }

    void Delete(GpuTwin twin, GL gl)
    {
        if (twin is GpuTexture texture)
            pixels += texture.Width * texture.Height;
        twin.Delete(gl);
    }
}

sealed class GpuTexture(GpuTrash trash, GL owner, uint name) : GpuTwin(trash)
{
    public readonly uint Name = name;
    public int Width, Height, Version;

    /// <summary>Only for textures that were drawn into: the framebuffer that draws there, with its buffer for depth and masks.</summary>
    public uint Framebuffer, DepthAndStencil;

    /// <summary>Copies all pixels back from the card, if it has as many.</summary>
    public void Read(Span<Color32> pixels)
    {
        if (IsFreed || pixels.Length != Width * Height)
            return;

        owner.BindTexture(GLEnum.Texture2D, Name);
        owner.GetTexImage(GLEnum.Texture2D, 0, GLEnum.Rgba, GLEnum.UnsignedByte, pixels);
    }

    public override void Delete(GL gl)
    {
        if (Framebuffer != 0)
        {
            gl.DeleteFramebuffer(Framebuffer);
            gl.DeleteRenderbuffer(DepthAndStencil);
        }

        gl.DeleteTexture(Name);
    }
}

sealed class GpuQuads(GpuTrash trash, uint array, uint buffer) : GpuTwin(trash)
{
    public readonly uint Array = array, Buffer = buffer;
    public int Capacity;

    public override void Delete(GL gl)
    {
        gl.DeleteVertexArray(Array);
        gl.DeleteBuffer(Buffer);
    }
}

sealed class GpuMesh(GpuTrash trash, uint array) : GpuTwin(trash)
{
    public readonly uint Array = array;
    public readonly uint[] Buffers = new uint[4];
    public int HighestIndex;

    public override void Delete(GL gl)
    {
        gl.DeleteVertexArray(Array);
        gl.DeleteBuffers(Buffers);
    }
}
