using Dapper;

namespace Glimmerix.Server;

/// <summary>The service that has issued a token. The numbers are those of the protocol.</summary>
enum SignInChannel { Google = 0, Facebook = 1, Service = 3 }

/// <summary>A player's account with another service: an identity that is proved by a token instead of a password.</summary>
readonly record struct Link(SignInChannel Channel, long Subject)
{
    const int FirstProvider = 10;

    static readonly Dictionary<SignInChannel, (SecretKind Kind, ResponseCode Unknown, ResponseCode Expired)> tokens = new()
    {
        [SignInChannel.Google] = (SecretKind.Google, ResponseCode.BadGoogleToken, ResponseCode.GoogleTokenExpired),
        [SignInChannel.Facebook] = (SecretKind.Facebook, ResponseCode.BadFacebookToken, ResponseCode.FacebookTokenExpired),
        [SignInChannel.Service] = (SecretKind.Access, ResponseCode.BadServiceToken, ResponseCode.ServiceTokenExpired),
    };

    // No address and no guest's id looks like this. They share the column userId.
    string UserId => $"{(int)Channel}:{Subject}";

    /// <summary>Finds the account that a token belongs to. An unknown or expired token is refused.</summary>
    public static Link Prove(Call call, SignInChannel channel, string token)
    {
        if (!tokens.TryGetValue(channel, out (SecretKind Kind, ResponseCode Unknown, ResponseCode Expired) rule))
            throw new Refusal(ResponseCode.UnknownChannel);
        (long owner, bool isExpired) = Secrets.Find(call, rule.Kind, token) ?? throw new Refusal(rule.Unknown);
        return isExpired ? throw new Refusal(rule.Expired) : new Link(channel, owner);
    }

    /// <summary>Null for an identity that has a password.</summary>
    public static Link? Of(Identity identity) => identity.Provider < FirstProvider
        ? null
        : new Link((SignInChannel)(identity.Provider - FirstProvider), long.Parse(identity.UserId.Split(':')[1]));

    /// <summary>The links of the call's player, newest first.</summary>
    public static IEnumerable<Link> AllOf(Call call) => Identities.Of(call).Select(Of).OfType<Link>();

    public bool IsProvedBy(Call call, string token) => Secrets.OwnerOf(call, tokens[Channel].Kind, token) == Subject;

    /// <summary>Prolongs the token: clients renew their session with it later, so it has to outlast the session.</summary>
    public void Keep(Call call, string token) =>
        Secrets.Prolong(call, token, Channel == SignInChannel.Service ? 2 * Sessions.Lifetime : Secrets.LifetimeOf(tokens[Channel].Kind));

    public Identity? Find(Call call) =>
        call.Database.QuerySingleOrDefault<Identity>("SELECT * FROM identities WHERE userId = @UserId", new { UserId });

    /// <summary>Makes this the newest identity of the call's player, even if they had it already.</summary>
    public void Attach(Call call, ResponseCode taken)
    {
        if (Find(call) is { } held && held.Player != call.Player)
            throw new Refusal(taken);
        Identities.TakeOn(call, FirstProvider + (int)Channel, UserId, "");
    }
}
