using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Rings the control that the keyboard has chosen. Ticket buttons have a ring of their own, and a field has its caret.</summary>
public sealed class FocusRing : Component, ILateFrame
{
    const float Distance = 6;

    SceneObject? chosen;
    Image? ring;

    public void LateFrame()
    {
        Selectable? control = Pointer.Main is { ShowsFocus: true, Selected: { } selected } ? selected.Get<Selectable>() : null;
        SceneObject? now = control is null or TicketButton or InputBox ? null : control.PressedPart;
        if (now == chosen)
            return;

        chosen = now;
        ring.Live()?.Object.Destroy();
        if (now is null)
            return;

        // A list would cut off what lies outside its rows, and a mask what lies outside itself.
        bool isCut = now.Get<ShapeMask>() != null || now.GetInParents<ScrollBox>() != null;
        float outside = isCut ? 0 : -Distance;
        Color color = IsOnPaper(now, isCut) ? Palette.FocusOnPaper : Palette.FocusOnNight;
        ring = Pieces.Shape("Focus", ShapeFor(control!.TargetGraphic, now), color).Filling(outside, outside, outside, outside).Unlined();
        now.With(ring.Object);

        // It passes behind what stands out of the control.
        if (!isCut)
            ring.Transform.ToBack();
    }

    /// <summary>It follows the ground, where that fills the control.</summary>
    static Sprite ShapeFor(Graphic? ground, SceneObject control)
    {
        Sprite? shape = ground is Image image && image.Object.Rect!.Size == control.Rect!.Size ? image.Sprite : null;
        if (shape == Shapes.Pill)
            return Shapes.PillRing;

        foreach (Bite bite in Enum.GetValues<Bite>())
            if (shape == Shapes.Ticket(bite))
                return Shapes.TicketRing(bite);

        return Shapes.RoundedRing;
    }

    /// <summary>Whether the first ground behind its middle is light; its own may count as well.</summary>
    static bool IsOnPaper(SceneObject control, bool withOwn)
    {
        Vector2 middle = Place(control).Center;
        for (Transform? place = withOwn ? control.Transform : Behind(control.Transform); place != null; place = Behind(place))
            if (place.Object.Get<Image>() is { IsLive: true, Color: { A: > 0.9f } color }
                && color != Color.White // a picture in its own colours
                && Place(place.Object).Contains(middle))
                return color.G > 0.5f;

        return false;

        static Rect Place(SceneObject one) => TouchTest.OnScreen(one.Transform, one.Rect!.Bounds);

        static Transform? Behind(Transform place) =>
            place.Parent is { } parent && place.SiblingIndex is > 0 and var index ? parent[index - 1] : place.Parent;
    }
}
