namespace Glimmerix.Server;

/// Answers a call with its result, or refuses it.
delegate object? Answer(Call call);

/// The calls of one service under the names that travel.
sealed class CallTable(string service)
{
    public string Service => service;

    /// Calls that anyone may make.
    public Dictionary<string, Answer> Open { get; } = [];

    /// Calls that begin with player number and token; their arguments are counted after these two.
    public Dictionary<string, Answer> SignedIn { get; } = [];
}
