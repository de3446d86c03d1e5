namespace Glimmerix.Ui;

/// <summary>Tells a list that the player begins to drag the scroll view on its object.</summary>
public sealed class ScrollRectListener : Component, IBeginDrag
{
    public IBeginDrag? scrollDelegate;

    public void OnBeginDrag(PointerEvent eventData) => scrollDelegate?.OnBeginDrag(eventData);
}
