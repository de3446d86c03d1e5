using Glimmerix.Net;

namespace Glimmerix.Accounts;

/// <summary>A ticket of the login queue. Without an answer of the queue there is no wait.</summary>
public sealed partial class SequentialLogin(SequentialLoginEntity? raw)
{
    public ulong Id => raw?.id ?? 0;
    public double WaitMilliseconds => raw?.wait_milliseconds ?? 0;

    /// <summary>In single precision, so that a wait of exactly the longest time is above it.</summary>
    public double WaitSeconds => (raw?.wait_milliseconds ?? 0) * 0.001f;
}
