/*
 * Registers scenarios for the song list and the popups reached from it. Most begin with OpenSongs
 * and then pick songs, tabs or buttons, with AtRest or OnTheWay between the steps. Two at the end
 * do without the list: they fill the parameters of a group popup themselves and open it directly.
 * Some entries first create the state they need, such as refused media or a missing sound file.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Tests;

/// <summary>The choice of a song, and what opens from it.</summary>
static class SongPictures
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pictures.Add("songs", static game =>
        {
            game.OpenSongs();
            Pictures.OnTheWay("songs-mission");
            game.Touch("BtnHARD");
            game.ChooseSong(502);
            Pictures.AtRest(game, "songs-locked");
            // Media are refused before song 301 is chosen, so that its content cannot arrive.
            // Behave must come before the next choice, or song 101 would lack its content too.
            game.Server.RefuseMedia();
            game.ChooseSong(301);
            Pictures.AtRest(game, "songs-not-loaded");
            game.Server.Behave();
            game.ChooseSong(101);
            game.Touch("BtnNORMAL");
        });
        Pictures.Add("songs-sort", static game =>
        {
            game.OpenSongs();
            game.Touch("BtnSort");
            Pictures.AtRest(game, "songs-sort-panel");
            game.Touch("Filter");
        });
        Pictures.Add("songs-folders", static game =>
        {
            game.OpenSongs();
            game.ChooseSong(101);
            game.SortSongs("TabGroups", "Earliest debut");
            Pictures.AtRest(game, "songs-folders-open");
            game.Touch("BtnSelectGroup");
            Pictures.AtRest(game, "songs-groups");
            // The first group of the map is touched by its own name, so no name is fixed here.
            game.Touch(MajorGroupControl.Map.Values.First().Name);
        });
        Pictures.Add("songs-download", static game =>
        {
            game.OpenSongs();
            game.Touch("BtnChallenge");
            Pictures.AtRest(game, "songs-challenge");
            game.Touch(game.SongRow(GameControl.SelectedMusicCode).detail);
            Pictures.AtRest(game, "songs-facts");
            game.Touch("BtnOk");
            // With its sound file gone from the device, the selected song has to be downloaded
            // when BtnStart is touched. The file must be removed before that touch.
            WWWFile.RemoveFile(GameControl.SelectedMusic!.SoundDownloadPath.FilePath);
            game.Touch("BtnStart");
        });
        Pictures.Add("songs-anniversary", static game =>
        {
            game.OpenSongs();
            // Picks the song with the highest bonus, the first one on a tie, instead of fixing a
            // code that may have no bonus. The list must not be empty.
            game.Touch(game.SongRow(MusicControl.DisplayList.MaxBy(static song => song.AnniversaryBonusValue)!.Code).anniversary);
        });
        Pictures.Add("songs-contents", static game =>
        {
            game.OpenSongs();
            game.Touch(game.SongRow(101).detail);
            Pictures.AtRest(game, "songs-contents-photos");
            // Contents are found by their visible titles, so renaming one in the song's data
            // breaks these steps.
            game.Touch("On the roof");
            Pictures.AtRest(game, "songs-contents-mission");
            game.Touch("BtnOk");
            game.ViewSongContent("Between takes");
            Pictures.OnTheWay("songs-contents-photo");
            game.Back();
            game.Touch("Facts");
            Pictures.AtRest(game, "songs-contents-facts");
            game.Touch("Backstage");
            game.ViewSongContent("The chorus, danced");
        });
        Pictures.Add("songs-star-league", static game => game.OpenStarLeagueSongs());

        // Events and the inventory open these two.
        Pictures.Add("songs-groups-event", static _ =>
        {
            // The range needs at least four groups and throws with fewer. The popup asks for as
            // many tiles as the slice holds, so the callback's index stays within it.
            List<InventoryControl.GroupItem> groups = InventoryControl.DisplayGroupList[..4];
            var p = new ChangeEventSelectGroupPopup.Params
            {
                title = LocaleControl.GetString(LocaleCodes.SELECT_CARD_GROUP_POP_TITLE), itemCount = groups.Count,
                eventSelectDesc = LocaleControl.GetString(LocaleCodes.CARDBOOK_GROUP_SELECT_BTN_TEXT),
                createItemCallback = (_, index, tile) => GroupTiles.Show(tile, groups[index]),
            };
            GroupTiles.Open(p, groups, parent: null, static _ => { }, "Custom/Popup_Event_SelectGroup");
        });
        Pictures.Add("songs-groups-switch", static _ =>
        {
            // First throws if no entry has subgroups. The item count is fixed at 2, so the entry
            // found must have at least two. The last argument of Set is true for index 0, in step
            // with selectedIndex.
            InventoryControl.GroupItem major = InventoryControl.DisplayGroupList.First(static entry => entry.IsSubGroup);
            ViewControl.OpenPopup<SelectSubGroupPopup>(new SelectSubGroupPopup.Params
            {
                title = major.ProfileGroupName, btnOkText = LocaleControl.GetString(LocaleCodes.COMMON_OK), itemCount = 2,
                selectedIndex = 0,
                createItemCallback = (_, index, tile) => tile.Get<SubGroupView>()!
                    .Set(major.SubGroupList![index].GroupEmblemPath, major.SubGroupList[index].ProfileGroupName, index == 0),
            });
        });
    }
}
