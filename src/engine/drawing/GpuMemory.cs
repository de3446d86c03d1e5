/*
 * Mirrors textures, quad buffers and meshes in OpenGL objects. Each resource refers to its own
 * twin: Bind and the two public Draw methods make it when it is missing or belongs to another
 * trash, bind it, and send what changed. Target builds on Bind and adds a framebuffer for drawing
 * into the texture. The upload methods work on whatever the context has bound at that moment, so
 * binding has to come first. The twins share one trash, through which their OpenGL objects are
 * deleted.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Glimmerix.Engine;

/// <summary>Keeps copies of textures and meshes on the graphics card, and sends only what has changed.</summary>
sealed unsafe class GpuMemory(GL gl) : IDisposable
{
    /// <summary>
    /// Also serves as the mark of this instance: a twin made with another trash is replaced, since
    /// its names may mean nothing to this context.
    /// </summary>
    readonly GpuTrash trash = new();
    readonly uint quadIndices = gl.GenBuffer();
    readonly int largestTexture = gl.GetInteger(GLEnum.MaxTextureSize);
    /// <summary>
    /// Counted in quads, not indices. It only grows.
    /// </summary>
    int quadIndexCount;

    /// <summary>Deletes the copies of resources that no longer exist.</summary>
    public void EmptyTrash() => trash.Empty(gl);

    public void Dispose()
    {
        Texture.TakeBackFrom(trash);
        EmptyTrash();
        trash.Spare?.Delete(gl);
        gl.DeleteBuffer(quadIndices);
    }

    /// <summary>Makes a texture the one that the next draw call reads, after sending its changes.</summary>
    public void Bind(int unit, Texture texture)
    {
        gl.ActiveTexture(GLEnum.Texture0 + unit);
        GpuTexture? twin = texture.Gpu;
        if (twin is null || !twin.BelongsTo(trash))
            texture.Gpu = twin = new GpuTexture(trash, gl, gl.GenTexture());

        gl.BindTexture(GLEnum.Texture2D, twin.Name);
        if (twin.Version == texture.Version)
            return;

        // The sampling is set before the upload: otherwise some drivers reserve memory for mipmaps that are never used.
        SetSampling(texture);
        Upload(texture, twin);
        // Also set when the texture was too large to send, so the error is logged once per version
        // and not at each bind.
        twin.Version = texture.Version;
    }

    /// <summary>From now on, draws into a texture, or on the screen if it is null.</summary>
    public void Target(Texture? texture)
    {
        if (texture is null)
        {
            gl.BindFramebuffer(GLEnum.Framebuffer, 0);
            return;
        }

        // Only a texture without pixels in memory and of exactly the same size can take over the
        // spare. Because the twin starts with that size, an upload neither reserves memory again
        // nor clears it, and the framebuffer that comes along is used as it is.
        if (texture is { Gpu: null, Copy: null } && trash.Spare is { } spare
            && (spare.Width, spare.Height) == (texture.Width, texture.Height))
        {
            texture.Gpu = new GpuTexture(trash, gl, spare.Name)
            {
                Width = spare.Width, Height = spare.Height, Framebuffer = spare.Framebuffer, DepthAndStencil = spare.DepthAndStencil,
            };
            // Two textures must not own the same names.
            trash.Spare = null;
        }

        // This makes sure that the twin exists and has its memory before a framebuffer is attached
        // to it. Whatever was bound to unit 0 is replaced.
        Bind(0, texture);
        GpuTexture twin = texture.Gpu!;
        if (twin.Framebuffer != 0)
        {
            gl.BindFramebuffer(GLEnum.Framebuffer, twin.Framebuffer);
            return;
        }

        gl.BindFramebuffer(GLEnum.Framebuffer, twin.Framebuffer = gl.GenFramebuffer());
        gl.FramebufferTexture2D(GLEnum.Framebuffer, GLEnum.ColorAttachment0, GLEnum.Texture2D, twin.Name, 0);
        gl.BindRenderbuffer(GLEnum.Renderbuffer, twin.DepthAndStencil = gl.GenRenderbuffer());
        gl.RenderbufferStorage(GLEnum.Renderbuffer, GLEnum.Depth24Stencil8, (uint)texture.Width, (uint)texture.Height);
        gl.FramebufferRenderbuffer(GLEnum.Framebuffer, GLEnum.DepthStencilAttachment, GLEnum.Renderbuffer, twin.DepthAndStencil);
    }

    void Upload(Texture texture, GpuTexture twin)
    {
        if (Math.Max(texture.Width, texture.Height) > largestTexture)
        {
            Log.Error($"The texture \"{texture.Name}\" of {texture.Width} x {texture.Height} pixels is too large: "
                + $"this graphics card takes {largestTexture}.");
            return;
        }

        texture.BeginUpload();
        (int width, int height) = (texture.Width, texture.Height);
        var whole = new PixelArea(0, 0, width, height);
        bool isNew = (twin.Width, twin.Height) != (width, height);
        if (isNew)
        {
            (twin.Width, twin.Height) = (width, height);
            gl.TexImage2D(GLEnum.Texture2D, 0, (int)GLEnum.Rgba8, (uint)width, (uint)height, 0, GLEnum.Rgba, GLEnum.UnsignedByte, null);
        }

        if (texture.Copy is not { } copy)
        {
            // Clearing is skipped when the first patch covers everything anyway. Patches are sent
            // in list order, so where they overlap the later one wins.
            if (isNew && !(texture.Patches is [var first, ..] && first.Area == whole))
                Clear(whole);
            foreach (PixelPatch patch in texture.Patches)
                Send(patch.Area, patch.Pixels, patch.Area.Width);
        }
        else if (isNew)
        {
            Send(whole, copy, width);
        }
        else
        {
            // Each part is cut to the texture, then read straight out of the full copy. In a copy
            // 256 pixels wide, a part at left 10 and bottom 3 begins at pixel 3 * 256 + 10 = 778,
            // and the row length of 256 leads from there to its next row.
            foreach (PixelArea part in texture.Changed)
                if (part.Meet(whole) is { IsEmpty: false } inside)
                    Send(inside, copy.AsSpan(inside.Bottom * width + inside.Left), width);
        }

        // Without a copy, the first patch has to hold the whole picture, since its height is
        // worked out from its length and the texture's width.
        if (texture.IsPicture)
            SendMipmaps(texture.Copy ?? texture.Patches[0].Pixels, width);

        texture.EndUpload();
    }

    /// <summary>
    /// The driver could make the mipmaps itself. Without a graphics card that is slow, though, and reading the texture afterwards
    /// would wait for all drawing, in every frame.
    /// </summary>
    void SendMipmaps(ReadOnlySpan<Color32> picture, int width)
    {
        (int across, int down) = Mipmaps.NextSize(width, picture.Length / width);
        // Sized for the first mipmap, and reused for all smaller ones. From the second on, source
        // and target both begin here, so MakeNext has to go from front to back and read pixels
        // before it writes over them.
        void* room = NativeMemory.Alloc((nuint)(across * down), (nuint)sizeof(Color32));
        // The chain has to reach a single pixel, or OpenGL treats the texture as incomplete under
        // a mipmap filter. A picture of 8 x 8 gets the levels 1 to 3.
        for (int level = 1; picture.Length > 1; level++)
        {
            (across, down) = Mipmaps.NextSize(width, picture.Length / width);
            var mipmap = new Span<Color32>(room, across * down);
            Mipmaps.MakeNext(picture, width, mipmap);
            gl.TexImage2D(GLEnum.Texture2D, level, (int)GLEnum.Rgba8, (uint)across, (uint)down, 0, GLEnum.Rgba, GLEnum.UnsignedByte, room);
            picture = mipmap;
            width = across;
        }

        NativeMemory.Free(room);
    }

    void Send(PixelArea area, ReadOnlySpan<Color32> pixels, int rowLength)
    {
        gl.PixelStore(GLEnum.UnpackRowLength, rowLength);
        gl.TexSubImage2D(
            GLEnum.Texture2D, 0, area.Left, area.Bottom, (uint)area.Width, (uint)area.Height, GLEnum.Rgba, GLEnum.UnsignedByte, pixels);
        // The row length is state of the context. The mipmaps are sent without setting it and rely
        // on 0, which means rows without gaps.
        gl.PixelStore(GLEnum.UnpackRowLength, 0);
    }

    // New memory on the graphics card may hold anything.
    void Clear(PixelArea whole)
    {
        // Blank rows are sent in strips to keep the buffer small. A height of 100 takes three
        // strips of 32 rows and one of 4.
        const int Rows = 32;
        using var blank = new PixelPatch(whole with { Top = Rows });
        blank.Pixels.Clear();
        for (int row = 0; row < whole.Top; row += Rows)
            Send(whole with { Bottom = row, Top = Math.Min(row + Rows, whole.Top) }, blank.Pixels, whole.Width);
    }

    /// <summary>
    /// OpenGL keeps these settings with the bound texture. They are only sent along with a new
    /// version, so changing Smooth alone has no effect until then.
    /// </summary>
    void SetSampling(Texture texture)
    {
        GLEnum near = texture.Smooth ? GLEnum.Linear : GLEnum.Nearest;
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMagFilter, (int)near);
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMinFilter, (int)(texture.IsPicture ? GLEnum.LinearMipmapLinear : near));
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureWrapT, (int)GLEnum.ClampToEdge);
    }

    /// <summary>
    /// Both numbers count quads. With first 10 and count 3, 18 indices are read and 40 is added to
    /// each, which gives the corners 40 to 51.
    /// </summary>
    public void Draw(QuadBuffer quads, int first, int count)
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
        // The vertex array remembers this binding, so GrowIndices can fill the shared buffer while
        // any of these arrays is bound.
        gl.BindBuffer(GLEnum.ElementArrayBuffer, quadIndices);
        gl.BindBuffer(GLEnum.ArrayBuffer, twin.Buffer);
        for (uint i = 0; i < 3; i++)
            gl.EnableVertexAttribArray(i);

        // Each pointer also captures the array buffer bound at this moment, so the twin's buffer
        // has to be bound before.
        gl.VertexAttribPointer(0, 3, GLEnum.Float, false, Vertex.Size, null);
        gl.VertexAttribPointer(1, 2, GLEnum.Float, false, Vertex.Size, (void*)sizeof(Vector3));
        gl.VertexAttribPointer(2, 4, GLEnum.UnsignedByte, true, Vertex.Size, (void*)(sizeof(Vector3) + sizeof(Vector2)));
        return twin;
    }

    void Upload(QuadBuffer quads, GpuQuads twin)
    {
        ReadOnlySpan<Vertex> vertices = quads.Vertices;
        (int from, int to) = quads.Changed;
        // The changed range may reach past the end of the vertices.
        to = Math.Min(to, vertices.Length);
        if (twin.Capacity >= vertices.Length && from >= to)
            return;

        gl.BindBuffer(GLEnum.ArrayBuffer, twin.Buffer);
        // Of 1000 vertices, 500 changed ones are sent alone, while 501 cause everything to be
        // replaced.
        if (twin.Capacity < vertices.Length || (to - from) * 2 > vertices.Length)
        {
            // Replacing everything is quicker than waiting until the card no longer reads the old corners.
            gl.BufferData(GLEnum.ArrayBuffer, vertices, GLEnum.StreamDraw);
            twin.Capacity = vertices.Length;
        }
        else
        {
            gl.BufferSubData(GLEnum.ArrayBuffer, from * Vertex.Size, vertices[from..to]);
        }

        quads.MarkSeen();
    }

    /// <summary>
    /// Needs a vertex array from MakeQuads to be bound. The new content keeps the buffer's name, so
    /// the other arrays see it too. Rounding up makes growth rare: 1500 quads reserve 2048.
    /// </summary>
    void GrowIndices(int quads)
    {
        if (quads <= quadIndexCount)
            return;

        quadIndexCount = Math.Max(1024, (int)BitOperations.RoundUpToPowerOf2((uint)quads));
        uint[] indices = new uint[quadIndexCount * 6];
        ReadOnlySpan<uint> corners = [0, 1, 2, 2, 3, 0];
        // Quad 1 gets 4, 5, 6, 6, 7, 4.
        for (int i = 0; i < indices.Length; i++)
            indices[i] = (uint)(i / 6 * 4) + corners[i % 6];

        gl.BufferData<uint>(GLEnum.ElementArrayBuffer, indices, GLEnum.StaticDraw);
    }

    public void Draw(Mesh mesh)
    {
        GpuMesh? twin = mesh.Gpu;
        MeshPart changed = mesh.Changed;
        if (twin is null || !twin.BelongsTo(trash))
        {
            mesh.Gpu = twin = new GpuMesh(trash, gl.GenVertexArray());
            gl.GenBuffers(twin.Buffers);
            // New buffers are empty, whatever the mesh has noted as changed.
            changed = MeshPart.All;
        }

        gl.BindVertexArray(twin.Array);
        if (changed != MeshPart.None)
            Upload(mesh, twin, changed);

        // Indices beyond the end of the buffer could crash the program, so such a mesh isn't drawn.
        if (twin.HighestIndex < mesh.VertexCount)
            gl.DrawElements(GLEnum.Triangles, (uint)mesh.Triangles.Length, GLEnum.UnsignedInt, null);
    }

    void Upload(Mesh mesh, GpuMesh twin, MeshPart changed)
    {
        if ((changed & MeshPart.Vertices) != 0)
            Set<Vector3>(0, mesh.Vertices, 3, GLEnum.Float);

        // New vertices may change the vertex count, against which Set decides whether the other
        // arrays are long enough. So these are checked and sent again as well.
        if ((changed & (MeshPart.Uvs | MeshPart.Vertices)) != 0)
            Set<Vector2>(1, mesh.Uvs, 2, GLEnum.Float);

        if ((changed & (MeshPart.Colors | MeshPart.Vertices)) != 0)
            Set<Color32>(2, mesh.Colors, 4, GLEnum.UnsignedByte);

        if ((changed & MeshPart.Triangles) != 0)
        {
            gl.BindBuffer(GLEnum.ElementArrayBuffer, twin.Buffers[3]);
            gl.BufferData<int>(GLEnum.ElementArrayBuffer, mesh.Triangles, GLEnum.DynamicDraw);
            // Found once per change, because searching at each draw would be slow. The -1 lets an
            // empty mesh pass the check in Draw, which then draws nothing.
            twin.HighestIndex = mesh.Triangles.Length == 0 ? -1 : mesh.Triangles.Max();
        }

        mesh.MarkSeen();

        void Set<T>(uint place, T[]? values, int parts, GLEnum type) where T : unmanaged
        {
            // A missing or short array would be read past its end. With the attribute switched
            // off, each vertex gets the constant 1 instead, which for colors is opaque white.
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
