namespace Glimmerix.Accounts;

/// <summary>The sign-in of another company, as far as the game needs it. Callbacks come on the main thread.</summary>
interface ISignInService
{
    enum Outcome { SignedIn, Cancelled, Failed }

    sealed record Profile(string id = "", string name = "", string email = "");

    /// <summary>The token for the game server, which is kept when the game ends. Empty while nobody is signed in.</summary>
    string Token { get; }

    /// <summary>The e-mail address of the account that is signed in.</summary>
    string Email { get; }

    /// <summary>Lets the player choose an account.</summary>
    void SignIn(Action<Outcome> callback);

    /// <summary>Reads the account that the token belongs to, which also renews the token. The callback gets null if that fails.</summary>
    void ReadProfile(Action<Profile?> callback);

    void SignOut();

    /// <summary>Signs in an account of which the game still has the token, in place of any other.</summary>
    void PutBack(string email, string token);
}
