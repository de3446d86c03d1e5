using Glimmerix.Native;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>
/// One opened sound file. Its handle may pass to another sound after a while: generation and unique key
/// keep an old object from touching that sound.
/// </summary>
public sealed partial class MiniAudioCS : MiniAudio, IDisposable
{
    public enum PLAYTYPE
    {
        None = 0,

        /// <summary>Decoded whole. Every play has a play id of its own.</summary>
        PCMFull = 1,

        /// <summary>Decoded while it plays. The handle is the play id.</summary>
        PCMStreaming = 2,
    }

    public enum REWIND_STREAMING_RESULT { Succeed_Initial, Succeed_Seek, Succeed_Open, Failed }

    public int Handle { get; private set; } = -1;
    public int UniqueKey { get; private set; } = -1;
    public string? Uri { get; private set; }
    public int Generation { get; private set; }
    public PLAYTYPE PlayType { get; private set; }
    public BufferInfo? Info { get; private set; }

    /// <summary>The sound's length in seconds.</summary>
    public float SetTimeTotal => Info?.secTimeLength ?? 0;

    /// <summary>Whether failures are collected in <see cref="ErrLogBuffer"/>.</summary>
    public static bool UseErrLogDataList { get; set; }

    /// <summary>Whether failed plays stay out of the log.</summary>
    public bool IsPlayNoExcept { get; set; }

    /// <summary>Whether the engine still holds this stream under its handle.</summary>
    internal bool IsStreamValid => mina_is_valid(Handle, UniqueKey) == MINA_OK;
    bool IsCurrent => Generation == GenerationCurrent;
    bool IsBufferValid => mina_buffer_is_valid(Handle, UniqueKey) == MINA_OK;

    /// <summary>Opens a file. This can be called on any thread.</summary>
    public bool Open(string uri, bool streaming)
    {
        if (PlayType != PLAYTYPE.None)
            Close();

        try
        {
            Uri = uri;
            Generation = GenerationCurrent;
            PlayType = streaming ? PLAYTYPE.PCMStreaming : PLAYTYPE.PCMFull;
            return streaming ? OpenStream(uri) : OpenWhole(uri);
        }
        catch (Exception e)
        {
            Log(Warning, "MINA_WARNING_EXCEPTION:" + e);
            return false;
        }
    }

    bool OpenStream(string uri)
    {
        int ret = mina_buffer_load_from_ov_streaming_from_uri(
            uri, MINA_STREAMING_BUFFER_COUNT, MINA_STREAMING_BUFFER_FORCE_LOAD_COUNT, MINA_STREAMING_UNIT_TIME);
        if (IsError(ret))
            return FailToOpen(ret, ret is MINA_ERR_PLAY_BAD_CONTEXT or MINA_ERR_PLAY_FULL, "mina_buffer_load_from_ov_streaming_from_uri");

        Handle = ret;
        Info = BufferInfo.From(mina_streaming_info(Handle));
        UniqueKey = GetUniqueKey(Handle);
        return true;
    }

    bool OpenWhole(string uri)
    {
        int ret = mina_buffer_load_from_ov_oneshot_from_uri(uri);
        if (IsError(ret))
            return FailToOpen(ret, ret == MINA_ERR_LOAD_BUFFER_FULL, "mina_buffer_load_from_ov_oneshot_from_uri");

        Handle = ret;
        int key = mina_buffer_unique_key(Handle);
        if (IsError(key))
            Log(Warning, "MINA_INVALID_UNIQUE_KEY_ERROR:" + key);
        UniqueKey = Math.Max(key, 0);
        Info = BufferInfo.From(mina_buffer_info(Handle));
        return true;
    }

    /// <summary>Logs a failure, unless there just was no room for another sound.</summary>
    bool FailToOpen(int ret, bool isFull, string entry)
    {
        if (isFull)
        {
            OpenError(ret);
            return false;
        }

        if (ret == MINA_ERR_OV_FAIL)
            WWWFile.RemoveDamaged(Uri!);
        Missing.Note("sound", Uri);
        Log(Error, $"MINA_ERROR({entry})_URI:{Uri}, RET:{ret}");
        return false;
    }

    void OpenError(int ret)
    {
        if (UseErrLogDataList)
            AppendErrLog(ErrLogData.State.Open, ret);
        Handle = -1;
        Forget();
    }

    /// <summary>Returns whether the engine has released the sound, now or earlier.</summary>
    public bool Close()
    {
        bool isClosed = IsCurrent && PlayType switch
        {
            // Also gives back the play id of a stream that has ended or never started.
            PLAYTYPE.PCMStreaming => !IsStreamValid || mina_stop(Handle) == MINA_OK,
            PLAYTYPE.PCMFull => !IsBufferValid || mina_buffer_release(Handle) == MINA_OK,
            _ => false,
        };
        Handle = -1;
        UniqueKey = -1;
        Forget();
        return isClosed;
    }

