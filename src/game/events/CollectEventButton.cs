using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Events;

/// <summary>Below the song list: how many boxes the player has collected, and for how long more.</summary>
[Unbuilt]
public sealed class CollectEventButton : View
{
    /// <summary>The event has ended under the player's eyes.</summary>
    public enum EVENT { Refresh }

    public static CollectEventButton Make(float width, float height, Action click) =>
        Pieces.Box("BtnCollectEvent").Sized(width, height).Add<CollectEventButton>();

    public void Refresh(bool isChallenge, WWWFile.DownloadPath? iconPath, string title, string ticketText, DateTime endTime) { }
}
