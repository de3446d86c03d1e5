namespace Glimmerix.Native;

/// <summary>Keeps the engine's plays heard: opens an output as soon as there is one, and again after it was lost.</summary>
sealed class AudioOutput(AudioEngine engine, string? chosenDevice) : IDisposable
{
    const double LookEverySeconds = 1;
    const double SilentTooLong = 0.5;

    readonly Lock gate = new();
    AudioDevice? device;
    bool isLost;
    double nextLook;

    public bool IsOpen => device != null;

    /// <summary>Called often; looks at the devices once in a while.</summary>
    public void Update()
    {
        if (engine.Now >= nextLook)
            Restore();
    }

    /// <summary>Makes sure that the output works now.</summary>
    public void Restore()
    {
        lock (gate)
        {
            nextLook = engine.Now + LookEverySeconds;
            List<(uint Id, string Name)> devices = AudioDevice.List();
            bool hasAny = devices.Count > 1;
            isLost |= device != null && (!hasAny || engine.Now - device.LastRequest > SilentTooLong);
            if (!hasAny || (device != null && !isLost))
                return;

            device?.Dispose();
            int chosen = Math.Max(0, devices.FindIndex(known => known.Name == chosenDevice));
            device = AudioDevice.TryOpen(devices[chosen].Id, engine);
            isLost = false;
        }
    }

    public void Dispose()
    {
        lock (gate)
            device?.Dispose();
        device = null;
    }
}
