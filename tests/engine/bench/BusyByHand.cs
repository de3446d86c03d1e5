/*
 * Draws the content of BusyScene with bare OpenGL calls, as the peer that the engine is timed
 * against. The constructor builds the program, the vertex layout and one atlas texture, then
 * paints a white patch, the labels and the ten digits into it. Draw collects quads through Add,
 * which looks up the atlas place of a text, and sends them in one instanced call. No GL context is
 * made here, so one must be current from construction to Dispose.
 */
using System.Numerics;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using Topten.RichTextKit;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>What <see cref="BusyScene"/> shows, without any engine: one texture, one list of quads, one call.</summary>
sealed unsafe class BusyByHand : IDisposable
{
    /// <summary>
    /// The vertex shader divides by a literal 1024 to get texture coordinates, so the two must
    /// change together.
    /// </summary>
    const int Side = 1024;

    /// <summary>
    /// Vertex numbers 0 to 3 give the corners (0,0), (1,0), (0,1), (1,1) of a strip. Places are in
    /// units of a 1136 by 640 window with y upwards: x = 568 becomes 0 in clip space.
    /// </summary>
    const string Vertices = """
        #version 330 core
        layout(location = 0) in vec4 area;
        layout(location = 1) in vec4 source;
        layout(location = 2) in vec4 colour;
        out vec2 texel;
        out vec4 tint;
        void main()
        {
            vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
            gl_Position = vec4(mix(area.xy, area.zw, corner) / vec2(1136, 640) * 2 - 1, 0, 1);
            texel = mix(source.xy, source.zw, corner) / 1024;
            tint = colour;
        }
        """;

    const string Fragments = """
        #version 330 core
        uniform sampler2D atlas;
        in vec2 texel;
        in vec4 tint;
        out vec4 colour;
        void main() { colour = texture(atlas, texel) * tint; }
        """;

    readonly GL gl = GL.GetApi(name => SDL3.SDL_GL_GetProcAddress(name));
    readonly uint program, array, buffer, texture;
    /// <summary>
    /// A frame needs 600 quads, 40 labels and 6 * 6 digits, 676 in all; Add does not grow the
    /// array.
    /// </summary>
    readonly Quad[] quads = new Quad[1024];
    readonly Dictionary<string, SKRect> texts = [];
    int count, x, y, rowHeight, frame;

    /// <summary>
    /// Twelve floats in a row, 48 bytes: the attribute pointers read them as three vec4 at offsets
    /// 0, 16 and 32, so order and types of the fields must match the shader's inputs.
    /// </summary>
    readonly record struct Quad(SKRect Area, SKRect Source, Vector4 Color);

    public BusyByHand()
    {
        program = gl.CreateProgram();
        foreach ((GLEnum type, string source) in new[] { (GLEnum.VertexShader, Vertices), (GLEnum.FragmentShader, Fragments) })
        {
            uint stage = gl.CreateShader(type);
            gl.ShaderSource(stage, source);
            gl.CompileShader(stage);
            gl.AttachShader(program, stage);
        }

        gl.LinkProgram(program);
        array = gl.GenVertexArray();
        gl.BindVertexArray(array);
        buffer = gl.GenBuffer();
        gl.BindBuffer(GLEnum.ArrayBuffer, buffer);
        for (uint i = 0; i < 3; i++)
        {
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribPointer(i, 4, GLEnum.Float, false, (uint)sizeof(Quad), (nint)i * sizeof(Vector4));
            // A divisor of 1 advances the data once per quad instead of once per corner.
            gl.VertexAttribDivisor(i, 1);
        }

        texture = gl.GenTexture();
        gl.BindTexture(GLEnum.Texture2D, texture);
        gl.TexImage2D(GLEnum.Texture2D, 0, (int)GLEnum.Rgba8, Side, Side, 0, GLEnum.Rgba, GLEnum.UnsignedByte, null);
        // The default filter expects mipmaps, which this texture has none of, and it would then be
        // sampled as black.
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMinFilter, (int)GLEnum.Linear);
        // Plain coloured quads use this white patch under the name of a space, so they share
        // texture and call with the texts.
        Paint(" ", 4, 4, canvas => canvas.Clear(SKColors.White));
        foreach (string text in BusyScene.Labels)
            Paint(text, 20);
        for (int digit = 0; digit < 10; digit++)
            Paint(digit.ToString(), 40);
    }

    public void Draw()
    {
        frame++;
        gl.Clear(ClearBufferMask.ColorBufferBit);
        for (int i = 0; i < BusyScene.QuadCount; i++)
            Add(" ", BusyScene.QuadPlace(i, frame), (Vector4)BusyScene.Hue(i) * 0.8f);

        for (int i = 0; i < BusyScene.Labels.Length; i++)
            Add(BusyScene.Labels[i], BusyScene.LabelPlace(i), Vector4.One);

        for (int i = 0; i < BusyScene.NumberCount; i++)
        {
            int number = frame * (i + 1);
            // Takes digits from the right, 26 units apart: 14 puts 4 at 130, 1 at 104 and zeros
            // down to 0, like the engine's "D6".
            for (int place = 0; place < 6; place++, number /= 10)
                Add(digits[number % 10], BusyScene.NumberPlace(i) + new Vector2(130 - place * 26, 0), Vector4.One);
        }

        gl.UseProgram(program);
        gl.BindVertexArray(array);
        gl.ActiveTexture(GLEnum.Texture0);
        gl.BindTexture(GLEnum.Texture2D, texture);
        gl.BindBuffer(GLEnum.ArrayBuffer, buffer);
        gl.BufferData<Quad>(GLEnum.ArrayBuffer, quads.AsSpan(0, count), GLEnum.StreamDraw);
        gl.DrawArraysInstanced(GLEnum.TriangleStrip, 0, 4, (uint)count);
        // Waits for the graphics card, so that a timing covers the drawing and not only the
        // queueing.
        gl.Finish();
        // Without this the second frame would write past the 1024 quads.
        count = 0;
    }

    static readonly string[] digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    void Add(string text, Vector2 at, Vector4 color)
    {
        SKRect source = texts[text];
        // The negative height makes the quad hang down from its place, as bitmap rows run
        // downwards while y runs upwards.
        quads[count++] = new Quad(SKRect.Create(at.X, at.Y, source.Width, -source.Height), source, color);
    }

    void Paint(string text, float size)
    {
        var block = new TextBlock();
        block.AddText(text, new Style { FontFamily = "Noto Sans", FontSize = size, TextColor = SKColors.White });
        // Leaves 2 pixels free on each side, so that linear filtering does not pick up the
        // neighbours in the atlas.
        Paint(text, (int)block.MeasuredWidth + 4, (int)block.MeasuredHeight + 4, canvas => block.Paint(canvas, new SKPoint(2, 2)));
    }

    void Paint(string name, int width, int height, Action<SKCanvas> paint)
    {
        // Fills the atlas in rows from left to right; a new row starts below the tallest picture
        // of the last one.
        if (x + width > Side)
        {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }

        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        paint(canvas);
        gl.TexSubImage2D<byte>(
            GLEnum.Texture2D, 0, x, y, (uint)width, (uint)height, GLEnum.Rgba, GLEnum.UnsignedByte, bitmap.GetPixelSpan());
        texts[name] = SKRect.Create(x, y, width, height);
        x += width;
        rowHeight = Math.Max(rowHeight, height);
    }

    public void Dispose()
    {
        gl.DeleteProgram(program);
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(buffer);
        gl.DeleteTexture(texture);
    }
}
