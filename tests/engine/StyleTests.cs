/*
 * Reads the C# files below src, tests and tools as plain lines and fails with a list of places
 * that break a rule. Faults yields the line number and the reason, and the query puts the file's
 * path before them.
 */
using System.Text.RegularExpressions;

namespace Glimmerix.Tests;

/// <summary>Rules of the code's style that the compiler doesn't check.</summary>
public sealed partial class StyleTests
{
    const int LongestLine = 140;

    [Fact]
    public void LinesKeepToTheLimitAndEditorsShowWhatIsDocumented()
    {
        IEnumerable<string> faults =
            from folder in (string[])["src", "tests", "tools"]
            from file in Directory.EnumerateFiles(TestProcess.InRepository(folder), "*.cs", SearchOption.AllDirectories)
            from fault in Faults(File.ReadAllLines(file))
            select $"{Path.GetRelativePath(TestProcess.InRepository(""), file)}:{fault}";
        // The query is lazy: Any stops at the first fault, and Join reads the files again to list
        // them all.
        Assert.True(!faults.Any(), string.Join('\n', faults));
    }

    static IEnumerable<string> Faults(string[] lines)
    {
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length > LongestLine)
                yield return $"{i + 1} has {lines[i].Length} characters";
            // Looks only at the first line of a comment, which has no documentation above it; an
            // empty one passes.
            if (Documentation(i) is [not '<', ..] && Documentation(i - 1) is null)
                yield return $"{i + 1} documents without a <summary>";
            if (ManyFields().IsMatch(lines[i]))
                yield return $"{i + 1} sets more than three fields at once: whoever adds one has to count";
        }

        string? Documentation(int i) => i >= 0 && lines[i].TrimStart() is ['/', '/', '/', .. string text] ? text.Trim() : null;
    }

    /// <summary>
    /// Three or more items with a comma and a last one: "(a, b, c, d) =" matches, "(a, b, c) ="
    /// doesn't, nor does a lambda's "=&gt;".
    /// </summary>
    [GeneratedRegex(@"^\s*\(([\w.!?\[\]]+, ){3,}[\w.!?\[\]]+\) =(?!>)")]
    private static partial Regex ManyFields();
}
