using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>A screen of the passes. While it is visible it follows the time, and loads the new missions when a day begins.</summary>
public abstract class PassPopup<TParams> : Popup<TParams>, IEachFrame where TParams : Popup.Params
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
        // A pass that is over gets no new missions.
        if (!StarPassAssist.IsMissionChanged(now) || StarPassControl.DisplayDatas.Values.All(static pass => pass.Row.IsOver))
            return;

        Hide();
        ViewControl.OpenLocalePopup(PopupCodes.STAR_PSS_DAILY_MISSION_TIEM_OVER, _ => StarPassAssist.TurnMissions(Return));
    }

    /// <summary>Refreshes and shows the popup again, after something for which it was hidden.</summary>
    protected virtual void Return()
    {
        if (!this.IsAlive() || !IsOpened)
            return;

        Refresh();
        Show();
    }
}
