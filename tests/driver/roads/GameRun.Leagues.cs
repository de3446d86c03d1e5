using Glimmerix.App;
using Glimmerix.League;

namespace Glimmerix.Tests;

sealed partial class GameRun
{
    /// <summary>Answers whatever comes first, as on the way to the lobby, until this popup is up.</summary>
    public T ReachPopup<T>() where T : Popup
    {
        GoOnUntil(static () => Popup.Focused is T { IsOpened: true }, NewName);
        return WaitForPopup<T>();
    }

    /// <summary>From the lobby, through song select and the song's own records.</summary>
    public NewWorldRecordPopup OpenWorldRecords(int song)
    {
        OpenRecords(song);
        Touch("BtnWorldRecord");
        NewWorldRecordPopup popup = WaitForPopup<NewWorldRecordPopup>();
        Settle();
        return popup;
    }
}
