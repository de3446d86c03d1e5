/*
 * Runs the card book scene: it takes the book to show, connects the buttons of the views to their
 * actions and redraws the views when the book changes. OnOpen binds the events, loads the cover
 * picture, draws the book and hands over to the help, whose callback SetStateWaitDone shows the
 * contents and follows a bookmark. Change notifications only set isStale, and OnUpdate does the
 * drawing. Pages open in popups over the scene, and Leave is the way out to other scenes.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.CardBooks.CardBookControl;
using SCENE = Glimmerix.App.SceneControl.SCENE_TYPE;

namespace Glimmerix.CardBooks;

/// <summary>Shows the book in <see cref="SharedInfo"/>, which the opener has set. Changes to the book are shown at once.</summary>
public sealed partial class CardBookScene : Scene
{
    public enum STATE { Help = 1, Wait, WaitDone }

    /// <summary>
    /// OnOpen and OnClose both go through this list, so a key added here is also removed again when
    /// the scene closes.
    /// </summary>
    static readonly string[] changes =
    [
        BroadcastKey.CardBookCardNew, BroadcastKey.CardBookCollection, BroadcastKey.CardBookFavoriteGroupRefresh,
        BroadcastKey.CardBookBestCard,
    ];

    CardBookView sceneView = null!;
    Info book = null!;
    bool isStale;

    /// <summary>
    /// A book without a person is the player's own. Marks, favourites and rewards are drawn only
    /// for that one.
    /// </summary>
    bool IsMe => book.Person == null;

    protected override void OnOpen()
    {
        BgmPlayer.PlaySingle(AssetControl.BGM_MAIN, loop: true, 0.7f, isStreaming: true);
        (sceneView, book) = ((CardBookView)SceneViewComponent!, SharedInfo ?? MyInfo!);
        foreach (string key in changes)
            BroadcastTunnel<string, bool>.Add(key, OnChange);
        // Needs sceneView, which is set above. Most handlers read book when they are called, so
        // they follow the field.
        Bind();
        sceneView.SetOwner(book.Person);
        LoadingIndicator.Complete();
        Fade.Close();
        // The contents stay hidden while the picture loads and the help runs. SetStateWaitDone
        // shows them.
        sceneView.Hide();
        FetchFavoriteList();

        SetState(STATE.Wait);
        // For another person's book, or with no best group, the only entry in this list is null.
        AfterLoading([(IsMe ? book.BestCardBook : null)?.Group.BestCardbookImage], () =>
        {
            Refresh();
            SetState(STATE.Help);
            HelpAssist.Open(HelpControl.STATE.CardBook, SetStateWaitDone);
        });
    }

    protected override void OnClose()
    {
        SaveFavoriteList();
        InfoAssist.SavedInfoPopup = false;
        SceneControl.IsUpdateGC = true;
        HelpAssist.Close();
        foreach (string key in changes)
            BroadcastTunnel<string, bool>.Remove(key, OnChange);
    }

    protected override void OnBack()
    {
        // Until the help has called SetStateWaitDone, a press on back does nothing.
        if ((STATE)State != STATE.WaitDone)
            return;

        SoundFx.Play(AssetControl.SOUND_CLOSE);
        CheckCardGroupNewMark();
        Leave(SceneControl.PrevSceneId);
    }

    public override void Refresh()
    {
        // Cleared before the drawing starts. A change that arrives during it sets the flag again
        // and leads to one more drawing at the next update.
        isStale = false;
        book.Sort();
        sceneView.SetBest(book.BestCardBook);
        sceneView.SetNewMarks(IsMe && IsCollectionNewMark, IsMe && IsGroupNewMark);
        // Draws the page that is open now, so a change to the book doesn't send the player back to
        // the first page.
        ShowPage(sceneView.GroupView.NowPage);
        if (!IsMe)
            return;

        sceneView.MainView.SetFavoriteGroup(FavoritePages);
        sceneView.MainView.RefreshCollection();
    }

    /// <summary>A single new card causes several notifications. The book is drawn once for all of them.</summary>
    void OnChange(bool _) => isStale = true;

    protected override void OnUpdate()
    {
        if (isStale)
            Refresh();
    }

    void Bind()
    {
        sceneView.OnPress(CardBookView.EVENT.AllCard, OnAllCard);
        sceneView.OnPress(CardBookView.EVENT.Inventory, () => Leave(SCENE.Inventory));
        sceneView.OnPress(CardBookView.EVENT.LiveBook, () => Leave(SCENE.LiveThemeBook));
        sceneView.OnPress(CardBookView.EVENT.Help, static () => GuideAssist.Open(GuideType.CardBook, null));
        sceneView.OnPress(CardBookView.EVENT.Store, static () => StoreAssist.Open(StorePopup.TYPE.CardPack));
        sceneView.OnPress(CardBookView.EVENT.BestCardBook, () => OpenDetailPopup(book.BestCardBook));
        // When the choice is cancelled the group is null, and OpenDetailPopup returns without
        // opening anything.
        sceneView.OnPress(CardBookView.EVENT.SelectGroup,
            () => ChangeGroupAssist.Open(
                selectGroupCode: -1, (isOk, code) => OpenDetailPopup(isOk ? GetGroupItem(book.GroupList, code) : null)));
        sceneView.On(CardBookView.EVENT.Tab, (CardBookView.TABTYPE tab) => OnTabButton(tab));
        sceneView.MainView.OnPress(CardBookMainView.EVENT.SelectFavoriteGroup, (GroupItem page) => OnFavoriteGroupFive(page));
        sceneView.MainView.OnPress(CardBookMainView.EVENT.Reward, static (CollectionAchievementDataControl.TYPE type) => GetReward(type));
        sceneView.GroupView.OnPress(CardBookGroupView.EVENT.SelectGroupItem, (GroupItem entry) => OnSelectGroupItem(entry));
        // The step is added to the current page with no range check here, so SetGroupPageSlot
        // receives the sum as it is.
        sceneView.GroupView.OnPress(CardBookGroupView.EVENT.TurnPage, (int step) => ShowPage(sceneView.GroupView.NowPage + step));
    }

    void SetStateWaitDone()
    {
        SetState(STATE.WaitDone);
        sceneView.Show();
        // Comes after Show, so the popup and the card of the bookmark open over contents that are
        // already visible.
        ReturnToBookmark();
        ServerNoticeControl.StartServerNotice();
    }

    /// <summary>Leaves the scene. If the player came from the info card, they return to it.</summary>
    void Leave(SCENE next)
    {
        // Both conditions count. With a saved info card, going to the store of another scene such
        // as the inventory still takes the direct way below.
        if (InfoAssist.SavedInfoPopup && next == SceneControl.PrevSceneId)
        {
            // The next scene is opened here only if the info card closes without a scene change of
            // its own. Otherwise two changes would be asked for.
            InfoAssist.Open(isChangeScene =>
            {
                if (!isChangeScene)
                    SetStateOpenScene(next);
            });
            return;
        }

        LoadingIndicator.Active();
        SetStateOpenScene(next);
    }

    void ShowPage(int page) => sceneView.GroupView.SetGroupPageSlot(book.GroupList, page);

    void OnTabButton(CardBookView.TABTYPE tab)
    {
        // A press on the tab that is already open gives false. It makes no sound and keeps the
        // current page, while a real change starts at page 0.
        if (!sceneView.SetTabView(tab))
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        ShowPage(0);
    }

    void OnFavoriteGroupFive(GroupItem page)
    {
        // A favourite may no longer be on display at the current time. Then the list of favourites
        // is checked instead of opening the page.
        if (page.Group.IsDisplayed(TimeControl.CurrentTime))
            OpenDetailPopup(page);
        else
            DisplayCheckFavoriteList();
    }

    void OnSelectGroupItem(GroupItem entry)
    {
        // An entry without a sub-list is a page itself and opens directly. One with a sub-list
        // opens a chooser first, and the index of the pressed tile picks the page.
        if (entry.SubGroupList is not { } pages)
        {
            OpenDetailPopup(entry);
            return;
        }

        AfterLoading(pages.Select(static page => page.Group.EmblemImagePath), () => ViewControl.OpenPopup(
            CardBookGroupCellView.Chooser, new ChangeGroupPopup.Params
            {
                title = entry.GroupName, itemCount = pages.Count,
                createItemCallback = (_, index, tile) => tile.Get<CardBookGroupCellView>()!.Refresh(pages[index]),
                groupClickedCallback = (chooser, index, _) =>
                {
                    chooser.Close();
                    OpenDetailPopup(pages[index]);
                },
            }));
    }

    void OnAllCard()
    {
        // The press handler below needs the popup, which exists only after OpenPopup returns. It
        // captures the variable, which is filled by the time the player can press.
        Popup? all = null;
        all = ViewControl.OpenPopup<CardBookAllPopup>(
            new NoticeTexts(LocaleCodes.CARD_BOOK_ALL_POP_ICON, LocaleCodes.CARD_BOOK_ALL_POP_TITLE, 0, 0).Into(new CardBookAllPopup.Params
            {
                book = book,
                onClickMissing = ViewPieces.Pressing(() => VisitStore(all!)),
            }));
    }

    static void VisitStore(Popup from)
    {
        from.Hide();
        StoreAssist.Open(StorePopup.TYPE.CardPack, () =>
        {
            // The popup can be closed or destroyed while the store is open. Only one that is still
            // open is shown again, and it is refreshed because a purchase may have changed the
            // cards.
            if (!from.IsAlive() || !from.IsOpened)
                return;

            from.Show();
            from.Refresh();
        });
    }
}
