namespace Glimmerix.Ui;

/// <summary>The game's colours. Use Ink for text on light backgrounds (Paper), and Paper for text on dark ones (Night).</summary>
public static class Palette
{
    public static readonly Color Night = Color.Parse("0C1034");
    public static readonly Color Surface = Color.Parse("1F2970");
    public static readonly Color SurfaceRaised = Color.Parse("24308A");
    public static readonly Color Blue = Color.Parse("2E4BC6");
    public static readonly Color BlueLip = Color.Parse("1A2158");
    public static readonly Color Paper = Color.Parse("FFF8EE");
    public static readonly Color PaperInset = Color.Parse("F6EADA");
    public static readonly Color PaperEmpty = Color.Parse("E9DCCA");

    public static readonly Color Ink = Color.Parse("1A1B3F");
    public static readonly Color InkQuiet = Color.Parse("5A5878");
    public static readonly Color PaperQuiet = Color.Parse("B9C2F2");

    public static readonly Color Marigold = Color.Parse("FFC53D");
    public static readonly Color MarigoldLip = Color.Parse("D97F00");
    public static readonly Color Sand = Color.Parse("EFE3D2");
    public static readonly Color SandLip = Color.Parse("CDBDA6");

    /// <summary>For decoration only: white text on these three can't be read.</summary>
    public static readonly Color Coral = Color.Parse("FF5B61"), Mint = Color.Parse("4EC9B4"), Sky = Color.Parse("4FA9E8");

    /// <summary>For rays of light on the sky. Transparent yellow would look grey on its blue.</summary>
    public static readonly Color Dusk = Color.Parse("FF8C9E");

    public static readonly Color Good = Color.Parse("0E7A66");
    public static readonly Color Warning = Color.Parse("9A5B00");
    public static readonly Color Error = Color.Parse("C4243B");
    public static readonly Color Info = Color.Parse("2E4BC6");

    /// <summary>For small marks with white text.</summary>
    public static readonly Color Badge = Color.Parse("D62A44");

    public static readonly Color FocusOnNight = Color.Parse("7FF0DC"), FocusOnPaper = Color.Parse("2E62D9");

    public static readonly Color Shadow = Night.WithAlpha(0.45f);

    /// <summary>Covers the screen behind a popup.</summary>
    public static readonly Color Blind = Night.WithAlpha(0.7f);
}
