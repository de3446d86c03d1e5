using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Lets what an entry holds be touched without keeping the list from being dragged.</summary>
public sealed class UIDraggableCircularPanelContents : Component, IKitPress, IKitDrag
{
    /// <summary>The one above it, unless it is set.</summary>
    public UIDraggableCircularPanel? draggableCircularPanel;

    /// <summary>Whose list it is; one is made there if need be.</summary>
    public UIPanel? panel;

    /// <summary>Set while buttons beside it on its object are told to forget their press.</summary>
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
        // The list has to hear of a finger's end even if the entry has gone from under it.
        if (!block && (IsLive || !isPressed))
            draggableCircularPanel.Live()?.Press(isPressed);
    }

    public void OnDrag(Vector2 delta)
    {
        if (!IsLive || draggableCircularPanel.Live() is not { } list)
            return;

        list.Drag();

        // From now on the finger belongs to the list.
        if (UICamera.currentTouch is { } touch)
            touch.pressed = list.Object;

        block = true;
        UICamera.TellPress(Object, false);
        block = false;
    }
}
