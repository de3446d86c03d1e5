/*
 * Offers a Close that does nothing; no news are held here.
 */
namespace Glimmerix.Messages;

/// <summary>More news.</summary>
[Unbuilt]
public static class ExtraNewsControl
{
    public static void Close() { }
}
