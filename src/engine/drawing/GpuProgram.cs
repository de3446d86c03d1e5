/*
 * Builds one OpenGL program out of two shared GLSL texts, in which `#define` lines made from a
 * shader's features switch branches on and off. The constructor compiles and links both stages,
 * looks up where the uniforms are and ties each sampler to a texture unit. From then on `Renderer`
 * calls `Use`, then `SetWindow` for soft variants, and `Set` before it draws. That order matters,
 * since OpenGL writes uniforms into whichever program is in use.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Glimmerix.Engine;

/// <summary>A shader as the graphics card runs it.</summary>
sealed unsafe class GpuProgram
{
    /// <summary>
    /// `shade` leaves here premultiplied, as the renderer's blending expects: a white tint with
    /// alpha 0.5 halves all four channels. `invariant` makes variants with different defines
    /// compute identical positions from equal input, so that an item at the same depth as an
    /// earlier one passes the less-or-equal test.
    /// </summary>
    const string Vertices = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 colour;
        uniform mat4 matrix;
        uniform vec4 tint;
        uniform vec4 mainTextureTransform;
        uniform bool premultiplied;
        invariant gl_Position;
        out vec2 texel;
        out vec2 place;
        out vec4 shade;
        void main()
        {
            gl_Position = matrix * vec4(position, 1);

            // A clipped form's texture transform leads from places to the clip rectangle, whose edges are then -1 and 1.
            place = position.xy * mainTextureTransform.xy + mainTextureTransform.zw;
        #ifdef CLIP
            texel = uv;
        #else
            texel = uv * mainTextureTransform.xy + mainTextureTransform.zw;
        #endif
            shade = (premultiplied ? colour : vec4(colour.rgb * colour.a, colour.a)) * vec4(tint.rgb * tint.a, tint.a);
        }
        """;

    /// <summary>
    /// The order of the steps counts. Clips and fades scale all four channels because the colour is
    /// premultiplied. `CUTOUT` compares with `shade.a`, so a faint tint alone discards nothing that
    /// is opaque in the texture, and it must read alpha before `ADDITIVE` or `SOLID` overwrites it.
    /// </summary>
    const string Fragments = """
        uniform sampler2D mainTexture;
        uniform sampler2D _1stTex;
        uniform sampler2D _2ndTex;
        uniform vec4 _DissolvePow;
        uniform vec4 _ClipSharpness;
        uniform vec4 window;
        uniform vec4 steepness;
        in vec2 texel;
        in vec2 place;
        in vec4 shade;
        out vec4 colour;
        void main()
        {
        #ifdef HARD_CLIP
            if (max(abs(place.x), abs(place.y)) > 1) discard;
        #endif
        #ifdef DISSOLVE
            colour = mix(texture(_1stTex, texel), texture(_2ndTex, texel), clamp(_DissolvePow.x, 0, 1)) * shade;
        #else
            colour = texture(mainTexture, texel) * shade;
        #endif
        #ifdef GRAY
            colour.rgb = vec3(dot(colour.rgb, vec3(0.299, 0.587, 0.114)));
        #endif
        #ifdef ALPHA_CLIP
            colour *= step(max(abs(place.x), abs(place.y)), 1);
        #endif
        #ifdef SOFT_CLIP
            vec2 inside = clamp((1 - abs(place)) * _ClipSharpness.xy, 0, 1);
            colour *= inside.x * inside.y;
        #endif
        #ifdef CUTOUT
            if (colour.a <= 0.5 * shade.a) discard;
        #endif
        #ifdef SOFT_WINDOW
            vec2 edge = clamp(min((gl_FragCoord.xy - window.xy) * steepness.xy, (window.zw - gl_FragCoord.xy) * steepness.zw), 0, 1);
            colour *= edge.x * edge.x * edge.y * edge.y;
        #endif
        #ifdef ADDITIVE
            colour.a = 0;
        #endif
        #ifdef SOLID
            colour.a = 1;
        #endif
        }
        """;

    /// <summary>
    /// These must match both the uniforms in `Fragments` and the names under which a `Material`
    /// stores its values.
    /// </summary>
    static readonly string[] vectorNames = ["_DissolvePow", "_ClipSharpness"];
    static readonly string[] textureNames = ["_1stTex", "_2ndTex"];

    readonly GL gl;
    readonly uint program;
    /// <summary>
    /// A place is -1 where this variant doesn't use the uniform. OpenGL ignores writes to -1, so
    /// the setters need no checks.
    /// </summary>
    readonly int matrix, tint, transform, premultiplied, window, steepness;
    readonly List<(string Name, int Place)> vectors = [];

    /// <param name="isSoft">Whether what it draws fades at the edges of a window.</param>
    public GpuProgram(GL gl, Shader shader, bool isSoft)
    {
        this.gl = gl;
        program = gl.CreateProgram();
        // GLSL wants `#version` before everything else, so the defines go between it and the
        // shared text.
        string head = "#version 330 core\n" + string.Concat(shader.Features.Select(feature => $"#define {feature}\n"));
        // With `CLIP`, the main texture's transform describes the clip rectangle instead, and the
        // vertex stage passes `uv` on unchanged.
        if (shader.Features.Any(feature => feature.EndsWith("_CLIP", StringComparison.Ordinal)))
            head += "#define CLIP\n";
        if (isSoft)
            head += "#define SOFT_WINDOW\n";

        uint[] stages = [Compile(GLEnum.VertexShader, head + Vertices, shader), Compile(GLEnum.FragmentShader, head + Fragments, shader)];
        gl.LinkProgram(program);
        // Attached stages are only marked for deletion here, and disappear together with the
        // program.
        foreach (uint stage in stages)
            gl.DeleteShader(stage);

        // The sampler units set below would otherwise go to another program.
        gl.UseProgram(program);
        matrix = Find("matrix");
        tint = Find("tint");
        transform = Find("mainTextureTransform");
        premultiplied = Find("premultiplied");
        window = Find("window");
        steepness = Find("steepness");
        gl.Uniform1(Find("mainTexture"), 0);
        foreach (string name in vectorNames)
            if (Find(name) is >= 0 and var place)
                vectors.Add((name, place));

        foreach (string name in textureNames)
        {
            if (Find(name) is not (>= 0 and var place))
                continue;

            // Adding comes first, so that the count is the unit: the first texture found gets 1,
            // even if it is `_2ndTex`. `Renderer` binds entry i to unit i + 1 accordingly.
            Textures.Add(name);
            gl.Uniform1(place, Textures.Count);
        }
    }

    /// <summary>The textures beside the main one. They use the texture units from 1 on, in this order.</summary>
    public List<string> Textures { get; } = [];

    public void Use() => gl.UseProgram(program);

    /// <summary>In pixels; an edge without fade is sharp.</summary>
    public void SetWindow(PixelArea area, Vector4 fade)
    {
        const float Sharpest = 0.001f;
        gl.Uniform4(window, (float)area.Left, area.Bottom, area.Right, area.Top);
        // The fade is in the order left, bottom, right, top. A fade of 20 pixels gives a steepness
        // of 0.05, so 10 pixels inside yields 0.5, which the shader squares to 0.25. A fade of 0
        // is raised to 0.001, which avoids dividing by zero and reaches full strength within the
        // first pixel.
        gl.Uniform4(steepness, Vector4.One / Vector4.Max(fade, new Vector4(Sharpest)));
    }

    public void Set(in Matrix4x4 toScreen, Material material, bool hasPremultipliedColours)
    {
        // The matrix is for row vectors, and the card reads it as the transposed one for column vectors.
        fixed (Matrix4x4* values = &toScreen)
            gl.UniformMatrix4(matrix, 1, false, (float*)values);

        Vector2 scale = material.MainTextureScale, offset = material.MainTextureOffset;
        Color colour = material.Color;
        gl.Uniform4(tint, colour.R, colour.G, colour.B, colour.A);
        gl.Uniform4(transform, scale.X, scale.Y, offset.X, offset.Y);
        gl.Uniform1(premultiplied, hasPremultipliedColours ? 1 : 0);
        // Values the material never set arrive as zero, so nothing is left over from the material
        // drawn before.
        foreach ((string name, int place) in vectors)
        {
            Vector4 value = material.GetVector(name);
            gl.Uniform4(place, value.X, value.Y, value.Z, value.W);
        }
    }

    public void Delete() => gl.DeleteProgram(program);

    int Find(string name) => gl.GetUniformLocation(program, name);

    /// <summary>
    /// Also attaches the stage, so the program must exist already. A stage that doesn't compile
    /// throws with the driver's log.
    /// </summary>
    uint Compile(GLEnum type, string source, Shader shader)
    {
        uint stage = gl.CreateShader(type);
        gl.ShaderSource(stage, source);
        gl.CompileShader(stage);
        if (gl.GetShader(stage, GLEnum.CompileStatus) == 0)
            throw new InvalidOperationException($"{type} of \"{shader.Name}\": {gl.GetShaderInfoLog(stage)}");

        gl.AttachShader(program, stage);
        return stage;
    }
}
