/*
 * Starts, updates and shuts down the audio engine, and looks after one-shot sounds. StartUp sets
 * the log functions, chooses a device, starts the engine and turns on its asynchronous updating.
 * Update is needed every frame even so, because it closes the one-shot sounds that have ended.
 * CleanUp closes the sounds before it ends the engine.
 */
namespace Glimmerix.App;

/// <summary>The engine as a whole, and the sounds that close themselves once they have ended.</summary>
public sealed partial class MiniAudioCS
{
    public delegate void LogFunction(string msg);

    public const int MINA_STREAMING_BUFFER_COUNT = 4;
    public const int MINA_STREAMING_BUFFER_FORCE_LOAD_COUNT = 2;
    public const float MINA_STREAMING_UNIT_TIME = 0.25f;

    const int BufferMax = 512, PlayMax = 32;
    const float EngineFrameRate = 0.04f, UpdateFrameRate = 0.025f;

    /// <summary>
    /// OpenAndPlayOneshotStreaming hands its sounds over to this list, which is then responsible
    /// for closing them.
    /// </summary>
    internal static readonly FastArray<MiniAudioCS> autoDestroyList = new(capacity: 32);

    // The values of the last start, with which InitMina starts the engine again.
    static int deviceIdx = -1, bufferMax, playMax;
    static float frameRate;

    /// <summary>Goes up whenever all sounds are closed. Sounds of an older generation can't be used any more.</summary>
    public static int GenerationCurrent { get; private set; }

    public static LogFunction? Verbose { get; private set; }
    public static LogFunction? Warning { get; private set; }
    public static LogFunction? Error { get; private set; }

    public static bool IsSuccess(int ret) => ret >= 0;
    public static bool IsError(int ret) => ret < 0;
    /// <summary>
    /// Without a log function the message is dropped, as it is after CleanUp.
    /// </summary>
    public static void Log(LogFunction? l, string msg) => l?.Invoke(msg);

    /// <summary>
    /// The log functions are set first, so that a failed start can be reported. An exception is
    /// logged and doesn't reach the caller.
    /// </summary>
    public static void StartUp(LogFunction? logFunc, LogFunction? logWarnFunc, LogFunction? logErrFunc)
    {
        GenerationCurrent++;
        Verbose = logFunc;
        Warning = logWarnFunc;
        Error = logErrFunc;
        try
        {
            InitAdvanced(ChooseDevice(GetDeviceList(out _)), BufferMax, PlayMax, EngineFrameRate);
            UpdateAsync(UpdateFrameRate);
        }
        catch (Exception e)
        {
            Log(Error, "MINA_ERROR(StartUp):" + e);
        }
    }

    /// <summary>Prefers two devices by their names. If neither exists, it takes the first one, which is the system's default.</summary>
    internal static int ChooseDevice(string[] names)
    {
        // OpenSL wins wherever it stands. In the list Default, Android Legacy, OpenSL the answer
        // is 2; without OpenSL it is 1; without both, -1 becomes 0. An empty list gives 0 too.
        int idx = Array.IndexOf(names, "OpenSL");
        if (idx < 0)
            idx = Array.IndexOf(names, "Android Legacy");
        return Math.Max(idx, 0);
    }

    public static string[] GetDeviceList(out int defaultIdx)
    {
        mina_device_info_load();
        string[] names = new string[mina_device_get_count()];
        for (int i = 0; i < names.Length; i++)
            names[i] = mina_device_get_name(i) ?? "";
        // A missing name became an empty string above, so the array's indices remain device
        // indices.
        defaultIdx = mina_device_get_default();
        return names;
    }

    public static void InitAdvanced(int deviceIdx, int bufferMax, int playMax, float frameRate)
    {
        // Has to come before InitMina, which reads the stored values instead of taking arguments.
        Keep(deviceIdx, bufferMax, playMax, frameRate);
        int ret = InitMina();
        if (ret != MINA_OK)
            Log(Error, "MINA_ERROR(mina_init_advanced)_RET:" + ret);
    }

