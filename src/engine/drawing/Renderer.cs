using Silk.NET.OpenGL;

namespace Glimmerix.Engine;

/// <summary>Draws lists of items with OpenGL.</summary>
public sealed unsafe class Renderer : IDisposable
{
    static readonly Material plain = new(Shader.Find("UI/Default")!);
    static readonly Material maskShape = new(Shader.Find("UI/Mask")!);

    readonly GL gl;
    readonly GpuMemory memory;
    readonly Dictionary<(Shader Shader, bool IsSoft), GpuProgram> programs = [];

    // The card's current settings, so that they are only sent when they change.
    GpuProgram? program;
    PixelArea? clip;
    (int Level, MaskStep Step) mask;

    // Clearing takes as long as drawing a screenful, so it is put off until something is drawn.
    bool isEmpty, hasMasks, hasDepth;

    internal Renderer(GL gl)
    {
        this.gl = gl;
        memory = new GpuMemory(gl);
        gl.Enable(GLEnum.Blend);
        gl.PixelStore(GLEnum.UnpackAlignment, 4);

        // Colours are premultiplied, so light that only adds (alpha 0) needs no draw call of its own.
        gl.BlendFunc(GLEnum.One, GLEnum.OneMinusSrcAlpha);
    }

    /// <summary>Whether the window is hidden, so that nothing needs to be drawn.</summary>
    public bool IsHidden { get; internal set; }

    /// <summary>The size in pixels of what is being drawn.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>The number of draw calls since <see cref="Begin(int, int)"/>.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Begins a picture of this size. <see cref="View"/> comes next.</summary>
    public void Begin(int width, int height) => Begin(width, height, target: null);

    /// <summary>Begins a picture that is drawn into a texture.</summary>
    public void Begin(Texture target) => Begin(target.Width, target.Height, target);

    void Begin(int width, int height, Texture? target)
    {
        Width = width;
        Height = height;
        DrawCalls = 0;
        memory.EmptyTrash();
        memory.Target(target);

        // Other code that draws in this window may have changed these settings.
        gl.ColorMask(true, true, true, true);
        gl.Disable(GLEnum.StencilTest);
        gl.Disable(GLEnum.ScissorTest);
        gl.DepthMask(false);
        program = null;
        mask = default;
        clip = null;
        (isEmpty, hasMasks) = (true, false);
    }

