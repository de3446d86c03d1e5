namespace Glimmerix.Platforms;

/// <summary>The web page inside the game that is shown now.</summary>
[Unbuilt]
public static class WebviewRoot
{
    public static bool IsShow => false;
    public static bool CanGoBack => false;

    public static void Back() { }
    public static void Hide() { }
}
