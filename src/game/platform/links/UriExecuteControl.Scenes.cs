/*
 * Carries out the link commands that change the scene. What the next scene should show, such as a
 * song, a league mode or a lobby view, is first stored in shared controls, and only then is the
 * scene opened, so this order has to stay. Ok is handed to the scene change as its callback
 * instead of being called here. Commands that can't open their scene show a notice instead.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.LiveThemes;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Session;
using static Glimmerix.App.SceneControl;
using static Glimmerix.Storage.LocaleCodes;
using Preset = Glimmerix.Session.GameControl.URI_MUSIC_TYPE;

namespace Glimmerix.Platforms;

// The commands that lead to another scene.
public static partial class UriExecuteControl
{
    const int PersonalLobby = 1;

    static void ChangeScene(SCENE_TYPE scene, Link link)
    {
        LoadingIndicator.Active();
        OpenScene(scene, changing: link.Ok);
    }

    static void OpenSelectMusicScene(Link link)
    {
        bool isSong = link["music"] != null;
        // Reset first, so that the choice of an earlier link doesn't remain when this one has no
        // usable code.
        GameControl.UriMusicType = Preset.None;
        // A song takes precedence over a group. Its group is looked up, and if that group is
        // hidden, the preset stays None. A song without data has no group to check, so its code is
        // still passed on.
        if (int.TryParse(link[isSong ? "music" : "group"], out int code)
            && !((isSong ? MusicControl.GetData(code)?.GroupCode : code) is { } group && CardControl.IsUnExposeGroup(group)))
            (GameControl.UriMusicType, GameControl.UriCode) = (isSong ? Preset.Music : Preset.Group, code);
        // A missing difficulty, or one outside 0 to HARD, leaves the player's current choice.
        if (short.TryParse(link["difficult"], out short difficult) && difficult is >= 0 and <= (short)Difficult.HARD)
            GameControl.SelectedDifficult = (Difficult)difficult;

        // Only the Glimmerix mode is replaced, since it belongs to the other selection scene;
        // other modes stay as they are.
        if (GameControl.LeagueMode == GameControl.LEAGUE_TYPE.Glimmerix)
            GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserLeague);
        ChangeScene(SCENE_TYPE.SelectMusic, link);
    }

    static void OpenSelectMusicStarScene(Link link)
    {
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Glimmerix;
        ChangeScene(SCENE_TYPE.SelectMusicStar, link);
    }

    static void OpenInventoryScene(Link link)
    {
        // Without a valid team the group selected before stays.
        if (int.TryParse(link["team"], out int group))
            InventoryControl.SelectedGroupCode = group;
        LoadingIndicator.Active();
        OpenScene(SCENE_TYPE.Inventory, link.Ok);
    }

    static void OpenCardBookScene(Link link)
    {
        (CardBookControl.SharedInfo = CardBookControl.MyInfo)?.Sort();
        ChangeScene(SCENE_TYPE.CardBook, link);
    }

    static void OpenLiveThemeScene(Link link)
    {
        if (!LiveThemeControl.IsLiveThemeOpen)
        {
            NothingToShow(link);
            return;
        }

        LoadingIndicator.Active();
        SceneInstance?.SetStateOpenScene(SCENE_TYPE.LiveThemeBook, changing: link.Ok);
    }

    static void OpenMylobbyScene(Link link)
    {
        // From another scene the view is set before the lobby opens. Inside the lobby a broadcast
        // asks for the personal view and carries ClosePopups along, and if that view is already
        // set, only the popups close. The last two cases give no result.
        if (SceneId != SCENE_TYPE.Lobby)
        {
            GameControl.MyLobbyViewType = PersonalLobby;
            OpenScene(SCENE_TYPE.Lobby, changing: link.Ok);
        }
        else if (GameControl.MyLobbyViewType != PersonalLobby)
        {
            BroadcastTunnel<string, Action>.Notify(BroadcastKey.LobbyMyLobby, ClosePopups);
        }
        else
        {
            ClosePopups();
        }
    }

    static void Relogin(Link link)
    {
        LoadingIndicator.Active();
        LoginControl.LoginAuto((result, granted) =>
        {
            LoadingIndicator.Complete();
            // After a failed login the notice leads to a restart of the game, so the link gets no
            // result.
            if (!result.IsOk)
            {
                var failed = new NoticeTexts(
                    NAME_EVENT_RESTART_POP_ICON, NAME_EVENT_RESTART_POP_TITLE, NAME_EVENT_RESTART_POP_MSG, NAME_EVENT_RESTART_POP_BTN1);
                ViewControl.OpenNoticePopup(failed.ToParams(), static _ => SystemControl.Reset());
            }
            else if (granted != null)
            {
                // Goods granted by the login are shown first, and the lobby opens from the
                // callback of that display.
                ProvideControl.Show(granted, ProvideControl.Param.Standard, _ => OpenLobby());
            }
            else
            {
                OpenLobby();
            }
        });

        void OpenLobby()
        {
            // Set before the scene is opened, so that the lobby can already see it.
            ViewControl.IsRelogin = true;
            OpenScene(SCENE_TYPE.Lobby, link.Ok);
        }
    }
}
