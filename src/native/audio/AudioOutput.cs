using Glimmerix.Engine;

namespace Glimmerix.Native;

/// <summary>
/// Makes the engine's sounds heard. It opens an output as soon as there is one, and again after it was lost. While the engine sleeps, the
/// output is free for other programs. Only a thread of its own asks the system's sound, since that may take minutes to answer.
/// </summary>
sealed class AudioOutput : IDisposable
{
    const double LookEverySeconds = 2, LongestWaitSeconds = 8;

    // A device that was idle may take two seconds to ask for the second time.
    const double SilentTooLong = 5;

    static Thread? latest;

    readonly AudioEngine engine;
    readonly string? chosenDevice;
    readonly AutoResetEvent call = new(initialState: false);
    volatile bool isDisposed;
    AudioDevice? device;
    double nextTry, waitSeconds = LookEverySeconds;

    public AudioOutput(AudioEngine engine, string? chosenDevice)
    {
        (this.engine, this.chosenDevice) = (engine, chosenDevice);
        Thread? before = latest;
        latest = new Thread(() => Run(before)) { Name = "Sound output", IsBackground = true };
        latest.Start();
    }

    /// <summary>The names of the outputs that an engine last found. The first one stands for the system's default.</summary>
    public static string[] KnownDevices { get; private set; } = ["Default"];

    public bool IsOpen => device != null;

    void Run(Thread? before)
    {
        // The output of the engine before may still be closing, and both use the same system.
        before?.Join();
        for (bool isCalled = true; !isDisposed; isCalled = call.WaitOne(TimeSpan.FromSeconds(LookEverySeconds)))
        {
            if (engine.IsAsleep)
                Close();
            else if (isCalled || device != null || engine.Now >= nextTry || !Names(AudioDevice.List()).SequenceEqual(KnownDevices))
                Open();
        }

        Close();
    }

    /// <summary>Soon makes sure that the output works, if there is any, or that it is closed while the engine sleeps.</summary>
    public void Restore() => call.Set();

    void Open()
    {
        List<(uint Id, string Name)> devices = AudioDevice.List();
        if (device != null)
        {
            // If the sound service has ended, the output in use disappears from the list, while the others seem to work.
            bool hasLost = devices.Count < KnownDevices.Length;
            if (!hasLost && engine.Now - device.LastRequest < SilentTooLong)
            {
                KnownDevices = Names(devices);
                return;
            }

            // Only starting the system's sound anew finds the service that has replaced it.
            Close();
            devices = AudioDevice.List();
        }

        KnownDevices = Names(devices);
        int chosen = Math.Max(0, devices.FindIndex(known => known.Name == chosenDevice));
        device = devices.Count > 1 ? AudioDevice.TryOpen(devices[chosen].Id, engine) : null;
        if (device != null)
        {
            waitSeconds = LookEverySeconds;
            return;
        }

        if (waitSeconds == LookEverySeconds)
            Log.Warning("There is no sound output: the game goes on silently until one turns up.");

        // It tries less often, unless the list of devices changes.
        AudioDevice.StopSystem();
        nextTry = engine.Now + waitSeconds;
        waitSeconds = Math.Min(waitSeconds * 2, LongestWaitSeconds);
    }

    /// <summary>Also ends the system's sound: its service may be replaced meanwhile, and only a new start finds the other one.</summary>
    void Close()
    {
        device?.Dispose();
        device = null;
        AudioDevice.StopSystem();
    }

    static string[] Names(List<(uint Id, string Name)> devices) => [.. devices.Select(device => device.Name)];

    /// <summary>Returns at once. The device closes as soon as it answers.</summary>
    public void Dispose()
    {
        isDisposed = true;
        call.Set();
    }
}
