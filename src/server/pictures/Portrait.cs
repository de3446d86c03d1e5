/*
 * Puts a member together as SVG markup that refers to shared parts by id, so it needs a document
 * that defines them. The look decides on the parts and their colours. The head and what it wears
 * turn with the tilt, while body and clothes stay upright, and the hands come last, over the rest.
 * The tall version uses the same drawing and adds strips for the space below the frame.
 */
namespace Glimmerix.Server;

/// <summary>Stacks the parts of a member, back to front, in the frame of 240 x 320 that all parts share.</summary>
static class Portrait
{
    const string Lashes = "#2B1A35";
    const string InHair = "translate(166 96) rotate(14) scale(.9)";

    public static string Draw(Look look) => Draw(look, "");

    static string Draw(Look look, string overOutfit)
    {
        string turn = look.Tilt == 0 ? "" : $" transform=\"rotate({look.Tilt} 120 215)\"";
        // Hoops need ears to hang from: with the hair "bob" they are dropped, with "buns" they
        // stay.
        string hoops = look.Extra == "hoops" && !look.ShowsEars ? "" : look.Extra;
        // Order is depth here. The back of the hair lies behind the body, outside the head's
        // group, and so needs the turn for itself. The hair's shape, moved by 2 and 7 and clipped
        // to the face, is its shadow on the skin. A token that a hand holds is left out of the
        // hair.
        return $"""
            <use href="#hair-{look.Hair}-back" {look.HairColour}{turn}/>
            <use href="#body" {look.Skin}/>
            <use href="#outfit-{look.Outfit}" {look.Cloth}/>{overOutfit}
            <g{turn}>
            {(look.ShowsEars ? $"<use href=\"#ears\" {look.Skin}/>" : "")}
            <use href="#face-{look.Face}" {look.Skin}/>
            <g clip-path="url(#clip-{look.Face})">
            <use href="#hair-{look.Hair}-shape" fill="{look.Skin.Color}" opacity=".75" transform="translate(2 7)"/></g>
            <g fill="{look.Iris}" color="{Lashes}">{Eyes(look)}</g>
            <use href="#brows-{look.Brows}" color="{Lashes}"/>
            <use href="#mouth-{look.Mouth}" fill="{look.Lips}"/>
            {(look.Extra == "glasses" ? $"<use href=\"#extra-glasses\" color=\"{Lashes}\"/>" : "")}
            <use href="#hair-{look.Hair}-front" {look.HairColour}/>
            {(hoops is "mic" or "hoops" ? $"<use href=\"#extra-{hoops}\" color=\"{(hoops == "mic" ? "#1A1B3F" : "#FFC53D")}\"/>" : "")}
            {(look.Hat == "" ? "" : $"<use href=\"#hat-{look.Hat}\" {look.Cloth}/>")}
            {(look.Token == "" || look.Gesture == Gesture.Token ? "" : $"<use href=\"#{look.Token}\" transform=\"{InHair}\"/>")}
            </g>
            {Hands(look)}
            """;
    }

    /// <summary>Eyes that look aside are put together anew, with the irises moved.</summary>
    static string Eyes(Look look)
    {
        if (look.Glance == 0 || look.Eyes is "happy" or "wink")
            return $"""<use href="#eyes-{look.Eyes}"/>""";

        string aside = $"transform=\"translate({look.Glance * 4} 0)\"";
        return $"""
            {Both("white")}<g {aside}><use href="#iris"/><use href="#iris" x="46"/></g>{Both("lid")}<use href="#glints" {aside}/>
            """;

        // Mirrors at x = 120, the middle of the frame. The irises are not mirrored but repeated 46
        // further right, so a glance moves both the same way.
        string Both(string part) => $"""
            <use href="#eyes-{look.Eyes}-{part}"/><use href="#eyes-{look.Eyes}-{part}" transform="matrix(-1 0 0 1 240 0)"/>
            """;
    }

    /// <summary>The same, but the body goes on below the frame, for pictures in which the member stands further back.</summary>
    public static string DrawTall(Look look)
    {
        string outfit = $"""<use href="#outfit-{look.Outfit}" {look.Cloth}/>""";

        // At the frame's lower edge the skin would shine through as a line, so cloth lies over it once more.
        return Hem(93, $"""<use href="#body" {look.Skin}/>{outfit}""") + Draw(look, Hem(8, outfit));

        // Stretches the strip between 317 and 318 to the given height, which only works if the
        // aspect ratio is not kept. The tall hem covers 316 to 409, the short one 316 to 324.
        static string Hem(int height, string parts) =>
            $"""<svg y="316" width="240" height="{height}" viewBox="0 317 240 1" preserveAspectRatio="none">{parts}</svg>""";
    }

    /// <summary>
    /// A heart takes both hands, so the other gesture is ignored. Otherwise the second hand is
    /// drawn like the first and mirrored.
    /// </summary>
    static string Hands(Look look)
    {
        if (look.Gesture == Gesture.Heart)
        {
            string sleeves = string.Concat(new[] { -1, 1 }.Select(side =>
                $"""<use href="#sleeve" {look.Cloth} transform="translate({120 + 30 * side} 262) rotate({-34 * side})"/>"""));
            return $"""{sleeves}<use href="#hands-heart" {look.Skin} x="120" y="250"/>""";
        }

        return Hand(look, look.Gesture) + (look.Other == Gesture.None ? ""
            : $"""<g transform="matrix(-1 0 0 1 240 0)">{Hand(look, look.Other)}</g>""");
    }

    static string Hand(Look look, Gesture gesture)
    {
        if (gesture == Gesture.None)
            return "";

        (string hand, string held) = gesture switch
        {
            Gesture.Wave => ("wave", ""),
            Gesture.Peace => ("peace", ""),
            Gesture.Love => ("love", ""),
            Gesture.Mic => ("hold", "<use href=\"#microphone\"/>"),
            _ => ("hold", $"<use href=\"#{look.Token}\" transform=\"translate(0 -46) scale(1.45)\"/>"),
        };
        string place = gesture == Gesture.Mic ? "translate(70 268) rotate(26)"
            : look.IsCheering ? $"translate(58 232) rotate({look.Tilt - 12})" : $"translate(54 254) rotate({look.Tilt * 2 - 4})";
        // What is held comes first, so that the hand lies over it, and the sleeve last, over the
        // end of the hand.
        return $"""<g transform="{place}">{held}<use href="#hand-{hand}" {look.Skin}/><use href="#sleeve" {look.Cloth}/></g>""";
    }
}
