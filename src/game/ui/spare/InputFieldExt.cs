namespace Glimmerix.Ui;

/// <summary>A text field whose hint goes as soon as the player may write.</summary>
public class InputFieldExt : InputBox
{
    public override void LateFrame()
    {
        base.LateFrame();
        if (Placeholder is { Enabled: true } hint)
            hint.Enabled = !IsFocused;
    }
}
