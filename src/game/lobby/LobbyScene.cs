using Glimmerix.Accounts;
using Glimmerix.App;

namespace Glimmerix.Lobby;

/// <summary>The lobby. So far it has nothing to do.</summary>
[Unbuilt]
public sealed class LobbyScene : Scene
{
    protected override void OnOpen()
    {
        LoadingIndicator.Complete();
        LoginControl.isTitleLogin = ViewControl.IsEscapeTitle = false;
    }
}
