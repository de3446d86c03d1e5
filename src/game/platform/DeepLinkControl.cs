namespace Glimmerix.Platforms;

/// <summary>Links that lead into the game from outside.</summary>
[Unbuilt]
public static class DeepLinkControl
{
    public static void CheckQRCodeCoupon(Action? callback) => callback?.Invoke();
}
