using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>A screen of the passes. While it is shown it watches the clock, and fetches the missions when the day turns.</summary>
public abstract class PassPopup : Popup, IEachFrame
{
    bool isInView;

    public override void Show()
    {
        base.Show();
        isInView = true;
    }

    public override void Hide()
    {
        isInView = false;
        base.Hide();
    }

    protected override void OnAppear() => isInView = true;

    public void EachFrame()
    {
        if (IsOpened && isInView && IsInFront && !LoadingIndicator.IsActive)
            Tick(TimeControl.CurrentTime);
    }

    protected virtual void Tick(DateTime now)
    {
        if (!StarPassAssist.IsMissionChanged(now))
            return;

        Hide();
        ViewControl.OpenLocalePopup(PopupCodes.STAR_PSS_DAILY_MISSION_TIEM_OVER, _ => StarPassAssist.GetMissionList(Return));
    }

    /// <summary>Ends whatever it has hidden for.</summary>
    protected virtual void Return()
    {
        if (!this.IsAlive() || !IsOpened)
            return;

        Refresh();
        Show();
    }
}
