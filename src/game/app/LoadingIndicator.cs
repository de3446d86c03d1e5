namespace Glimmerix.App;

/// <summary>The busy overlay. It shows while either of its two switches is on.</summary>
public static class LoadingIndicator
{
    [Unbuilt]
    public static void Active() { }

    [Unbuilt]
    public static void Complete() { }

    [Unbuilt]
    public static void ActiveTwo() { }

    [Unbuilt]
    public static void CompleteTwo() { }
}
