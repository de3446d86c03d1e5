using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>One visit to the store. It prepares the store, keeps its products up to date, and handles the purchases.</summary>
public sealed partial class StoreAssist
{
    const int StockSeconds = 60, MostDays = 9999;

    readonly StoreMusic music = new();
    PaymentCategory onlyCategory;
    StorePopup? popup;
    Action? closed;

    /// <summary>Whether this visit has shown the busy overlay, and has to close it.</summary>
    bool isOwnWait;

    /// <summary>The catalogue's list from which the shown products were made.</summary>
    object? shownList;

    public static StoreAssist? Instance { get; private set; }
    public static bool IsViewingStore => Instance?.popup.Live() is { IsOpened: true };

    /// <summary>Called with true when the store opens, and with false when it closes.</summary>
    public static Action<bool>? OnStoreOpen { get; set; }

    /// <summary>Whether the store is hidden behind another popup.</summary>
    internal bool IsAside => popup?.IsHidden != false;

    StorePopup storePopup => popup!;

    /// <param name="callback">Called when the store has closed, or couldn't be opened.</param>
    /// <param name="code">The code of a menu. Without it, the first menu of this type is opened.</param>
    public static void Open(
        StorePopup.TYPE type, Action? callback = null, Popup.OnLoadedCallback? loadedCallback = null,
        PaymentCategory category = PaymentCategory.MAX, int code = -1)
    {
        InfoAssist.SavedInfoPopup = false;
        if (!IsViewingStore)
        {
            // If another visit is still being prepared, this one takes over its callback and its busy overlay.
            Instance = new StoreAssist
            {
                onlyCategory = category, closed = Instance?.closed + callback, isOwnWait = Instance?.isOwnWait == true,
            };
            Instance.Start(type, (short)code, loadedCallback);
            return;
        }

        StorePopup open = Instance!.storePopup;
        Instance.closed += callback;
        open.ToFront();
        open.Show();
        open.SetState(MenuFor(type, (short)code)!);
        loadedCallback?.Invoke(open);
    }

    public static void SelectMenu(StoreMenuControl.Data menu) => Instance?.popup.Live()?.SelectParentsMenu(menu);

    /// <summary>Needed for a restart: a visit that is still being prepared has no popup that could end it by closing.</summary>
    public static void Close() => Instance?.Close(isAnswered: false);

    static StoreMenuControl.Data? MenuFor(StorePopup.TYPE type, short code) =>
        StoreMenuControl.Find(code) ?? StoreMenuControl.FirstOf(type) ?? StoreMenuControl.FirstOf(StorePopup.TYPE.NewBanner);

    void Start(StorePopup.TYPE type, short code, Popup.OnLoadedCallback? loadedCallback)
    {
        isOwnWait |= !LoadingIndicator.IsActive;
        if (isOwnWait)
            LoadingIndicator.Active();
        CardStoreControl.SortDisplayList();
        StoreMenuControl.Open();
        MyLobbyControl.Open();

        StoreControl.GetPointRewardInfo(static _ => { }, loginState: false);
        if (StoreControl.IntervalSeconds >= StockSeconds)
            StoreControl.GetLimitedBuyCount(static _ => { });

        // The server answers in the order of the calls, so this is the last answer.
        MyLobbyControl.getMyLobbyBgList(result =>
        {
            if (Instance != this)
                return;

            if (!result.IsOk || MenuFor(type, code) is not { } menu)
            {
                LoadingIndicator.Complete();
                isOwnWait = false;
                ViewControl.OpenNoticePopup(Notices.LoadFailed.ToParams(), _ => Close(isAnswered: true));
                return;
            }

            StoreMusic.Prepare();
            AssetControl.PreloadTexture([FirstNews], null);
            AssetControl.PreloadTexture(Pictures(), () =>
            {
                if (Instance != this)
                    return;

                MyLobbyControl.SortTypeReset();
                if (isOwnWait)
                    LoadingIndicator.Complete();
                isOwnWait = false;

                var p = new StorePopup.Params
                {
                    flow = this, menu = menu, recycle = false, icon = Say(STORE_BUY_POP_ICON),
                    title = Say(STORE_TITLE),
                };
                popup = ViewControl.OpenPopup<StorePopup>(p, (_, _) => Close(isAnswered: true), loaded =>
                {
                    OnStoreOpen?.Invoke(true);
                    music.Start();
                    loadedCallback?.Invoke(loaded);
                    VoiceControl.TryPlay(VoiceControl.VoiceType.Store_Open, new CancellableSignal(() => Instance != this));
                    music.YieldToVoice();
                    if (MyStoreInfoControl.IsSellTimeEndPopup)
                        MyStoreInfoControl.SetSellTimeEnd();
                });
            }, areFewShown: true);
        });
    }

