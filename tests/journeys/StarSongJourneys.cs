/*
 * Opens the star league's songs on a server altered beforehand, and checks where the player ends
 * up: in the play with today's song fetched, or in the lobby when the week's songs are refused.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>The star league's week of songs.</summary>
public sealed class StarSongJourneys
{
    [Fact]
    public void InARegionThatStreamsTodaysSongIsFetchedWithoutAQuestion()
    {
        using var game = GameRun.Seasoned();
        game.Server.Stream();
        game.Restart();
        game.OpenStarLeagueSongs();
        MusicControl.Data today = GameControl.SelectedMusic!;
        // Removed so that the start has something to fetch. Nothing is touched after BtnStart, so
        // a question would hold up the wait below and fail it.
        WWWFile.RemoveFile(today.SoundDownloadPath.FilePath);
        Assert.Same(GlimmerixLeagueControl.Music!.TodayMusicData, today);

        game.Touch("BtnStart");
        game.WaitUntil(() => SceneId == SCENE_TYPE.IngameLoading, "The play");
        Assert.True(today.IsInstalledAll);
    }

    [Fact]
    public void WithoutTheWeeksSongsThePlayerIsBackInTheLobby()
    {
        using var game = GameRun.Seasoned();
        game.Server.Answer("StarLeague.getWeekPlayMusic", ResponseCode.MISSION_EXCEPTION);
        GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Glimmerix;
        OpenScene(SCENE_TYPE.SelectMusicStar);
        game.ReachLobby();
    }
}
