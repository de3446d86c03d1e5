using static System.FormattableString;

namespace Glimmerix.Ui;

/// <summary>The radius of the notches at a ticket's corners.</summary>
public enum Bite
{
    /// <summary>For tickets that are less than 50 units high, and for small cards.</summary>
    Small = 8,

    /// <summary>For buttons, rows and tiles.</summary>
    Medium = 12,

    /// <summary>For cards and panels.</summary>
    Large = 16,
}

/// <summary>White sprites that screens tint: tickets, pills, rings and lights.</summary>
public static class Shapes
{
    const float RingWidth = 3;

    public static Sprite Ticket(Bite bite) => Framed(
        Invariant($"""<path d="{TicketPath((int)bite, 64, 64)}" fill="#FFFFFF"/>"""), 64, (int)bite + 1);

    /// <summary>A ticket in two colours, with an edge of 5 units below it. It is for buttons that change their whole picture.</summary>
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

    /// <summary>The outline of a ticket, which shows the keyboard's focus. It has to be 6 units outside the ticket.</summary>
    public static Sprite TicketRing(Bite bite)
    {
        const float Inset = RingWidth / 2;
        string path = TicketPath((int)bite, 64 - RingWidth, 64 - RingWidth);
        return Framed(Invariant(
            $"""<path d="{path}" transform="translate({Inset} {Inset})" fill="none" stroke="#FFFFFF" stroke-width="{RingWidth}"/>"""),
            64, (int)bite + 4);
    }

    /// <summary>A shape with round ends, for heights up to 64. With equal width and height it is a disc.</summary>
    public static Sprite Pill { get; } = Framed("""<circle cx="32" cy="32" r="32" fill="#FFFFFF"/>""", 64, 31.5f);

    public static Sprite PillRing { get; } =
        Framed("""<circle cx="32" cy="32" r="30.5" fill="none" stroke="#FFFFFF" stroke-width="3"/>""", 64, 31.5f);

    /// <summary>For discs that are too large to be pills.</summary>
    public static Sprite Disc { get; } = VectorArt.Paint("""<circle cx="128" cy="128" r="128" fill="#FFFFFF"/>""", 256, 256);

    /// <summary>For text fields.</summary>
    public static Sprite Rounded { get; } = Framed("""<rect width="64" height="64" rx="10" fill="#FFFFFF"/>""", 64, 11);

    public static Sprite RoundedRing { get; } = Framed(
        """<rect x="1.5" y="1.5" width="61" height="61" rx="8.5" fill="none" stroke="#FFFFFF" stroke-width="3"/>""", 64, 12);

    /// <summary>White strokes for the upper left corner of buttons and valuable things.</summary>
    public static Sprite Gleam { get; } = VectorArt.Paint(
        """<path d="M2 2H32M42 2H45" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round"/>""", 47, 4);

    /// <summary>A dot of a dotted line. The image has to be tiled.</summary>
    public static Sprite Fold { get; } = VectorArt.Paint("""<circle cx="4.500" cy="1.500" r="1.500" fill="#FFFFFF"/>""", 9, 3);

    /// <summary>A warm light behind rewards, hit notes and cards.</summary>
    public static Sprite Glow { get; } = VectorArt.Paint("""<circle cx="128" cy="128" r="128" fill="url(#glow)"/>""", 256, 256);

    static Sprite Framed(string markup, float size, float border) =>
        VectorArt.Paint(markup, size, size, new Border(border, border, border, border));

    /// <summary>The outline of a ticket as an SVG path, for drawings that aren't stretched.</summary>
    internal static string TicketPath(float b, float width, float height) =>
        Invariant($"M{b} 0H{width - b}a{b} {b} 0 0 0 {b} {b}V{height - b}a{b} {b} 0 0 0 {-b} {b}")
        + Invariant($"H{b}a{b} {b} 0 0 0 {-b} {-b}V{b}a{b} {b} 0 0 0 {b} {-b}z");
}
