namespace Glimmerix.Ui;

/// <summary>A text field whose hint disappears as soon as the field has the focus.</summary>
public class InputFieldExt : InputBox
{
    public override void LateFrame()
    {
        base.LateFrame();
        if (Placeholder is { Enabled: true } hint)
            hint.Enabled = !IsFocused;
    }
}
