using System.Numerics;
using System.Runtime.InteropServices;

namespace Glimmerix.Engine;

/// <summary>
/// A corner as the graphics card reads it. Its colour is premultiplied, so alpha 0 with colour adds light and hides nothing.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector3 Position, Vector2 Uv, Color32 Color)
{
    public const int Size = 24;
}

public static class PremultipliedColor
{
    /// <summary>The colour as vertices and textures hold it.</summary>
    public static Color32 Premultiplied(this Color color)
    {
        float a = Math.Clamp(color.A, 0, 1);
        return new Color(color.R * a, color.G * a, color.B * a, a);
    }

    public static Color32 Premultiplied(this Color32 c) =>
        c.A == 255 ? c : new Color32(Multiply(c.R, c.A), Multiply(c.G, c.A), Multiply(c.B, c.A), c.A);

    static byte Multiply(byte value, byte alpha) => (byte)((value * alpha + 127) / 255);
}
