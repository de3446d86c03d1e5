/*
 * Registers roads that start at the song list and go on to its missions, sorting and folders.
 * OnTheWay names a picture in the middle of a road, and the steps after it lead on to the one
 * named in Add. Settle comes before several of these, so that a panel that was just opened has
 * come to rest.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Music;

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
            game.ChooseSong(101);
            game.Touch("BtnNORMAL");
        });
        Pictures.Add("songs-sort", static game =>
        {
            game.OpenSongs();
            game.Touch("BtnSort");
            game.Settle();
            Pictures.OnTheWay("songs-sort-panel");
            game.Touch("Filter");
        });
        Pictures.Add("songs-folders", static game =>
        {
            game.OpenSongs();
            game.ChooseSong(101);
            game.SortSongs("TabGroups", "First debut");
            game.Settle();
            Pictures.OnTheWay("songs-folders-open");
            game.Touch("BtnSelectGroup");
            game.Settle();
            Pictures.OnTheWay("songs-groups");
            // Takes the label to touch from the first major group in the map, so no name is fixed
            // here; an empty map would throw.
            game.Touch(MajorGroupControl.Map.Values.First().Name);
        });
    }
}
