namespace Glimmerix.Ui;

/// <summary>The colours of a ticket button.</summary>
public sealed record ButtonLook
{
    public required Color Face { get; init; }
    public required Color Hover { get; init; }
    public required Color Pressed { get; init; }
    public required Color Lip { get; init; }
    public Color Text { get; init; } = Palette.Ink;
    public Color DisabledFace { get; init; } = Color.Parse("DDD0BE");
    public Color DisabledText { get; init; } = Palette.InkQuiet;
    public Color Ring { get; init; } = Palette.FocusOnPaper;

    /// <summary>Whether the Enter key presses this button, as long as it is the only main one.</summary>
    public bool IsMain { get; init; }

    /// <summary>The alpha of the white strokes at the upper left. With 0 there are none.</summary>
    public float Gleam { get; init; } = 0.7f;

    /// <summary>For the main action of a screen or popup. There should be only one.</summary>
    public static readonly ButtonLook Primary = new()
    {
        Face = Palette.Marigold, Hover = Color.Parse("FFD56B"), Pressed = Color.Parse("F2B52C"), Lip = Palette.MarigoldLip, IsMain = true,
    };

    /// <summary>For buttons in a list that claim something. Since there are many, the Enter key doesn't press them.</summary>
    public static readonly ButtonLook Claim = Primary with { IsMain = false };

    public static readonly ButtonLook Secondary = new()
    {
        Face = Palette.Blue, Hover = Color.Parse("4A66DC"), Pressed = Color.Parse("2840A8"), Lip = Palette.BlueLip, Text = Palette.Paper,
    };

    /// <summary>For buttons on a light background.</summary>
    public static readonly ButtonLook Quiet = new()
    {
        Face = Palette.Sand, Hover = Color.Parse("F6EEE1"), Pressed = Color.Parse("E3D5C1"), Lip = Palette.SandLip, Gleam = 0,
    };

    /// <summary>For buttons that give the player something for free.</summary>
    public static readonly ButtonLook Free = new()
    {
        Face = Palette.Good, Hover = Color.Parse("12917A"), Pressed = Color.Parse("0B6654"), Lip = Color.Parse("084A3E"),
        Text = Palette.Paper,
    };

    /// <summary>This look for a button on a dark background.</summary>
    public ButtonLook OnNight => this with
    {
        Ring = Palette.FocusOnNight,
        DisabledFace = Color.Parse("2B3568"),
        DisabledText = Color.Parse("9AA3D8"),
    };
}
