namespace Glimmerix.Settings;

/// <summary>The pages of the guide.</summary>
[Unbuilt]
public static class GuideControl
{
    public static void Open() { }
    public static void Close() { }
}
