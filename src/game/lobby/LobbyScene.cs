using Glimmerix.Accounts;
using Glimmerix.App;

namespace Glimmerix.Lobby;

/// <summary>The lobby. So far it only greets the player.</summary>
[Unbuilt]
public sealed class LobbyScene : Scene
{
    protected override void OnOpen()
    {
        LoadingIndicator.Complete();
        LoginControl.isTitleLogin = ViewControl.IsEscapeTitle = false;
        (SceneViewComponent as LobbyView)?.nickname?.SetNickName(SpecialUserControl.GetNickNameParam(), false, 0);
    }
}
