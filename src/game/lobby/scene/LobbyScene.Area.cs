using System.Collections;
using Glimmerix.App;
using Glimmerix.Session;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>Opens and closes the personal area. It is only visible while <see cref="MyLobbyAssist"/> handles its buttons.</summary>
public sealed partial class LobbyScene
{
    const int AreaClosed = 0, AreaOpen = 1;

    void OnMyLobbyView(Action? loadCompleted)
    {
        sceneView.MyLobbyObj.Active = true;
        MyLobbyAssist.Open(sceneView.MyLobbyView, GameControl.MyLobbyNewMark, result =>
        {
            if (!IsOpened)
                return;

            if (result == MyLobbyAssist.RESULT.SUCCESS)
            {
                GameControl.MyLobbyViewType = AreaOpen;
                sceneView.MyLobbyView.Show();
                sceneView.effectText.Text = Say(LOBBY_SHOW_LESS);
            }
            else
            {
                OnLeagueView();
                Toast.Tell(LOBBY_AREA_FAILED);
            }

            loadCompleted?.Invoke();
        }, null);
    }

    /// <summary>Hides the personal area; the plain background remains.</summary>
    void OnLeagueView()
    {
        MyLobbyAssist.Close();
        sceneView.MyLobbyView.Hide();
        sceneView.MyLobbyObj.Active = false;
        GameControl.MyLobbyViewType = AreaClosed;
        sceneView.effectText.Text = Say(LOBBY_SHOW_MORE);
    }

    /// <summary>Opens the personal area for a link, and calls back when it is there.</summary>
    void OpenMyLobby(Action? loadCompleted)
    {
        if (GameControl.MyLobbyViewType != AreaOpen)
            OnMyLobbyView(loadCompleted);
    }

    void MyLobbyBgStore()
    {
        if (MyLobbyAssist.IsOpen)
            MyLobbyAssist.OpenBgStoreForLink();
        else
            OnMyLobbyView(MyLobbyAssist.OpenBgStoreForLink);
    }

    /// <summary>Plays a curtain of light. Behind it, the personal area appears or disappears.</summary>
    void MyLobbyAnimationStart()
    {
        if (sceneView.MyLobbyAnimObj.Active)
            return;

        sceneView.MyLobbyAnimObj.Active = true;
        CoroutineTaskManager.AddTask(OnMyLobbyTask());
    }

    IEnumerator OnMyLobbyTask()
    {
        ClipPlayer effect = sceneView.MyLobbyAnim;
        effect.ForcePlay(rewind: true);
        while (IsOpened && effect.Playing is { NormalizedTime: < 0.5f })
            yield return null;

        if (IsOpened)
            OnMyLobby();
        while (IsOpened && effect.IsPlaying)
            yield return null;

        sceneView.MyLobbyAnimObj.Live()?.Active = false;
    }

    void OnMyLobby()
    {
        if (sceneView.MyLobbyObj.Active)
            OnLeagueView();
        else
            OnMyLobbyView(null);
    }
}
