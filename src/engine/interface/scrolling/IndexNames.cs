namespace Glimmerix.Engine;

/// <summary>Numbers as texts, made once: cells are named after their entries all the time.</summary>
static class IndexNames
{
    static string[] known = [];

    public static string Of(int index)
    {
        if (index < 0)
            return index.ToString();

        if (index >= known.Length)
            Array.Resize(ref known, Math.Max(index + 1, known.Length * 2));

        return known[index] ??= index.ToString();
    }
}
