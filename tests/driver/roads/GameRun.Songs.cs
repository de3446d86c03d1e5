using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Session;

namespace Glimmerix.Tests;

/// <summary>The ways to a song.</summary>
sealed partial class GameRun
{
    public static SelectMusicView SongView => (SelectMusicView)SceneControl.SceneInstance!.SceneViewComponent!;

    /// <summary>From the lobby to the list of songs, until it takes touches.</summary>
    public void OpenSongs()
    {
        Touch("BtnReady");
        WaitForSongs();
    }

    /// <summary>From the lobby to the star league's week, as its link leads there.</summary>
    public void OpenStarLeagueSongs()
    {
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Glimmerix;
        SceneControl.OpenScene(SceneControl.SCENE_TYPE.SelectMusicStar);
        WaitForSongs();
    }

    public void WaitForSongs() => WaitUntil(
        () => IsIdle && SceneControl.SceneInstance is SelectMusicScene { State: (int)SelectMusicScene.STATE.WaitDone }
            && !SongView.IsTouchLockActive,
        "The list of songs");

    /// <summary>Brings a song's row into view, and answers it.</summary>
    public SelectMusicItemView SongRow(int code)
    {
        WaitUntil(() => !SongView.IsTouchLockActive, "The rows' arrival");
        int index = SelectMusicControl.FindMusicIndex(code);
        if (index < 0)
            Fail($"Song {code} is not in the list.");

        SongView.slotView.JumpToDataIndex(index, isTween: false);
        Step();
        return ((SelectMusicSlotCellView)SongView.slotView.scroller.Find(index)!).item!;
    }

    public void ChooseSong(int code)
    {
        Touch(SongRow(code).album.musicName);
        Wait(0.4);
    }

    /// <summary>From the lobby to a song's video, and plays it.</summary>
    public void PlaySongVideo()
    {
        OpenSongs();
        ChooseSong(101);
        Touch(SongRow(101).detail);
        Settle();
        Touch("Backstage");
        ViewSongContent("The chorus, danced");
        Touch("BtnPlay");
    }

    /// <summary>Opens a photo or video of the song whose popup is open, through its download if it needs one.</summary>
    public MusicInfoContentViewPopup ViewSongContent(string name)
    {
        Touch(name);
        WaitUntil(() =>
        {
            if (Popup.Focused is not (MusicInfoContentViewPopup or MusicInfoPopup) && CanTouch("BtnOk"))
                Touch("BtnOk");
            return Popup.Focused is MusicInfoContentViewPopup;
        }, "The viewer");
        Settle();
        return (MusicInfoContentViewPopup)Popup.Focused!;
    }

    /// <summary>Picks a menu button of the popup of orders.</summary>
    /// <param name="tab">"TabSongs" or "TabGroups".</param>
    public void SortSongs(string tab, string order)
    {
        Touch("BtnSort");
        Touch("Entries/Sort");
        Touch(tab);
        Touch(order);
        Settle();
    }
}
