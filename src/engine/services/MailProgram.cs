namespace Glimmerix.Engine;

/// <summary>Begins a letter in the player's own mail program. Not for links that a server names.</summary>
public static class MailProgram
{
    /// <summary>Takes the links in place of the program, for tests.</summary>
    public static Func<string, bool>? Instead { get; set; }

    /// <summary>Answers whether a program has taken the link.</summary>
    public static Task<bool> Open(string link) =>
        !link.StartsWith("mailto:", StringComparison.Ordinal) ? Task.FromResult(false)
        : Instead != null ? Task.FromResult(Instead(link))
        : SystemProgram.Open(link);
}
