using Glimmerix.Lobby;
using Glimmerix.Platforms;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Ui.Kit;

namespace Glimmerix.App;

/// <summary>Small things that all screens share: tips for loading, where the player came from, how the screen is set up.</summary>
public static partial class ViewControl
{
    const string TipTermKey = "tip_Term";

    static readonly TipOrder playTips = new(), battleTips = new();

    // How many tips there are of each kind.
    public static int LoadingTipCount { get; set; } = 16;
    public static int LoadingTipStarCount { get; set; } = 4;
    public static int LoadingTipMusicBattleCount { get; set; } = 5;

    // These tell the lobby that the player comes from the title, from a result, or has just signed in again. The lobby resets them.
    public static bool IsEscapeTitle { get; set; }
    public static bool IsEscapeResult { get; set; }
    public static bool IsRelogin { get; set; }

    /// <summary>Seconds for each tip.</summary>
    public static float LoadingTipTerm
    {
        get => Preferences.GetFloat(TipTermKey, 5);
        set
        {
            Preferences.SetFloat(TipTermKey, value);
            Preferences.Save();
        }
    }

    public static string GetLoadingTip() => GameControl.IsGlimmerixLeague
        ? playTips.Next(LoadingTipStarCount, LocaleCodes.LOADING_TIP_STAR_TEXT1)
        : playTips.Next(LoadingTipCount, LocaleCodes.LOADING_TIP_TEXT1);

    /// <summary>One of the first <paramref name="count"/> tips.</summary>
    public static string GetLoadingTip(int count) => playTips.Next(Math.Min(LoadingTipCount, count), LocaleCodes.LOADING_TIP_TEXT1);
    public static string GetMusicBattleLoadingTip() => battleTips.Next(LoadingTipMusicBattleCount, LocaleCodes.MUSIC_BATTLE_TIP_TEXT1);

    /// <summary>All numbers below the count, in random order.</summary>
    public static int[] GenerateLoadingTip(int count)
    {
        int[] order = [.. Enumerable.Range(0, Math.Max(0, count))];
        Random.Shared.Shuffle(order);
        return order;
    }

    /// <summary>Every tip comes once before any comes again.</summary>
    sealed class TipOrder
    {
        int[] order = [];
        int next;

        public string Next(int count, int firstText)
        {
            if (order.Length != count || next >= order.Length)
                (order, next) = (GenerateLoadingTip(count), 0);

            return order.Length == 0 ? "" : Say(firstText + order[next++]);
        }
    }

    /// <summary>Sets the screen up, when the top bar opens.</summary>
    public static void InnerOpen()
    {
        PavoPosition.Setup(1136, 640);
        Input.Multitouch = false;
        (UICamera.EnableProcessTouch, UICamera.EnableProcessOthers) = (true, true);
    }

    /// <summary>Opens a web page inside the game, after some seconds in which nothing can be touched.</summary>
    public static void OpenWebBrowser(string url, float delay, bool useIndicator)
    {
        if (useIndicator)
            LoadingIndicator.Active();

        Wait.Active(delay, isUsingLock: true, _ =>
        {
            if (useIndicator)
                LoadingIndicator.Complete();
            UriExecuteControl.OpenUrlSafe(url, external: false);
        });
    }

    /// <summary>Hides popups and buttons for a message that must not be covered.</summary>
    public static void HideTopViewAndLobbyButton()
    {
        TopViewControl.Instance?.HideSceneLayout();
        if (SceneControl.SceneId == SceneControl.SCENE_TYPE.Lobby)
            SceneControl.SceneObject.Live()?.Get<LobbyView>()?.SetMenuButton(false);
        PopupRoot.Instance?.HideAllPopup();
    }
}
