/*
 * Plays silent files through MiniAudioCS, BgmPlayer, SoundFx and VoiceControl to check when sounds
 * start, end and free their channels. The constructor sets the test clock and writes the files
 * before it starts the engine, then creates the two players on top. Time moves only through Pass,
 * and what the engine warns of or reports is collected in errors. All of these classes keep static
 * state, so Dispose has to put everything back for the next test.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Native;
using Glimmerix.Sounds;
using Glimmerix.Storage;
using Glimmerix.Util;
using static Glimmerix.Native.MiniAudio;

namespace Glimmerix.Tests.App;

/// <summary>Music, effects and their rules, over the engine without a device. The clock stands until a test moves it.</summary>
public sealed class AudioTests : IDisposable
{
    const string Music = "music.ogg", OtherMusic = "other.ogg", Effect = "effect.ogg";
    const float MusicSeconds = 4;

    /// <summary>
    /// Music lasts 4 seconds and an effect half a second; the times passed in the tests are chosen
    /// around these lengths.
    /// </summary>
    static readonly byte[] music = Silence(MusicSeconds), effect = Silence(0.5f);

    readonly TestClock clock = new();
    /// <summary>
    /// xUnit makes a new instance for each test, so each has a folder of its own and can delete it
    /// at the end.
    /// </summary>
    readonly string folder = Directory.CreateDirectory(Path.Combine(TestProcess.Folder, Guid.NewGuid().ToString("N"))).FullName;
    readonly List<string> errors = [];

    public AudioTests()
    {
        MiniAudio.Clock = clock;
        Write(Music, music);
        Write(OtherMusic, music);
        Write(Effect, effect);
        MiniAudioCS.StartUp(logFunc: null, errors.Add, errors.Add);
        BgmPlayer.Create("file://" + folder);
        // The folder is given with backslashes here and with slashes above, so both spellings have
        // to work.
        SoundFx.Create("file://" + folder.Replace('/', '\\'));
    }

    /// <summary>
    /// The players go before the engine that they use, and the files only after the engine has let
    /// go of them. The two sound switches are static and some tests turn them off.
    /// </summary>
    public void Dispose()
    {
        SoundFx.Destroy();
        BgmPlayer.Destroy();
        MiniAudioCS.CleanUp();
        MiniAudio.Clock = TimeProvider.System;
        BgmPlayer.IsBgmSound = BgmPlayer.IsEffectSound = true;
        Directory.Delete(folder, recursive: true);
    }

    void Write(string name, byte[] sound) => File.WriteAllBytes(Path.Combine(folder, name), sound);

    /// <summary>The encoder fails once it has been used at another rate: all tests of this program take the same.</summary>
    static byte[] Silence(float seconds)
    {
        float[] samples = new float[(int)(seconds * 44_100)];
        return OggWriter.Encode(samples, samples, 44_100);
    }

    /// <summary>
    /// The clock moves first, so that the engine sees the sounds that have ended by then; BgmPlayer
    /// comes last and can clear away what the engine has finished.
    /// </summary>
    void Pass(double seconds)
    {
        clock.Seconds += seconds;
        MiniAudioCS.Update();
        BgmPlayer.Update();
    }

    static float Position(MiniAudioCS? audio) => MiniAudioCS.GetSecTime(audio!.Handle);

    /// <summary>
    /// OpenSL is taken before Android Legacy, and Legacy before a device of another name. Failing
    /// both it is the first, and an empty list gives 0 as well.
    /// </summary>
    [Theory]
    [InlineData(1, "Android Legacy", "OpenSL", "Other")]
    [InlineData(1, "Other", "Android Legacy")]
    [InlineData(0, "Other", "Third")]
    [InlineData(0)]
    public void DeviceIsChosenByName(int expected, params string[] names) => Assert.Equal(expected, MiniAudioCS.ChooseDevice(names));

    [Fact]
    public void EffectsCloseThemselvesWithoutAWord()
    {
        SoundFx.Play(Effect);
        SoundFx.Play(Effect);
        Assert.Equal(2, MiniAudioCS.GetPlayCount());
        Pass(0.6);
        // After 0.6 seconds both effects have ended by themselves, so nothing is left to stop.
        Assert.Equal(0, MiniAudioCS.StopOneshotPlayings());

        BgmPlayer.IsEffectSound = false;
        SoundFx.Play(Effect);
        Assert.Equal(0, MiniAudioCS.GetPlayCount());
        // The switch for effects doesn't silence a voice, which still gets a handle.
        Assert.InRange(SoundFx.PlayVoice(Path.Combine(folder, Effect)), 0, 32);
        Assert.Empty(errors);
    }

    [Fact]
    public void StreamPlaysAgainFromWhereItIsAsked()
    {
        MiniAudioCS audio = MiniAudioCS.OpenOneshot(Path.Combine(folder, Music), streaming: true)!;
        Assert.Equal(audio.Handle, audio.Play(1, 0.5f, 0, looping: false));
        Pass(1);
        // Playing a stream that is already running moves it to second 2 and takes the new volume.
        // Three more seconds carry it past its end at 4, after which the same handle can be played
        // again.
        audio.Play(0.3f, 0.5f, 2, looping: false);
        Assert.Equal((2, 0.3f), (Position(audio), MiniAudioCS.GetVolume(audio.Handle)));
        Pass(3);
        Assert.Equal(MINA_STATE_STOPPED, MiniAudioCS.GetState(audio.Handle));
        Assert.Equal(audio.Handle, audio.Play(1, 0.5f, 1, looping: false));
        Assert.Equal(1, Position(audio));

        MiniAudioCS.CloseAll();
        // Once CloseAll has taken the channel away, the object refuses with -1 or false, and
        // without an error.
        Assert.Equal(-1, audio.Play(1, 0.5f, 0, looping: false));
        Assert.False(audio.Close());
        Assert.Equal(MiniAudioCS.PLAYTYPE.None, audio.PlayType);
        Assert.Empty(errors);
    }

    [Fact]
    public void ObjectWhoseHandleWentToAnotherSoundLeavesItAlone()
    {
        MiniAudioCS old = MiniAudioCS.OpenOneshot(Path.Combine(folder, Music), streaming: true)!;
        int handle = old.Handle;
        // Stopping by handle goes past the object, which still holds the number. The loop then
        // opens streams until one is given that same number, so that two objects claim it.
        MiniAudioCS.Stop(handle);
        MiniAudioCS next;
        do
            next = MiniAudioCS.OpenOneshot(Path.Combine(folder, Music), streaming: true)!;
        while (next.Handle != handle);
        next.Play(1, 0.5f, 0, looping: false);

        // The old object must notice that its handle now plays for another, warn once and leave
        // the newer sound running.
        Assert.Equal(-1, old.Play(1, 0.5f, 0, looping: false));
        Assert.StartsWith("MINA_WARNING_PLAY_STREAMING_INVALID_OBJECT_URI:", Assert.Single(errors));
        Assert.Equal(MINA_STATE_PLAYING, MiniAudioCS.GetState(next.Handle));
    }

    [Fact]
    public void SceneMusicGoesOnWhileOthersStop()
    {
        BgmPlayer.Play(OtherMusic, loop: true, 1, isStreaming: true, useBaseFolder: true, isPreview: false);
        MiniAudioCS? music = BgmPlayer.PlaySingle(Music, loop: true, 0.7f, isStreaming: true);
        Assert.Equal(1, BgmPlayer.Count);
        Pass(1);
        // Asking for the music that is already playing returns the same object and changes neither
        // its position nor its volume, which stays 0.7 rather than 0.2.
        Assert.Same(music, BgmPlayer.PlaySingle(Music, loop: true, 0.2f, isStreaming: true));
        Assert.Equal((1, 0.7f), (Position(music), MiniAudioCS.GetVolume(music!.Handle)));

        BgmPlayer.PauseAll();
        // Ten seconds of pause don't count: the music goes on at second 1, and returns to 0 only
        // when a restart is asked for.
        Pass(10);
        BgmPlayer.ResumeAll(playRestart: false);
        Assert.Equal(1, Position(music));
        BgmPlayer.ResumeAll(playRestart: true);
        Assert.Equal(0, Position(music));
    }

    [Fact]
    public void MusicThatIsOffIsRemembered()
    {
        BgmPlayer.IsBgmSound = false;
        // Nothing plays, but the name is kept, and PlaySaveBgm uses it once music is on again.
        Assert.Null(BgmPlayer.PlaySingle(Music, loop: true, 0.7f, isStreaming: true));
        Assert.Null(BgmPlayer.PlaySaveBgm(0.7f));
        BgmPlayer.IsBgmSound = true;
        Assert.NotNull(BgmPlayer.PlaySaveBgm(0.7f));
        Assert.True(BgmPlayer.IsPlaying(Music));
    }

    [Fact]
    public void PreviewOutlastsTheMusic()
    {
        BgmPlayer.Play(Music, loop: true, 0.7f, isStreaming: true, useBaseFolder: true, isPreview: false);
        string preview = Path.Combine(folder, OtherMusic);
        // A preview is opened by its full path and marked as such, which is why StopAllBgm passes
        // it over.
        BgmPlayer.Play(preview, loop: true, 1, isStreaming: true, useBaseFolder: false, isPreview: true);
        BgmPlayer.StopAllBgm();
        Assert.False(BgmPlayer.IsPlaying(Music));
        Assert.True(BgmPlayer.IsPlaying(preview));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ChannelLastsFromPreloadToTheEndOfItsSound(bool streaming)
    {
        Assert.False(BgmPlayer.Preload("missing.ogg", streaming, useBaseFolder: true));
        // The missing file is expected to report errors; they are cleared so that the last check
        // covers only the sound that exists.
        errors.Clear();
        Assert.True(BgmPlayer.Preload(Music, streaming, useBaseFolder: true));
        // A channel that was preloaded but never played must not be cleared away, however long it
        // waits.
        Pass(10);
        Assert.NotNull(BgmPlayer.Play(Music, loop: false, 0.7f, streaming, useBaseFolder: true, isPreview: false));
        Pass(MusicSeconds - 1);
        Assert.True(BgmPlayer.IsPlaying(Music));
        // Three seconds and two more pass the end at 4, and the channel must be free without
        // anyone closing it.
        Pass(2);
        Assert.False(BgmPlayer.IsPlaying(Music));
        Assert.Equal(0, MiniAudioCS.GetPlayCount());
        Assert.Empty(errors);
    }

    [Fact]
    public void EveryPackagedSoundOpens()
    {
        string[] sounds =
            [.. AssetPathControl.STREAMING_ASSET_RESOURCE.Where(name => name.StartsWith("soundfx/") || name.StartsWith("bgm/"))];
        // Assert.All passes on an empty list, so a missing set of sounds has to be caught first.
        Assert.NotEmpty(sounds);
        Assert.All(sounds, name => Assert.NotNull(MiniAudioCS.OpenOneshot($"{AppPaths.Packaged}/{name}", streaming: false)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void VoiceIsWatchedUntilItEndsOrIsCancelled(bool cancel)
    {
        var signal = new CancellableSignal();
        int voice = SoundFx.PlayVoice(Path.Combine(folder, Effect));
        // The check is stepped by hand, one MoveNext for a frame. It goes on while the voice plays
        // and must end at the next step after a cancel or the end of the sound, leaving no channel
        // open either way.
        IEnumerator check = VoiceControl.VoiceCheck(signal, null, voice, gen: 0);
        Assert.True(check.MoveNext());
        if (cancel)
            CancellableSignal.Cancel(signal);
        else
            Pass(0.6);
        Assert.False(check.MoveNext());
        Assert.Equal(0, MiniAudioCS.GetPlayCount());
        Assert.Empty(errors);
    }

    [Fact]
    public void MusicComesBackAfterAVoiceInNineFrames()
    {
        MiniAudioCS music = BgmPlayer.Play(
            Music, loop: true, BgmPlayer.BgmSound_begin_volume, isStreaming: true, useBaseFolder: true, isPreview: false)!;
        // Counting starts at 1 because the call that returns true ends the loop without being
        // counted: eight unfinished steps and the last make nine.
        int steps = 1;
        while (!VoiceControl.FadeInVolume(1 / 15f, music))
            steps++;
        Assert.Equal(9, steps);
        Assert.Equal(BgmPlayer.BgmSound_volume, MiniAudioCS.GetVolume(music.Handle), 0.001);
    }
}
