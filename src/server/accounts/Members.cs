using Dapper;

namespace Glimmerix.Server;

/// <summary>Players who sign in with an email address and a password that they have chosen.</summary>
static class Members
{
    const string PackKind = "MemberPack";

    static readonly Reward pack = new(Goods.PremiumPack, 5);

    /// <summary>Makes the call's player a member, or changes a member's address or password.</summary>
    public static List<Grant> Change(Call call, string proof, string address, string password)
    {
        List<Identity> identities = Identities.Of(call);
        if (!identities.Exists(identity => Identities.IsProvedBy(call, identity, proof)))
            throw new Refusal(ResponseCode.WrongPassword);
        if (!Mailbox.IsAddress(address))
            throw new Refusal(ResponseCode.BadAddress);
        if (!IsGoodPassword(call, password))
            throw new Refusal(ResponseCode.WrongPassword);
        if (At(call, address) is { } holder && holder.Player != call.Player)
            throw new Refusal(ResponseCode.IdentityInUse);

        // The member gets a new identity, so that links mailed for the old one no longer work.
        bool wasMember = call.Database.Execute(
            "DELETE FROM identities WHERE player = @Player AND provider = @Member", new { call.Player, Identities.Member }) > 0;
        Identities.TakeOn(call, Identities.Member, address, call.Passwords.Hash(password));
        return Gifts.Take(call, PackKind) && !wasMember ? call.Give("", pack) : [];
    }

    public static Identity? At(Call call, string address) => call.Database.QuerySingleOrDefault<Identity>(
        "SELECT * FROM identities WHERE userId = @address COLLATE NOCASE AND provider = @Member", new { address, Identities.Member });

    /// <summary>
    /// Checks a member's password. The game's fields used to drop signs such as '€' unseen, and later still wide blanks. Older passwords
    /// lack what was dropped then.
    /// </summary>
    public static bool IsPassword(Call call, Identity member, string typed)
    {
        string narrow = typed.Replace("\u3000", "");
        string plain = string.Concat(narrow.Where(static character =>
            char.IsAscii(character) || (character >= 'À' && !char.IsPunctuation(character) && !char.IsSymbol(character))));
        return new[] { typed, narrow, plain }.Distinct().Any(kept => call.Passwords.Match(member.PasswordHash, kept));
    }

    /// <summary>All characters must be ones that can be typed into the game's fields.</summary>
    public static bool IsGoodPassword(Call call, string password) => password.All(character => Words.CanBeTyped(call.Catalogue, character))
        && password.Length >= call.Catalogue.Config("MIN_PASSWORD_COUNT") && password.Length <= call.Catalogue.Config("MAX_PASSWORD_COUNT");

    /// <summary>Sets a new password, and signs the member out on all devices.</summary>
    public static void SetPassword(Call call, Identity member, string password)
    {
        call.Database.Execute(
            "UPDATE identities SET passwordHash = @hash WHERE id = @Id", new { hash = call.Passwords.Hash(password), member.Id });
        Secrets.Revoke(call, member.Id, SecretKind.MemberReset);
        Sessions.EndAll(call, member.Player);
    }
}
