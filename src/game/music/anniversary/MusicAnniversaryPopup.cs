using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>A song's bonus of today: its release on one side, its singers' birthdays on the other.</summary>
public sealed class MusicAnniversaryPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public required ReleaseView.Params releaseViewparam;
        public required BirthdayView.Params birthdayViewparam;
    }

    public ReleaseView releaseView = null!;
    public BirthdayView birthdayView = null!;

    protected override void OnRefresh()
    {
        var p = (Params)paramBuffer!;
        releaseView.Refresh(p.releaseViewparam);
        birthdayView.SetData(p.birthdayViewparam);
    }
}
