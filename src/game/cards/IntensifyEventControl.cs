namespace Glimmerix.Cards;

/// <summary>Times at which upgrades succeed more often.</summary>
[Unbuilt]
public static class IntensifyEventControl
{
    public static void Close() { }
}
