using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>A song's bonus of today: its release on one side, its singers' birthdays on the other.</summary>
public sealed class MusicAnniversaryPopup : Popup<MusicAnniversaryPopup.Params>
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
        releaseView.Refresh(Shown.releaseViewparam);
        birthdayView.SetData(Shown.birthdayViewparam);
    }
}
