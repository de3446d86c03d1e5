using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Lets the player drag an object about, within bounds. Positions are those of the kit's world.</summary>
public sealed partial class UIDragAndDrop : Component, IKitPress, IKitDrag
{
    const int NoTouch = -11;

    /// <summary>The object that moves. If it isn't set, that is the component's own object.</summary>
    public Transform? Target;

    /// <summary>The area that the target can't leave. If it isn't set, that is the screen.</summary>
    public Transform? Bounds;

    /// <summary>The pivots of both rectangles. If an object has a widget, the pivot of that is used.</summary>
    public UIWidget.Pivot TargetPivot = UIWidget.Pivot.Center, BoundsPivot = UIWidget.Pivot.Center;

    /// <summary>The axes along which it moves.</summary>
    public bool UseX = true, UseY = true;

    /// <summary>How far a finger has to move before the target follows, in units.</summary>
    public float DragHoldDistance;

    public Action<UIDragAndDrop>? OnEventDragStart, OnEventDragging, OnEventDrop;

    BoxCollider[] colliders = [];
    int dragId = NoTouch;

    /// <summary>Where the finger was pressed, in units, and where it was last, in the world.</summary>
    Vector2 pressPlace, lastPlace;

    public BoxCollider[] TargetColliders => colliders;
    public bool IsPressed { get; private set; }
    public bool IsDragStart => IsPressed;

    /// <summary>Whether the finger hasn't moved far enough yet.</summary>
    public bool IsDragHold { get; private set; }

    /// <summary>Whether it can be dragged. If not, touches reach the objects behind it.</summary>
    public bool IsEnabled
    {
        get => Enabled;
        set
        {
            Enabled = value;
            foreach (BoxCollider collider in colliders)
                if (collider.IsAlive())
                    collider.Enabled = value;
        }
    }

    Transform Moving => Target.Live() ?? Transform;

    protected override void FirstFrame()
    {
        TargetPivot = Get<UIWidget>()?.pivot ?? TargetPivot;
        BoundsPivot = Bounds.Live()?.Get<UIWidget>()?.pivot ?? BoundsPivot;
        colliders = [.. Moving.Object.GetAllInTree<BoxCollider>()];
        SetWorldPosition((Vector2)Moving.Position);
    }

    public void OnPress(bool isPressed)
    {
        // Only the finger that has pressed first can move and release the target.
        if (isPressed == IsPressed || (isPressed ? !IsLive : dragId != UICamera.currentTouchID))
            return;

        (IsPressed, dragId) = (isPressed, isPressed ? UICamera.currentTouchID : NoTouch);
        if (!isPressed)
        {
            OnEventDrop?.Invoke(this);
            return;
        }

        IsDragHold = DragHoldDistance > 0;
        (pressPlace, lastPlace) = (Finger, FingerInWorld);
        OnEventDragStart?.Invoke(this);
    }

    public void OnDrag(Vector2 delta)
    {
        if (!IsLive || dragId != UICamera.currentTouchID)
            return;

        if (UICamera.currentTouch is { } touch)
            touch.clickNotification = UICamera.ClickNotification.BasedOnDelta;

        Vector2 place = FingerInWorld;
        if (IsDragHold)
        {
            float way = Vector2.Distance(Finger, pressPlace);
            if (way < DragHoldDistance)
                return;

            // Only the distance beyond the threshold moves the target.
            IsDragHold = false;
            lastPlace = Vector2.Lerp(lastPlace, place, DragHoldDistance / way);
        }

        Vector2 moved = place - lastPlace;
        lastPlace = place;
        SetWorldPosition((Vector2)Moving.Position + moved);
        OnEventDragging?.Invoke(this);
    }

    static Vector2 Finger => PavoPosition.TouchPosToPavoLocalPos(UICamera.lastTouchPosition);

    static Vector2 FingerInWorld => UICamera.currentCamera.Live() is { } camera
        ? (Vector2)camera.ScreenToWorld(UICamera.lastTouchPosition)
        : PavoPosition.ConvertPavoLocalPosToWorldPos(Finger);
}
