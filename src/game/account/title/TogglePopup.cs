using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>Lets the player choose one of several options. The first one is selected at the start.</summary>
public class TogglePopup : Popup
{
    public DisableToggle[] toggles = [];
    public ToggleGroup group = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        ResetToggle(0);
    }

    public void ResetToggle(int index)
    {
        toggles[index].isOn = true;
        if (toggles[index].toggle is { } chosen)
            group.TurnOthersOff(chosen);
    }
}
