namespace Glimmerix.Engine;

/// <summary>Numbers as texts. They are kept, because cells get the number of their entry as a name whenever they are reused.</summary>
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
