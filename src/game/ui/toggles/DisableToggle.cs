namespace Glimmerix.Ui;

/// <summary>Gives a toggle another look while it is off: a cover or a colour.</summary>
public sealed class DisableToggle : ManagedComponent
{
    /// <summary>A number that tells the screen which choice this toggle is.</summary>
    public int index;

    public Toggle? toggle;

    /// <summary>Covers the toggle while it is off. If it is null, the toggle's picture changes its colour instead.</summary>
    public SceneObject? disabledObj;

    public Color disabledOn = Color.White;
    public Color disabledOFF = new(0.5f, 0.5f, 0.5f);

    public bool isOn
    {
        get => toggle.Live()?.IsOn ?? false;
        set
        {
            if (!toggle.IsAlive())
                return;

            toggle.IsOn = value;
            OnValueChanged(toggle.IsOn);
        }
    }

    protected override void WakeUp()
    {
        if (toggle.IsAlive())
            toggle.Changed += OnValueChanged;
    }

    public void OnValueChanged(bool toggleOn)
    {
        if (disabledObj.IsAlive())
            DisabledActive(toggleOn);
        else
            DisabledColor(toggleOn);
    }

    public void DisabledActive(bool toggleOn)
    {
        if (disabledObj.IsAlive())
            disabledObj.Active = !toggleOn;
    }

    public void DisabledColor(bool toggleOn)
    {
        if (toggle.Live()?.TargetGraphic is { } picture)
            picture.Color = toggleOn ? disabledOn : disabledOFF;
    }
}
