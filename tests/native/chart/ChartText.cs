using System.Text;

namespace Glimmerix.Tests;

/// <summary>Writes charts for tests, with the song starting at tick 0.</summary>
static class ChartText
{
    public static byte[] Of(int length, string tempos, params IEnumerable<string> events) => Encoding.UTF8.GetBytes(
        $"chart 1\ntype 113\nlength {length}\n{tempos}\nobject 1 song.a.bytes\n0 0 31 1 0\n{string.Join('\n', events)}\n");

    /// <summary>Single notes, <paramref name="apart"/> ticks from one to the next, walking over the lanes.</summary>
    public static IEnumerable<string> Notes(int count, int apart) => Enumerable.Range(1, count).Select(i => $"{i * apart} 0 {i % 13} 0 0");
}
