namespace Glimmerix.Ui;

/// <summary>A switch that its screen can hold back.</summary>
public sealed class RehearsalToggle : ButtonToggle
{
    /// <summary>Is asked first, if set, with the new state: the switch goes on when it answers true.</summary>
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
