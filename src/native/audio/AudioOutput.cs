using Glimmerix.Engine;

namespace Glimmerix.Native;

/// <summary>Keeps the engine's plays heard: opens an output as soon as there is one, and again after it was lost.</summary>
sealed class AudioOutput(AudioEngine engine, string? chosenDevice) : IDisposable
{
    const double LookEverySeconds = 2, LongestWaitSeconds = 300;

    // A device that was idle may take two seconds to ask for the second time.
    const double SilentTooLong = 5;

    readonly Lock gate = new();
    AudioDevice? device;
    string knownDevices = "";
    double nextLook, nextTry, waitSeconds = LookEverySeconds;

    public bool IsOpen => device != null;

    /// <summary>Called often. Once in a while it looks whether a device has come or gone.</summary>
    public void Update()
    {
        lock (gate)
        {
            if (engine.Now < nextLook)
                return;

            // Where nothing opens it is tried again ever more rarely, unless another device turns up.
            nextLook = engine.Now + LookEverySeconds;
            if (device != null || engine.Now >= nextTry || Describe(AudioDevice.List()) != knownDevices)
                Restore();
        }
    }

    /// <summary>Makes sure that the output works now, if there is any.</summary>
    public void Restore()
    {
        lock (gate)
        {
            List<(uint Id, string Name)> devices = AudioDevice.List();
            knownDevices = Describe(devices);
            bool isAnyThere = devices.Count > 1;
            if (isAnyThere && device != null && engine.Now - device.LastRequest < SilentTooLong)
                return;

            device?.Dispose();
            int chosen = Math.Max(0, devices.FindIndex(known => known.Name == chosenDevice));
            device = isAnyThere ? AudioDevice.TryOpen(devices[chosen].Id, engine) : null;
            if (device != null)
            {
                waitSeconds = LookEverySeconds;
                return;
            }

            if (waitSeconds == LookEverySeconds)
                Log.Warning("There is no sound output: the game goes on silently until one turns up.");

            // The machine's sound service may have ended: only a new start finds its successor.
            AudioDevice.StopSystem();
            nextTry = engine.Now + waitSeconds;
            waitSeconds = Math.Min(waitSeconds * 2, LongestWaitSeconds);
        }
    }

    static string Describe(List<(uint Id, string Name)> devices) => string.Join('\n', devices.Select(device => device.Name));

    public void Dispose()
    {
        lock (gate)
            device?.Dispose();
        device = null;
    }
}
