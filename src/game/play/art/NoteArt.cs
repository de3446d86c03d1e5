using Glimmerix.Ui.Kit;
using static System.FormattableString;

namespace Glimmerix.Play;

/// <summary>
/// The atlas of the notes. A note consists of two pictures: a gem in its lane's colour, and over it one of twelve frames of an animation
/// that repeats with each beat. The animation shows the fever level or what a special note carries.
/// </summary>
static class NoteArt
{
    public const int Frames = 12;

    /// <summary>The gems, by their number in the atlas. Lanes have the first three.</summary>
    public enum Tone { Mint, Coral, Gold, Pearl, Coal }

    /// <summary>A white spot. The bodies of long notes are drawn with it.</summary>
    public const string Plain = "plain";

    const int Gems = 5, ItemKinds = (int)Note.ITEM_TYPE.None;

    /// <summary>The height of a gem's picture, as a part of its width.</summary>
    public const float GemHeight = 0.5f;

    static readonly Rect gemArea = new(-48, -22, 96, 48), loadArea = new(-32, -32, 64, 64);

    static readonly (Color Face, Color Side)[] tones =
    [
        PlayArt.Mint, PlayArt.Coral, PlayArt.Gold, (Color.Parse("FFF3D0"), Color.Parse("B66FAE")),
        (Color.Parse("3A3F78"), Color.Parse("14173D")),
    ];

    /// <summary>The first frame of each <see cref="Note.SPECIAL_TYPE"/>. Battle items have a picture for each kind instead.</summary>
    public static readonly int[] SpecialStartIndex =
        [Gems, Gems + Frames, Gems + 2 * Frames, Gems + 3 * Frames, Gems + 3 * Frames + ItemKinds];

    /// <summary>The first frame of the shine for a fever level, from 0 to 4.</summary>
    public static int ShineIndex(int heat) => SpecialStartIndex[^1] + ItemKinds + heat * Frames;

    /// <summary>From the edges inwards the lanes are mint and coral in turn. A lane in the middle is gold.</summary>
    public static Tone ToneOf(IngameView.MODE mode, int channel)
    {
        const int Last = IngameView.TRACK_MAX_NUM - 1;
        return 2 * channel == Last ? Tone.Gold : (Tone)(Math.Min(channel, Last - channel) / mode.Stride() % 2);
    }

    public static Color ColorOf(Tone tone) => tones[(int)tone].Face;

    public static AtlasDrawing Gem(Tone tone) =>
        AtlasDrawing.Symbol($"gem-{tone}", "gem", gemArea, tones[(int)tone].Face, tones[(int)tone].Side);

    public static AtlasDrawing[] Drawings() =>
    [
        .. Enum.GetValues<Tone>().Select(Gem),
        .. Row("gift", loadArea,
            static wave => Invariant($"""<use href="#c-gift" transform="rotate({9 * wave}) scale(1.7) translate(-16 -17)"/>""")),
        .. Row("star", loadArea,
            static wave => Invariant($"""<use href="#bigstar" transform="scale({2.3f + 0.15f * wave}) translate(-12 -12.5)"/>""")),
        .. Row("bomb", loadArea, static wave => Invariant($"""<use href="#note-bomb"/>{Sparkle(19, -21, 8 + 2.5f * wave, "#FFC53D")}""")),
        .. Items(1), .. Items(2),
        .. Enumerable.Range(0, 5).SelectMany(static heat => Enumerable.Range(0, Frames).Select(frame => Shine(heat, frame))),
        PlayArt.Plain(Plain),
    ];

    /// <summary>A star of four points.</summary>
    public static string Sparkle(float x, float y, float radius, string color = "#FFFFFF") =>
        Invariant($"""<use href="#play-sparkle" fill="{color}" transform="translate({x} {y}) scale({radius / 10})"/>""");

    /// <param name="draw">Draws one frame. Its argument is 1 on the beat and -1 between two beats.</param>
    static IEnumerable<AtlasDrawing> Row(string name, Rect area, Func<float, string> draw) =>
        Enumerable.Range(0, Frames).Select(frame => new AtlasDrawing($"{name}-{frame}", draw(Wave(frame)), area));

    /// <summary>The wave of a frame. It is highest two frames late, since the beat is heard later than the chart has it.</summary>
    static float Wave(float frame) => float.CosPi((frame - 2) * 2 / Frames);

    static IEnumerable<AtlasDrawing> Items(int level) => Enum.GetValues<Note.ITEM_TYPE>().Take(ItemKinds)
        .Select(kind => new AtlasDrawing($"item-{kind}-{level}", Item(kind, level), loadArea));

    /// <summary>The picture of a battle item of level 1 or 2, in a disc with a radius of 30.</summary>
    public static string Item(Note.ITEM_TYPE kind, int level) => $"""
        <circle r="30" fill="{(level == 1 ? "#FFF8EE" : "#FFC53D")}"/><circle r="25" fill="{(level == 1 ? "#2E4BC6" : "#C4243B")}"/>
        <use href="#note-{kind}" color="#FFF8EE"/>
        """;

    /// <summary>The gem lights up on the beat. During a fever, a light runs over it, with more sparkles at each level.</summary>
    static AtlasDrawing Shine(int heat, int frame)
    {
        ReadOnlySpan<(float X, float Y)> places = [(31, -10), (-35, 8), (-20, -13), (36, 9)];
        float light = (0.1f + 0.04f * heat) * (1 + Wave(frame)), sweep = -22 + 44f * frame / (Frames - 1);
        string markup = Invariant($"""<path d="M-24 -6H24L33 2L24 10H-24L-33 2z" fill="#FFFFFF" opacity="{light}"/>""");
        if (heat > 0)
            markup += Invariant(
                $"""<path d="M{sweep} -13h9l-9 30h-9z" fill="#FFFFFF" opacity="{0.45f * float.SinPi((frame + 0.5f) / Frames)}"/>""");
        for (int i = 0; i < heat; i++)
            markup += Sparkle(places[i].X, places[i].Y, 5.5f + 3.2f * Wave(frame + 5 * i), heat == 4 ? "#FFF3D0" : "#FFFFFF");
        return new AtlasDrawing($"shine-{heat}-{frame}", markup, gemArea);
    }
}
