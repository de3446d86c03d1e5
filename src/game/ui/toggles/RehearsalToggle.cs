namespace Glimmerix.Ui;

/// <summary>A switch whose change a screen can refuse.</summary>
public sealed class RehearsalToggle : ButtonToggle
{
    /// <summary>If this is set, it is called first with the new state. The switch only changes when its callback gets true.</summary>
    public Action<bool, Action<bool>>? onValueChangedStart;

    public override void OnClick(bool isOn)
    {
        if (onValueChangedStart == null)
        {
            OnClickEvent(isOn);
            return;
        }

        onValueChangedStart(isOn, mayGoOn =>
        {
            if (mayGoOn)
                OnClickEvent(isOn);
        });
    }

    public void OnClickEvent(bool isOn)
    {
        IsMoving = true;
        Slide(
            isOn,
            () =>
            {
                SwapTexts();
                onValueChanged?.Invoke(isOn);
            },
            () => Arrive(isOn));
    }
}
