using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>The help as pages of pictures, with a tab for each part of the game.</summary>
public sealed class HelpScene : Scene
{
    enum STATE { Wait, WaitDone, Menu }

    HelpView sceneView = null!;
    HelpPictures[] helpItemList = [];
    int selectedIndex;

    /// <summary>The tab and the page on which the scene opens the next time.</summary>
    public static int OpenTab { get; set; }
    public static int OpenPage { get; set; }

    protected override void OnOpen()
    {
        LobbyScene.PlayMainMusic();
        sceneView = (HelpView)SceneViewComponent!;
        sceneView.SetButtonState(OpenTab);
        sceneView.On(HelpView.EVENT.Select, (int index) => OnSelect(index));
        sceneView.PageJumpComplete = static _ => SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
        LoadingIndicator.Complete();
        Fade.Close();
        SetStateWait();
        sceneView.tabButtons[(int)HelpView.TabButtonTypes.LiveBook].Object.Active = LiveThemeControl.IsLiveThemeOpen;
        GameControl.SelectedRehearsal = Rehearsal.STANDARD;
    }

    protected override void OnClose()
    {
        sceneView.RemoveEvent(HelpView.EVENT.Select);
        sceneView.Keep(helpItemList);
        helpItemList = [];
    }

    protected override void OnBack()
    {
        SoundFx.Play(AssetControl.SOUND_CLOSE);
        LoadingIndicator.Active();
        SetStateOpenScene(SceneControl.PrevSceneId);
    }

    void SetStateWait()
    {
        SetState(STATE.Wait);
        helpItemList = [.. HelpControl.OrderList.Select(static (_, tab) =>
            new HelpPictures(HelpControl.FindImages(tab, LocaleControl.LanguageBuiltInType)!, isAside: tab != OpenTab))];
        LoadingIndicator.Active();
        AddStateTask(() =>
        {
            if (Array.Exists(helpItemList, static item => item.IsWait))
                return;

            LoadingIndicator.Complete();
            SetState(STATE.WaitDone);
            SetStateMenu(OpenTab, OpenPage);
            OpenTab = OpenPage = 0;
            ServerNoticeControl.StartServerNotice();
        });
    }

    void SetStateMenu(int index, int page)
    {
        SetState(STATE.Menu);
        selectedIndex = index;
        if (helpItemList.ElementAtOrDefault(index) is { } item)
            sceneView.SetData(item.Textures, HelpControl.FindButtonText(index), OnButton, page);
    }

    void OnSelect(int index)
    {
        if (index == selectedIndex || State != (int)STATE.Menu)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetStateMenu(index, 0);
    }

    void OnButton()
    {
        if (NetworkControl.ProbabilityUrl.Length == 0)
            return;

        UriExecuteControl.OpenUri(NetworkControl.ProbabilityUrl, external: false, resultAction: null, UriExecuteControl.MakeWay(sceneView));
    }
}
