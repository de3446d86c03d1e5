/*
 * Turns each control state into a look: a transition switches parts on or off, sets text colours,
 * starts the tint fades and hands a target offset to Move. From then on EachFrame carries the
 * slide by the unscaled clock until it reaches the target, then idles until the next transition.
 */
namespace Glimmerix.Ui;

/// <summary>A button in the form of a ticket. It moves down when it is pressed, and up when the mouse is over it.</summary>
public sealed class TicketButton : Button, IEachFrame
{
    const float Rise = 2, Drop = 4;
    const double PressTime = 0.08, HoverTime = 0.12;

    /// <summary>
    /// The state before the current transition, so it must be updated only after the duration is
    /// chosen.
    /// </summary>
    ControlState shown;
    float from, to, height;
    double started, length;
    bool isMoving;

    public required ButtonLook Look { get; init; }

    /// <summary>All parts except the lower edge, with the height of each while the button is released.</summary>
    public required (RectTransform Part, float Height)[] Moving { get; init; }

    public required Image Box { get; init; }
    public required Image Face { get; init; }
    public required Image Flat { get; init; }
    public required Image Ring { get; init; }
    public Image? Gleam { get; init; }
    public Graphic[] Inked { get; init; } = [];

    protected override void DoStateTransition(ControlState state, bool instant)
    {
        bool isDisabled = state == ControlState.Disabled;
        Box.Object.Active = !isDisabled;
        Flat.Object.Active = isDisabled;
        Ring.Object.Active = state == ControlState.Selected;
        foreach (Graphic inked in Inked)
            inked.Color = isDisabled ? Look.DisabledText : Look.Text;

        Color face = state switch
        {
            ControlState.Highlighted => Look.Hover,
            ControlState.Pressed => Look.Pressed,
            _ => Look.Face,
        };
        // Entering or leaving Pressed takes the short time, so Pressed to Highlighted lasts 0.08
        // seconds, while Normal to Highlighted lasts 0.12.
        float seconds = instant ? 0 : (float)(state == ControlState.Pressed || shown == ControlState.Pressed ? PressTime : HoverTime);
        Face.FadeTint(face, seconds);
        Gleam?.FadeTint(Color.White.WithAlpha(state == ControlState.Pressed ? 0 : Look.Gleam), seconds);
        Move(state switch { ControlState.Highlighted => Rise, ControlState.Pressed => -Drop, _ => 0 }, seconds);
        shown = state;
    }

    void Move(float target, double seconds)
    {
        // Starting from the present offset keeps an interrupted slide from jumping.
        from = height;
        to = target;
        started = Clock.Unscaled;
        length = seconds;
        isMoving = true;
        // Applies the first step at once; with zero length this already puts the parts at the
        // target.
        EachFrame();
    }

    public void EachFrame()
    {
        if (!isMoving)
            return;

        // The test for zero length avoids dividing by zero.
        float part = length <= 0 ? 1 : (float)Math.Min(1, (Clock.Unscaled - started) / length);
        height = float.Lerp(from, to, Easing.Out.At(part));
        isMoving = part < 1;
        // Adding the offset to the resting height, not to the current position, prevents drift.
        foreach ((RectTransform moving, float resting) in Moving)
            moving.AnchoredPosition = moving.AnchoredPosition with { Y = resting + height };
    }
}
