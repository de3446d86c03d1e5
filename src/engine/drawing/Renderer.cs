using System.Numerics;
using Silk.NET.OpenGL;

namespace Glimmerix.Engine;

/// <summary>Draws lists of items with OpenGL, and keeps on the graphics card what they are made of.</summary>
public sealed unsafe class Renderer : IDisposable
{
    static readonly Material Plain = new(Shader.Find("UI/Default")!);
    static readonly Material MaskShape = new(Shader.Find("UI/Mask")!);

    readonly GL gl;
    readonly GpuTrash trash = new();
    readonly Dictionary<(Shader Shader, bool IsSoft), GpuProgram> programs = [];
    readonly uint quadIndices;
    readonly int largestTexture;
    int quadIndexCount;

    // What the card is set to, so that it isn't told twice.
    GpuProgram? program;
    PixelArea? clip;
    (int Level, MaskStep Step) mask;

    // Clearing takes as long as drawing a screenful, so it waits until it is needed.
    bool isEmpty, hasMasks, hasDepth;

    internal Renderer(GL gl)
    {
        this.gl = gl;
        quadIndices = gl.GenBuffer();
        largestTexture = gl.GetInteger(GLEnum.MaxTextureSize);
        Card = gl.GetStringS(GLEnum.Renderer);
        gl.Enable(GLEnum.Blend);
        gl.PixelStore(GLEnum.UnpackAlignment, 4);

        // Colours are premultiplied, so light that only adds (alpha 0) needs no draw call of its own.
        gl.BlendFunc(GLEnum.One, GLEnum.OneMinusSrcAlpha);
    }

    /// <summary>What draws, by the driver's name for it.</summary>
    public string Card { get; }

    /// <summary>Whether nobody can see what would be drawn.</summary>
    public bool IsHidden { get; internal set; }

    /// <summary>The size in pixels of what is being drawn.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>How often the card was called on since <see cref="Begin"/>.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Begins a picture of this size. <see cref="View"/> comes next.</summary>
    public void Begin(int width, int height)
    {
        (Width, Height, DrawCalls) = (width, height, 0);
        trash.Empty(gl);

        // Whoever else draws in this window leaves settings of its own.
        gl.ColorMask(true, true, true, true);
        gl.Disable(GLEnum.StencilTest);
        gl.Disable(GLEnum.ScissorTest);
        gl.DepthMask(false);
        (program, mask, clip) = (null, default, null);
        (isEmpty, hasMasks) = (true, false);
    }

    /// <summary>Draws into this part of the picture from now on, over what is there or over a ground of its own.</summary>
    public void View(PixelArea area, Color? ground)
    {
        SetMask(0, MaskStep.None);
        gl.Disable(GLEnum.DepthTest);
        hasDepth = false;
        if (isEmpty && (ground is null || area != new PixelArea(0, 0, Width, Height)))
            Clear(new PixelArea(0, 0, Width, Height), Color.Black);

        if (ground is { } color)
            Clear(area, color);

        isEmpty = false;
        gl.Viewport(area.Left, area.Bottom, (uint)area.Width, (uint)area.Height);
    }

