using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>A choice of one among several. The first is chosen when it opens.</summary>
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
