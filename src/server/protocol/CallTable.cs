namespace Glimmerix.Server;

/// Answers a call with its result, or refuses it.
delegate object? Answer(Call call);

/// The calls of one service under the names that travel, and what else it takes part in.
sealed class CallTable(string service)
{
    public string Service => service;

    /// Calls that anyone may make.
    public Dictionary<string, Answer> Open { get; } = [];

    /// Calls that begin with player number and token; their arguments are counted after these two.
    public Dictionary<string, Answer> SignedIn { get; } = [];

    /// Hears of every deed of the call's player.
    public Action<Call, Deed>? OnDeed { get; init; }

    /// Adds its share to the completion of an ordinary play, after the records have been entered.
    public Action<Call, Clear>? OnClear { get; init; }

    /// When the call's player has just made their account.
    public Action<Call>? OnJoin { get; init; }

    /// At each sign-in, before it is answered.
    public Action<Call>? OnSignIn { get; init; }

    /// Gives the seasoned account what months of this feature would have left it with.
    public Action<Call>? Season { get; init; }
}
