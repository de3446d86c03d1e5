namespace Glimmerix.Ui;

/// <summary>Tells another component when the player starts to drag the scroll view on this object.</summary>
public sealed class ScrollRectListener : Component, IBeginDrag
{
    public IBeginDrag? scrollDelegate;

    public void OnBeginDrag(PointerEvent eventData) => scrollDelegate?.OnBeginDrag(eventData);
}
