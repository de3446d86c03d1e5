namespace Glimmerix.Server;

/// Stacks the parts of a member, back to front, in the frame of 240 x 320 that all parts share.
static class Portrait
{
    const string Lashes = "#2B1A35";

    public static string Draw(Look look)
    {
        var turn = look.Tilt == 0 ? "" : $" transform=\"rotate({look.Tilt} 120 215)\"";
        var hoops = look.Extra == "hoops" && !look.ShowsEars ? "" : look.Extra;
        return $"""
            <use href="#hair-{look.Hair}-back" {look.HairColour}{turn}/>
            <use href="#body" {look.Skin}/>
            <use href="#outfit-{look.Outfit}" {look.Cloth}/>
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
            </g>
            """;
    }
}
