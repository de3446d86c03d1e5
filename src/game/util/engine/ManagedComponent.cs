namespace Glimmerix.Util;

/// <summary>
/// The base of the game's own components. There are two independent ways to make one invisible: while inactive it stands still, while
/// hidden it continues outside the screen.
/// </summary>
public partial class ManagedComponent : Component
{
    public RectTransform GetRectTransform => (RectTransform)Transform;

    /// <summary>Whether its own object is switched on, even if one above it is off.</summary>
    public bool IsActivate => !IsDestroyed && Object.Active;

    public bool IsShown => !OrvelExtension.IsHideTransform(Transform);

    public virtual void Active() => Object.Active = true;
    public virtual void Inactive() => Object.Active = false;
    public virtual void Show() => OrvelExtension.ShowTransform(Transform);
    public virtual void Hide() => OrvelExtension.HideTransform(Transform);
}

/// <summary>The base of components that play sequences of sprites.</summary>
public class SequentialComponent : ManagedComponent;