    static void Keep(int deviceIdx, int bufferMax, int playMax, float frameRate)
    {
        MiniAudioCS.deviceIdx = deviceIdx;
        MiniAudioCS.bufferMax = bufferMax;
        MiniAudioCS.playMax = playMax;
        MiniAudioCS.frameRate = frameRate;
    }

    /// <summary>Starts the engine as it was started last.</summary>
    public static int InitMina() => deviceIdx == -1
        ? mina_init(bufferMax, playMax, frameRate)
        : mina_init_advanced(deviceIdx, bufferMax, playMax, frameRate);

    public static bool Reset()
    {
        // The sounds are dropped from the list without a call to Close, unlike in
        // StopOneshotPlayings.
        autoDestroyList.Clear();
        return IsSuccess(mina_reset());
    }

    public static void Restore() => mina_restore();
    public static void Sleep(bool sleeps) => mina_sleep(sleeps);

    public static void CleanUp()
    {
        CloseAll();
        if (mina_is_updating_async())
            UpdateAsyncStop();
        try
        {
            mina_terminate();
        }
        catch (Exception e)
        {
            Log(Error, e.ToString());
        }

        // The log functions go last, so that a failure in mina_terminate can still be logged.
        Verbose = null;
        Warning = null;
        Error = null;
    }

    public static int CloseAll()
    {
        // One-shot sounds are closed while their generation is still the current one. Only then
        // does it go up and make the other sounds out of date.
        StopOneshotPlayings();
        GenerationCurrent++;
        return mina_buffer_release_all();
    }

    /// <summary>
    /// GenerationCurrent stays, so sounds held elsewhere don't become out of date as they do in
    /// CloseAll.
    /// </summary>
    public static int StopAll()
    {
        StopOneshotPlayings();
        return mina_stop_all();
    }

    public static void UpdateAsync(float frameRate) => mina_update_async(frameRate);
    public static void UpdateAsyncStop() => mina_update_async_stop();

    /// <summary>Once a frame.</summary>
    public static int Update()
    {
        // While the engine updates itself, mina_update is left out and MINA_OK is the answer.
        int ret = mina_is_updating_async() ? MINA_OK : mina_update();
        UpdateOneshotPlayings();
        return ret;
    }

    /// <summary>
    /// The sound isn't added to autoDestroyList: the caller owns it and has to close it, as
    /// BgmPlayer does. Null means that it couldn't be opened.
    /// </summary>
    public static MiniAudioCS? OpenOneshot(string uri, bool streaming)
    {
        var audio = new MiniAudioCS();
        return audio.Open(uri, streaming) ? audio : null;
    }

    /// <summary>Plays a file once. The answer is its play id, or -1.</summary>
    public static int OpenAndPlayOneshotStreaming(string uri, float vol, float pan, float secOffset)
    {
        if (OpenOneshot(uri, streaming: true) is not { } audio)
            return -1;

        // The answer of Play isn't checked. A sound that is neither playing nor paused is closed
        // at the next Update.
        audio.Play(vol, pan, secOffset, looping: false);
        autoDestroyList.Add(audio);
        return audio.Handle;
    }

    /// <summary>
    /// Returns how many sounds were in the list, not an error code.
    /// </summary>
    public static int StopOneshotPlayings()
    {
        int count = autoDestroyList.Count;
        for (int i = count - 1; i >= 0; i--)
            autoDestroyList[i].Close();
        autoDestroyList.Clear();
        return count;
    }

    static void UpdateOneshotPlayings()
    {
        // Goes backwards, because RemoveAt moves later entries down and a forward loop would skip
        // one.
        for (int i = autoDestroyList.Count - 1; i >= 0; i--)
        {
            MiniAudioCS audio = autoDestroyList[i];
            // The pattern covers both states, so the stream has to be valid and either playing or
            // paused. Paused sounds stay so that they can be resumed.
            if (audio.IsStreamValid && GetState(audio.Handle) is MINA_STATE_PLAYING or MINA_STATE_PAUSED)
                continue;

            audio.Close();
            autoDestroyList.RemoveAt(i);
        }
    }
}
