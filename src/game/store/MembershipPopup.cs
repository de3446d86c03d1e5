using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Stores;

/// <summary>The player's memberships, and how many days each has left.</summary>
[Unbuilt]
public sealed class MembershipPopup : Popup
{
    public new sealed class Params : Popup.Params
    {
        public string[] names = [], remainDays = [];
        public WWWFile.DownloadPath?[] iconPath = [];
    }
}
