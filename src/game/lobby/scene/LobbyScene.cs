using Glimmerix.Accounts;
using Glimmerix.App;

namespace Glimmerix.Lobby;

/// <summary>The lobby. So far there is nothing to do but leave.</summary>
[Unbuilt]
public sealed class LobbyScene : Scene
{
    protected override void OnOpen()
    {
        LoadingIndicator.Complete();
        LoginControl.isTitleLogin = ViewControl.IsEscapeTitle = false;
    }

    protected override void OnBack() => ViewControl.OpenExitPopup();
}
