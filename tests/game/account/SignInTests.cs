/*
 * Takes LoginControl through making, storing, renewing and giving up an identity, against a
 * scripted server. The constructor installs replies that succeed unless a test names a call in
 * spoiledCall, and Stored is the code, secret and number that must survive. An identity is spread
 * over preferences.json and secrets.json, so WhileUnsaved keeps one of them from being written and
 * StartAnew then reads both back as a new process would. What counts after that is what reached
 * the disk, not what memory still held.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;

namespace Glimmerix.Tests.Players;

/// <summary>Whatever the server answers, a guest doesn't lose the way back to an account that it may still know.</summary>
public class SignInTests : PlayerStage
{
    /// <summary>
    /// 77 is the number of the identity and 42 that of the player; the tests check them apart,
    /// through AuthObjectId and UserControl.ObjectID.
    /// </summary>
    const string Welcome = """{"authObjectID":77,"nickname":"Ari","createdAt":1700000000000,"user":{"objectID":42,"language":1}}""";

    string playerReply = Welcome;
    int createCode = 1000;
    string spoiledCall = "";
    int spoiledCode;

    /// <summary>
    /// The lambda reads the fields at each call, so a test can change a reply after construction or
    /// between two sign-ins. The spoiled call is checked first and overrides its usual reply; the
    /// empty name matches no call.
    /// </summary>
    public SignInTests() => Answer = call => call.Name == spoiledCall ? Reply(code: spoiledCode) : call.Name switch
    {
        "Account.createAuthentication" => Reply("""{"provider":0,"userID":"u-new","localPassword":"p-new"}"""),
        "Account.createAccount" => Reply(code: createCode),
        "Account.login" => Reply(playerReply),
        "StarPass.getPassStatus" => Reply(code: -15001),
        "CardInventory.getCardList" or "Store.getStoreCardPackPoint" => Reply("[]"),
        _ => Reply(),
    };

    int SignIn() => Ask<int>(answer => LoginControl.LoginAuto((result, _) => answer(result)));

    int Create(string nickname = "Ari") => Ask<int>(answer =>
        LoginControl.CreateAuthentication(AuthProvider.GUEST, SNSPlatformType.NONE, "", nickname, 1, answer));

    /// <summary>
    /// A number of 0 stands for an identity that has no player yet. Create goes on with such an
    /// identity, but asks for a new one when the number is set.
    /// </summary>
    static void Store(string code = "u-1", string secret = "p-1", long authObjectId = 77)
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.NONE, code, secret, isUpdateData: true);
        LoginControl.AuthObjectId = authObjectId;
    }

    static (string, string, long) Stored => (LoginControl.AccountCode, LoginControl.LoginAccessToken, LoginControl.AuthObjectId);

    [Fact]
    public void AStoredGuestSignsInAndEverythingIsLoadedInOrder()
    {
        Pass.ArtistPackDataControl.IsOnArtistPack = true;
        Store();
        Assert.Equal(1000, SignIn());
        Assert.Equal((42, "Ari"), (UserControl.ObjectID, UserControl.Nickname));
        Assert.Equal("""[0,"u-1","p-1",2,""" + $"\"{VersionControl.VersionString}\",false]", Calls[0].Params);
        // The whole sequence is compared, so a load that is added, dropped or moved has to be
        // changed here too. Login comes first because it names the player whose data the rest
        // loads.
        Assert.Equal(
            [
                "Account.login", "CardInventory.getCardList", "LiveThemeBook.getList", "Game.getStageStatus", "CardBook.getList",
                "CardBook.getFavoriteGroup", "LeagueWeekly.getRank", "StarLeague.getRank", "Store.getPurchaseEvent",
                "Store.getBuyCount", "Store.getConsumableItemCount",
                "Account.getBuyProfileImage", "Mission.getEventMissionList", "Mission.getMissionList",
                "Store.getStoreCardPackPoint", "Store.getMyArtistPack", "Account.getMyInfo",
                "Account.getUserMusicContentsStatus",
            ],
            Calls.Select(call => call.Name));
    }

    [Fact]
    public void WhoGetsInLeavesNobodyElseSignedInElsewhere()
    {
        SecureStore.Set("signIn.Facebook.token", "another's");
        Store();
        // SignIn is evaluated before IsSignIn, so the token left by Facebook must be gone once the
        // guest is in.
        Assert.Equal((1000, false), (SignIn(), FacebookControl.Instance.IsSignIn));
    }

    [Fact]
    public void WhomGoogleNoLongerKnowsIsNotSignedIn()
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.GOOGLE, "a@b.c", "google", isUpdateData: true);
        // The account is linked to Google, but Google has no session any more. The sign-in must
        // end on the device, before a request is sent.
        GoogleSignInControl.Instance.OnSignOut();
        Assert.Equal((int)ResponseCode.EXCEPT, SignIn());
        Assert.Empty(Calls);
    }

    /// <summary>
    /// Login error -5002 sets the number to 0, which sends the next Create straight to
    /// createAccount. Error -3001 is also passed on as -5002, but the stored 77 stays. Failures
    /// while loading after the login come out as -1000. In each row the code and secret are kept.
    /// </summary>
    [Theory]
    // The identity has no player yet, so that one is made next.
    [InlineData("Account.login", -5002, -5002, 0)]
    [InlineData("Account.login", -3001, -5002, 77)]
    [InlineData("Account.login", -3002, -3002, 77)]
    [InlineData("CardBook.getList", -7002, -1000, 77)]
    [InlineData("Account.getMyInfo", -5115, -1000, 77)]
    public void NoFailedSignInCostsTheDeviceItsIdentity(string call, int code, int result, long storedId)
    {
        Store();
        (spoiledCall, spoiledCode) = (call, code);
        Assert.Equal(result, SignIn());
        Assert.Equal(("u-1", "p-1", storedId), Stored);
    }

    [Fact]
    public void ASignInWithoutANumberDoesntLoseTheAccount()
    {
        Store();
        // A reply with number 0 still signs the player in but must not overwrite the stored 77. An
        // empty reply under a success code counts as failed.
        playerReply = """{"authObjectID":0,"nickname":"Ari","user":{"objectID":42,"language":1}}""";
        Assert.Equal(1000, SignIn());
        Assert.Equal(77, LoginControl.AuthObjectId);

        playerReply = "null";
        Assert.Equal(-1000, SignIn());
        Assert.Equal(("u-1", "p-1", 77), Stored);
    }

    [Theory]
    [InlineData("")]
    // For a while the disk had room for one of the files only.
    [InlineData("preferences.json")]
    [InlineData("secrets.json")]
    public void AGameThatIsKilledStillKnowsWhoSignedIn(string unsaved)
    {
        // No identity is stored beforehand, so Create succeeds even while secrets.json can't be
        // written. The one Preferences.Save after the obstacle is gone must be enough for both
        // halves to be found at the next start.
        WhileUnsaved(unsaved, () => Assert.Equal((1000, 1000), (Create(), SignIn())));
        Preferences.Save();
        StartAnew();
        Assert.Equal(("u-new", "p-new", 77), Stored);
    }

    [Theory]
    [InlineData("preferences.json", "")]
    [InlineData("preferences.json", "secrets.json")]
    [InlineData("", "preferences.json")]
    public void WhoeverSignsOutIsOutHoweverTheyWereLinked(string unsavedThen, string unsavedNow)
    {
        Store();
        Preferences.Save();
        WhileUnsaved(unsavedThen, static () =>
            LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.GOOGLE, "a@b.c", "google", isUpdateData: true));
        Preferences.Save();
        // No save follows, so signing out has to reach the disk by itself. If one file is blocked,
        // the other must be enough: without either the account or its token nobody gets in.
        WhileUnsaved(unsavedNow, static () => LoginControl.ClearAccount(isDeleteQuorvaAccountData: true));
        StartAnew();
        Assert.True(!LoginControl.IsAccountExists || LoginControl.LoginAccessToken.Length == 0);
    }

    [Fact]
    public void ARefusedNameUsesTheSameIdentityAgain()
    {
        createCode = -5000;
        Assert.Equal(-5000, Create("Taken"));
        createCode = 1000;
        // The identity made for the refused name has no player yet, so only createAccount is sent
        // again, with the same code and secret.
        Assert.Equal(1000, Create());
        Assert.Equal(
            ["Account.createAuthentication", "Account.createAccount", "Account.createAccount"], Calls.Select(call => call.Name));
        Assert.Equal("""[0,"u-new","p-new","Ari",1,2]""", Calls[^1].Params);
    }

    [Fact]
    public void AnIdentityThatIsGoneIsReplacedByANewOne()
    {
        Store("u-old", "p-old", 0);
        // Any call that carries the old code is refused with -3001. Create must then ask for a new
        // identity and repeat createAccount with it, all within one call.
        Answer = call => Reply(
            call.Name == "Account.createAuthentication" ? """{"provider":0,"userID":"u-new","localPassword":"p-new"}""" : "null",
            code: call.Params.Contains("u-old") ? -3001 : 1000);
        Assert.Equal(1000, Create());
        // The number stays 0 because no reply here brings one.
        Assert.Equal(("u-new", "p-new", 0), Stored);
    }

    [Fact]
    public void TheOldIdentityStaysUntilThereIsANewOne()
    {
        Store();
        (spoiledCall, spoiledCode) = ("Account.createAuthentication", -5006);
        Assert.Equal(-5006, Create());
        Assert.Equal(("u-1", "p-1", 77), Stored);
    }

    /// <summary>
    /// Create alone doesn't retire the old identity; until the new one signs in, a restart goes
    /// back to the old. If secrets.json can't be written, Create reports an error.
    /// </summary>
    [Theory]
    [InlineData("", 1000)]
    // The disk has room for one of the files, but not for the other.
    [InlineData("preferences.json", 1000)]
    [InlineData("secrets.json", (int)ResponseCode.HTTP_DATA_ERROR)]
    public void TheOldIdentityComesBackIfTheNewOneHasNeverSignedIn(string unsaved, int result) =>
        AssertReturns(unsaved, () => Assert.Equal(result, Create()));

    [Fact]
    public void TheOldIdentityComesBackIfOnlyHalfOfTheNewOneIsSaved() => AssertReturns("preferences.json", static () =>
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.GOOGLE, "a@b.c", "google", isUpdateData: true));

    [Fact]
    public void TheOldIdentityComesBackIfTheGameEndsBetweenTheTwo()
    {
        const string Kept = """{"Provider":0,"Platform":-1,"Code":"u-1","Secret":"p-1","AuthObjectId":77,"RefreshToken":null}""";
        // The old identity is already put aside here, and Create succeeds although secrets.json is
        // blocked. Without this entry the same block makes it fail.
        SecureStore.Set("account.former", Kept);
        AssertReturns("secrets.json", () => Assert.Equal(1000, Create()));
    }

    /// <summary>
    /// The old identity is saved before the obstacle goes up, and nothing saves after it is
    /// removed. The restart therefore sees exactly what the change managed to write.
    /// </summary>
    static void AssertReturns(string unsaved, Action change)
    {
        Store();
        Preferences.Save();
        WhileUnsaved(unsaved, change);
        StartAnew();
        Assert.Equal(("u-1", "p-1", 77), Stored);
    }

    /// <summary>
    /// An empty name puts the folder where neither file is written, so that row runs without an
    /// obstacle.
    /// </summary>
    static void WhileUnsaved(string file, Action change)
    {
        // No file can be written over a folder.
        string obstacle = Directory.CreateDirectory($"{AppPaths.Persistent}/{file}.new").FullName;
        change();
        Directory.Delete(obstacle);
    }

    /// <summary>
    /// Both stores drop what they hold in memory before LoginControl.Open picks the identity from
    /// them; the other way round it would still see unsaved values.
    /// </summary>
    static void StartAnew()
    {
        Preferences.Reload();
        SecureStore.Reload();
        LoginControl.Open();
    }

    [Fact]
    public void AFormerIdentityThatCantBeReadHoldsUpNoStart()
    {
        Store();
        // The entry is cut-off JSON, which Open must pass over in favour of the identity stored
        // normally.
        SecureStore.Set("account.former", "{");
        LoginControl.Open();
        Assert.Equal(("u-1", "p-1", 77), Stored);
    }

    [Fact]
    public void AnExpiredSessionIsRenewedWithoutLoadingAnything()
    {
        Store();
        Open();
        // Renewal sends the login and none of the loads that LoginAuto does. A refusal ends the
        // session with -1000 but keeps the identity for a later sign-in.
        Assert.Equal(1000, Ask<int>(LoginControl.UpdateAccessToken));
        Assert.Equal("Account.login", Assert.Single(Calls).Name);

        (spoiledCall, spoiledCode) = ("Account.login", -3002);
        Assert.Equal(-1000, Ask<int>(LoginControl.UpdateAccessToken));
        Assert.False(LoginControl.IsLogined);
        Assert.Equal(("u-1", "p-1", 77), Stored);
    }

    [Fact]
    public void ALinkThatIsCutLeavesTheGuestThatTheServerNames()
    {
        LoginControl.SetupAccount(AuthProvider.GUEST, SNSPlatformType.GOOGLE, "a@b.c", "google", isUpdateData: true);
        // Without a password the new guest could never sign in, so the link is kept until a
        // complete identity arrives.
        Answer = _ => Reply("""{"provider":0,"userID":"u-2"}""");
        Assert.False(Ask<bool>(LoginControl.DisconnectSNS));
        Assert.Equal("a@b.c", LoginControl.AccountCode);

        Answer = _ => Reply("""{"provider":0,"userID":"u-2","localPassword":"p-2"}""");
        Assert.True(Ask<bool>(LoginControl.DisconnectSNS));
        Assert.Equal(("u-2", "p-2", true), (LoginControl.AccountCode, LoginControl.LoginAccessToken, LoginControl.IsGuest));
    }
}
