namespace Glimmerix.Util;

/// <summary>
/// The base of the game's own components. One can leave the screen in two ways that know nothing of each other: inactive it
/// stands still; hidden it runs on, far out of view.
/// </summary>
public partial class ManagedComponent : Component
{
    public RectTransform GetRectTransform => (RectTransform)Transform;

    /// <summary>Its object's own switch, whatever is above it.</summary>
    public bool IsActivate => !IsDestroyed && Object.Active;

    public bool IsShown => !OrvelExtension.IsHideTransform(Transform);

    public virtual void Active() => Object.Active = true;
    public virtual void Inactive() => Object.Active = false;
    public virtual void Show() => OrvelExtension.ShowTransform(Transform);
    public virtual void Hide() => OrvelExtension.HideTransform(Transform);
}

/// <summary>The base of components that play sequences of sprites.</summary>
public class SequentialComponent : ManagedComponent;
