/*
 * Checks how GoogleSignInControl and FacebookControl turn a sign-in service's answers into an
 * SNSLoginResult. The stub keeps the callback of a dialog, so the test decides when and how it
 * ends, while a profile is answered at once. ForceRefresh is static and shared by all Google
 * controls, so each Google test sets it before it acts.
 */
using Glimmerix.Accounts;
using static Glimmerix.Accounts.ISignInService;

namespace Glimmerix.Tests.Players;

public class SocialSignInTests : PlayerStage
{
    sealed class Service : ISignInService
    {
        /// <summary>
        /// Stays null until SignIn is called, which lets a test prove that no dialog was opened.
        /// </summary>
        public Action<Outcome>? Dialog;
        public Profile? Owner;
        public int Readings;

        public string Token { get; set; } = "";
        public string Email => "mina@aurora.example";

        public void SignIn(Action<Outcome> callback) => Dialog = callback;
        public void SignOut() => Token = "";
        public void PutBack(string email, string token) => Token = token;

        public void ReadProfile(Action<Profile?> callback)
        {
            Readings++;
            callback(Owner);
        }
    }

    /// <summary>
    /// After a cancel the flag stays set, so the next attempt asks for a fresh token again. A
    /// failure clears it, and both close the dialog.
    /// </summary>
    [Theory]
    [InlineData((int)Outcome.Cancelled, true)]
    [InlineData((int)Outcome.Failed, false)]
    public void OnlyAFailureEndsTheWishForAFreshToken(int outcome, bool isCancel)
    {
        var service = new Service();
        var google = new GoogleSignInControl(service);
        SNSLoginResult? result = null;
        GoogleSignInControl.ForceRefresh = true;
        google.OnSignIn(answer => result = answer);
        Assert.True(google.IsOpened);

        service.Dialog!((Outcome)outcome);
        Assert.Equal(
            (false, false, isCancel, isCancel),
            (google.IsOpened, result!.IsSuccess, result.googleResult!.isUserCancel, GoogleSignInControl.ForceRefresh));
    }

    /// <summary>The game server can then say that it has run out, which is no failure of the connection.</summary>
    [Fact]
    public void AGoogleTokenThatCantBeRenewedIsStillUsed()
    {
        var google = new GoogleSignInControl(new Service { Token = "token" });
        SNSLoginResult? result = null;
        // A fresh token is wanted, but the stub never issues one, so the old token must come
        // through as a success.
        GoogleSignInControl.ForceRefresh = true;
        google.OnSignInSilently(answer => result = answer);
        Assert.Equal((true, ("mina@aurora.example", "token")), (result!.IsSuccess, result.Credential));
    }

    /// <summary>
    /// The account is the email, or the ID if there is no email. Without a profile it is empty, yet
    /// the token still makes a success.
    /// </summary>
    [Theory]
    [InlineData("6", "noa@firefly.example", "noa@firefly.example")]
    [InlineData("6", "", "6")]
    [InlineData(null, "", "")]
    public void ASignInWithoutADialogReadsTheProfileOnceAndLeavesNothingOpen(string? id, string email, string account)
    {
        var service = new Service { Token = "token", Owner = id == null ? null : new Profile(id, "Noa", email) };
        var facebook = new FacebookControl(service);
        List<SNSLoginResult> results = [];
        facebook.OnSignIn(results.Add);
        facebook.OnSignIn(results.Add);
        Assert.Equal(
            [(account, "token"), (account, "token")], results.Where(static one => one.IsSuccess).Select(static one => one.Credential));
        // The second sign-in reuses the first reading, even when that one brought no profile.
        Assert.Equal((1, false, null), (service.Readings, facebook.IsOpened, service.Dialog));
    }
}
