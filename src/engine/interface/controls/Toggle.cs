namespace Glimmerix.Engine;

/// <summary>Is on or off, and changes with every click. In a group, at most one is on.</summary>
public class Toggle : Selectable, IPointerClick, ISubmit
{
    const float MarkFade = 0.1f;

    bool isOn;
    ToggleGroup? group;

    /// <summary>Called after each change with the new state. Add with +=, or set to replace everyone who listens.</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>The picture that is seen while it is on.</summary>
    public Graphic? Mark { get; set; }

    /// <summary>Whether that picture fades in and out.</summary>
    public bool FadesMark { get; set; } = true;

    public bool IsOn { get => isOn; set => Set(value, quietly: false); }

    public ToggleGroup? Group
    {
        get => group.Live();
        set
        {
            if (group == value)
                return;

            group?.Unregister(this);
            group = value;
            group?.Register(this);
            if (isOn)
                group?.TurnOthersOff(this);
        }
    }

    /// <summary>Sets it without telling anyone.</summary>
    public void SetQuietly(bool value) => Set(value, quietly: true);

    void Set(bool value, bool quietly)
    {
        if (isOn == value)
            return;

        // In a group, the one that is on stays on until another one is chosen.
        if (!value && Group?.HasOtherOn(this) == false)
            return;

        isOn = value;
        if (isOn)
            Group?.TurnOthersOff(this, quietly);

        ShowMark(instant: false);
        if (!quietly)
            Changed?.Invoke(isOn);
    }

    /// <summary>Shows whether it is on.</summary>
    protected virtual void ShowMark(bool instant) => Mark.Live()?.FadeAlpha(isOn ? 1 : 0, instant || !FadesMark ? 0 : MarkFade);

    protected internal override void Enabling()
    {
        base.Enabling();
        Group?.Register(this);
        ShowMark(instant: true);
    }

    protected internal override void Destroying() => group?.Unregister(this);

    public virtual void OnPointerClick(PointerEvent eventData) => OnSubmit();

    public virtual void OnSubmit()
    {
        if (IsLive && Interactable)
            IsOn = !IsOn;
    }
}
