using Glimmerix.App;
using Glimmerix.Music;

namespace Glimmerix.Session;

/// <summary>Says what a practice costs and that it gives no rewards. A switch hides this popup for the rest of the day.</summary>
public sealed class RehearsalCautionPopup : Popup
{
    public Label DayCheckText = null!;
    public Toggle dayCheck = null!;

    public bool DayCheckState => dayCheck.IsOn;

    protected override void OnBuild()
    {
        base.OnBuild();
        DayCheckText.Text = paramBuffer?.messageList?.ElementAtOrDefault(1) ?? "";
        dayCheck.IsOn = false;
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        if (DayCheckState)
            SelectMusicControl.RehearsalCautionTodayCheckSave();
        return true;
    }
}
