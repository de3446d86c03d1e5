namespace Glimmerix.Native;

/// <summary>
/// The functions of the audio engine. Sounds and plays are named by numbers, and a result below 0 is an error code. Any thread may load a
/// file, and ask for the info and the key of what it has loaded; everything else belongs to the main thread.
/// </summary>
public partial class MiniAudio
{
    /// <summary>Frames a second. The system adapts them to a device of another rate.</summary>
    const int OutputRate = 48_000;

    const double FeedSeconds = 0.05;

    static AudioEngine? engine;
    static AudioOutput? output;
    static Worker? feeder, updater;
    static string[] deviceNames = [];
    static float updateSeconds;
    static bool isUpdateLocked, isAsleep;

    /// <summary>Only the game's binding derives from this class, to inherit the functions and codes.</summary>
    protected MiniAudio()
    {
    }

    /// <summary>
    /// Whether sounds are heard. The program with the window turns it on; elsewhere all goes on as usual, but silently.
    /// Read at every start.
    /// </summary>
    public static bool UsesDevice { get; set; }

    /// <summary>The monotonic clock that sounds keep to. Read at every start.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>For a test that listens in place of a device.</summary>
    internal static AudioEngine? Engine => engine;

    public static int mina_device_info_load()
    {
        deviceNames = UsesDevice ? AudioOutput.KnownDevices : [];
        return MINA_OK;
    }

    /// <summary>The first device is the system's default output, whichever that is at the time.</summary>
    public static int mina_device_get_count() => deviceNames.Length;
    public static int mina_device_get_default() => 0;
    public static string? mina_device_get_name(int device) => deviceNames.ElementAtOrDefault(device);

    public static int mina_init(int bufferMax, int playMax, float frameRate) => mina_init_advanced(0, bufferMax, playMax, frameRate);

    /// <summary>Starts the engine. Without a device it runs silently until there is one.</summary>
    /// <param name="frameRate">Seconds from one update to the next, when the engine updates itself.</param>
    public static int mina_init_advanced(int device, int bufferMax, int playMax, float frameRate)
    {
        if (engine != null)
            return MINA_ERR_INIT_ALREADY;
        if (device != 0 && mina_device_get_name(device) == null)
            return MINA_ERR_INIT_INVALID_DEVICE_ID;
        if (bufferMax < 1 || playMax < 1)
            return MINA_ERR_INIT_EMPTY;

        updateSeconds = frameRate;
        isUpdateLocked = false;
        engine = new AudioEngine(bufferMax, playMax, OutputRate, Clock) { IsAsleep = isAsleep };
        feeder = new Worker("Sound decoder", engine.FeedStreams, () => FeedSeconds);
        if (UsesDevice)
            output = new AudioOutput(engine, mina_device_get_name(device));
        return MINA_OK;
    }

    public static bool mina_is_activated() => engine != null;

    /// <summary>Ends the engine with everything that was loaded or playing.</summary>
    public static void mina_terminate()
    {
        mina_update_async_stop();
        output?.Dispose();
        feeder?.Dispose();
        engine = null;
        output = null;
        feeder = null;
    }

    /// <summary>
    /// While the engine sleeps, nothing is heard. When it wakes up, every sound goes on from its place, and those started meanwhile begin.
    /// Only sounds that play once can't be started then, since their moment has passed. This also holds for an engine that is started
    /// later.
    /// </summary>
    public static void mina_sleep(bool sleeps)
    {
        isAsleep = sleeps;
        engine?.IsAsleep = sleeps;
        output?.Restore();
    }

    public static bool mina_is_asleep() => isAsleep;

    /// <summary>Called after a song: frees the ids of sounds that have ended.</summary>
    public static int mina_reset()
    {
        engine?.Stop(play => play.State == PlayState.Ended);
        return engine == null ? MINA_ERR_PLAY_BAD_CONTEXT : MINA_OK;
    }

    /// <summary>Called before a song: allocates what the next plays need, so that starting them allocates nothing.</summary>
    public static void mina_reserve(int plays) => engine?.Reserve(plays);

    /// <summary>Makes sure that the output works, after something else may have taken it.</summary>
    public static int mina_restore()
    {
        output?.Restore();
        return engine == null ? MINA_ERR_PLAY_BAD_CONTEXT : MINA_OK;
    }

