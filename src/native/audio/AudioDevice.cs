using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Glimmerix.Engine;
using SDL;
using static SDL.SDL3;

namespace Glimmerix.Native;

/// <summary>An open sound output of the machine. It asks a mixer for sound, on a thread of its own.</summary>
sealed unsafe class AudioDevice : IDisposable
{
    const int LongestRequest = 4096;

    readonly SDL_AudioStream* stream;
    readonly Mixer mixer;
    readonly Func<double> now;
    readonly float[] samples = new float[LongestRequest * 2];
    readonly GCHandle self;
    double lastRequest;

    AudioDevice(SDL_AudioStream* stream, Mixer mixer, Func<double> now)
    {
        this.stream = stream;
        this.mixer = mixer;
        this.now = now;
        lastRequest = now();
        self = GCHandle.Alloc(this);
        SDL_SetAudioStreamGetCallback(stream, &Fill, GCHandle.ToIntPtr(self));
        SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>When the device last asked for sound, in seconds on the engine's clock.</summary>
    public double LastRequest => Volatile.Read(ref lastRequest);

    /// <summary>
    /// How many frames a device is asked to hold, in how many parts it then asks for what it reports, and by how many seconds that delays
    /// all sounds. All processors may be busy for as long as the frames last before the music has a gap.
    /// </summary>
    /// <remarks>
    /// The delay is against 480 frames, for which songs are timed. It was measured at 48 kHz, by comparing what the sound service played
    /// with the clock. Windows holds as much as it likes.
    /// </remarks>
    static (string Frames, int Parts, double Detour) Reserve => SDL_GetCurrentAudioDriver() switch
    {
        "pulseaudio" => ("1080", 2, 0.0105),
        "pipewire" => ("512", 1, 0.0175),
        _ => ("480", 1, 0),
    };

    static bool StartSystem()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0)
            return true;

        QuietenAlsa();

        // PipeWire speaks PulseAudio's protocol, too, and then holds less sound. A driver that the player's environment names wins.
        if (OperatingSystem.IsLinux())
            SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "pulseaudio,pipewire,alsa"u8, SDL_HintPriority.SDL_HINT_DEFAULT);

        // With PulseAudio, this starts a thread that looks for new devices and shares a lock with those that play. It asks for the lowest
        // priority, so on a busy machine they would wait for it. Under this policy it keeps the usual one, or gets a higher one.
        SDL_SetHint(SDL_HINT_THREAD_PRIORITY_POLICY, "rr"u8);
        bool hasStarted = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_ResetHint(SDL_HINT_THREAD_PRIORITY_POLICY);

        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, Reserve.Frames);
        return hasStarted;
    }

    /// <summary>Where there is no sound card, the system's library writes two dozen lines each time it is asked for one.</summary>
    static void QuietenAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Ignore()
        {
        }
    }

    /// <summary>Call it when every device is closed. The next call for a device starts the system's sound again.</summary>
    public static void StopSystem() => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);

    /// <summary>The outputs that exist now. The first one always stands for the system's default output.</summary>
    public static List<(uint Id, string Name)> List()
    {
        var devices = new List<(uint, string)> { ((uint)SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, "Default") };
        if (!StartSystem())
            return devices;

        using SDLArray<SDL_AudioDeviceID>? ids = SDL_GetAudioPlaybackDevices();
        for (int i = 0; i < ids?.Count; i++)
            devices.Add(((uint)ids[i], SDL_GetAudioDeviceName(ids[i]) ?? ""));
        return devices;
    }

    /// <summary>Opens an output for the engine's plays; none when it cannot be opened.</summary>
    public static AudioDevice? TryOpen(uint id, AudioEngine engine)
    {
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = engine.OutputRate };
        SDL_AudioStream* stream = SDL_OpenAudioDeviceStream((SDL_AudioDeviceID)id, &format, null, 0);
        if (stream == null)
            return null;

        SDL_AudioSpec deviceFormat;
        int frames;
        if (!SDL_GetAudioDeviceFormat(SDL_GetAudioStreamDevice(stream), &deviceFormat, &frames))
        {
            SDL_DestroyAudioStream(stream);
            return null;
        }

        int requestFrames = (int)((long)frames * engine.OutputRate / deviceFormat.freq / Reserve.Parts);
        return new AudioDevice(stream, engine.CreateMixer(requestFrames, Reserve.Detour), () => engine.Now);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint self, SDL_AudioStream* stream, int bytesNeeded, int bytesTotal) =>
        ((AudioDevice)GCHandle.FromIntPtr(self).Target!).Fill(bytesNeeded);

    void Fill(int bytesNeeded)
    {
        double time = now();
        Volatile.Write(ref lastRequest, time);
        for (int left = bytesNeeded / sizeof(float) / 2; left > 0;)
        {
            Span<float> output = samples.AsSpan(0, Math.Min(left, LongestRequest) * 2);
            Render(output, time);
            fixed (float* data = output)
                SDL_PutAudioStreamData(stream, (nint)data, output.Length * sizeof(float));
            left -= output.Length / 2;
        }
    }

    void Render(Span<float> output, double time)
    {
        try
        {
            mixer.Render(output, time);
        }
        catch (Exception e)
        {
            // An exception would leave this method into native code, and end the game.
            Log.Exception(e);
            output.Clear();
        }
    }

    public void Dispose()
    {
        // This waits for a request that is still being filled.
        SDL_DestroyAudioStream(stream);
        self.Free();
    }
}
