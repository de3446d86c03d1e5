/*
 * Runs the life of the top bar and records what locks the screen. Instance finds the component or
 * adds it to the root object. Open binds the buttons, subscribes refreshers and lock receivers to
 * their broadcasts and hands the popups their sounds; Close takes the subscriptions back. Lock
 * broadcasts end in OnScreenLocked, which keeps one bit for each key.
 */
using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.Stores;

namespace Glimmerix.App;

/// <summary>
/// Controls the top bar: updates its numbers, opens what its buttons stand for, and shows it with the background of each scene. It also
/// knows whether anything locks the screen.
/// </summary>
public sealed partial class TopViewControl : Component
{
    /// <summary>
    /// Both ends are included. The keys between them have to be consecutive numbers, because a
    /// key's distance from the first one is its bit.
    /// </summary>
    const int FirstLock = BroadcastKey.LockPopup, LastLock = BroadcastKey.LockScene;

    static TopViewControl? instance;

    (string Key, Action<object[]> Receiver)[] refreshers = [];
    (int Key, Action<bool> Receiver)[] locks = [];

    public TopView? topView;

    /// <summary>
    /// Null as long as the root object doesn't exist, so callers have to check. A reference to a
    /// destroyed component is looked up again.
    /// </summary>
    public static TopViewControl? Instance
    {
        get
        {
            if (instance.IsAlive())
                return instance;

            if (World.FindRoot(SceneControl.SceneName[0]) is not { } game)
                return null;

            // Prefers a component that is already there, so that a second one isn't added. A new
            // one finds its view by path, which must match the names in GameTemplate.
            return instance = game.Get<TopViewControl>()
                ?? game.Add(new TopViewControl { topView = game.FindComponent<TopView>("ForegroundSystemCanvas/Layout/TopView") });
        }
    }

    public bool IsOpened { get; private set; }

    public uint ScreenLockFlags { get; private set; }

    public void Open()
    {
        // Drops earlier subscriptions first; without this, a second Open would register every
        // receiver twice.
        Close();
        IsOpened = true;
        BindButtons();
        topView.Live()?.SetLeagueActive();
        SetSwitchPay();

        refreshers = Refreshers();
        foreach ((string key, Action<object[]> receiver) in refreshers)
            BroadcastTunnel<string, object[]>.Add(key, receiver);

        // Each receiver captures its own key, so one made later wouldn't equal the one subscribed.
        // Close therefore needs this very array.
        locks = [.. Enumerable.Range(FirstLock, LastLock - FirstLock + 1)
            .Select(key => (key, (Action<bool>)(on => OnScreenLocked(key, on))))];
        foreach ((int key, Action<bool> receiver) in locks)
            BroadcastTunnel<int, bool>.Add(key, receiver);

        Popup.OnPopupShowEvents += OnShowPopupEvent;
        Popup.CloseSound = AssetControl.SOUND_CLOSE;
        Popup.CancelSound = AssetControl.SOUND_CANCEL;
        Popup.DecideSound = AssetControl.SOUND_DECIDE;
        Popup.SelectSound = AssetControl.SOUND_SELECT;
        StorePopup.BGM_SHOP = AssetControl.BGM_SHOP;
        _2DSystem.Resize(0, 0);
        ViewControl.InnerOpen();
    }

    public void Close()
    {
        // Makes repeated calls harmless, which Open and Destroying rely on.
        if (!IsOpened)
            return;

        IsOpened = false;
        foreach ((string key, Action<object[]> receiver) in refreshers)
            BroadcastTunnel<string, object[]>.Remove(key, receiver);
        foreach ((int key, Action<bool> receiver) in locks)
            BroadcastTunnel<int, bool>.Remove(key, receiver);

        Popup.OnPopupShowEvents -= OnShowPopupEvent;
    }

    protected override void Destroying()
    {
        Close();
        // Only clears the reference if it is this component, so that a newer one isn't forgotten.
        if (instance == this)
            instance = null;
    }

    /// <summary>
    /// The first key has bit 1, and the key two after it has 1 &lt;&lt; 2 = 4. With flags of 1,
    /// locking that key gives 5 and releasing it gives 1 again. Locks aren't counted: one release
    /// clears a key that was locked twice. Keys outside the range are ignored.
    /// </summary>
    public void OnScreenLocked(int evt, bool on)
    {
        if (evt is < FirstLock or > LastLock)
            return;

        uint flag = 1u << (evt - FirstLock);
        ScreenLockFlags = on ? ScreenLockFlags | flag : ScreenLockFlags & ~flag;
    }

    /// <summary>
    /// An open popup hides the scene behind it. The scenery is updated after either change, so that
    /// it follows the new state.
    /// </summary>
    static void OnShowPopupEvent(bool show)
    {
        if (show)
            SceneControl.HideScene();
        else
            SceneControl.ShowScene();

        SceneControl.SceneInstance?.SceneViewComponent.Live()?.UpdateScenery();
    }

    public void TouchLockEnable(bool enable) => topView.Live()?.TouchLockEnable = enable;
    public void RefreshHelpButton(bool isShow) => topView.Live()?.RefreshHelpButton(isShow);
    public void RefreshShareButton(bool isShow) => topView.Live()?.RefreshShareButton(isShow);

    public void SetSwitchPay() => topView.Live()?.SetSwitchLeaguePay();

    public void OnMoreAreaClose() => topView.Live()?.SetCancelArea(false);
    public void PlayConsumeTicket(int count, int minus, Action? callback) => topView.Live()?.PlayConsumeTicket(count, minus, callback);

    /// <summary>How many songs the player can still play.</summary>
    public void GetPlayItemCount(out int count) => count = UserControl.Headphone;
}
