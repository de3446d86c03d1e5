using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Lets the player also drag an object by one of its parts.</summary>
public sealed class UIDragAndDropContents : Component, IKitPress, IKitDrag
{
    /// <summary>The object to drag. If it isn't set, that is the next one above.</summary>
    public UIDragAndDrop? DragAndDropObject;

    protected override void FirstFrame() =>
        DragAndDropObject ??= Transform.Parent?.Object.GetInParents<UIDragAndDrop>(includeInactive: true);

    public void OnPress(bool isPressed)
    {
        if (IsLive || !isPressed)
            DragAndDropObject.Live()?.OnPress(isPressed);
    }

    public void OnDrag(Vector2 delta)
    {
        if (IsLive)
            DragAndDropObject.Live()?.OnDrag(delta);
    }
}
