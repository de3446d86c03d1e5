using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Draws a ring around the control with the keyboard's focus. Ticket buttons have their own, and text fields a caret.</summary>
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

        // Lists and masks cut off what is outside them, so the ring has to be inside.
        bool isCut = now.Get<ShapeMask>() != null || now.GetInParents<ScrollBox>() != null;
        float outside = isCut ? 0 : -Distance;
        Color color = IsOnPaper(now, isCut) ? Palette.FocusOnPaper : Palette.FocusOnNight;
        ring = Pieces.Shape("Focus", ShapeFor(control!.TargetGraphic, now), color).Filling(outside, outside, outside, outside).Unlined();
        now.With(ring.Object);

        // The ring is behind parts that extend beyond the control.
        if (!isCut)
            ring.Transform.ToBack();
    }

    /// <summary>Returns the ring for the shape of the control's background, if that fills the control.</summary>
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

    /// <summary>Whether the first background behind the control's middle is light. It may be the control's own.</summary>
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
