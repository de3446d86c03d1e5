namespace Glimmerix.Util;

/// <summary>
/// Reads a script of lines that each hold a keyword, "=" and a value. Other lines are passed over, and nothing is trimmed.
/// </summary>
public static class SimpleScriptParser
{
    public readonly record struct Data(string keyword, string value);

    public static List<Data> Parse(string script) => Parse(script.Split('\n', StringSplitOptions.RemoveEmptyEntries));

    public static List<Data> Parse(string[] lines)
    {
        var list = new List<Data>(lines.Length);
        foreach (string line in lines)
        {
            if (TryParseLine(line, out Data data))
                list.Add(data);
        }

        return list;
    }

    public static bool TryParseLine(string line, out Data data)
    {
        int at = line.IndexOf('=');
        data = at < 0 ? default : new Data(line[..at], line[(at + 1)..]);
        return at >= 0;
    }
}
