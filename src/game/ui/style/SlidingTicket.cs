namespace Glimmerix.Ui;

/// <summary>An entry of a menu. It slides out while it has the mouse or the keyboard's focus.</summary>
public sealed class SlidingTicket : Button, IEachFrame
{
    const float Way = -8, Seconds = 0.12f;

    float part;
    bool isOut;

    public required RectTransform Paper { get; init; }

    protected override void DoStateTransition(ControlState state, bool instant)
    {
        base.DoStateTransition(state, instant);
        isOut = state is ControlState.Highlighted or ControlState.Selected or ControlState.Pressed;
    }

    public void EachFrame()
    {
        float next = Math.Clamp(part + (isOut ? 1 : -1) * (float)Clock.UnscaledDelta / Seconds, 0, 1);
        if (next != part)
            Paper.AnchoredPosition = Paper.AnchoredPosition with { X = Way * Easing.Out.At(part = next) };
    }
}
