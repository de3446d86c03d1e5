namespace Glimmerix.Net;

public sealed partial class Client
{
    public sealed partial class NetworkHandler
    {
        /// <summary>Seconds of the game's running time, which no slow motion changes.</summary>
        static float Now => (float)Clock.Unscaled;

        public float requestStartTimeSec { get; private set; }
        public float disposeTimeSec { get; private set; } = disposeDefaultSec;

        /// <summary>How long the call took until its latest outcome.</summary>
        public float latencyTimeSec { get; private set; }
        public float waitStartTimeSec { get; private set; }
        public float waitTimeSec { get; private set; } = timeoutDefaultSec;
        public bool isPaused { get; private set; }
        public float pausedTimeSec { get; private set; }

        public float getRequestRealDeltaTimeSec() => Now - requestStartTimeSec;

        /// <summary>How long this wait has lasted, without its pauses.</summary>
        public float getWaitDeltaTimeSec() => Now - waitStartTimeSec - pausedTimeSec;
    }
}
