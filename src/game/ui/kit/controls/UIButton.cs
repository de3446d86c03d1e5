namespace Glimmerix.Ui.Kit;

/// <summary>A button that can be locked. It is as long as its collider is off.</summary>
public sealed partial class UIButton : UIButtonColor
{
    public Color disabledColor = Gray;

    /// <summary>Whether Enter means this button while it is the only such one.</summary>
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
