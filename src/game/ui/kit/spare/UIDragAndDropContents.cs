using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Lets the parts of something that can be dragged be touched too.</summary>
public sealed class UIDragAndDropContents : Component, IKitPress, IKitDrag
{
    /// <summary>The one above it, unless it is set.</summary>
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