    /// <summary>Forgets faded sounds. Call it some times a second; sounds play without it.</summary>
    public static int mina_update()
    {
        if (isUpdateLocked)
            return MINA_OK;

        engine?.Clean();
        return engine == null ? MINA_ERR_PLAY_BAD_CONTEXT : MINA_OK;
    }

    /// <summary>From now on the engine calls <see cref="mina_update"/> by itself, on a thread of its own.</summary>
    public static void mina_update_async(float frameRate)
    {
        updateSeconds = frameRate;
        updater ??= new Worker("Sound update", () => mina_update(), () => updateSeconds);
    }

    public static void mina_update_async_stop()
    {
        updater?.Dispose();
        updater = null;
    }

    public static bool mina_is_updating_async() => updater != null;

    /// <summary>Decodes a whole file. The answer is its buffer id.</summary>
    public static int mina_buffer_load_from_ov_oneshot_from_uri(string uri)
    {
        if (engine is not { } current)
            return MINA_ERR_LOAD_AL_NOT_INIT;

        int result = current.Files.Load(uri, out Sound? sound);
        return sound == null ? result : current.AddBuffer(sound) ?? MINA_ERR_LOAD_BUFFER_FULL;
    }

    /// <summary>Prepares a file to be decoded while it plays. The answer is its play id.</summary>
    /// <param name="unitSeconds">The length of one decoded piece.</param>
    public static int mina_buffer_load_from_ov_streaming_from_uri(string uri, int pieces, int piecesBeforeStart, float unitSeconds)
    {
        const int MaxPieces = 32;
        if (engine is not { } current)
            return MINA_ERR_PLAY_BAD_CONTEXT;
        if (pieces < 2 || piecesBeforeStart < 1 || piecesBeforeStart >= pieces || !(unitSeconds > 0.01f))
            return MINA_ERR_STREAMING_INVALID_COUNT;
        if (pieces > MaxPieces)
            return MINA_ERR_STREAMING_TOO_MANY_COUNT;

        int result = current.Files.Stream(uri, pieces, piecesBeforeStart, unitSeconds, out Sound? sound);
        return sound == null ? result : current.AddPlay(sound, bufferId: null) ?? MINA_ERR_PLAY_FULL;
    }

    public static int mina_buffer_unique_key(int bufferId) => engine?.FindBuffer(bufferId)?.Key ?? MINA_ERR_LOAD_INVALID_BUFFER;
    public static MINIAUDIO_BUFFER_INFO? mina_buffer_info(int bufferId) => Describe(engine?.FindBuffer(bufferId)?.Sound);

    /// <summary>0 as long as this buffer id still belongs to the sound that was loaded with this key.</summary>
    public static int mina_buffer_is_valid(int bufferId, int key) =>
        engine?.FindBuffer(bufferId)?.Key == key ? MINA_OK : MINA_ERR_LOAD_INVALID_BUFFER;

    /// <summary>Releases a buffer and ends all plays of it.</summary>
    public static int mina_buffer_release(int bufferId)
    {
        if (engine?.FindBuffer(bufferId) == null)
            return MINA_ERR_LOAD_ALREADY_RELEASED;

        engine.ReleaseBuffer(bufferId);
        return MINA_OK;
    }

    /// <summary>Releases all buffers and ends all plays, streams included.</summary>
    public static int mina_buffer_release_all()
    {
        engine?.ReleaseAll();
        return MINA_OK;
    }

    /// <summary>Plays a buffer from a position on. The answer is a new play id.</summary>
    public static int mina_play_advanced(int bufferId, bool loop, float volume, float seconds, float panning)
    {
        if (engine == null || (isAsleep && !loop))
            return MINA_ERR_PLAY_BAD_CONTEXT;
        if (engine.FindBuffer(bufferId) is not { } buffer)
            return MINA_ERR_PLAY_INVALID_BUFFER;
        if (engine.AddPlay(buffer.Sound, bufferId) is not { } playId)
            return MINA_ERR_PLAY_FULL;

        Play play = engine.FindPlay(playId)!;
        play.Level.Volume = volume;
        play.Level.Panning = panning;
        play.Start(seconds, loop);
        return playId;
    }

