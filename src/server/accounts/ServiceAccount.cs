using System.Text.RegularExpressions;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// An account of the maker's account service. It belongs to no player until it is linked, and stays when that player is deleted.
/// </summary>
sealed partial record ServiceAccount
{
    public long Id { get; init; }
    public required string Name { get; init; }
    public required string PasswordHash { get; init; }
    public string? Email { get; init; }
    public bool IsVerified { get; init; }
    public string BirthYear { get; init; } = "";
    public int Gender { get; init; }
    public bool WantsNews { get; init; }
    public bool HasGift { get; init; }
    public string? CodeHash { get; init; }
    public long CodeExpiresAt { get; init; }

    /// <summary>0 without an address, 1 while its code is awaited, 2 when the account is complete.</summary>
    public int Step => IsVerified ? 2 : Email is null ? 0 : 1;

    public Link Link => new(SignInChannel.Service, Id);

    public static ServiceAccount Get(Call call, long id) =>
        call.Database.QuerySingle<ServiceAccount>("SELECT * FROM serviceAccounts WHERE id = @id", new { id });

    public static ServiceAccount? Named(Call call, string name) =>
        call.Database.QuerySingleOrDefault<ServiceAccount>("SELECT * FROM serviceAccounts WHERE name = @name", new { name });

    public static ServiceAccount? VerifiedAt(Call call, string email) =>
        call.Database.QuerySingleOrDefault<ServiceAccount>("SELECT * FROM serviceAccounts WHERE email = @email AND isVerified",
            new { email });

    public static bool IsGoodName(Call call, string name) => name.All(char.IsAsciiLetterOrDigit)
        && name.Length >= call.Catalogue.Config("QUORVA_ACCOUNT_ID_MINIMUM_LENGTH")
        && name.Length <= call.Catalogue.Config("QUORVA_ACCOUNT_ID_MAXIMUM_LENGTH");

    /// <summary>A password of fewer than ten characters needs at least two of letters, digits and signs.</summary>
    public static bool IsGoodPassword(string password) => PasswordCharacters().IsMatch(password)
        && (password.Length >= 10 || password.DistinctBy(static one => (char.IsLetter(one), char.IsDigit(one))).Count() > 1);

    /// <summary>Sets a new password, and signs the account out everywhere, in the service and in the game.</summary>
    public void SetPassword(Call call, string password)
    {
        call.Database.Execute(
            "UPDATE serviceAccounts SET passwordHash = @hash WHERE id = @Id", new { hash = call.Passwords.Hash(password), Id });
        Secrets.Revoke(call, Id, SecretKind.Access, SecretKind.Refresh, SecretKind.AccountReset);
        if (Link.Find(call) is { } linked)
            Sessions.EndAll(call, linked.Player);
    }

    [GeneratedRegex(@"\A[a-zA-Z0-9~`!@#$%^&*()_+=\[{\]};:<>|./?,-]{8,20}\z")]
    private static partial Regex PasswordCharacters();
}