    void Clear(PixelArea area, Color color)
    {
        SetClip(area);
        gl.ClearColor(color.R, color.G, color.B, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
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

    /// <summary>What has been drawn so far. Once it is presented, it is gone.</summary>
    public Texture Capture() => Capture(new PixelArea(0, 0, Width, Height));

    public Texture Capture(PixelArea area)
    {
        var picture = new Texture(area.Width, area.Height, "Capture");
        fixed (Color32* pixels = picture.Pixels)
            gl.ReadPixels(area.Left, area.Bottom, (uint)area.Width, (uint)area.Height, GLEnum.Rgba, GLEnum.UnsignedByte, pixels);

        foreach (ref Color32 pixel in picture.Pixels)
            pixel = pixel with { A = 255 };

        picture.Apply();
        return picture;
    }

    /// <summary>Waits until everything is really drawn: for measuring.</summary>
    public void Finish() => gl.Finish();

    public void Dispose()
    {
        trash.Empty(gl);
        foreach (GpuProgram made in programs.Values)
            made.Delete();

        gl.DeleteBuffer(quadIndices);
    }

    static bool Continues(in DrawItem item, int count, in DrawItem next) =>
        item.Quads != null && next.Quads == item.Quads && next.First == item.First + count
        && next.Material == item.Material && next.Texture == item.Texture
        && next.Clip == item.Clip && next.MaskLevel == item.MaskLevel
        && next.MaskStep == MaskStep.None && item.MaskStep == MaskStep.None && next.Matrix == item.Matrix;

    void Draw(in DrawItem item, int count)
    {
        Material material = item.MaskStep == MaskStep.None ? item.Material ?? Plain : MaskShape;
        SetClip(item.Clip);
        SetMask(item.MaskLevel, item.MaskStep);
        Use(material.Shader, isSoft: item.ClipFade != default);
        if (item.ClipFade != default)
            program!.SetWindow(item.Clip!.Value, item.ClipFade);

        program!.Set(item.Matrix, material, item.Quads != null);
        for (int i = 0; i < program.Textures.Count; i++)
            Bind(i + 1, material.GetTexture(program.Textures[i]) ?? Texture.White);

        Bind(0, item.Texture ?? material.MainTexture ?? Texture.White);
        bool setsDepth = material.Shader.SetsDepth;
        if (setsDepth)
            StartDepth();

        if (item.Quads != null)
            DrawQuads(item.Quads, item.First, count);
        else if (item.Mesh != null)
            DrawMesh(item.Mesh);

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

    // Each open mask adds 1 to the stencil where its shape lies: what stands below it is drawn where they all do.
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

    // Such an item isn't seen: it only hides what is drawn later and lies behind it.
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

    void Bind(int unit, Texture texture)
    {
        gl.ActiveTexture(GLEnum.Texture0 + unit);
        GpuTexture? twin = texture.Gpu;
        if (twin is null || !twin.BelongsTo(trash))
            texture.Gpu = twin = new GpuTexture(trash, gl.GenTexture());

        gl.BindTexture(GLEnum.Texture2D, twin.Name);
        if (twin.Version == texture.Version)
            return;

        Upload(texture, twin);
        SetSampling(texture);
        twin.Version = texture.Version;
    }

    void Upload(Texture texture, GpuTexture twin)
    {
        (int width, int height) = (texture.Width, texture.Height);
        if (Math.Max(width, height) > largestTexture)
        {
            Log.Error($"The texture \"{texture.Name}\" of {width} x {height} pixels is too large: this graphics card takes {largestTexture}.");
            return;
        }

        fixed (Color32* pixels = texture.ReadPixels())
        {
            if ((twin.Width, twin.Height) != (width, height))
            {
                (twin.Width, twin.Height) = (width, height);
                gl.TexImage2D(
                    GLEnum.Texture2D, 0, (int)GLEnum.Rgba8, (uint)width, (uint)height, 0, GLEnum.Rgba, GLEnum.UnsignedByte, pixels);
            }
            else
            {
                gl.PixelStore(GLEnum.UnpackRowLength, width);
                foreach (PixelArea part in texture.Changed)
                {
                    gl.TexSubImage2D(
                        GLEnum.Texture2D, 0, part.Left, part.Bottom, (uint)part.Width, (uint)part.Height,
                        GLEnum.Rgba, GLEnum.UnsignedByte, pixels + part.Bottom * width + part.Left);
                }

                gl.PixelStore(GLEnum.UnpackRowLength, 0);
            }
        }

        texture.Changed.Clear();
        texture.ForgetPixels();
        if (texture.IsPicture)
            gl.GenerateMipmap(GLEnum.Texture2D);
    }

    void SetSampling(Texture texture)
    {
        GLEnum near = texture.Smooth ? GLEnum.Linear : GLEnum.Nearest;
        GLEnum wrap = texture.Wrap == TextureWrap.Repeat ? GLEnum.Repeat : GLEnum.ClampToEdge;
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMagFilter, (int)near);
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMinFilter, (int)(texture.IsPicture ? GLEnum.LinearMipmapLinear : near));
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureWrapS, (int)wrap);
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureWrapT, (int)wrap);
    }

    void DrawQuads(QuadBuffer quads, int first, int count)
    {
        GpuQuads? twin = quads.Gpu;
        if (twin is null || !twin.BelongsTo(trash))
            quads.Gpu = twin = MakeQuads();

        gl.BindVertexArray(twin.Array);
        Upload(quads, twin);
        GrowIndices(count);
        gl.DrawElementsBaseVertex(GLEnum.Triangles, (uint)count * 6, GLEnum.UnsignedInt, null, first * 4);
    }

    GpuQuads MakeQuads()
    {
        var twin = new GpuQuads(trash, gl.GenVertexArray(), gl.GenBuffer());
        gl.BindVertexArray(twin.Array);
        gl.BindBuffer(GLEnum.ElementArrayBuffer, quadIndices);
        gl.BindBuffer(GLEnum.ArrayBuffer, twin.Buffer);
        for (uint i = 0; i < 3; i++)
            gl.EnableVertexAttribArray(i);

        gl.VertexAttribPointer(0, 3, GLEnum.Float, false, Vertex.Size, null);
        gl.VertexAttribPointer(1, 2, GLEnum.Float, false, Vertex.Size, (void*)sizeof(Vector3));
        gl.VertexAttribPointer(2, 4, GLEnum.UnsignedByte, true, Vertex.Size, (void*)(sizeof(Vector3) + sizeof(Vector2)));
        return twin;
    }

    void Upload(QuadBuffer quads, GpuQuads twin)
    {
        ReadOnlySpan<Vertex> vertices = quads.Vertices;
        (int from, int to) = quads.Changed;
        to = Math.Min(to, vertices.Length);
        if (twin.Capacity >= vertices.Length && from >= to)
            return;

        gl.BindBuffer(GLEnum.ArrayBuffer, twin.Buffer);
        if (twin.Capacity < vertices.Length || (to - from) * 2 > vertices.Length)
        {
            // All anew costs less than waiting for the card to let go of the old ones.
            gl.BufferData(GLEnum.ArrayBuffer, vertices, GLEnum.StreamDraw);
            twin.Capacity = vertices.Length;
        }
        else
        {
            gl.BufferSubData(GLEnum.ArrayBuffer, from * Vertex.Size, vertices[from..to]);
        }

        quads.MarkSeen();
    }

    void GrowIndices(int quads)
    {
        if (quads <= quadIndexCount)
            return;

        quadIndexCount = Math.Max(1024, (int)BitOperations.RoundUpToPowerOf2((uint)quads));
        var indices = new uint[quadIndexCount * 6];
        ReadOnlySpan<uint> corners = [0, 1, 2, 2, 3, 0];
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (uint)(i / 6 * 4) + corners[i % 6];

        gl.BufferData<uint>(GLEnum.ElementArrayBuffer, indices, GLEnum.StaticDraw);
    }

    void DrawMesh(Mesh mesh)
    {
        GpuMesh? twin = mesh.Gpu;
        MeshPart changed = mesh.Changed;
        if (twin is null || !twin.BelongsTo(trash))
        {
            mesh.Gpu = twin = new GpuMesh(trash, gl.GenVertexArray());
            gl.GenBuffers(twin.Buffers);
            changed = MeshPart.All;
        }

        gl.BindVertexArray(twin.Array);
        if (changed != MeshPart.None)
            Upload(mesh, twin, changed);

        // Reading past the end of a buffer may end the program, so a mesh that doesn't fit together isn't drawn.
        if (twin.HighestIndex < mesh.VertexCount)
            gl.DrawElements(GLEnum.Triangles, (uint)mesh.Triangles.Length, GLEnum.UnsignedInt, null);
    }

    void Upload(Mesh mesh, GpuMesh twin, MeshPart changed)
    {
        if ((changed & MeshPart.Vertices) != 0)
            Set<Vector3>(0, mesh.Vertices, 3, GLEnum.Float);

        if ((changed & (MeshPart.Uvs | MeshPart.Vertices)) != 0)
            Set<Vector2>(1, mesh.Uvs, 2, GLEnum.Float);

        if ((changed & (MeshPart.Colors | MeshPart.Vertices)) != 0)
            Set<Color32>(2, mesh.Colors, 4, GLEnum.UnsignedByte);

        if ((changed & MeshPart.Triangles) != 0)
        {
            gl.BindBuffer(GLEnum.ElementArrayBuffer, twin.Buffers[3]);
            gl.BufferData<int>(GLEnum.ElementArrayBuffer, mesh.Triangles, GLEnum.DynamicDraw);
            twin.HighestIndex = mesh.Triangles.Length == 0 ? -1 : mesh.Triangles.Max();
        }

        mesh.MarkSeen();

        void Set<T>(uint place, T[]? values, int parts, GLEnum type) where T : unmanaged
        {
            if (values is null || values.Length < mesh.VertexCount)
            {
                gl.DisableVertexAttribArray(place);
                gl.VertexAttrib4(place, 1f, 1f, 1f, 1f);
                return;
            }

            gl.BindBuffer(GLEnum.ArrayBuffer, twin.Buffers[place]);
            gl.BufferData<T>(GLEnum.ArrayBuffer, values, GLEnum.StreamDraw);
            gl.EnableVertexAttribArray(place);
            gl.VertexAttribPointer(place, parts, type, type == GLEnum.UnsignedByte, 0, null);
        }
    }
}