    /// <summary>Starts a stream that is ready or has ended. The answer is its play id.</summary>
    public static int mina_streaming_play(int playId, bool loop, float volume, float seconds)
    {
        if (engine == null || (isAsleep && !loop))
            return MINA_ERR_PLAY_BAD_CONTEXT;
        if (Find(playId) is not { } play)
            return MINA_ERR_STREAMING_NOT_FOUND_BUFFER;
        if (!play.IsStream)
            return MINA_ERR_STREAMING_NOT_STREAMING;
        if (play.State is PlayState.Playing or PlayState.Paused)
            return MINA_ERR_STREAMING_ALREADY_PLAY;

        play.Level.Volume = volume;
        play.Start(seconds, loop);
        return playId;
    }

    public static int mina_get_unique_key(int playId) => Find(playId)?.Key ?? MINA_ERR_PLAY_INVALID_PLAY;
    public static MINIAUDIO_BUFFER_INFO? mina_streaming_info(int playId) => Describe(Find(playId)?.Sound);

    /// <summary>0 as long as this play id still belongs to the sound that was opened with this key.</summary>
    public static int mina_is_valid(int playId, int key) => Find(playId)?.Key == key ? MINA_OK : MINA_ERR_PLAY_INVALID_PLAY;

    /// <summary>Ends a play and gives its id back.</summary>
    public static int mina_stop(int playId)
    {
        if (Find(playId) == null)
            return MINA_ERR_PLAY_NOT_PLAYING;

        engine!.Stop(playId);
        return MINA_OK;
    }

    public static int mina_pause(int playId)
    {
        Play? play = FindStarted(playId);
        play?.Pause();
        return Answer(play);
    }

    public static int mina_resume(int playId)
    {
        Play? play = FindStarted(playId);
        play?.Resume();
        return Answer(play);
    }

    public static int mina_get_state(int playId) => Find(playId) switch
    {
        null => MINA_INVALID_ID,
        { State: PlayState.Ready } => MINA_ERR_STREAMING_NOT_PLAYING,
        { State: PlayState.Paused } => MINA_STATE_PAUSED,
        { State: PlayState.Ended } => MINA_STATE_STOPPED,
        { Sound: StreamedSound stream } play when !stream.IsReady(play.Position) => MINA_STATE_STREAMING_BUFFER_EMPTY,
        _ => MINA_STATE_PLAYING,
    };

    public static int mina_volume(int playId, float volume)
    {
        Play? play = Find(playId);
        play?.Level.Volume = volume;
        return Answer(play);
    }

    public static int mina_set_sec_time(int playId, float seconds)
    {
        Play? play = FindStarted(playId);
        play?.Position = seconds;
        return Answer(play);
    }

    public static int mina_set_loop(int playId, bool loop)
    {
        Play? play = FindStarted(playId);
        play?.Loops = loop;
        return Answer(play);
    }

    public static float mina_get_volume(int playId) => Find(playId)?.Level.Volume ?? MINA_ERR_PLAY_NOT_PLAYING;
    public static float mina_get_sec_time(int playId) => (float?)Find(playId)?.Position ?? MINA_ERR_PLAY_NOT_PLAYING;

    public static int mina_stop_all()
    {
        engine?.Stop(_ => true);
        return MINA_OK;
    }

    static Play? Find(int playId) => engine?.FindPlay(playId);

    static Play? FindStarted(int playId) => Find(playId) is { State: PlayState.Playing or PlayState.Paused } play ? play : null;

    static int Answer(Play? play) => play == null ? MINA_ERR_PLAY_NOT_PLAYING : MINA_OK;

    static MINIAUDIO_BUFFER_INFO? Describe(Sound? sound)
    {
        if (sound == null)
            return null;

        int bytesPerFrame = sound.Channels * sizeof(short);
        return new MINIAUDIO_BUFFER_INFO
        {
            pcmSize = (int)Math.Min(sound.Frames * bytesPerFrame, int.MaxValue),
            frequency = sound.Rate,
            channelCount = sound.Channels,
            bitrate = sound.Bitrate,
            secTimeLength = (float)sound.Seconds,
            pcmSizePerSec = sound.Rate * bytesPerFrame,
        };
    }
}
