using Glimmerix.App;

namespace Glimmerix.Lobby;

/// <summary>Leads to the book of live themes or to the card book.</summary>
[Unbuilt]
public sealed class SelectMyCollectionPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public string? liveThemeBookText, cardBookText;
        public bool liveThemeBookNewMark, cardBookNewMark;
        public Action? liveThemeBookCallback, cardBookCallback;
    }
}