    /// <summary>The large picture on the store's first page.</summary>
    static WWWFile.DownloadPath? FirstNews => StoreNewsControl.DisplayList.FirstOrDefault()?.ProductImagePath;

    static IEnumerable<WWWFile.DownloadPath?> Pictures()
    {
        IProduct[] products =
        [
            .. RecommendStoreControl.DisplayList, .. DiamondStoreControl.DisplayList, .. RhythmPointStoreControl.DisplayList,
            .. HeadphoneStoreControl.DisplayList, .. CardStoreControl.DisplayList, .. SpecialStoreControl.DisplayList,
        ];
        return
        [
            .. products.SelectMany(static product => new[] { product.ProductImagePath, product.ProductBGImagePath }),
            .. CardStoreControl.DisplayList.Select(static pack => pack.IconPath),
            .. DiamondStoreControl.DisplayList.Select(static pack => pack.EventAt(TimeControl.CurrentTime))
                .SelectMany(static bonus => new[] { bonus?.ProductImagePath, bonus?.ProductBgImagePathPath }),
            CardInvenExpandStoreControl.Find(UserControl.CardInvenExpandCount)?.ProductImagePath,
            FirstNews,
        ];
    }

    /// <summary>Called whenever the popup is gone. If a new scene removes it, there is no result callback.</summary>
    internal void OnPopupGone()
    {
        Close(isAnswered: false);
        if (GameControl.MyLobbyViewType == 1 && SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby)
            BroadcastTunnel<string, object[]>.Notify(BroadcastKey.LobbyShowLobby);
    }

    void Close(bool isAnswered)
    {
        if (Instance != this)
            return;

        Instance = null;
        if (popup != null)
            music.End();
        PointRewardControl.ClearInfo();
        SpecialStoreControl.UpdateDisplayList(PaymentCategory.MAX, small: false, parents: -1);
        OnStoreOpen?.Invoke(false);
        if (isAnswered)
            closed?.Invoke();
    }

    /// <summary>Updates the shown page when sales begin or end, and on a new day, when the daily limits start again.</summary>
    internal void Update(StorePopup store)
    {
        switch (store.mType)
        {
            case StorePopup.TYPE.NewBanner when StoreNewsControl.IsUpdateDisplayList():
                StoreNewsControl.UpdateDisplayList();
                store.Return();
                break;
            case StorePopup.TYPE.Recommend when RecommendStoreControl.IsUpdateBuyCount():
            case StorePopup.TYPE.Special when SpecialStoreControl.IsUpdateBuyCount():
                Refetch(store);
                return;
            case StorePopup.TYPE.Recommend when PointRewardControl.IsUpdateDisplayList():
                PointRewardControl.UpdateDisplayList();
                Refetch(store);
                return;
            case StorePopup.TYPE.Recommend
                when RecommendStoreControl.IsUpdateDisplayList() || shownList != RecommendStoreControl.DisplayList:
                shownList = RecommendStoreControl.DisplayList;
                Refetch(store);
                return;
            case StorePopup.TYPE.Diamond when DiamondStoreControl.RefreshTime < TimeControl.CurrentTime:
                DiamondStoreControl.UpdateDisplayList();
                store.Return();
                break;
            case StorePopup.TYPE.CardPack when CardStoreControl.IsUpdateDisplayList():
                CardStoreControl.SortDisplayList();
                store.Return();
                break;
            case StorePopup.TYPE.Special when SpecialStoreControl.IsUpdateDisplayList() || shownList != SpecialStoreControl.DisplayList:
                SpecialStoreControl.UpdateDisplayList(onlyCategory, small: false, parents: -1);
                store.Return();
                break;
        }

        if (StoreMenuControl.IsUpdateDisplayList() || StoreMenuControl.IsUpdateDisplayList_ForBanner(store.CurrentMenu.Code))
        {
            StoreMenuControl.UpdateDisplayListAll();
            store.RefreshMenuList();
            store.Return();
        }
    }

    /// <summary>Asks for counts, points and stocks again, then returns to the store.</summary>
    static void Refetch(StorePopup store)
    {
        StoreControl.GetBuyCount(static _ => { });
        StoreControl.GetPointRewardInfo(static _ => { }, loginState: false);
        StoreControl.GetLimitedBuyCount(LoadingIndicator.Until(_ =>
        {
            RecommendStoreControl.UpdateDisplayList();
            store.Return();
        }));
    }

    /// <summary>Returns the text for the remaining time. It is empty if that is more than <see cref="MostDays"/> days.</summary>
    internal static string TimeLeft(DateTime end)
    {
        TimeSpan left = end > TimeControl.CurrentTime ? end - TimeControl.CurrentTime : TimeSpan.Zero;
        return left.TotalDays > MostDays ? "" : TimeControl.GetTimeLeftString(STORE_REMAIN_TIME, left);
    }
}
