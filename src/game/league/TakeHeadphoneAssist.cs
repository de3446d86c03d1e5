namespace Glimmerix.League;

/// <summary>Collects the headphones that the league has sent.</summary>
[Unbuilt]
public static class TakeHeadphoneAssist
{
    public static void Open(Action? callback) => callback?.Invoke();
    public static void Close() { }
}
