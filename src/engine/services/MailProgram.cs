namespace Glimmerix.Engine;

/// <summary>Begins a letter in the player's own mail program. Never pass a link that came from a server.</summary>
public static class MailProgram
{
    /// <summary>Receives the links in place of the program, for tests.</summary>
    public static Func<string, bool>? Instead { get; set; }

    /// <summary>Returns whether a program has opened the link.</summary>
    public static Task<bool> Open(string link) =>
        !link.StartsWith("mailto:", StringComparison.Ordinal) ? Task.FromResult(false)
        : Instead != null ? Task.FromResult(Instead(link))
        : SystemProgram.Open(link);
}
