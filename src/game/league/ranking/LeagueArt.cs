using static System.FormattableString;

namespace Glimmerix.League;

/// <summary>Trophies, laurels and medals, from the drawings of league.svg.</summary>
public static class LeagueArt
{
    /// <summary>How many places get a laurel or a medal.</summary>
    public const int Honoured = 3;

    /// <summary>The colours for going up and for going down.</summary>
    public static readonly Color Up = Color.Parse("0E7A66"), Down = Color.Parse("C4243B");

    // Bronze, silver, gold, platinum, master: the metal, its shadow, and the drawings that are added behind and above the cup.
    static readonly (string Metal, string Shade, string Behind, string Above)[] tiers =
    [
        ("#E2A368", "#A5622C", "", ""),
        ("#D5DCF5", "#8892C4", "cup-handles", ""),
        ("#FFCB45", "#D97F00", "cup-handles", "cup-star"),
        ("#7FF0DC", "#1E9C88", "cup-wings", "cup-star"),
        ("#FF8FB0", "#B0246E", "cup-wings", "cup-crown"),
    ];

    /// <summary>The colour of a class's tier.</summary>
    public static Color ColorOf(int leagueClass) => Color.Parse(tiers[leagueClass / LeagueWeeklyRewardControl.ClassesOfTier].Metal[1..]);

    /// <summary>Each tier has its own cup. The stars on its foot show the class within the tier.</summary>
    public static Sprite Trophy(int leagueClass, float size)
    {
        (int tier, int step) = Math.DivRem(leagueClass, LeagueWeeklyRewardControl.ClassesOfTier);
        (string metal, string shade, string behind, string above) = tiers[tier];
        string stars = string.Concat(
            Enumerable.Range(0, step + 1).Select(star => Invariant($"""<use href="#cup-step" x="{star * 16 - step * 8}"/>""")));
        string parts = Use(behind) + Use(above) + Use("cup") + stars;
        return VectorArt.Paint(
            Invariant($"""<g transform="scale({size / 128})" fill="{metal}" color="{shade}">{parts}</g>"""),
            size, size);
    }

    /// <summary>A violet cup with wings and a crown.</summary>
    public static Sprite ArenaTrophy(float size) => VectorArt.Paint(Invariant($"""
        <g transform="scale({size / 128})" fill="#B9A2FF" color="#5A2FA6">{Use("cup-wings")}{Use("cup-crown")}{Use("cup")}
        <use href="#c-arena" transform="translate(53 101) scale(.7)"/></g>
        """), size, size);

    public static Sprite Laurel(int place, bool hasNumber = true, float scale = 1) =>
        Honour(place, Use("laurel") + (hasNumber ? Use($"place-{place + 1}") : ""), scale);

    public static Sprite Medal(int place) => Honour(place, Use("medal") + $"""<use href="#place-{place + 1}" y="5"/>""");

    /// <summary>An arrow that points up. It is white, so that it can be tinted.</summary>
    public static Sprite Arrow(float size) =>
        VectorArt.Paint(Invariant($"""<use href="#league-arrow" fill="#FFFFFF" transform="scale({size / 24})"/>"""), size, size);

    static Sprite Honour(int place, string markup, float scale = 1)
    {
        (string metal, string shade, _, _) = tiers[Honoured - 1 - place];
        return VectorArt.Paint(
            Invariant($"""<g transform="scale({scale})" fill="{metal}" color="{shade}">{markup}</g>"""), 52 * scale, 48 * scale);
    }

    static string Use(string drawing) => drawing is "" ? "" : $"""<use href="#{drawing}"/>""";
}
