using Glimmerix.Engine;

namespace Glimmerix.Native;

/// <summary>
/// Makes the engine's sounds heard. It opens an output as soon as there is one, and again after it was lost. While the engine sleeps, the
/// output is free for other programs.
/// </summary>
sealed class AudioOutput(AudioEngine engine, string? chosenDevice) : IDisposable
{
    const double LookEverySeconds = 2, LongestWaitSeconds = 8;

    // A device that was idle may take two seconds to ask for the second time.
    const double SilentTooLong = 5;

    readonly Lock gate = new();
    AudioDevice? device;
    List<string> knownDevices = [];
    double nextLook, nextTry, waitSeconds = LookEverySeconds;

    public bool IsOpen => device != null;

    /// <summary>Called often. Once in a while it looks whether a device has come or gone.</summary>
    public void Update()
    {
        lock (gate)
        {
            if (engine.IsAsleep || engine.Now < nextLook)
                return;

            // If no device can be opened, it tries less often, unless the list of devices changes.
            nextLook = engine.Now + LookEverySeconds;
            if (device != null || engine.Now >= nextTry || !Names(AudioDevice.List()).SequenceEqual(knownDevices))
                Restore();
        }
    }

    /// <summary>Makes sure that the output works now, if there is any and the engine is awake.</summary>
    public void Restore()
    {
        lock (gate)
        {
            if (engine.IsAsleep)
            {
                // The sound service may have been replaced meanwhile. Only starting the system's sound anew finds it.
                Dispose();
                AudioDevice.StopSystem();
                return;
            }

            List<(uint Id, string Name)> devices = AudioDevice.List();
            if (device != null)
            {
                // If the sound service has ended, the output in use disappears from the list, while the others seem to work.
                bool hasLost = Names(devices).Count() < knownDevices.Count;
                if (!hasLost && engine.Now - device.LastRequest < SilentTooLong)
                {
                    knownDevices = [.. Names(devices)];
                    return;
                }

                // Only starting the system's sound anew finds the service that has replaced it.
                device.Dispose();
                AudioDevice.StopSystem();
                devices = AudioDevice.List();
            }

            knownDevices = [.. Names(devices)];
            int chosen = Math.Max(0, devices.FindIndex(known => known.Name == chosenDevice));
            device = devices.Count > 1 ? AudioDevice.TryOpen(devices[chosen].Id, engine) : null;
            if (device != null)
            {
                waitSeconds = LookEverySeconds;
                return;
            }

            if (waitSeconds == LookEverySeconds)
                Log.Warning("There is no sound output: the game goes on silently until one turns up.");

            AudioDevice.StopSystem();
            nextTry = engine.Now + waitSeconds;
            waitSeconds = Math.Min(waitSeconds * 2, LongestWaitSeconds);
        }
    }

    static IEnumerable<string> Names(List<(uint Id, string Name)> devices) => devices.Select(device => device.Name);

    public void Dispose()
    {
        lock (gate)
            device?.Dispose();
        device = null;
    }
}
