/*
 * Runs the inventory as a chain of states. OnOpen connects events and notifications and shows the
 * help, whose callback starts LoadingData, Wait and WaitDone; then the decks appear and a bookmark
 * may lead further. From there Default, Main, Equip and Intensify each have a method that sets the
 * state, clears or keeps the materials, and draws from panels. OnBack walks these states
 * backwards, and the notification receivers redraw or change them when the inventory changes.
 * OnClose removes the receivers that OnOpen added.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Cards.InventoryControl;

namespace Glimmerix.Cards;

/// <summary>
/// The scene with the player's cards. It begins with the decks, one group a page. From there the player goes to one member's card, compares
/// two cards, or upgrades one. It redraws whenever the inventory reports a change.
/// </summary>
public sealed partial class InventoryScene : Scene
{
    /// <summary>
    /// The order of the values matters. View events are ignored below Default, and the receivers
    /// take anything above Default to mean that panels is set. A new loading state belongs before
    /// Default, and a new state with panels after it.
    /// </summary>
    public enum STATE
    {
        Help = 1, LoadingData, Wait, WaitDone,

        /// <summary>The decks, with all cards below.</summary>
        Default,

        /// <summary>One card, with the member's other cards below.</summary>
        Main,

        /// <summary>The card that a member has equipped, beside a candidate to replace it.</summary>
        Equip,

        /// <summary>One card, with the cards below that can be spent on it.</summary>
        Intensify,
    }

    InventoryView sceneView = null!;

    /// <summary>Null while the decks are shown.</summary>
    PanelCards? panels;

    STATE Now => (STATE)State;

    (string Key, Action<object[]> Receiver)[] Receivers =>
    [
        (BroadcastKey.CardGet, OnUpdateCardGet), (BroadcastKey.CardSell, OnUpdateCardSell), (BroadcastKey.CardCount, OnUpdateCardCount),
        (BroadcastKey.UserCardInvenExpand, OnUpdateCardCount), (BroadcastKey.CardEquip, OnUpdateCardEquip),
        (BroadcastKey.CardUnequip, OnUpdateCardUnequip), (BroadcastKey.CardAllLock, OnUpdateCardLock),
        (BroadcastKey.ThemeExchangeRefresh, OnUpdateThemeExchange),
    ];

    protected override void OnOpen()
    {
        Capabilities[CapabilityTopView] = "";
        BgmPlayer.PlaySingle(AssetControl.BGM_INVENTORY, loop: true, 0.7f, isStreaming: true);
        foreach ((string key, Action<object[]> receiver) in Receivers)
            BroadcastTunnel<string, object[]>.Add(key, receiver);
        BroadcastTunnel<string, Vector2>.Add(BroadcastKey.ScreenResolutionChecker, ScreenChange);

        // Must come before the Bind methods, which attach their handlers to this view and its
        // parts.
        sceneView = (InventoryView)SceneViewComponent!;
        On(sceneView, InventoryView.EVENT.Store, static () => StoreAssist.Open(StorePopup.TYPE.CardPack), AssetControl.SOUND_SELECT);
        On(sceneView, InventoryView.EVENT.MyCollection,
            static () => ViewControl.OpenMyCollectionPopupOrCardBookScene(callback: null, openCallBack: null),
            AssetControl.SOUND_SELECT);
        On(sceneView, InventoryView.EVENT.InventoryHelp, static () => GuideAssist.Open(GuideType.Inventory, null),
            AssetControl.SOUND_SELECT);
        BindGroups();
        BindList();
        BindPanels();
        BindIntensify();
        BindSelling();

        LoadingIndicator.Complete();
        Fade.Close();
        // The view stays hidden through the help and the loading, until SetStateWaitDone shows it.
        sceneView.Hide();
        GameControl.SelectedRehearsal = Rehearsal.STANDARD;
        SetState(STATE.Help);
        HelpAssist.Open(HelpControl.STATE.Card, SetStateLoadingData);
    }

    protected override void OnClose()
    {
        SceneControl.IsUpdateGC = true;
        HelpAssist.Close();
        // The IsMaterial flags sit on card objects that outlive the scene, so they are reset here.
        ClearMaterialCardItem();
        // Receivers creates new delegates on each read. Delegates for the same method on the same
        // object compare equal, so these match the ones added in OnOpen.
        foreach ((string key, Action<object[]> receiver) in Receivers)
            BroadcastTunnel<string, object[]>.Remove(key, receiver);
        BroadcastTunnel<string, Vector2>.Remove(BroadcastKey.ScreenResolutionChecker, ScreenChange);
    }

    /// <summary>
    /// Keeps the state and the kind of list. The pages are set before ShowCurrentGroup, which jumps
    /// to one of them.
    /// </summary>
    public override void Refresh()
    {
        OnUpdateCardCount([]);
        sceneView.GroupView.SetData(DisplayGroupList.Count, page => GetGroupViewData(GetShownDeck(DisplayGroupList[page])));
        ShowCurrentGroup();
        UpdateDisplayCardList(extractType, isReload: true);
    }

    protected override void OnBack()
    {
        SoundFx.Play(AssetControl.SOUND_CLOSE);
        switch (Now)
        {
            case STATE.Default:
                HideNewMark();
                LoadingIndicator.Active();

                // Only the player's own book leads here. Meanwhile another player's may have been loaded.
                if (SceneControl.PrevSceneId == SceneControl.SCENE_TYPE.CardBook)
                    (CardBookControl.SharedInfo = CardBookControl.MyInfo)?.Sort();
                SetStateOpenScene(SceneControl.PrevSceneId);
                break;
            // The condition does the work itself: if it can return to a comparison, it has already
            // entered Equip. Otherwise the same state goes on to its plain case below, so this
            // case has to stand first.
            case STATE.Main or STATE.Intensify when ReturnToComparison():
                break;
            case STATE.Main:
                SetStateDefault(isReload: true);
                break;
            case STATE.Equip:
                // Leaving a comparison of equipped A with candidate B shows A again, or the empty
                // place if nothing was equipped. If the selected card is no longer equipped, the
                // candidate is shown instead.
                panels = new(panels!.Artist, panels.Selected is { IsEquip: false } ? panels.Candidate : panels.Selected);
                SetStateMain(isReload: true);
                break;
            case STATE.Intensify:
                SetStateMain(isReload: true);
                break;
        }
    }

    /// <summary>Returns to the comparison from which the player came, if its candidate still exists. Returns whether it did.</summary>
    bool ReturnToComparison()
    {
        if (panels?.Comparison is not { } comparison)
            return false;

        // Cleared before the search, so if the candidate is gone, the next step back takes the
        // ordinary way and does not try again.
        panels = panels with { Comparison = null };
        if (FindToCardItem(comparison.Candidate!.ObjectID) is not { } candidate)
            return false;

        // The equipped card is looked up again, since it may have changed after the comparison was
        // left.
        panels = new(comparison.Artist, GetEquippedCard(comparison.Artist.Code), candidate);
        SetStateEquip();
        return true;
    }

    // Loading

    void SetStateLoadingData()
    {
        SetState(STATE.LoadingData);
        UpdateDisplayGroupList(isForceSortAlphabet: true);
        Refresh();

        // The lists need one frame to find out which cells are in view.
        int frames = 0;
        // The first run just counts; the second moves on to SetStateWait, which reads the cells in
        // view.
        AddStateTask(() =>
        {
            if (++frames == 2)
                SetStateWait();
        });
    }

    void SetStateWait()
    {
        SetState(STATE.Wait);
        List<WWWFile.DownloadPath> pictures = [];
        int pages = DisplayGroupList.Count, current = GetCurrentGroup(out _, out _);
        // Covers the current page and its two neighbours, wrapping at the ends: with 10 pages and
        // page 0 current, pages 9, 0 and 1. The test for pages > 0 also keeps the remainder from
        // dividing by zero.
        for (int page = current - 1; pages > 0 && page <= current + 1; page++)
            GetShownDeck(DisplayGroupList[(page + pages) % pages]).ExtractPath(pictures);
        foreach (ListCell cell in sceneView.CardView.Scroller.Cells)
            DisplayCardList[cell.DataIndex].ExtractSmallImagePath(pictures);
        foreach (ThemeTypeControl.Data type in ThemeTypeControl.Map.Values)
        {
            AssetControl.AddPathSafe(pictures, type.BackgroundImagePath);
            pictures.AddRange(type.BackgroundAnimImagePath ?? []);
        }

        // The bookmark is only looked at here, to load its large pictures. ReturnToBookmark takes
        // it later.
        if (Bookmark is PanelBookmark { Panels: var shown })
        {
            shown.Selected?.ExtractLargeImagePath(pictures);
            shown.Candidate?.ExtractLargeImagePath(pictures);
        }

        AfterLoading(pictures, SetStateWaitDone);
    }

    void SetStateWaitDone()
    {
        SetState(STATE.WaitDone);
        sceneView.Show();
        // The decks are entered first because this clears panels and the materials. After
        // ReturnToBookmark it would undo the restored place.
        SetStateDefault(isReload: true);
        ReturnToBookmark();
        ServerNoticeControl.StartServerNotice();
    }

    void SetStateDefault(bool isReload)
    {
        EnterDefault();
        UpdateDisplayCardList(EXTRACT_TYPE.All, isReload);
    }

    /// <summary>
    /// Leaves the list alone, so that SetStateDefaultMove can decide whether it has to be rebuilt.
    /// </summary>
    void EnterDefault()
    {
        SetState(STATE.Default);
        panels = null;
        ClearMaterialCardItem();
        sceneView.ShowDefaultLayout();
        ShowCurrentGroup();
    }

    /// <summary>Enters the current state again, with its list at the start.</summary>
    void ReenterState()
    {
        // The loading states have no case, so a call during loading does nothing.
        switch (Now)
        {
            case STATE.Default: SetStateDefault(isReload: true); break;
            case STATE.Main: SetStateMain(isReload: true); break;
            case STATE.Equip: SetStateEquip(); break;
            case STATE.Intensify: SetStateIntensify(isReload: true); break;
        }
    }

    // Notifications of the inventory

    void OnUpdateCardGet(object[] _) => UpdateDisplayCardList(extractType, isReload: true);
    /// <summary>
    /// The card in the panels may be among those sold, so this leads back to the decks from any
    /// state.
    /// </summary>
    void OnUpdateCardSell(object[] _) => SetStateDefault(isReload: true);

    void OnUpdateCardEquip(object[] _)
    {
        if (Now == STATE.Default)
        {
            SetStateDefault(isReload: false);
        }
        else if (Now > STATE.Default)
        {
            // In a comparison the candidate is the card just equipped, so it becomes the selected
            // one. Elsewhere the member's equipped card is looked up. The new panels carry no
            // Comparison, so going back leads to the decks.
            panels = new(panels!.Artist, Now == STATE.Equip ? panels.Candidate : GetEquippedCard(panels.Artist.Code));
            SetStateMain(isReload: true);
        }
    }

    void OnUpdateCardUnequip(object[] _)
    {
        if (Now == STATE.Default)
        {
            SetStateDefault(isReload: false);
        }
        else if (Now > STATE.Default)
        {
            // The member's place is now empty, and the panel shows it without a card. The list
            // keeps its position.
            panels = new(panels!.Artist, Selected: null);
            SetStateMain(isReload: false);
        }
    }

    void OnUpdateCardLock(object[] _)
    {
        // States with panels are not redrawn here; for a lock changed on a panel, the callback in
        // OnLock does that.
        if (Now == STATE.Default)
            SetStateDefault(isReload: false);
    }

    void OnUpdateThemeExchange(object[] _)
    {
        if (Now == STATE.Main)
            SetStateMain(isReload: false);
    }

    /// <summary>Handles an event of a view, after playing its sound. While the scene is loading or closing, events are ignored.</summary>
    void On<TEvent>(View view, TEvent what, Action answer, string? sound = null) where TEvent : struct =>
        On<TEvent, object?>(view, what, _ => answer(), sound);

    /// <summary>
    /// The state is tested at each event, not when binding, so handlers attached in OnOpen stay
    /// quiet until the decks appear. The sound plays before the handler runs and is therefore heard
    /// even if the handler refuses; handlers that decide for themselves are bound without one.
    /// </summary>
    void On<TEvent, TValue>(View view, TEvent what, Action<TValue> answer, string? sound = null) where TEvent : struct =>
        view.On(what, (TValue value) =>
        {
            if (!IsOpened || Now < STATE.Default)
                return;

            if (sound != null)
                SoundFx.Play(sound);
            answer(value);
        });
}
