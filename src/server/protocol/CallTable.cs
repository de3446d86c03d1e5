namespace Glimmerix.Server;

/// <summary>Answers a call with its result, or refuses it.</summary>
delegate object? Answer(Call call);

/// <summary>The calls of one service by their names in the protocol, and the events that it takes part in.</summary>
sealed class CallTable(string service)
{
    public string Service => service;

    /// <summary>Calls that anyone may make.</summary>
    public Dictionary<string, Answer> Open { get; } = [];

    /// <summary>Calls that begin with player number and token; their arguments are counted after these two.</summary>
    public Dictionary<string, Answer> SignedIn { get; } = [];

    /// <summary>Hears of every deed of the call's player.</summary>
    public Action<Call, Deed>? OnDeed { get; init; }

    /// <summary>Adds its share to the completion of an ordinary play, after the records have been entered.</summary>
    public Action<Call, Clear>? OnClear { get; init; }

    /// <summary>When the call's player has just made their account.</summary>
    public Action<Call>? OnJoin { get; init; }

    /// <summary>At each sign-in, before it is answered.</summary>
    public Action<Call>? OnSignIn { get; init; }

    /// <summary>Gives the seasoned account what a player would have after months with this service.</summary>
    public Action<Call>? Season { get; init; }
}
