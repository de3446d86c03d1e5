using Dapper;

namespace Glimmerix.Server;

/// <summary>The calls that sign in with an account of another service, link one and unlink it.</summary>
static class Links
{
    public static readonly CallTable Calls = new("Account")
    {
        Open =
        {
            ["checkSNS"] = static call => new { isSigned = Named(call, 0).Find(call) is not null },
            ["createSNSAccount"] = CreateAccount,
            ["loginSNS"] = SignIn,
        },
        SignedIn =
        {
            ["connectSNS"] = static call => Attach(call, ResponseCode.LinkedToAnother),
            ["conversion"] = static call => Attach(call, ResponseCode.ServiceAccountTaken),
            ["disconnectSNSBegin"] = BeginUnlink,
            ["disconnectSNSConfirm"] = ConfirmUnlink,
            ["disconnectQuorvaSSO"] = UnlinkService,
            ["checkQuorvaSSOReward"] = static call => new
            {
                enable_reward =
                    JoinGift.IsDue(call, ServiceAccount.Get(call, Link.Prove(call, SignInChannel.Service, call.Text(0)).Subject)) ? 1 : 0,
            },
            ["requestReward"] = static call =>
                call.Text(0) == "sso" ? JoinGift.Take(call) : throw new BadCallException("There is no such reward."),
        },
    };

    /// <summary>Reads a channel from this argument, and its token from the next one.</summary>
    static Link Named(Call call, int argument) => Link.Prove(call, (SignInChannel)call.Int(argument), call.Text(argument + 1));

    static object? CreateAccount(Call call)
    {
        Link link = Named(call, 3);
        if (link.Find(call) is not null)
            throw new Refusal(ResponseCode.AccountExists);

        // An identity that already belongs to an account counts as unknown: the client then creates a new one.
        Identity identity = Identities.Prove(call, call.Int(0), call.Text(1), call.Text(2));
        if (Players.Get(call.Database, identity.Player).Nickname is not null)
            throw new Refusal(ResponseCode.UnknownIdentity);

        Call own = call.For(identity.Player);
        Account.Join(own, call.Text(5), call.Int(6), call.Int(7));
        link.Attach(own, ResponseCode.AccountExists);
        return null;
    }

    static object SignIn(Call call)
    {
        Link link = Named(call, 0);
        link.Keep(call, call.Text(1));
        return Account.SignIn(call, link.Find(call) ?? throw new Refusal(ResponseCode.NoSuchPlayer));
    }

    static object? Attach(Call call, ResponseCode taken)
    {
        Named(call, 0).Attach(call, taken);
        return null;
    }

    static object BeginUnlink(Call call)
    {
        Identity linked = Identities.Of(call)
            .Where(static identity => Link.Of(identity) is { Channel: not SignInChannel.Service })
            .MaxBy(static identity => identity.UsedAt) ?? throw new Refusal(ResponseCode.UnknownIdentity);
        call.Database.Execute("DELETE FROM identities WHERE player = @Player AND NOT isConfirmed", new { call.Player });
        return NewGuest(call, linked, isConfirmed: false);
    }

    static object? ConfirmUnlink(Call call) =>
        call.Database.Execute("UPDATE identities SET isConfirmed = 1 WHERE player = @Player AND NOT isConfirmed", new { call.Player }) > 0
            ? null
            : throw new Refusal(ResponseCode.UnknownIdentity);

    static object UnlinkService(Call call)
    {
        Identity linked = Link.Prove(call, SignInChannel.Service, call.Text(0)).Find(call)
            ?? throw new Refusal(ResponseCode.NotLinkedAnyMore);
        return linked.Player == call.Player ? NewGuest(call, linked, isConfirmed: true) : throw new Refusal(ResponseCode.AnothersLink);
    }

    /// <summary>Creates a guest identity to replace the link. The link works until the guest signs in: this answer may get lost.</summary>
    static object NewGuest(Call call, Identity linked, bool isConfirmed)
    {
        (string userId, string password) = Identities.CreateGuest(call.Database, call.Player, isConfirmed, linked.UserId);
        return new { provider = Identities.Guest, userID = userId, localPassword = password };
    }
}
