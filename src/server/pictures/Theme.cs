/*
 * Holds the fixed list of looks that the other drawings share: colours, clothes, gesture and
 * light, each under a name. Code that has a name from a table or a file name calls Named, and gets
 * the one shared, unchanging record or an exception. The name is also the link to the drawings,
 * because Backdrop and other code build the ids of SVG elements from it. Ground colours those
 * elements through Tint, whose text form is a pair of SVG attributes.
 */
namespace Glimmerix.Server;

/// <summary>What a member does with a hand. A token is the theme's own small thing; a heart takes both hands.</summary>
enum Gesture { None, Wave, Peace, Mic, Token, Love, Heart }

/// <summary>How a card series looks. Its drawings carry its name: see themes.svg.</summary>
/// <param name="Ground">The colours that stand for it.</param>
/// <param name="Hat">Empty for none.</param>
/// <param name="LightFrom">In degrees: 0 is the right, 90 above.</param>
/// <param name="Shift">How far the member steps aside for the scene.</param>
sealed record Theme(string Name, Tint Ground, Tint Cloth, string Outfit, string Hat, Gesture Gesture, string Light, int LightFrom,
    int Shift)
{
    /// <summary>
    /// Names must be unique, since Named returns the first match, and have no hyphen, since the
    /// store's file names are split at hyphens: "poster-tide-2001" has to give "tide". A new entry
    /// also needs a drawing with the id bg- and its name, and one with m- if it becomes a group's
    /// emblem. Colours are written as # and six hex digits, the form that Tint.Distance can take
    /// apart. LightFrom may be negative for light from below, as with arcade's -70, and may pass 90
    /// for light from the left, as with lighthouse's 160. No entry uses Love or Heart.
    /// </summary>
    static readonly Theme[] all =
    [
        new("flare", new("#FF7A6B", "#FFC08A"), new("#FFF8EE", "#E8435E"), "stage", "", Gesture.Mic, "#FFE08A", 30, 0),
        new("soda", new("#2FB5C8", "#8FF0E0"), new("#FF5B61", "#FFF8EE"), "stripes", "cap", Gesture.Token, "#FFFFFF", 90, 10),
        new("penthouse", new("#17414F", "#2F8F86"), new("#FFF8EE", "#C98A2E"), "blazer", "", Gesture.None, "#FFD36B", 0, 0),
        new("orbit", new("#3D63D8", "#7FA2FF"), new("#FFF8EE", "#FF6F69"), "space", "", Gesture.Peace, "#A8F0FF", 30, 0),
        new("aurora", new("#24308A", "#2F8F86"), new("#FFF8EE", "#8E78D8"), "coat", "beanie", Gesture.None, "#7FF0DC", 100, -8),
        new("picnic", new("#6C4CA8", "#B66FAE"), new("#24308A", "#FFE08A"), "knit", "beret", Gesture.None, "#FFF3D0", 50, -12),
        new("gala", new("#8A2440", "#C4243B"), new("#1A1B3F", "#FFC53D"), "evening", "tiara", Gesture.Mic, "#FFE08A", 90, 0),
        new("lighthouse", new("#2A3793", "#7A6CC0"), new("#FFC53D", "#24308A"), "coat", "beanie", Gesture.Wave, "#FFE08A", 160, 16),
        new("tide", new("#4FA9E8", "#A5DCFF"), new("#FFF8EE", "#2E4BC6"), "sailor", "", Gesture.Peace, "#E5FBFF", 60, 0),
        new("sandbar", new("#27B4D8", "#8ED6F5"), new("#FF6F69", "#FFF3D0"), "flowers", "shades", Gesture.Peace, "#FFF3B0", 140, -10),
        new("deep", new("#14307A", "#1B7FC0"), new("#8E78D8", "#A8F0FF"), "frill", "", Gesture.None, "#A8F0FF", 90, 0),
        new("regatta", new("#2E62D9", "#8ED6F5"), new("#FFF8EE", "#24308A"), "stripes", "captain", Gesture.Wave, "#FFFFFF", 40, 16),
        new("coral", new("#2FA8C0", "#7FF0DC"), new("#FFC53D", "#FF6F8C"), "hoodie", "wreath", Gesture.Token, "#E5FFF8", 80, 0),
        new("orchard", new("#3FA572", "#9CCB6A"), new("#3B5FD0", "#FFF8EE"), "overalls", "straw", Gesture.Token, "#FFE08A", 20, 6),
        new("tea", new("#8E78D8", "#C0A8EC"), new("#FFF8EE", "#E8638C"), "frill", "bow", Gesture.Token, "#FFFFFF", 60, 0),
        new("honey", new("#C96A10", "#FFAA2B"), new("#2A2338", "#FFC53D"), "stripes", "", Gesture.Peace, "#FFF3D0", 110, 0),
        new("lanterns", new("#5A2450", "#A8324A"), new("#2E3A9C", "#FF8FA0"), "wrap", "", Gesture.Token, "#FFB36B", 10, 0),
        new("greenhouse", new("#14856A", "#5FC77A"), new("#FFF8EE", "#C9803C"), "knit", "beret", Gesture.None, "#FFFFFF", 60, -6),
        new("bloom", new("#F58AA8", "#FFC9D8"), new("#4EC9B4", "#FFF8EE"), "varsity", "wreath", Gesture.Wave, "#FFF3D0", 40, 0),
        new("rooftop", new("#7A4A9C", "#FF8FA0"), new("#24308A", "#FFD36B"), "varsity", "phones", Gesture.None, "#FFD36B", -10, -14),
        new("rain", new("#46609C", "#9CC0DC"), new("#FFC53D", "#FFF8EE"), "hoodie", "", Gesture.Token, "#E5FBFF", 100, 0),
        new("volt", new("#FFC53D", "#FFE08A"), new("#1A1B3F", "#FF5B61"), "biker", "shades", Gesture.Mic, "#FFFFFF", 45, 0),
        new("glass", new("#6A4BC8", "#27B4E8"), new("#24184F", "#FFC53D"), "stage", "", Gesture.None, "#FFE08A", 45, 0),
        new("breeze", new("#2FB59A", "#8FF0D8"), new("#FFF8EE", "#2E4BC6"), "blazer", "", Gesture.Wave, "#FFFFFF", 20, 0),
        new("arcade", new("#4A1F8C", "#B03A94"), new("#5CE0D0", "#1A0F4A"), "track", "phones", Gesture.Peace, "#FF7FC0", -70, 0),
        new("laundry", new("#6C5CC8", "#A8A0F0"), new("#FFF8EE", "#4FA9E8"), "hoodie", "", Gesture.Wave, "#FFFFFF", 50, 0),
        new("circus", new("#C4243B", "#FF8F8A"), new("#2E3A9C", "#FFC53D"), "stage", "top", Gesture.Wave, "#FFE08A", 90, 0),
        new("field", new("#E8664A", "#FFB38A"), new("#FFF8EE", "#2E4BC6"), "track", "band", Gesture.Token, "#FFFFFF", 70, -6),
        new("library", new("#7A4A32", "#C9803C"), new("#2F8F86", "#FFF3D0"), "knit", "beret", Gesture.Token, "#FFD58A", 20, -8),
        new("snow", new("#4A56C4", "#A5DCFF"), new("#E8435E", "#FFF8EE"), "coat", "beanie", Gesture.Wave, "#FFFFFF", 130, 0),
        new("vinyl", new("#E8602E", "#FFC53D"), new("#FFF8EE", "#7A2440"), "flowers", "phones", Gesture.Token, "#FFC08A", 30, 14),
        new("fireworks", new("#3B2A7A", "#7A3A8C"), new("#FFF8EE", "#E8435E"), "wrap", "", Gesture.Token, "#FF9FC0", 60, 0),
        new("fireflies", new("#14605A", "#2F8F86"), new("#C9803C", "#FFF3D0"), "hoodie", "", Gesture.Token, "#E4FF9A", -30, 0),
        new("garage", new("#6A2A30", "#B0503C"), new("#1A1B3F", "#FFF8EE"), "biker", "", Gesture.Mic, "#FFC08A", 90, 0),
        new("train", new("#1F2C80", "#4A56C4"), new("#A8324A", "#FFC53D"), "blazer", "captain", Gesture.None, "#FFE08A", 10, -10),
        new("sunflower", new("#F09A1C", "#FFD36B"), new("#FFF8EE", "#4FA9E8"), "sailor", "straw", Gesture.Peace, "#FFF3B0", 50, 0),
        new("balloons", new("#C878C0", "#FFC9D8"), new("#8A5640", "#FFF8EE"), "coat", "shades", Gesture.Wave, "#FFF0C8", -20, 8),
        new("chart", new("#3B34A8", "#6C64D8"), new("#FFF8EE", "#8E78D8"), "wrap", "", Gesture.None, "#FFE08A", 40, 0),
        new("mirror", new("#5A1A70", "#B03A94"), new("#DDE3F2", "#FF5B9C"), "evening", "shades", Gesture.Mic, "#FF9FE0", 90, 0),
        new("candy", new("#E8435E", "#FF8FA0"), new("#FF6F8C", "#FFF8EE"), "overalls", "bow", Gesture.Token, "#FFFFFF", 70, 0),
        new("pit", new("#B01E3C", "#E8435E"), new("#FFF8EE", "#1A1B3F"), "track", "cap", Gesture.Peace, "#FFE08A", 0, 6),
        new("maple", new("#C4602B", "#F0A060"), new("#14705E", "#FFC53D"), "coat", "beret", Gesture.None, "#FFE08A", 30, 0),
        new("postcard", new("#5A78B0", "#9CC0DC"), new("#4FA9E8", "#FFF8EE"), "sailor", "", Gesture.Token, "#FFFFFF", 60, -8),
    ];

    /// <summary>
    /// Refers to the scene's drawing and hands it both ground colours: for tide it is #bg-tide with
    /// fill #4FA9E8 and color #A5DCFF. Tint's own ToString writes the attributes, so changing that
    /// text changes the markup here. The scene has the portrait's units, 240 by 320, and whoever
    /// embeds it sets a viewBox to match, or a part of it such as the square "34 54 172 172".
    /// </summary>
    public string Backdrop => $"<use href=\"#bg-{Name}\" {Ground}/>";

    /// <summary>
    /// Compares exactly, so "Tide" is not found, nor is an empty name. Array.Find gives null when
    /// nothing matches, and that becomes a ContentException naming the theme, so a wrong cell in a
    /// table shows up while the pictures are being composed and not as a drawing without its scene.
    /// Callers can therefore use the result without checking for null.
    /// </summary>
    public static Theme Named(string name) =>
        Array.Find(all, theme => theme.Name == name) ?? throw new ContentException($"There is no theme '{name}'.");
}
