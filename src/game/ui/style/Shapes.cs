using static System.FormattableString;

namespace Glimmerix.Ui;

/// <summary>How deep a ticket's corners are bitten.</summary>
public enum Bite
{
    /// <summary>Under 50 high, and small cards.</summary>
    Small = 8,

    /// <summary>Buttons, rows and tiles.</summary>
    Medium = 12,

    /// <summary>Cards and panels.</summary>
    Large = 16,
}

/// <summary>White sprites that every screen tints: tickets, pills, rings, light.</summary>
public static class Shapes
{
    const float RingWidth = 3;

    public static Sprite Ticket(Bite bite) => Framed(
        Invariant($"""<path d="{TicketPath((int)bite, 64, 64)}" fill="#FFFFFF"/>"""), 64, (int)bite + 1);

    /// <summary>A ticket in two colours, with a lip of 5 below it: for buttons that change their whole picture.</summary>
    public static Sprite RaisedTicket(Bite bite, Color face, Color lip)
    {
        string path = TicketPath((int)bite, 64, 64);
        float border = (int)bite + 1;
        return VectorArt.Paint(
            Invariant($"""
                <path d="{path}" fill="{VectorArt.Hex(lip)}" transform="translate(0 5)"/><path d="{path}" fill="{VectorArt.Hex(face)}"/>
                """),
            64, 69, new Border(border, border + 5, border, border));
    }

    /// <summary>The outline of a ticket: shows where the keyboard is. Place it 6 outside.</summary>
    public static Sprite TicketRing(Bite bite)
    {
        const float Inset = RingWidth / 2;
        string path = TicketPath((int)bite, 64 - RingWidth, 64 - RingWidth);
        return Framed(Invariant(
            $"""<path d="{path}" transform="translate({Inset} {Inset})" fill="none" stroke="#FFFFFF" stroke-width="{RingWidth}"/>"""),
            64, (int)bite + 4);
    }

    /// <summary>Round at both ends at any height up to 64; a disc where width and height are equal.</summary>
    public static Sprite Pill { get; } = Framed("""<circle cx="32" cy="32" r="32" fill="#FFFFFF"/>""", 64, 31.5f);

    public static Sprite PillRing { get; } =
        Framed("""<circle cx="32" cy="32" r="30.5" fill="none" stroke="#FFFFFF" stroke-width="3"/>""", 64, 31.5f);

    /// <summary>For discs that are too large to be pills.</summary>
    public static Sprite Disc { get; } = VectorArt.Paint("""<circle cx="128" cy="128" r="128" fill="#FFFFFF"/>""", 256, 256);

    /// <summary>For fields to write in.</summary>
    public static Sprite Rounded { get; } = Framed("""<rect width="64" height="64" rx="10" fill="#FFFFFF"/>""", 64, 11);

    public static Sprite RoundedRing { get; } = Framed(
        """<rect x="1.5" y="1.5" width="61" height="61" rx="8.5" fill="none" stroke="#FFFFFF" stroke-width="3"/>""", 64, 12);

    /// <summary>The white strokes, upper left on whatever is precious or can be pressed.</summary>
    public static Sprite Gleam { get; } = VectorArt.Paint(
        """<path d="M2 2H32M42 2H45" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round"/>""", 47, 4);

    /// <summary>One dot of a fold: show it tiled.</summary>
    public static Sprite Fold { get; } = VectorArt.Paint("""<circle cx="4.500" cy="1.500" r="1.500" fill="#FFFFFF"/>""", 9, 3);

    /// <summary>Warm light around rewards, hits and lit cards.</summary>
    public static Sprite Glow { get; } = VectorArt.Paint("""<circle cx="128" cy="128" r="128" fill="url(#glow)"/>""", 256, 256);

    static Sprite Framed(string markup, float size, float border) =>
        VectorArt.Paint(markup, size, size, new Border(border, border, border, border));

    /// <summary>The outline as an SVG path, for tickets that aren't stretched.</summary>
    internal static string TicketPath(float b, float width, float height) =>
        Invariant($"M{b} 0H{width - b}a{b} {b} 0 0 0 {b} {b}V{height - b}a{b} {b} 0 0 0 {-b} {b}")
        + Invariant($"H{b}a{b} {b} 0 0 0 {-b} {-b}V{b}a{b} {b} 0 0 0 {b} {-b}z");
}
