using System.Numerics;

namespace Glimmerix.Util;

/// <summary>The shape of the screen, and sizes on it in units of the design, which is laid out for 1136 x 640.</summary>
public static partial class ScreenHelper
{
    public enum ScreenType
    {
        Invaild,
        ratio_3v2,
        ratio_4v3,
        ratio_16v10,
        ratio_16v9,
        ratio_18v9,
        ratio_18_5v9,
        ratio_19v9,
        ratio_19_5v9,
        Unkwoun,
    }

    public enum SizeType
    {
        Invalid,

        /// <summary>Wider than the design, whose height stays.</summary>
        Horizontal,

        /// <summary>Taller than the design, whose width stays.</summary>
        Vertical,
    }

    public const float RATIO_16V9 = 0.54f;
    public const float RATIO_16V10 = 0.62f;

    public static readonly Vector2 BaseSize = new(1136, 640);

    /// <summary>The last result of <see cref="GetScreenRatio"/>.</summary>
    public static ScreenType currentScreenType { get; private set; }

    public static ScreenType GetScreenRatio() => currentScreenType = GetAspectRatio(Screen.Size) switch
    {
        >= 0.74f => ScreenType.ratio_4v3,
        >= 0.66f => ScreenType.ratio_3v2,
        >= 0.6f => ScreenType.ratio_16v10,
        >= 0.54f => ScreenType.ratio_16v9,
        >= 0.5f => ScreenType.ratio_18v9,
        >= 0.48f => ScreenType.ratio_18_5v9,
        >= 0.47f => ScreenType.ratio_19v9,
        >= 0.45f => ScreenType.ratio_19_5v9,
        _ => ScreenType.Unkwoun,
    };

    public static SizeType GetSizeType()
    {
        if (GetScreenRatio() == ScreenType.ratio_16v9)
            return SizeType.Invalid;

        return GetAspectRatio(Screen.Size).CompareTo(GetAspectRatio(BaseSize)) switch
        {
            > 0 => SizeType.Vertical,
            < 0 => SizeType.Horizontal,
            _ => SizeType.Invalid,
        };
    }

    public static Vector2 GetCurrentScreenSize() => GetSizeType() switch
    {
        SizeType.Horizontal => new Vector2(MathF.Round(BaseSize.Y * Screen.Width / Screen.Height), BaseSize.Y),
        SizeType.Vertical => new Vector2(BaseSize.X, MathF.Round(BaseSize.X * Screen.Height / Screen.Width)),
        _ => BaseSize,
    };

    /// <summary>Enlarges a size of the design with the screen, to a shape of 16:9, unless the screen is of the ignored type.</summary>
    public static void ConvertExtendSize(Vector2 origin, out Vector2 result, SizeType ignoredType)
    {
        result = origin;
        SizeType type = GetSizeType();
        if (type == ignoredType)
            return;

        Vector2 larger = origin * GetCurrentScreenSize() / BaseSize;
        if (type == SizeType.Vertical)
            result = new Vector2(larger.Y * 16 / 9, larger.Y);
        else if (type == SizeType.Horizontal)
            result = new Vector2(larger.X, larger.X * 9 / 16);
    }

    /// <summary>The screen in units of the design, and one more along the free axis.</summary>
    public static Vector2 GetScreenPosition() => GetAspectRatio(Screen.Size) > RATIO_16V9
        ? new Vector2(BaseSize.X, Screen.Height * BaseSize.X / Screen.Width + 1)
        : new Vector2(Screen.Width * BaseSize.Y / Screen.Height + 1, BaseSize.Y);

    /// <summary>A size's height divided by its width.</summary>
    public static float GetAspectRatio(Vector2 size) => size.Y / size.X;
}
