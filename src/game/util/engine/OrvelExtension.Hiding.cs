namespace Glimmerix.Util;

/// <summary>Hides objects by moving them out of view. Every object that is so far away counts as hidden.</summary>
public static partial class OrvelExtension
{
    const double kHIDDEN = 1_000_000, kWAY = 1_100_000;

    public static void HideTransform(this Transform? trans)
    {
        if (!IsHideTransform(trans))
            trans!.LocalPosition += new Vec3(0, kWAY);
    }

    public static void ShowTransform(this Transform? trans)
    {
        if (trans.IsAlive() && IsHideTransform(trans))
            trans.LocalPosition -= new Vec3(0, kWAY);
    }

    /// <summary>Destroyed objects count as hidden, too.</summary>
    public static bool IsHideTransform(this Transform? trans) => !trans.IsAlive() || trans.LocalPosition.Y >= kHIDDEN;
}
