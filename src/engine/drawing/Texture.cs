using System.Runtime.CompilerServices;

namespace Glimmerix.Engine;

/// <summary>
/// A picture in memory. Rows are counted from the bottom, and <see cref="Pixels"/> hold premultiplied colour.
/// It needs no graphics card. Once a renderer has drawn it, the card has the only copy, unless somebody asked for <see cref="Pixels"/>.
/// </summary>
public sealed class Texture
{
    static readonly ConditionalWeakTable<Texture, object?> made = [];
    static int liveCount;

    readonly int counts;

    /// <summary>The parts that still have to be sent to the card. They are only used while <see cref="pixels"/> is null.</summary>
    readonly List<PixelPatch> patches = [];
    int patchedCount;
    Color32[]? pixels;
    bool keepsPixels;

    /// <summary>The file that it was read from; null once somebody has written to the texture.</summary>
    byte[]? file;

    public Texture(int width, int height, string name = "") : this(width, height, name, isCounted: true) { }

    /// <param name="isCounted">False for textures that the engine makes for itself.</param>
    internal Texture(int width, int height, string name, bool isCounted)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        Name = name;
        (Width, Height) = (width, height);
        counts = isCounted ? 1 : 0;
        Interlocked.Add(ref liveCount, counts);
        made.Add(this, null);
    }

    /// <summary>How many textures were made and not yet unloaded.</summary>
    public static int LiveCount => liveCount;

    /// <summary>How many textures take memory, the engine's own included. An unused one counts until the next garbage collection.</summary>
    public static int HeldCount => made.Count(static entry => !entry.Key.IsUnloaded);

    public static Texture White { get; } = MakeWhite();

    public string Name { get; set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public bool IsUnloaded { get; private set; }

    /// <summary>Whether it runs smoothly from pixel to pixel when enlarged.</summary>
    public bool Smooth { get; init; } = true;

    /// <summary>All pixels, premultiplied, the lowest row first. Call <see cref="Apply()"/> after writing.</summary>
    public Span<Color32> Pixels
    {
        get
        {
            Color32[] own = ReadPixels();
            (file, keepsPixels) = (null, true);
            return own;
        }
    }

    /// <summary>The parts written since the renderer last looked, and a number that grows with each writing.</summary>
    internal List<PixelArea> Changed { get; } = [];
    internal int Version { get; private set; } = 1;
    internal GpuTexture? Gpu { get; set; }

    /// <summary>All pixels, if they are in memory. Otherwise <see cref="Patches"/> has what the card still needs.</summary>
    internal Color32[]? Copy => pixels;
    internal List<PixelPatch> Patches => patches;

    /// <summary>Whether it is often shown much smaller than it is, like every picture from a file.</summary>
    internal bool IsPicture { get => field || file != null; init; }

    /// <summary>Whether only its file is kept in memory.</summary>
    internal bool IsShelved => file != null && Gpu is null && pixels is null && patches.Count == 0;

    /// <summary>Reads a PNG, JPEG or WebP picture. Any thread may call it. Null when the bytes hold no picture.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> encoded, string name = "")
    {
        var texture = new Texture(1, 1, name);
        if (texture.Load(encoded))
            return texture;

        texture.Unload();
        return null;
    }

    /// <summary>Takes the size and the pixels of a PNG, JPEG or WebP picture. False, and unchanged, when the bytes hold none.</summary>
    public bool Load(ReadOnlySpan<byte> encoded)
    {
        if (PictureFile.Decode(encoded) is not { } decoded)
            return false;

        DropPatches();
        patches.Add(decoded);
        pixels = null;
        keepsPixels = false;
        file = encoded.ToArray();
        (Width, Height) = (decoded.Area.Width, decoded.Area.Height);
        if (IsUnloaded)
        {
            IsUnloaded = false;
            Interlocked.Add(ref liveCount, counts);
        }

        Apply();
        return true;
    }

    /// <summary>One pixel, not premultiplied. The lower left one is (0, 0); places outside read the nearest edge.</summary>
    public Color32 GetPixel(int x, int y)
    {
        Color32 p = ReadPixels()[Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)];
        return p.A is 0 or 255 ? p : new Color32(Divide(p.R, p.A), Divide(p.G, p.A), Divide(p.B, p.A), p.A);

        static byte Divide(byte value, byte alpha) => (byte)Math.Min(255, (value * 255 + alpha / 2) / alpha);
    }

    public void SetPixel(int x, int y, Color32 color) => Pixels[y * Width + x] = color.Premultiplied();

    /// <summary>Shows what was written to <see cref="Pixels"/>.</summary>
    public void Apply() => Apply(new PixelArea(0, 0, Width, Height));

    internal void Apply(PixelArea area)
    {
        // Many small parts are quicker sent as one large one.
        if (Changed.Count == 64)
        {
            foreach (PixelArea part in Changed)
                area = area.Join(part);

            Changed.Clear();
        }

        Changed.Add(area);
        Version++;
    }

    /// <summary>Copies a premultiplied picture whose highest row comes first to a place in this texture.</summary>
    internal void Write(int x, int y, ReadOnlySpan<Color32> picture, int width)
    {
        int height = picture.Length / width;
        var patch = new PixelPatch(new PixelArea(x, y, x + width, y + height));
        for (int row = 0; row < height; row++)
            picture.Slice(row * width, width).CopyTo(patch.Row(height - 1 - row));

        Write(patch);
    }

    /// <summary>Takes over a patch and its memory.</summary>
    internal void Write(PixelPatch patch)
    {
        if (file != null)
            _ = Pixels;

        patches.Add(patch);
        Apply(patch.Area);

        // While nothing is drawn, patches are not sent, and would pile up.
        if (pixels != null || (patchedCount += patch.Count) > Width * Height)
            ReadPixels();
    }

    /// <summary>A copy of a part, in whole pixels. What lies outside the picture is left out.</summary>
    public Texture Crop(Rect area)
    {
        area = area.Intersect(new Rect(0, 0, Width, Height));
        var part = new Texture(Math.Max(1, (int)area.Width), Math.Max(1, (int)area.Height), Name);
        (int left, int bottom) = (Math.Min((int)area.X, Width - part.Width), Math.Min((int)area.Y, Height - part.Height));
        for (int row = 0; row < part.Height; row++)
            ReadPixels().AsSpan((bottom + row) * Width + left, part.Width).CopyTo(part.Pixels[(row * part.Width)..]);

        return part;
    }

    public byte[] ToPng() => PictureFile.Encode(ReadPixels(), Width);

    /// <summary>Brings all pixels into memory. Only the drawing thread may call it if they have to come from the card.</summary>
    Color32[] ReadPixels()
    {
        if (pixels is null)
        {
            pixels = new Color32[Width * Height];
            if (file is null)
                Gpu?.Read(pixels);
            else if (patches.Count == 0)
                patches.Add(PictureFile.Decode(file)!);
        }

        foreach (PixelPatch patch in patches)
            for (int row = 0; row < patch.Area.Height; row++)
                patch.Row(row).CopyTo(pixels.AsSpan((patch.Area.Bottom + row) * Width + patch.Area.Left));

        DropPatches();
        return pixels;
    }

    /// <summary>Mipmaps need the whole picture. Afterwards it is in <see cref="Copy"/>, or in the only patch.</summary>
    internal void BeginUpload()
    {
        if (IsPicture && !(patches is [var only] && only.Count == Width * Height))
            ReadPixels();
    }

    internal void EndUpload()
    {
        Changed.Clear();
        DropPatches();
        if (!keepsPixels)
            pixels = null;
    }

    /// <summary>Called when a renderer ends: copies back the textures that only it has. When the program ends, nothing is copied.</summary>
    internal static void TakeBackFrom(GpuTrash renderer)
    {
        Texture[] drawn = [.. made.Select(static entry => entry.Key).Where(texture => texture.Gpu?.BelongsTo(renderer) == true)];

        // Some textures were forgotten, and their finalizers are still running.
        GC.WaitForPendingFinalizers();
        foreach (Texture texture in drawn)
        {
            if (texture is { file: null, Gpu.IsFreed: false } && !AppEvents.IsQuitting)
                texture.ReadPixels();
            texture.Gpu = null;
        }
    }

    /// <summary>
    /// Keeps only the file, if the texture came from one. When it is shown again, the file is read again: on a worker if it is new on the
    /// screen and <see cref="WorldRenderer.KeepsPace"/> is set, otherwise in the frame itself.
    /// </summary>
    public void Shelve()
    {
        if (file is null)
            return;

        DropPatches();
        Gpu?.Free();
        (pixels, Gpu) = (null, null);
    }

    /// <summary>Reads the file of a shelved picture on a worker. Hand the result to <see cref="Unshelve"/>.</summary>
    internal Task<PixelPatch> ReadBeside()
    {
        byte[] encoded = file!;
        return Workers.Run(() => PictureFile.Decode(encoded)!);
    }

    internal void Unshelve(PixelPatch picture)
    {
        if (IsShelved)
            patches.Add(picture);
        else
            picture.Dispose();
    }

    /// <summary>Frees the memory, here and on the graphics card. Graphics that still show the texture show nothing.</summary>
    public void Unload()
    {
        if (IsUnloaded || this == White)
            return;

        IsUnloaded = true;
        DropPatches();
        pixels = null;
        file = null;
        Width = 1;
        Height = 1;
        Gpu?.Free();
        Gpu = null;
        Interlocked.Add(ref liveCount, -counts);
    }

    void DropPatches()
    {
        patches.ForEach(static patch => patch.Dispose());
        patches.Clear();
        patchedCount = 0;
    }

    static Texture MakeWhite()
    {
        var texture = new Texture(1, 1, "White", isCounted: false);
        texture.Pixels[0] = Color32.White;
        return texture;
    }
}
