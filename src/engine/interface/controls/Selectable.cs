namespace Glimmerix.Engine;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>How a control shows its state: not at all, or by a tint of its target graphic.</summary>
public enum ControlTransition { None, Tint }

/// <summary>The tint of a control in each state.</summary>
public readonly record struct ControlTints(Color Normal, Color Highlighted, Color Pressed, Color Selected, Color Disabled)
{
    public static readonly ControlTints Default = new(
        Color.White, new Color(0.96f, 0.96f, 0.96f), new Color(0.78f, 0.78f, 0.78f),
        new Color(0.96f, 0.96f, 0.96f), new Color(0.78f, 0.78f, 0.78f, 0.5f));

    /// <summary>Multiplies every colour; more than 1 makes them lighter than the picture.</summary>
    public float Multiplier { get; init; } = 1;

    /// <summary>Seconds from one to the next.</summary>
    public float FadeTime { get; init; } = 0.1f;

    /// <summary>The tint of a state; black for an unknown state.</summary>
    public Color this[ControlState state] => state switch
    {
        ControlState.Normal => Normal,
        ControlState.Highlighted => Highlighted,
        ControlState.Pressed => Pressed,
        ControlState.Selected => Selected,
        ControlState.Disabled => Disabled,
        _ => Color.Black,
    };
}

/// <summary>A control that can be pointed at, pressed and chosen with the keyboard, and that shows it.</summary>
public class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, ISelect, IDeselect
{
    bool isOver, isPressed, isSelected;
    ControlState shown;

    internal static List<Selectable> Live { get; } = [];

    public ControlTransition Transition { get; set; } = ControlTransition.Tint;
    public ControlTints Tints { get; set; } = ControlTints.Default;

    /// <summary>The graphic that is tinted to show the state: the object's own, unless another one is set.</summary>
    public Graphic? TargetGraphic { get => field.Live() ?? (Owner is null ? null : Get<Graphic>()); set; }

    /// <summary>Whether it reacts.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (!value && IsLive && Pointer.Main.Selected == Object)
                Pointer.Main.Select(null);

            ShowState();
        }
    } = true;

    /// <summary>The object that is pressed. A control that contains others returns the part that belongs to itself.</summary>
    public virtual SceneObject PressedPart => Object;

    /// <summary>Whether the keyboard can go to it.</summary>
    public bool TakesFocus { get; set; } = true;

    public ControlState State =>
        !Interactable ? ControlState.Disabled
        : isPressed ? ControlState.Pressed
        : isSelected && Pointer.Main.ShowsFocus ? ControlState.Selected
        : isOver ? ControlState.Highlighted
        : ControlState.Normal;

    /// <summary>Shows a state.</summary>
    protected virtual void DoStateTransition(ControlState state, bool instant)
    {
        if (Transition == ControlTransition.Tint && Object.IsActiveInTree)
            TargetGraphic?.FadeTint(Tints[state] * Tints.Multiplier, instant ? 0 : Tints.FadeTime);
    }

    /// <summary>Shows the current state if another one is still shown.</summary>
    internal void ShowState()
    {
        if (IsLive && State != shown)
            Show(instant: false);
    }

    void Show(bool instant)
    {
        shown = State;
        DoStateTransition(shown, instant);
    }

    protected internal override void Enabling()
    {
        Live.Add(this);
        Show(instant: true);
    }

    protected internal override void Disabling()
    {
        Live.Remove(this);
        isOver = false;
        isPressed = false;
        isSelected = false;
        if (Pointer.Main.Selected == Object)
            Pointer.Main.Select(null);
    }

    public virtual void OnPointerDown(PointerEvent eventData)
    {
        isPressed = true;
        if (Interactable)
            Pointer.Main.Select(Object, eventData);

        ShowState();
    }

    public virtual void OnPointerUp(PointerEvent eventData)
    {
        isPressed = false;
        ShowState();
    }

    public virtual void OnPointerEnter(PointerEvent eventData)
    {
        isOver = true;
        ShowState();
    }

    public virtual void OnPointerExit(PointerEvent eventData)
    {
        isOver = false;
        ShowState();
    }

    public virtual void OnSelect(PointerEvent? eventData)
    {
        isSelected = true;
        ShowState();
    }

    public virtual void OnDeselect(PointerEvent? eventData)
    {
        isSelected = false;
        ShowState();
    }
}
