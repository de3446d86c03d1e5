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
        string hoops = look.Extra == "hoops" && !look.ShowsEars ? "" : look.Extra;
        return $"""
            <use href="#hair-{look.Hair}-back" {look.HairColour}{turn}/>
            <use href="#body" {look.Skin}/>
            <use href="#outfit-{look.Outfit}" {look.Cloth}/>{overOutfit}
            <g{turn}>
            {(look.ShowsEars ? $"<use href=\"#ears\" {look.Skin}/>" : "")}
            <use href="#face-{look.Face}" {look.Skin}/>
            <g clip-path="url(#clip-{look.Face})">
            <use href="#hair-{look.Hair}-shape" fill="{look.Skin.Color}" opacity=".75" transform="translate(2 7)"/></g>
            <use href="#eyes-{look.Eyes}" fill="{look.Iris}" color="{Lashes}"/>
            <use href="#brows-{look.Brows}" color="{Lashes}"/>
            <use href="#mouth-{look.Mouth}" fill="{look.Lips}"/>
            {(look.Extra == "glasses" ? $"<use href=\"#extra-glasses\" color=\"{Lashes}\"/>" : "")}
            <use href="#hair-{look.Hair}-front" {look.HairColour}/>
            {(hoops is "mic" or "hoops" ? $"<use href=\"#extra-{hoops}\" color=\"{(hoops == "mic" ? "#1A1B3F" : "#FFC53D")}\"/>" : "")}
            {(look.Hat == "" ? "" : $"<use href=\"#hat-{look.Hat}\" {look.Cloth}/>")}
            {(look.Token == "" || look.Gesture == Gesture.Token ? "" : $"<use href=\"#{look.Token}\" transform=\"{InHair}\"/>")}
            </g>
            {Hand(look)}
            """;
    }

    /// <summary>The same, but the body goes on below the frame, for pictures in which the member stands further back.</summary>
    public static string DrawTall(Look look)
    {
        string outfit = $"""<use href="#outfit-{look.Outfit}" {look.Cloth}/>""";

        // At the frame's lower edge the skin would shine through as a line, so cloth lies over it once more.
        return Hem(93, $"""<use href="#body" {look.Skin}/>{outfit}""") + Draw(look, Hem(8, outfit));

        static string Hem(int height, string parts) =>
            $"""<svg y="316" width="240" height="{height}" viewBox="0 317 240 1" preserveAspectRatio="none">{parts}</svg>""";
    }

    static string Hand(Look look)
    {
        if (look.Gesture == Gesture.None)
            return "";

        (string hand, string held) = look.Gesture switch
        {
            Gesture.Wave => ("wave", ""),
            Gesture.Peace => ("peace", ""),
            Gesture.Mic => ("hold", "<use href=\"#microphone\"/>"),
            _ => ("hold", $"<use href=\"#{look.Token}\" transform=\"translate(0 -46) scale(1.45)\"/>"),
        };
        string place = look.Gesture == Gesture.Mic ? "translate(70 268) rotate(26)" : $"translate(54 254) rotate({look.Tilt * 2 - 4})";
        return $"""<g transform="{place}">{held}<use href="#hand-{hand}" {look.Skin}/><use href="#sleeve" {look.Cloth}/></g>""";
    }
}
