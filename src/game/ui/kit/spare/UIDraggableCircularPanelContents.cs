using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Lets the player touch a part of an entry, and still drag the list by it.</summary>
public sealed class UIDraggableCircularPanelContents : Component, IKitPress, IKitDrag
{
    /// <summary>The list. If it isn't set, that is the next one above.</summary>
    public UIDraggableCircularPanel? draggableCircularPanel;

    /// <summary>The panel of the list. If it has no list yet, one is added.</summary>
    public UIPanel? panel;

    /// <summary>Set while the press of other buttons on this object is cancelled.</summary>
    public bool block { get; private set; }

    protected override void WakeUp()
    {
        if (panel.IsAlive())
            draggableCircularPanel ??= panel.Object.GetOrAdd<UIDraggableCircularPanel>();

        panel = null;
    }

    protected override void FirstFrame() =>
        draggableCircularPanel ??= Object.GetInParents<UIDraggableCircularPanel>(includeInactive: true);

    public void OnPress(bool isPressed)
    {
        // The list has to know that the finger was lifted, even if the entry has disappeared meanwhile.
        if (!block && (IsLive || !isPressed))
            draggableCircularPanel.Live()?.Press(isPressed);
    }

    public void OnDrag(Vector2 delta)
    {
        if (!IsLive || draggableCircularPanel.Live() is not { } list)
            return;

        list.Drag();

        // From now on the list gets the finger's events.
        if (UICamera.currentTouch is { } touch)
            touch.pressed = list.Object;

        block = true;
        UICamera.TellPress(Object, false);
        block = false;
    }
}
