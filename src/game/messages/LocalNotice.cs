namespace Glimmerix.Messages;

/// <summary>The banner that tells of missions that were just done.</summary>
[Unbuilt]
public static class LocalNotice
{
    public static void SwitchNotice() { }
}
