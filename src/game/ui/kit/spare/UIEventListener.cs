using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Passes the events of its object on to callbacks.</summary>
sealed class UIEventListener : Component, IKitPress, IKitDrag
{
    public Action<bool>? Pressed { get; set; }
    public Action<Vector2>? Dragged { get; set; }

    public void OnPress(bool isPressed) => Pressed?.Invoke(isPressed);
    public void OnDrag(Vector2 delta) => Dragged?.Invoke(delta);
}
