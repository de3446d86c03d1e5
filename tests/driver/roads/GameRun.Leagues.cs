using Glimmerix.League;

namespace Glimmerix.Tests;

sealed partial class GameRun
{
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
