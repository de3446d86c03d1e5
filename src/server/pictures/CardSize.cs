namespace Glimmerix.Server;

/// <summary>A card in the units of the game's screens. Its pictures have two pixels a unit.</summary>
/// <param name="Bite">The radius of its bitten corners.</param>
/// <param name="Margin">How far the picture of its frame reaches beyond it.</param>
sealed record CardSize(int Width, int Height, int Bite, int Margin)
{
    public static readonly CardSize Large = new(226, 318, 16, 14), Small = new(92, 130, 8, 6);

    /// <summary>The outline, so far inside the card's edge.</summary>
    public string Ticket(int inset)
    {
        int right = Width - inset, bottom = Height - inset;
        string corner = $"a{Bite} {Bite} 0 0 0";
        return $"M{inset + Bite} {inset}H{right - Bite}{corner} {Bite} {Bite}V{bottom - Bite}{corner} {-Bite} {Bite}"
            + $"H{inset + Bite}{corner} {-Bite} {-Bite}V{inset + Bite}{corner} {Bite} {-Bite}z";
    }

    /// <summary>A scene in the members' frame of 240 x 320, cut to the card.</summary>
    public string Holding(string scene) => $"""
        <clipPath id="ticket"><path d="{Ticket(this == Large ? 3 : 2)}"/></clipPath>
        <g clip-path="url(#ticket)">
        <svg width="{Width}" height="{Height}" viewBox="6.5 0 227 320" preserveAspectRatio="none">{scene}</svg></g>
        """;

    /// <summary>Two scenes side by side. Of such a picture, clients show the right half for grades S and R.</summary>
    public Picture Draw(Drawings drawings, string name, string everyday, string shining) => drawings.Draw(
        name, 4 * Width, 2 * Height, $"0 0 {2 * Width} {Height}", $"""
            {Holding(everyday)}<g transform="translate({Width} 0)">{Holding(shining)}</g>
            """);

    public Picture Draw(Drawings drawings, string name, string body, int marginX = 0, int marginY = 0)
    {
        (int width, int height) = (Width + 2 * marginX, Height + 2 * marginY);
        return drawings.Draw(name, 2 * width, 2 * height, $"{-marginX} {-marginY} {width} {height}", body);
    }
}
