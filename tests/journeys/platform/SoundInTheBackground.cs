/*
 * Takes a snapshot of the sounds that are playing, pauses and resumes the application, and
 * compares a second snapshot with the first. Listen does this after waiting for the expected
 * volumes, while Minimise alone is used where a sound is just starting or a battle must run on.
 * One test walks from the title through the screens around the lobby, the other goes through a
 * song, its result and a battle.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Net;
using Glimmerix.Platforms;
using static Glimmerix.App.SceneControl;

namespace Glimmerix.Tests;

/// <summary>Sounds stop while the window is minimised, and go on from their place, wherever that happens.</summary>
public sealed class SoundInTheBackground
{
    /// <summary>How far a sound may go on in the frames around minimising and coming back.</summary>
    const double Moment = 0.1;

    /// <summary>
    /// The volume is rounded to one decimal, so it can be compared with 0.7 or 0.1 by ==.
    /// </summary>
    sealed record Sound(int Key, bool IsMusic, double Volume, double Place);

    /// <summary>
    /// Reads the engine anew at each access, so a state to compare with must be stored first. A
    /// play counts as music if its key belongs to a BgmPlayer channel; paused and nearly silent
    /// ones are left out.
    /// </summary>
    static List<Sound> Heard
    {
        get
        {
            AudioEngine engine = MiniAudio.Engine!;
            var music = Enumerable.Range(0, BgmPlayer.Count).Select(static channel => BgmPlayer.GetAt(channel)!.UniqueKey).ToHashSet();
            return
            [
                .. Enumerable.Range(0, engine.PlayMax).Select(engine.FindPlay)
                    .Where(static play => play is { State: PlayState.Playing, Level.Volume: > 0.01f })
                    .Select(play => new Sound(play!.Key, music.Contains(play.Key), Math.Round(play.Level.Volume, 1), play.Position)),
            ];
        }
    }

    [Fact]
    public void OnTheRoadsFromTheLobby()
    {
        using GameRun game = BookJourneys.Collecting((10021, Server.CardGrade.R));
        game.RestartToLogos();
        game.WaitFor(SCENE_TYPE.Title);
        Listen(game, 0.7);
        game.ReachLobby();

        (string Name, Action Begin, double Music, double Other)[] places =
        [
            ("lobby", static () => { }, 0.7, 0),
            ("store", () => game.Touch("BtnStore"), 0.7, 0),
            ("song list", () => game.Touch("BtnReady"), 1, 0),
            ("song video", game.PlaySongVideo, 0.1, 1),
            ("card film", BeginCardFilm, 0.1, 1),
            ("live photo", BeginLivePhoto, 0.1, 1),
            ("advert", BeginAdvert, 0, 1),
        ];
        game.WalkEach(places, place =>
        {
            place.Begin();
            // Minimises once at the very start, when the new sound may not have begun yet, and
            // then again inside Listen when it plays.
            Minimise(game);
            Listen(game, place.Music, place.Other);
            if (Popup.Focused is AdvertPopup)
                game.Go("BtnX", "BtnOk");
        });

        void BeginCardFilm()
        {
            game.OpenCloserLook(10021);
            game.AgreeToDownload();
            game.Touch("BtnPlayVideo");
        }

        void BeginLivePhoto()
        {
            game.OpenLiveBook();
            game.OpenLiveCard(1);
            game.ViewLiveCard();
            game.Touch("BtnVideo");
        }

        void BeginAdvert()
        {
            ADAssist.OfferFreeGift(ADType.Lobby, null);
            game.Settle();
            game.Touch("BtnOk");
            game.GiveBirthday("20000615");
        }
    }

    [Fact]
    public void AroundAPlay()
    {
        using var game = GameRun.Seasoned();
        game.StartSong(101);
        Listen(game, 0, 0.7);
        game.PlaySong();
        game.WaitForResult();
        Listen(game, 0.7);
        game.PassResult();
        game.LeaveResult("BtnLobby");
        game.ReachLobby();
        game.SearchBattle();
        game.WaitFor(SCENE_TYPE.MusicBattleLoading);
        Listen(game, 0, 0.7);

        // Nobody can pause a battle.
        game.WaitForSong();
        game.Wait(1);
        Minimise(game);
        game.Wait(1);
        // Being minimised must not set the song apart from the track's own time: afterwards the
        // two may differ by 0.05 at most.
        Assert.Equal(game.Track.AudioSyncSec, MiniAudioCS.GetSecTime(game.Track.AudioHandle), 0.05);
    }

    /// <summary>Minimises the window while music of this volume plays, and beside it a video or another sound.</summary>
    static void Listen(GameRun game, double music, double other = 0)
    {
        // An other of 0 means that other sounds don't matter, while a music of 0 demands silence,
        // because Loudest gives 0 when there is no sound.
        game.WaitUntil(() => Loudest(isMusic: true) == music && (other == 0 || Loudest(isMusic: false) == other), "The sound", 5);
        game.Wait(0.5);
        List<Sound> before = Heard;
        Minimise(game);
        Assert.Equal(before.Select(static sound => (sound.Key, sound.Volume)), Heard.Select(static sound => (sound.Key, sound.Volume)));
        // Pairs the sounds by their order. One that had played on while minimised would be about
        // 1.5 further, well beyond the 0.1 allowed, and one begun anew would be back near its
        // beginning.
        Assert.All(before.Zip(Heard), static sound => Assert.Equal(sound.First.Place, sound.Second.Place, Moment));

        static double Loudest(bool isMusic) =>
            Heard.Where(sound => sound.IsMusic == isMusic).Select(static sound => sound.Volume).DefaultIfEmpty().Max();
    }

    static void Minimise(GameRun game)
    {
        AppEvents.Pause(true);
        game.Wait(1.5);
        AppEvents.Pause(false);
    }
}
