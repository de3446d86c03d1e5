using Dapper;

namespace Glimmerix.Server;

/// <summary>Where a token comes from, by the numbers that travel.</summary>
enum SignInChannel { Google = 0, Facebook = 1, Service = 3 }

/// <summary>An account elsewhere. It is one of a player's identities, and is proved by a token in place of a password.</summary>
readonly record struct Link(SignInChannel Channel, long Subject)
{
    const int FirstProvider = 10;

    static readonly Dictionary<SignInChannel, (SecretKind Kind, ResponseCode Unknown, ResponseCode Expired)> tokens = new()
    {
        [SignInChannel.Google] = (SecretKind.Google, ResponseCode.BadGoogleToken, ResponseCode.GoogleTokenExpired),
        [SignInChannel.Facebook] = (SecretKind.Facebook, ResponseCode.BadFacebookToken, ResponseCode.FacebookTokenExpired),
        [SignInChannel.Service] = (SecretKind.Access, ResponseCode.BadServiceToken, ResponseCode.ServiceTokenExpired),
    };

    // No address and no guest's id has this form.
    string UserId => $"{(int)Channel}:{Subject}";

    /// <summary>Whose token it is. Refused if it is nobody's, or too old.</summary>
    public static Link Prove(Call call, SignInChannel channel, string token)
    {
        if (!tokens.TryGetValue(channel, out (SecretKind Kind, ResponseCode Unknown, ResponseCode Expired) rule))
            throw new Refusal(ResponseCode.UnknownChannel);
        (long owner, bool isExpired) = Secrets.Find(call, rule.Kind, token) ?? throw new Refusal(rule.Unknown);
        return isExpired ? throw new Refusal(rule.Expired) : new Link(channel, owner);
    }

    /// <summary>None for an identity that has a password.</summary>
    public static Link? Of(Identity identity) => identity.Provider < FirstProvider
        ? null
        : new Link((SignInChannel)(identity.Provider - FirstProvider), long.Parse(identity.UserId.Split(':')[1]));

    /// <summary>Those of the call's player, the newest first.</summary>
    public static IEnumerable<Link> AllOf(Call call) => Identities.Of(call).Select(Of).OfType<Link>();

    public bool IsProvedBy(Call call, string token) => Secrets.OwnerOf(call, tokens[Channel].Kind, token) == Subject;

    /// <summary>A client renews its session with the token that it signed in with, so that has to outlive the session.</summary>
    public void Keep(Call call, string token) =>
        Secrets.Prolong(call, token, Channel == SignInChannel.Service ? 2 * Sessions.Lifetime : Secrets.LifetimeOf(tokens[Channel].Kind));

    public Identity? Find(Call call) =>
        call.Database.QuerySingleOrDefault<Identity>("SELECT * FROM identities WHERE userId = @UserId", new { UserId });

    /// <summary>It becomes the newest identity of the call's player, also if it was theirs before.</summary>
    public void Attach(Call call, ResponseCode taken)
    {
        if (Find(call) is { } held && held.Player != call.Player)
            throw new Refusal(taken);
        Identities.TakeOn(call, FirstProvider + (int)Channel, UserId, "");
    }
}
