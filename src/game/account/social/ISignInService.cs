namespace Glimmerix.Accounts;

/// <summary>Another company's sign-in, as far as the game needs it. Its answers come on the main thread.</summary>
interface ISignInService
{
    enum Outcome { SignedIn, Cancelled, Failed }

    sealed record Profile(string id = "", string name = "", string email = "");

    /// <summary>What the game server is shown, kept from one run to the next. Empty while nobody is signed in.</summary>
    string Token { get; }

    /// <summary>The address of whoever is signed in.</summary>
    string Email { get; }

    /// <summary>Lets the player choose an account.</summary>
    void SignIn(Action<Outcome> callback);

    /// <summary>Asks whose the token is, which also renews it. The answer is none if that fails.</summary>
    void ReadProfile(Action<Profile?> callback);

    void SignOut();
}
