namespace Glimmerix.Server;

/// <summary>
/// What makes a member recognisable, picked from a seed: one seed is one person forever.
/// Clothes and expressions change from card to card.
/// </summary>
sealed record Look(
    Tint Skin, Tint HairColour, Tint Cloth, string Hair, string Face, string Eyes, string Mouth, string Outfit, int Tilt,
    string Iris, string Brows, string Extra, string Lips)
{
    static readonly Tint[] skins =
    [
        new("#FFE4D3", "#F0A79A"), new("#FBD3B8", "#E0937F"), new("#E9B48F", "#C27A5E"),
        new("#B97C58", "#8C5240"), new("#8A5640", "#613528"),
    ];

    static readonly Tint[] hairColours =
    [
        new("#2A2338", "#8FA8FF"), new("#24264F", "#5CE0D0"), new("#5A2E3E", "#FF9A76"), new("#7A4A32", "#FFC08A"),
        new("#C9803C", "#FFE3A0"), new("#E8B85A", "#FFF3D0"), new("#7A2440", "#FF8FA0"), new("#F48FB0", "#FFE0A0"),
        new("#3B5FD0", "#A8F0FF"), new("#DDE3F2", "#7FB8FF"), new("#8E78D8", "#FFB8E0"), new("#2F8F86", "#BFFFE8"),
    ];

    static readonly Tint[] cloths =
    [
        new("#FF5B61", "#FFC53D"), new("#FFF8EE", "#2E4BC6"), new("#4EC9B4", "#FFF8EE"), new("#2E3A9C", "#FFC53D"),
        new("#1A1B3F", "#FF6F73"), new("#FFC53D", "#1A1B3F"), new("#8E78D8", "#FFF3D0"), new("#E8435E", "#FFF3D0"),
    ];

    static readonly string[] grounds = ["#FF7A6B", "#4FA9E8", "#FFC53D", "#3D63D8", "#2FB59A", "#F58AA8"];
    static readonly string[] hairs = ["curtain", "bob", "buns", "waves", "comma", "tousle", "pony", "wolf", "cloud", "quiff"];
    static readonly string[] faces = ["oval", "heart", "round", "sharp"];
    static readonly string[] eyeShapes = ["bright", "cat", "soft", "calm", "happy", "wink"];
    static readonly string[] mouths = ["smile", "laugh", "pout", "smirk"];
    static readonly string[] outfits = ["varsity", "sailor", "frill", "blazer", "hoodie", "stage"];
    static readonly string[] irises = ["#6A4BC8", "#2F7BE0", "#2FA08A", "#4A7A3A", "#6B4A2E", "#C98A2E", "#A8324A", "#4C5A80"];
    static readonly string[] extras = ["", "", "", "mic", "hoops", "glasses"];
    static readonly string[] lipColours = ["#F0586E", "#E8435E", "#FF7B8A", "#D9707A"];

    /// <summary>Empty for none.</summary>
    public string Hat { get; init; } = "";

    /// <summary>The drawing of a small thing, worn in the hair unless it is held; empty for none.</summary>
    public string Token { get; init; } = "";

    public Gesture Gesture { get; init; }

    /// <summary>What the hand on the right does: a wave, or nothing.</summary>
    public Gesture Other { get; init; }

    /// <summary>Whether the hands are up beside the face.</summary>
    public bool IsCheering { get; init; }

    /// <summary>Where the eyes go: -1 is the left, 0 the one who looks at the picture.</summary>
    public int Glance { get; init; }

    /// <summary>By how many degrees the whole member leans over.</summary>
    public int Lean { get; init; }

    public bool ShowsEars => Hair is "buns" or "pony" or "comma" or "quiff" or "tousle";

    // The order of the picks must never change: one more in between would give every member another face.
    public static Look FromSeed(int seed)
    {
        var dice = new Dice((ulong)seed);
        string ground = dice.Pick(grounds);
        Tint skin = dice.Pick(skins);
        Tint hairColour = dice.Pick(hairColours
            .Where(hair => Tint.Distance(hair.Fill, ground) >= 110 && Tint.Distance(hair.Fill, skin.Fill) >= 90).ToArray());
        return new Look(
            skin, hairColour, dice.Pick(ClothsOn(ground)), dice.Pick(hairs), dice.Pick(faces), dice.Pick(eyeShapes), dice.Pick(mouths),
            dice.Pick(outfits), dice.Next(11) - 5, dice.Pick(irises), dice.Next(3) == 0 ? "bold" : "soft", dice.Pick(extras),
            dice.Pick(lipColours));
    }

    /// <summary>
    /// The same person in the clothes and the light of a theme, which the whole group shares, and in a mood of their own.
    /// </summary>
    public Look In(Theme theme, int group, int seed)
    {
        var dice = new Dice(theme.Name.Aggregate((ulong)(seed + group), static (sum, letter) => sum * 31 + letter));
        bool wearsHat = dice.Next(3) > 0 && Hair is not ("buns" or "cloud");
        Gesture gesture = dice.Pick([theme.Gesture, theme.Gesture, theme.Gesture, Gesture.None, Gesture.Peace, Gesture.Wave]);
        return this with
        {
            Cloth = dice.Next(3) == 0 ? new(theme.Cloth.Color, theme.Cloth.Fill) : theme.Cloth,
            Outfit = theme.Outfit,
            HairColour = Tint.Distance(theme.Light, "#FFFFFF") < 60 ? HairColour : HairColour with { Color = theme.Light },
            Mouth = dice.Pick(["smile", "laugh", "smile", "laugh", "smile", "smirk"]),
            Eyes = dice.Next(4) == 0 ? dice.Pick(eyeShapes[4..]) : Eyes,
            Tilt = dice.Next(11) - 5,
            Hat = wearsHat ? theme.Hat : "",
            Token = gesture == Gesture.Token || !wearsHat || theme.Hat == "" ? $"t-{theme.Name}" : "",
            Gesture = gesture,
            Extra = Extra == "mic" && gesture != Gesture.None ? "" : Extra,
        };
    }

    /// <summary>As on an everyday card: upright, eyes open, the hands out of sight, and not always in the best of moods.</summary>
    public Look Everyday(int card)
    {
        var dice = new Dice((ulong)card);
        return this with
        {
            Mouth = dice.Pick(["smile", "smile", "smirk", "pout"]),
            Eyes = OpenEyes(dice),
            Tilt = Tilt / 2,
            Gesture = Gesture.None,
            Token = Gesture == Gesture.Token && Hat != "" ? "" : Token,
        };
    }

    /// <summary>The same person at their best moment: leaning in, glancing or winking, with hands that no everyday card shows.</summary>
    /// <param name="hasFreeChest">Whether an autograph has to find room there.</param>
    public Look Shining(int card, bool hasFreeChest = false)
    {
        var dice = new Dice((ulong)card * 7);
        int side = dice.Next(2) == 0 ? -1 : 1;
        (Gesture one, Gesture other) = dice.Pick<(Gesture, Gesture)>(
        [
            (Gesture.Peace, Gesture.None), (Gesture.Wave, Gesture.Wave), (Gesture.Love, Gesture.None),
            .. hasFreeChest ? [] : new[] { (Gesture.Heart, Gesture.None), (Token != "" ? Gesture.Token : Gesture.Mic, Gesture.Wave) },
        ]);
        return this with
        {
            Mouth = dice.Next(3) == 0 ? "smile" : "laugh",
            Eyes = dice.Next(5) < 2 ? dice.Pick(eyeShapes[4..]) : OpenEyes(dice),
            Glance = dice.Next(3) == 0 ? 0 : side,
            Tilt = 5 * side,
            Lean = (3 + dice.Next(4)) * side,
            Gesture = one,
            Other = other,
            IsCheering = true,
            Extra = Extra == "mic" ? "" : Extra,
        };
    }

    /// <summary>The member's own eyes, if those are open.</summary>
    string OpenEyes(Dice dice) => Array.IndexOf(eyeShapes, Eyes) < 4 ? Eyes : eyeShapes[dice.Next(4)];

    static Tint[] ClothsOn(string ground) => [.. cloths.Where(cloth => Tint.Distance(cloth.Fill, ground) >= 90)];
}