    public void Dispose() => Close();

    void Forget()
    {
        Uri = null;
        Info = null;
        PlayType = PLAYTYPE.None;
    }

    /// <summary>Plays the sound from this second on. Returns a play id, or -1.</summary>
    public int Play(float vol, float pan, float secOffset, bool looping)
    {
        if (!IsCurrent || Handle == -1)
            return -1;

        return PlayType switch
        {
            PLAYTYPE.PCMFull => IsBufferValid ? PlayWhole(vol, pan, secOffset, looping) : GiveUp("PCM", "BUFFER"),
            PLAYTYPE.PCMStreaming => IsStreamValid ? PlayStream(vol, secOffset, looping) : GiveUp("STREAMING", "HANDLE"),
            _ => -1,
        };
    }

    int PlayWhole(float vol, float pan, float secOffset, bool looping)
    {
        int ret = mina_play_advanced(Handle, looping, vol, secOffset, pan);
        if (IsSuccess(ret))
            return ret;

        bool isFull = ret is MINA_ERR_PLAY_BAD_CONTEXT or MINA_ERR_PLAY_FULL;
        if (!isFull && !IsPlayNoExcept)
            Log(Error, $"MINA_ERROR(mina_play_advanced)_HANDLE:{Handle}, RET:{ret}, LOOP:{looping}");
        if (UseErrLogDataList)
            AppendErrLog(ErrLogData.State.Play, ret);
        return -1;
    }

    int PlayStream(float vol, float secOffset, bool looping)
    {
        int state = GetState(Handle);
        if (state == MINA_STATE_PAUSED
            || (state != MINA_STATE_STOPPED && RewindStreaming(reused: true) == REWIND_STREAMING_RESULT.Succeed_Seek))
        {
            SetVolume(Handle, vol);
            SetLoop(Handle, looping);
            SetSecTime(Handle, secOffset);
            Resume(Handle);
            return Handle;
        }

        int ret = mina_streaming_play(Handle, looping, vol, secOffset);
        if (ret != Handle && !IsPlayNoExcept)
        {
            if (ret is MINA_ERR_STREAMING_ALREADY_PLAY or MINA_ERR_STREAMING_LOAD_FAILED)
                Log(Warning, "MINA_WARNING_PLAY_STREAMING:" + ret);
            else if (ret is not (MINA_ERR_PLAY_BAD_CONTEXT or MINA_ERR_PLAY_FULL))
                Log(Error, $"MINA_ERROR(mina_streaming_play)_HANDLE:{Handle}, RET:{ret}");
        }

        if (IsSuccess(ret))
            return Handle;
        if (UseErrLogDataList)
            AppendErrLog(ErrLogData.State.Play, ret);
        return -1;
    }

    /// <summary>Closes this object, since its handle belongs to another sound by now.</summary>
    int GiveUp(string kind, string idName)
    {
        Log(Warning,
            $"MINA_WARNING_PLAY_{kind}_INVALID_OBJECT_URI:{Uri}, {idName}:{Handle}, UKEY:{UniqueKey}, REAL_UKEY:{GetUniqueKey(Handle)}");
        Close();
        return -1;
    }

    /// <summary>Brings a stream back to its start.</summary>
    /// <param name="reused">Whether the open stream can be used again. Otherwise, the file is opened anew.</param>
    public REWIND_STREAMING_RESULT RewindStreaming(bool reused)
    {
        if (!IsCurrent || PlayType != PLAYTYPE.PCMStreaming)
            return REWIND_STREAMING_RESULT.Failed;

        try
        {
            if (reused && Handle != -1 && IsStreamValid)
            {
                int state = GetState(Handle);
                if (state == MINA_ERR_STREAMING_NOT_PLAYING)
                    return REWIND_STREAMING_RESULT.Succeed_Initial;

                bool isPaused = state == MINA_STATE_PAUSED
                    || (state >= 0 && state != MINA_STATE_STOPPED && Pause(Handle) && GetState(Handle) == MINA_STATE_PAUSED);
                if (isPaused && SetSecTime(Handle, 0))
                    return REWIND_STREAMING_RESULT.Succeed_Seek;
            }

            return Open(Uri!, streaming: true) ? REWIND_STREAMING_RESULT.Succeed_Open : REWIND_STREAMING_RESULT.Failed;
        }
        catch (Exception e)
        {
            Log(Warning, e.ToString());
            return REWIND_STREAMING_RESULT.Failed;
        }
    }
}