    /// <summary>Begins the view of a camera, over what is there or over a ground of its own.</summary>
    public void View(Color? ground)
    {
        SetMask(0, MaskStep.None);
        gl.Disable(GLEnum.DepthTest);
        hasDepth = false;
        if ((isEmpty ? ground ?? Color.Black : ground) is { } color)
        {
            SetClip(null);
            gl.ClearColor(color.R, color.G, color.B, color.A);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }

        isEmpty = false;
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Draws the items in order. Neighbours that differ in nothing are drawn together.</summary>
    public void Draw(ReadOnlySpan<DrawItem> items)
    {
        for (int i = 0; i < items.Length; i++)
        {
            ref readonly DrawItem item = ref items[i];
            int count = item.Count;
            while (i + 1 < items.Length && Continues(item, count, items[i + 1]))
                count += items[++i].Count;

            Draw(item, count);
        }
    }

    /// <summary>Gives the card a texture before it is drawn.</summary>
    internal void Send(Texture texture)
    {
        memory.EmptyTrash();
        memory.Bind(0, texture);
    }

    /// <summary>A copy of what has been drawn so far. It has to be taken before the picture is presented.</summary>
    public Texture Capture() => Capture(new PixelArea(0, 0, Width, Height));

    public Texture Capture(PixelArea area)
    {
        var picture = new Texture(area.Width, area.Height, "Capture") { IsPicture = true };
        fixed (Color32* pixels = picture.Pixels)
            gl.ReadPixels(area.Left, area.Bottom, (uint)area.Width, (uint)area.Height, GLEnum.Rgba, GLEnum.UnsignedByte, pixels);

        foreach (ref Color32 pixel in picture.Pixels)
            pixel = pixel with { A = 255 };

        picture.Apply();
        return picture;
    }

    /// <summary>Waits until the graphics card has finished, for measurements.</summary>
    public void Finish() => gl.Finish();

    public void Dispose()
    {
        memory.Dispose();
        foreach (GpuProgram made in programs.Values)
            made.Delete();
    }

    static bool Continues(in DrawItem item, int count, in DrawItem next) =>
        item.Quads != null && next.Quads == item.Quads && next.First == item.First + count
        && next.Material == item.Material && next.Texture == item.Texture
        && next.Clip == item.Clip && next.ClipFade == item.ClipFade && next.MaskLevel == item.MaskLevel
        && next.MaskStep == MaskStep.None && item.MaskStep == MaskStep.None && next.Matrix == item.Matrix;

    void Draw(in DrawItem item, int count)
    {
        Material material = item.MaskStep == MaskStep.None ? item.Material ?? plain : maskShape;
        SetClip(item.Clip);
        SetMask(item.MaskLevel, item.MaskStep);
        Use(material.Shader, isSoft: item.ClipFade != default);
        if (item.ClipFade != default)
            program!.SetWindow(item.Clip!.Value, item.ClipFade);

        program!.Set(item.Matrix, material, item.Quads != null);
        for (int i = 0; i < program.Textures.Count; i++)
            memory.Bind(i + 1, material.GetTexture(program.Textures[i]) ?? Texture.White);

        memory.Bind(0, item.Texture ?? material.MainTexture ?? Texture.White);
        bool setsDepth = material.Shader.SetsDepth;
        if (setsDepth)
            StartDepth();

        if (item.Quads != null)
            memory.Draw(item.Quads, item.First, count);
        else if (item.Mesh != null)
            memory.Draw(item.Mesh);

        if (setsDepth)
            EndDepth();

        DrawCalls++;
    }

    void Use(Shader shader, bool isSoft)
    {
        if (!programs.TryGetValue((shader, isSoft), out GpuProgram? wanted))
            programs.Add((shader, isSoft), wanted = new GpuProgram(gl, shader, isSoft));
        else if (wanted == program)
            return;

        program = wanted;
        program.Use();
    }

    void SetClip(PixelArea? area)
    {
        if (area == clip)
            return;

        clip = area;
        if (area is not { } pixels)
        {
            gl.Disable(GLEnum.ScissorTest);
            return;
        }

        gl.Enable(GLEnum.ScissorTest);
        gl.Scissor(pixels.Left, pixels.Bottom, (uint)Math.Max(0, pixels.Width), (uint)Math.Max(0, pixels.Height));
    }

    // Each open mask adds 1 to the stencil within its shape. What lies below all of them is drawn where the stencil has their number.
    void SetMask(int level, MaskStep step)
    {
        if (mask == (level, step))
            return;

        if (level == 0 && step == MaskStep.None)
        {
            gl.Disable(GLEnum.StencilTest);
        }
        else
        {
            if (!hasMasks)
                ClearAll(ClearBufferMask.StencilBufferBit);

            hasMasks = true;
            gl.Enable(GLEnum.StencilTest);
            gl.StencilFunc(GLEnum.Equal, step == MaskStep.Close ? level + 1 : level, 0xff);
            GLEnum change = step switch { MaskStep.Open => GLEnum.Incr, MaskStep.Close => GLEnum.Decr, _ => GLEnum.Keep };
            gl.StencilOp(GLEnum.Keep, GLEnum.Keep, change);
        }

        bool seen = step == MaskStep.None;
        gl.ColorMask(seen, seen, seen, seen);
        mask = (level, step);
    }

    // Such an item is invisible, and only hides later items that lie behind it.
    void StartDepth()
    {
        gl.DepthMask(true);
        if (!hasDepth)
            ClearAll(ClearBufferMask.DepthBufferBit);

        hasDepth = true;
        gl.Enable(GLEnum.DepthTest);
        gl.DepthFunc(GLEnum.Lequal);
        gl.ColorMask(false, false, false, false);
    }

    void EndDepth()
    {
        gl.DepthMask(false);
        gl.ColorMask(true, true, true, true);
    }

    void ClearAll(ClearBufferMask what)
    {
        gl.Disable(GLEnum.ScissorTest);
        gl.Clear(what);
        if (clip != null)
            gl.Enable(GLEnum.ScissorTest);
    }
}
