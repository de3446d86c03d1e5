/*
 * Holds colours as floats for arithmetic and as bytes for storage, with implicit conversions
 * between the two. TryParse brings each accepted length of text to one number, red in the top byte
 * and alpha in the lowest, then splits it; Parse turns a failure into an exception. The operators
 * treat alpha like the other channels and don't clamp, so results may leave 0 to 1 until the
 * conversion to Color32 clamps them.
 */
using System.Globalization;
using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>A colour of four floats from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Reads "#RGB", "#RRGGBB" or "#RRGGBBAA"; the "#" may be missing.</summary>
    public static Color Parse(string hex) =>
        TryParse(hex, out Color color) ? color : throw new FormatException($"\"{hex}\" is no colour: expected #RGB, #RRGGBB or #RRGGBBAA");

    public static bool TryParse(ReadOnlySpan<char> hex, out Color color)
    {
        color = default;
        hex = hex.TrimStart('#');
        // Refuses empty text, signs, spaces and more than 32 bits. Four digits pass here, but the
        // switch on the length refuses them.
        if (!uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return false;

        uint rgba;
        switch (hex.Length)
        {
            case 3:
                uint r = value >> 8, g = value >> 4 & 15, b = value & 15;
                // Times 17 doubles a hex digit: F80 gives 15, 8 and 0, hence 255, 136 and 0, the
                // same as FF8800.
                rgba = r * 17 << 24 | g * 17 << 16 | b * 17 << 8 | 255;
                break;
            case 6:
                rgba = value << 8 | 255;
                break;
            case 8:
                rgba = value;
                break;
            default:
                return false;
        }

        color = new Color((rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f);
        return true;
    }

    public Color WithAlpha(float a) => this with { A = a };

    public static Color Lerp(Color from, Color to, float t) => from + (to - from) * Math.Clamp(t, 0, 1);

    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color a, float scale) => new(a.R * scale, a.G * scale, a.B * scale, a.A * scale);

    public static implicit operator Vector4(Color c) => new(c.R, c.G, c.B, c.A);
    public static implicit operator Color(Vector4 v) => new(v.X, v.Y, v.Z, v.W);
}

/// <summary>A colour of four bytes, not premultiplied, as vertices and pixels hold it.</summary>
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);

    public static implicit operator Color32(Color c) => new(ToByte(c.R), ToByte(c.G), ToByte(c.B), ToByte(c.A));
    public static implicit operator Color(Color32 c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);

    /// <summary>
    /// The cast cuts off the fraction, so adding a half rounds to the nearest: 0.5 gives 128.
    /// Clamping first keeps 1 at 255.5, which still fits as 255.
    /// </summary>
    static byte ToByte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
