using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// Lays its object around the control that the keyboard has chosen, and hides it while there is none. It belongs on a canvas in
/// front of all others, with a graphic that is drawn as a ring.
/// </summary>
public sealed class FocusRing : Component, ILateFrame
{
    const int Look = 4;

    Selectable? around;

    /// <summary>How far outside the control it lies.</summary>
    public float Distance { get; set; } = 6;

    /// <summary>Its colour for a control, where that depends on what lies behind.</summary>
    public Func<Selectable, Color>? ColorFor { get; set; }

    protected internal override void Enabling() => Show(null);

    public void LateFrame()
    {
        Selectable? chosen = Pointer.Main.ShowsFocus ? Pointer.Main.Selected?.Get<Selectable>() : null;

        // Behind a popup nothing is marked. To find out takes a while, so it isn't asked in every frame.
        if (chosen != around || (chosen != null && Clock.FrameCount % Look == 0))
            Show(chosen != null && FocusKeys.IsReachable(chosen) ? chosen : null);

        if (around is not { Object.Rect: { } target } || Object.Rect is not { } ring)
            return;

        Vector3 scale = target.WorldScale / (ring.Parent?.WorldScale ?? Vector3.One);
        ring.Resize(target.Size * new Vector2(scale.X, scale.Y) + new Vector2(2 * Distance));
        ring.Position = target.ToWorld(target.Bounds.Center);
        ring.Rotation = target.Rotation;
    }

    void Show(Selectable? control)
    {
        around = control;
        if (Get<Graphic>() is not { } graphic)
            return;

        graphic.Touchable = false;
        graphic.Enabled = control != null;
        if (control != null && ColorFor != null)
            graphic.Color = ColorFor(control);
    }
}
