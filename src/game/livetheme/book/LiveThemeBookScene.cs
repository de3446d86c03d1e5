/*
 * Runs the book of live themes from opening to leaving. OnOpen binds the view, fills the pages and
 * keeps them hidden while the help is up; then SetStateWait preloads the small pictures and shows
 * the book in the Default state. From there a touched card leads to the detail state, and a new
 * group or a newly received card to Refresh, which rebuilds the pages. The exit and the card book
 * button both go through Leave.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.LiveThemes.LiveThemeBookView;
using static Glimmerix.LiveThemes.LiveThemeControl;

namespace Glimmerix.LiveThemes;

/// <summary>The book with all live themes, including those that the player lacks. A page has two of them.</summary>
public sealed partial class LiveThemeBookScene : Scene
{
    /// <summary>
    /// The usual path is Help, Wait, Default, and then back and forth between Default and
    /// LiveThemeDetail. State has to be cast to this type before it is compared.
    /// </summary>
    public enum STATE { Help, Wait = 2, Default = 4, LiveThemeDetail }

    LiveThemeBookView sceneView = null!;
    int selectGroupID = ChangeGroupAssist.NoGroup;

    LiveThemeView Pages => sceneView.ThemeView;

    protected override void OnOpen()
    {
        BgmPlayer.PlaySingle(AssetControl.BGM_LIVETHEME, loop: true, BgmPlayer.BgmSound_volume, isStreaming: true);
        BroadcastTunnel<string, object[]>.Add(BroadcastKey.LiveThemeBookCardGet, OnUpdateLiveThemeCardGet);
        // Bind, BindDetail and Refresh below use sceneView, so it has to be set first.
        sceneView = (LiveThemeBookView)SceneViewComponent!;
        Bind();
        BindDetail();
        LoadingIndicator.Complete();
        Fade.Close();
        Refresh();
        sceneView.Hide();
        SetState(STATE.Help);
        HelpAssist.Open(HelpControl.STATE.LiveTheme, SetStateWait);
    }

    protected override void OnClose()
    {
        SceneControl.IsUpdateGC = true;
        HelpAssist.Close();
        // Has to name the same method as the Add in OnOpen, or the closed scene stays registered
        // for the broadcast.
        BroadcastTunnel<string, object[]>.Remove(BroadcastKey.LiveThemeBookCardGet, OnUpdateLiveThemeCardGet);
    }

    protected override void OnBack()
    {
        if ((STATE)State == STATE.Default)
        {
            OnExit();
            return;
        }

        // In Help and Wait only the sound is played, as CloseDetail acts in the detail state
        // alone.
        SoundFx.Play(AssetControl.SOUND_CLOSE);
        CloseDetail();
    }

    /// <summary>Goes back to the first page.</summary>
    public override void Refresh()
    {
        CloseDetail();
        UpdateDisplayLiveThemeList(selectGroupID == ChangeGroupAssist.NoGroup, selectGroupID);
        // Rounds up, so 5 themes need (5 + 1) / 2 = 3 pages. The free half of the last one gets
        // null from GetLiveThemeItemData.
        Pages.SetData((DisplayLiveThemeList.Count + 1) / 2, GetLiveThemeItemData);
    }

    void Bind()
    {
        sceneView.On(EVENT.Exit, OnExit);
        sceneView.On(EVENT.Previous, () => Pages.JumpToDataIndex(Pages.CurrentPageIndex - 1, isTween: true));
        sceneView.On(EVENT.Next, () => Pages.JumpToDataIndex(Pages.CurrentPageIndex + 1, isTween: true));
        sceneView.OnPress(EVENT.Group, OnGroup);
        sceneView.OnPress(EVENT.CardBook, OnCardBook);
        sceneView.OnPress(EVENT.Store, () => StoreAssist.Open(StorePopup.TYPE.CardPack, callback: null, _ => CloseDetail()));
        sceneView.OnPress(EVENT.Help, static () => GuideAssist.Open(GuideType.LiveTheme, null));
        Pages.PageJumpComplete = OnUpdateThemeCount;
    }

    void SetStateWait()
    {
        SetState(STATE.Wait);
        List<WWWFile.DownloadPath> pictures = [];
        AllLiveThemeList.ForEach(theme => theme.PreloadSmall(pictures));
        AssetControl.PreloadBusy(pictures, () =>
        {
            // The book may have been closed while the pictures were loading.
            if (!IsOpened)
                return;

            sceneView.Show();
            SetState(STATE.Default);
            ServerNoticeControl.StartServerNotice();
        });
    }

    /// <summary>
    /// The index counts themes, not pages, and an index past the end gives null. The leader button
    /// needs at least one card of the theme that the player has.
    /// </summary>
    LiveThemeItemView.Params? GetLiveThemeItemData(int itemIndex) =>
        DisplayLiveThemeList.ElementAtOrDefault(itemIndex) is not { } theme ? null : new()
        {
            cardParams = ViewControl.GetSmallLiveThemeViewData(theme), groupImagePath = theme.Group.EmblemImagePath,
            themeSetName = theme.LiveTheme.LocaleName, groupName = theme.Group.Name,
            isLeaderBtnShow = theme.Cards.Any(static card => card.isHave), isLeader = IsLiveThemeLeaderCode(theme.LiveTheme.Code),
            callbackEvent = member => OnTouchLiveTheme(itemIndex, theme.GetLiveThemeCard(member)!),
            leaderCallbackEvent = () => OnLeader(theme.LiveTheme.Code),
        };

    void OnUpdateThemeCount(int pageIndex)
    {
        // A jump that ends on the current page changes nothing and makes no sound.
        if (pageIndex == Pages.CurrentPageIndex)
            return;

        Pages.SetCurrentPage(pageIndex);
        SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);
    }

    void OnUpdateLiveThemeCardGet(object[]? args) => Refresh();

    void OnGroup()
    {
        InventoryControl.OpenGroup();
        ChangeGroupAssist.Open(isAll: true, selectGroupID, (isOk, code) =>
        {
            if (!isOk || !IsOpened)
                return;

            // Kept so that a later Refresh lists the same group again.
            selectGroupID = code;
            sceneView.SetGroup(code == ChangeGroupAssist.NoGroup ? null : GroupControl.Find(code)?.Name);
            Refresh();
        });
    }

    /// <summary>Opens the card book. The new marks stay.</summary>
    void OnCardBook()
    {
        CardBookControl.SharedInfo = CardBookControl.MyInfo;
        Leave(SceneControl.SCENE_TYPE.CardBook);
    }

    void OnExit()
    {
        SoundFx.Play(AssetControl.SOUND_CLOSE);
        HideNewMark();
        Leave(SceneControl.PrevSceneId);
    }

    void Leave(SceneControl.SCENE_TYPE next)
    {
        // The overlay is still on when this returns; OnOpen ends it in the same way when this
        // scene comes up.
        LoadingIndicator.Active();
        SetStateOpenScene(next);
    }
}
