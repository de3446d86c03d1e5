using System.Globalization;

namespace Glimmerix.Server;

/// The two colours that every part takes: its main one and its second one.
readonly record struct Tint(string Fill, string Color)
{
    public override string ToString() => $"fill=\"{Fill}\" color=\"{Color}\"";

    /// How far two colours lie apart, on the scale of 0 to 255.
    public static double Distance(string one, string other)
    {
        var (r1, g1, b1) = Channels(one);
        var (r2, g2, b2) = Channels(other);
        return Math.Sqrt((r1 - r2) * (r1 - r2) + (g1 - g2) * (g1 - g2) + (b1 - b2) * (b1 - b2));
    }

    static (int R, int G, int B) Channels(string color)
    {
        var number = int.Parse(color.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return (number >> 16, number >> 8 & 255, number & 255);
    }
}
