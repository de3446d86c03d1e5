using System.Globalization;

namespace Glimmerix.Server;

/// <summary>The two colours that every part takes: its main one and its second one.</summary>
readonly record struct Tint(string Fill, string Color)
{
    public override string ToString() => $"fill=\"{Fill}\" color=\"{Color}\"";

    /// <summary>How far two colours lie apart, on the scale of 0 to 255.</summary>
    public static double Distance(string one, string other)
    {
        (int r1, int g1, int b1) = Channels(one);
        (int r2, int g2, int b2) = Channels(other);
        return Math.Sqrt((r1 - r2) * (r1 - r2) + (g1 - g2) * (g1 - g2) + (b1 - b2) * (b1 - b2));
    }

    static (int R, int G, int B) Channels(string color)
    {
        int number = int.Parse(color.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return (number >> 16, number >> 8 & 255, number & 255);
    }
}
