using Glimmerix.Net;

namespace Glimmerix.Stores;

/// <summary>Opens the store.</summary>
[Unbuilt]
public sealed class StoreAssist
{
    public static StoreAssist? Instance => null;
    public static bool IsViewingStore => false;

    public static void Open(
        StorePopup.TYPE type, Action? callback = null, Action? loadedCallback = null, PaymentCategory category = PaymentCategory.MAX, int code = -1) =>
        callback?.Invoke();

    public static void OpenBGStoreBuyPopup(Action<bool> hideCallBack, Action<bool> callBack, App.Popup popup, short bgCode, bool inappState) =>
        callBack(true);

    public void ResetAudio() { }

    public static void SelectMenu(StoreMenuControl.Data menu) { }

    // Let the player choose a card.
    public static void OpenPointRewardSelectPopup(bool isOpenFromStore, Action? callback) => callback?.Invoke();
    public static void OpenEventSelectCard(bool isOpenFromStore, Action? callback) => callback?.Invoke();
    public static void OpenEventSelectCard(int selectcode, Action? callback) => App.ViewControl.ConfirmEventSelectCardPopup(selectcode, callback);

    /// <summary>Hears true when the store opens, and false when it closes.</summary>
    public static Action<bool>? OnStoreOpen { get; set; }
}
