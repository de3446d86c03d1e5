using System.Text;
using static System.FormattableString;

namespace Glimmerix.Server;

/// A name in a quick hand, on a square of 200: a wide first letter, a loop for each of the others, and a stroke beneath them.
static class Autograph
{
    public static string Draw(string name, int seed, string ink)
    {
        var dice = new Dice((ulong)seed);
        var line = new StringBuilder(dice.Pick([
            "M18 128C58 112 78 44 58 42C36 40 26 150 40 146C46 144 50 124 58 116", "M66 58C40 30 10 74 44 96C76 118 26 160 18 134C14 118 44 122 58 116",
            "M20 70C34 44 50 40 44 74L30 146C40 96 74 60 70 84C68 98 44 100 58 116",
        ]));
        var step = 104.0 / Math.Max(4, name.Length - 1);
        foreach (var letter in name[1..])
        {
            var reach = "bdfhklt".Contains(letter) ? -70 : "gjpqyz".Contains(letter) ? 56 : -22 - dice.Next(12);
            // A loop leans back over itself; a hump doesn't.
            var back = "imnruvw".Contains(letter) ? 0.5 : 1.7;
            line.Append(Invariant($"c{step * back:0.#} {reach * 1.2:0.#} {step * (1 - back):0.#} {reach * 1.3:0.#} {step * 0.7:0.#} 0"));
            line.Append(Invariant($"q{step * 0.15:0.#} 4 {step * 0.3:0.#} 0"));
        }

        line.Append("c24 -8 34 6 6 16C130 144 80 146 52 160");
        var flourish = dice.Pick(["M170 74c-22-14-10-30 0-18c12-14 22 4 0 18z", "M170 46l4 28l-18-20l28 2l-24 16z"]);
        return $"""
            <g transform="rotate(-12 100 100)" fill="none" stroke-linecap="round" stroke-linejoin="round">
            <path d="{line}{flourish}" stroke="#1A1B3F" stroke-width="8" opacity=".55"/>
            <path d="{line}{flourish}" stroke="{ink}" stroke-width="4"/></g>
            """;
    }
}
