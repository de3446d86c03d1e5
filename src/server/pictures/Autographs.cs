using System.Text.Json.Nodes;
using static System.FormattableString;

namespace Glimmerix.Server;

/// <summary>
/// A member's handwriting: a word for a button with their signature behind it, or the signature alone. Slant, pen and loops follow from the
/// member's seed.
/// </summary>
static class Autographs
{
    public const int Width = 192, Height = 64;

    public static readonly string[] Words = ["Play", "Start", "Songs"];

    /// <summary>Strokes of a pen from a base line at 0, and how far each letter moves it on.</summary>
    static readonly Dictionary<char, (string Strokes, int Advance)> letters = new()
    {
        ['P'] = ("M7-34Q6-16 4 1M-2-29Q20-42 22-26Q21-14 6-14", 25),
        ['S'] = ("M20-31Q11-38 5-30Q1-22 12-17Q22-11 15-2Q7 4-1-5", 24),
        ['a'] = ("M14-17Q5-21 2-9Q1 1 7-1Q12-4 14-18Q12-2 18-1", 20),
        ['g'] = ("M14-17Q5-21 2-9Q1 0 7-2Q12-5 14-18Q14 2 10 11Q4 17 1 11Q3 4 18-3", 19),
        ['l'] = ("M0-6Q11-22 9-33Q5-38 3-22Q1 2 10-1", 12),
        ['n'] = ("M3-18L2 0Q7-20 13-17Q15-14 14-5Q14 1 18-1", 20),
        ['o'] = ("M9-18Q1-16 2-6Q5 3 12-3Q17-12 11-18Q8-13 18-14", 18),
        ['r'] = ("M3-18L2 0Q5-19 14-17", 16),
        ['s'] = ("M12-17Q3-20 3-13Q4-10 10-7Q13-1 6 0Q2 0 0-3", 15),
        ['t'] = ("M7-29Q3-8 5-2Q8 2 13-3M-1-18L14-20", 15),
        ['y'] = ("M2-18Q0-2 6-2Q11-4 14-18Q14 2 10 11Q4 17 1 11Q3 4 18-3", 19),
    };

    public static string Draw(JsonObject member, string word, string ink)
    {
        var dice = new Dice((ulong)member.Number("~seed"));
        (int slant, double pen, string signature) = Hand(dice);
        int x = 0;
        string lettering = string.Concat(word.Select(letter =>
        {
            (string strokes, int advance) = letters[letter];
            return Invariant($"""<path d="{strokes}" transform="translate({(x += advance) - advance} {dice.Next(3) - 1})"/>""");
        }));
        double left = (Width - x * 1.1 - 70) / 2;
        return Invariant($"""
            <g fill="none" stroke="{ink}" stroke-linecap="round" stroke-linejoin="round" transform="translate({left} 44)">
            <g stroke-width="{pen}" transform="rotate(-3) skewX({slant}) scale(1.1)">{lettering}</g>
            <g stroke-width="1.8" transform="translate({x * 1.1 + 12} 4) rotate(-12)">{signature}</g></g>
            """);
    }

    /// <summary>The signature alone in golden ink, on a square of 200.</summary>
    public static string OnCard(JsonObject member)
    {
        (int slant, double _, string signature) = Hand(new Dice((ulong)member.Number("~seed")));
        return $"""
            <g fill="none" stroke-linecap="round" stroke-linejoin="round"
            transform="translate(14 146) rotate(-10) skewX({slant}) scale(2.6)">
            <g stroke="#1A1B3F" stroke-width="3.2" opacity=".55">{signature}</g><g stroke="#FFE9A8" stroke-width="1.6">{signature}</g></g>
            """;
    }

    static (int Slant, double Pen, string Signature) Hand(Dice dice) => (-4 - dice.Next(14), 3.2 + dice.Next(4) * 0.4, Signature(dice));

    /// <summary>A tall loop, some small ones, a stroke below them and a heart or a star.</summary>
    static string Signature(Dice dice)
    {
        string loops = string.Concat(Enumerable.Range(0, 4).Select(_ => dice.Pick(
            ["c7-4 7-13 3-12s-3 13 5 12", "q3-11 4-3t4 3", "c9-9 7-22 3-20s-2 22 5 20", "c5-4 5 15 1 15s0-14 7-15"])));
        string doodle = dice.Pick(["M48-20c-12-8-4-15 0-8c5-7 11 1 0 8z", "M43-19l5-14l5 14l-12-9h14z"]);
        return $"""<path d="M0 0c18-12 16-32 8-28s-6 30 4 28{loops}M2 9q26-8 52-4{doodle}"/>""";
    }
}
