using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>Tells what joining the maker's account service brings.</summary>
[Unbuilt]
public sealed class QuorvaAccountEventPopup : Popup
{
    public sealed class QuorvaAccountEventPopupParams : Params
    {
        public WWWFile.DownloadPath? imagePath;
    }
}

/// <summary>Tells how to complete the account.</summary>
[Unbuilt]
public sealed class QuorvaAccountJonCompletePopup : Popup
{
    public sealed class PopupParams : Params
    {
        public string? join, verify, joinComplete, completeContent1, completeContent2, completeContent3, completeContent4;
        public WWWFile.DownloadPath? imagePath;
    }
}
