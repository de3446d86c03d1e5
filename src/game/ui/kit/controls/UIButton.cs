namespace Glimmerix.Ui.Kit;

/// <summary>A button that can be disabled. Its collider is off while it is.</summary>
public sealed partial class UIButton : UIButtonColor
{
    public Color disabledColor = Gray;

    /// <summary>Whether the Enter key presses this button, as long as it is the only main one.</summary>
    public bool isMain;

    public bool isEnabled
    {
        get => buttonCollider is { Enabled: true };
        set => Switch(value, duration);
    }

    Color RestingColor => isEnabled ? defaultColor : disabledColor;

    public override void OnPress(bool isPressed)
    {
        if (isEnabled)
            base.OnPress(isPressed);
    }

    protected override void OnEnableVirtual() => Recolor(RestingColor, 0);

    void Switch(bool value, float seconds)
    {
        if (buttonCollider is not { } collider || collider.Enabled == value)
            return;

        collider.Enabled = value;
        Recolor(RestingColor, seconds);
    }
}
