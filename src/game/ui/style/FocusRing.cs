namespace Glimmerix.Ui;

/// <summary>Rings the control that the keyboard has chosen. Ticket buttons have a ring of their own, and a field has its caret.</summary>
public sealed class FocusRing : Component, ILateFrame
{
    const float Distance = 6;

    SceneObject? chosen;
    Image? ring;

    public void LateFrame()
    {
        SceneObject? now = Pointer.Main is { ShowsFocus: true, Selected: { } selected }
            && selected.Get<Selectable>() is not (null or TicketButton or InputBox) ? selected : null;
        if (now == chosen)
            return;

        chosen = now;
        ring.Live()?.Object.Destroy();
        if (now is null)
            return;

        // A list would cut off what lies outside its rows.
        bool isInList = now.GetInParents<ScrollBox>() != null;
        float outside = isInList ? 0 : -Distance;
        ring = Pieces.Shape("Focus", Shapes.RoundedRing, IsPaper(isInList ? now.Transform : now.Transform.Parent)
            ? Palette.FocusOnPaper
            : Palette.FocusOnNight).Filling(outside, outside, outside, outside).Unlined();
        now.With(ring.Object);
    }

    /// <summary>Whether the first ground from here upwards is light.</summary>
    static bool IsPaper(Transform? place)
    {
        for (; place != null; place = place.Parent)
            if (place.Object.Get<Image>() is { IsLive: true, Color.A: > 0.9f } ground)
                return ground.Color.G > 0.5f;

        return false;
    }
}
