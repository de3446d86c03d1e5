/*
 * Plays sign-in, linking, unlinking, signing out and changes of device against a test server that
 * can drop, refuse, delay or replace its answers. A typical test notes the player's id, arranges a
 * failure, goes on until a call or a message shows that it has struck, restarts or changes the
 * device, and lets AssertIs compare the id and the way of signing in. The id is copied into a
 * local first, because UserControl and LoginControl are static and speak of whoever is signed in
 * at the moment. Failures are arranged before the step that they are to hit, and lasting ones are
 * lifted with Behave before a step that has to succeed.
 */
using System.Runtime.Versioning;
using System.Text;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Server;
using Glimmerix.Settings;
using Glimmerix.Storage;
using ResponseCode = Glimmerix.Net.ResponseCode;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Tests;

/// <summary>Whatever fails on the way to another kind of sign-in, nobody loses their player.</summary>
public sealed class SignInJourneys
{
    /// <summary>
    /// Comparing both values as one tuple makes a failure show the id together with the way, so a
    /// new player can be told from the right player who is signed in differently.
    /// </summary>
    static void AssertIs(long player, Way way) => Assert.Equal((player, true), (UserControl.ObjectID, GameRun.IsSignedInBy(way)));

    /// <summary>
    /// Makes the session look old instead of waiting for it to age, then asks for the player's
    /// data, which has to succeed all the same. It needs a player who is signed in already.
    /// </summary>
    static void AssertOutlastsSession(GameRun game)
    {
        // 13 * 3,600,000 is 46,800,000 milliseconds, or thirteen hours. Both the time of issue and
        // the time of expiry move back, so tokens and secrets age together.
        game.OnServer(static call => Dapper.SqlMapper.Execute(call.Database,
            "UPDATE tokens SET issuedAt = issuedAt - @late; UPDATE secrets SET expiresAt = expiresAt - @late",
            new { late = 13 * 3_600_000 }));
        // Stays null until the callback runs. The wait below ends on true alone, so an update that
        // reports failure doesn't pass for a renewed session.
        bool? isUpdated = null;
        UserControl.UpdatePlayerInfo(isOk => isUpdated = isOk);
        game.WaitUntil(() => isUpdated == true, "The renewed session");
    }

    /// <summary>
    /// The flag chooses how calls fail: true drops the answer, false refuses the call. The first
    /// leaves the game unsure whether the server has acted, the second doesn't.
    /// </summary>
    [Theory]
    [InlineData(Way.QuorvaAccount, true)]
    [InlineData(Way.QuorvaAccount, false)]
    [InlineData(Way.Google, true)]
    [InlineData(Way.Facebook, false)]
    [InlineData(Way.Membership, true)]
    public void ALinkedPlayerPlaysOnASecondDeviceAndUnlinksThereWhileEveryCallFailsOnce(Way way, bool isCarriedOut)
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        // Has to be noted now, because way is overwritten once the member has been moved, and the
        // end of the test still depends on how the player began.
        bool wasMember = way == Way.Membership;
        SpoilEveryCall();
        game.Link(way);
        AssertIs(player, way);

        // A member is moved to the account service on the way in.
        SpoilEveryCall();
        game.ChangeDevice();
        game.SignInBy(way);
        // From here on a member is unlinked and recognised as a Quorva account; the other ways
        // stay as they are.
        way = way == Way.Membership ? Way.QuorvaAccount : way;
        AssertIs(player, way);

        SpoilEveryCall();
        game.Unlink(way);
        // Lifts what is left of the spoiling, so that the restart shows the stored state and not
        // another failure.
        game.Server.Behave();
        game.Restart();
        AssertIs(player, Way.Guest);

        // The first device has only the identity that was unlinked.
        game.ChangeDevice();
        // The wait also accepts outcomes that would be wrong for this case, so that the assertion
        // below names the mistake at once instead of the wait running out.
        game.SignInBy(Way.Guest, until: () => game.Shows("has no player") || game.Shows("can't find") || Sight.FrontPopup is InputPopup);
        Assert.Equal(!wasMember, game.Shows("has no player"));
        if (wasMember)
            game.Touch("BtnCancel");
        // && binds before ||, so the title popup ends this wait only for those who weren't
        // members. It would be the wrong place to arrive at, and the next line then says so.
        game.SignInBy(Way.Guest, until: () => Sight.FrontPopup is InputPopup || !wasMember && Sight.FrontPopup is TitleLoginPopup);
        Assert.Equal((true, false), (Sight.FrontPopup is InputPopup, LoginControl.IsLogined));

        // Nothing is missing, so the account gets a new player without another question.
        game.Back();
        // Either the creation of a player begins or the game asks about a missing one. Only the
        // first is right here, since the account was unlinked on purpose.
        game.SignInBy(way, until: () => CreateUserAssist.Instance != null || game.Shows("can't find"));
        Assert.NotNull(CreateUserAssist.Instance);

        // Called anew before linking, before the second device and before unlinking, so that the
        // three steps meet failures of their own.
        void SpoilEveryCall()
        {
            if (isCarriedOut)
                game.Server.Drop(Misbehaviour.Any);
            else
                game.Server.Refuse(Misbehaviour.Any);
        }
    }

    /// <summary>
    /// The named call is the one whose answer gets lost. Some of them belong to linking and some to
    /// unlinking, and the test finds out which by watching for the call.
    /// </summary>
    [Theory]
    [InlineData(Way.QuorvaAccount, "Account.conversion")]
    [InlineData(Way.QuorvaAccount, "Account.checkQuorvaSSOReward")]
    [InlineData(Way.QuorvaAccount, "Account.disconnectQuorvaSSO")]
    [InlineData(Way.QuorvaAccount, "Account.login")]
    [InlineData(Way.Google, "Account.connectSNS")]
    [InlineData(Way.Google, "Account.disconnectSNSConfirm")]
    [InlineData(Way.Facebook, "Account.disconnectSNSBegin")]
    [InlineData(Way.Membership, "Account.changeAuthentication")]
    public void AProgramThatEndsBeforeAnAnswerComesIsStillWhoItWas(Way way, string call)
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        // A cut-off unlinking must leave the player linked, a cut-off linking must leave a guest.
        // "Account.disconnectSNSBegin" contains the word and gives true; "Account.connectSNS" has
        // only "connect" and gives false.
        bool staysLinked = call.Contains("disconnect");
        // Nine losses, so that trying again within the same run doesn't get the answer after all.
        game.Server.Drop(call, times: 9);
        // IsLost ends the linking as soon as the call has been made. If the call belongs to
        // unlinking, the linking runs to its end and the next step goes on to unlink.
        game.Link(way, IsLost);
        if (!IsLost())
            game.Unlink(way, IsLost);

        Assert.True(IsLost());
        game.Server.Behave();
        game.RestartToLogos();
        game.SignInBy(staysLinked ? way : Way.Guest);
        AssertIs(player, staysLinked ? way : Way.Guest);

        // Looks at the record of calls, which shows that the server was asked, not that the game
        // has heard the answer.
        bool IsLost() => game.Server.Calls.Contains(call);
    }

    /// <summary>
    /// The file that is blocked differs with the way: the secrets for a Quorva account, the
    /// preferences for Google.
    /// </summary>
    [Theory]
    [InlineData(Way.QuorvaAccount, "secrets.json")]
    [InlineData(Way.Google, "preferences.json")]
    public void WhoeverUnlinksWhileTheGuestCantBeSavedStaysLinked(Way way, string unsaved)
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        game.Link(way);

        // No file can be written over a folder.
        string obstacle = Directory.CreateDirectory($"{AppPaths.Persistent}/{unsaved}.new").FullName;
        // The folder stands where the new version of the file would go, so saving the guest fails
        // and the player reads about the lack of space.
        game.Unlink(way, until: () => game.Shows("device has space left"));
        // The obstacle is removed during the restart, so that the next start can save again and
        // shows who was remembered.
        game.RestartToLogos(() => Directory.Delete(obstacle));
        game.ReachLobby();
        AssertIs(player, way);
    }

    /// <summary>
    /// Goes through three losses in turn: the profile, the stored secrets, and the server's
    /// players. The first two must not be noticed by the player, while the third leads to a
    /// question with two answers, both of which are tried.
    /// </summary>
    [Fact]
    public void WhoseFacebookProfileOrSecretWasLostStaysSignedInAndWhomTheServerHasForgottenChoosesAnew()
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        // Without this answer the account is linked but has no code, which the empty AccountCode
        // below confirms. Renewing the session and restarting must work without it.
        game.Server.Drop("sign-in/me", times: 9);
        game.Link(Way.Facebook);
        Assert.Empty(LoginControl.AccountCode);
        game.Server.Behave();
        AssertOutlastsSession(game);
        game.Restart();
        AssertIs(player, Way.Facebook);
        AssertOutlastsSession(game);

        game.RestartToLogos(static () =>
        {
            // The star also takes files whose names go on after "secrets.json", so that no sibling
            // can bring the secrets back.
            foreach (string file in Directory.GetFiles(AppPaths.Persistent, "secrets.json*"))
                File.Delete(file);
            // Has to follow the deletion, so that the store starts from the missing files.
            SecureStore.Reload();
        });
        game.SignInBy(Way.Facebook);
        AssertIs(player, Way.Facebook);
        AssertOutlastsSession(game);

        // The company knows the account, but the server's players are away.
        TestServer.Saved players = game.Server.Save();
        FindNobody();
        // The players come back while the question is still open. Enter then tries again and finds
        // the old player.
        game.Server.SetBack(players);
        game.Press(Key.Return);
        game.ReachLobby();
        AssertIs(player, Way.Facebook);

        FindNobody();
        game.Touch("BtnCancel");
        game.SignInBy(Way.Facebook);
        // The id is compared with itself, so this checks only the way of signing in. That it is a
        // new player is shown by the name on the next line.
        AssertIs(UserControl.ObjectID, Way.Facebook);
        Assert.Equal(GameRun.NewName, UserControl.Nickname);

        // Starts with a server that has no players and stops at the question, leaving it open for
        // the caller to answer.
        void FindNobody()
        {
            game.RestartToLogos(() => game.Server.SetBack());
            game.SignInBy(Way.Facebook, until: () => game.Shows("can't find"));
            Assert.True(game.Shows("can't find"));
            // Given a value, Assert.Single counts the entries equal to it: the account must be
            // looked up exactly once, whatever else was called.
            Assert.Single(game.Server.Calls, "Account.checkSNS");
        }
    }

    /// <summary>
    /// The move of a member to the account service loses its answer, and the program ends there.
    /// The next start has to lead to the same player, whether or not the server had finished the
    /// move.
    /// </summary>
    [Fact]
    public void AMemberWhoseMoveWasCutOffFinishesItNextTime()
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        game.BecomeMember();
        game.Server.Drop("Account.conversion", times: 9);
        game.RestartToLogos();
        // Ends at the call itself, since the sign-in can't complete while the answers are dropped.
        game.SignInBy(Way.QuorvaAccount, until: () => game.Server.Calls.Contains("Account.conversion"));
        game.Server.Behave();
        game.RestartToLogos();
        game.SignInBy(Way.QuorvaAccount);
        AssertIs(player, Way.QuorvaAccount);
    }

    /// <summary>The players are a file, which may be away for a while: on another drive, or under another name.</summary>
    [Fact]
    public void AGuestWhomTheServerDoesntHaveStaysUntilAnotherOneHasSignedIn()
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        TestServer.Saved players = game.Server.Save();
        StartWithoutPlayers();
        // Put back before Enter, because Enter makes the game ask the server again, and it must
        // find the guest this time.
        game.Server.SetBack(players);
        game.Press(Key.Return);
        game.ReachLobby();
        AssertIs(player, Way.Guest);

        // The new player never gets in.
        StartWithoutPlayers();
        game.Touch("BtnCancel");
        // The new player is created, but their sign-in loses its answer. The stored guest may be
        // replaced only after a sign-in that succeeded, so the guest must still be there
        // afterwards.
        game.Server.Drop("Account.login", times: 9);
        // The start has called Account.login already. Without clearing, the wait on the next line
        // would end before the new player was even begun.
        game.Server.Calls.Clear();
        game.GoOnUntil(() => game.Server.Calls.Contains("Account.login"), GameRun.NewName);
        game.RestartToLogos(() => game.Server.SetBack(players));
        game.ReachLobby();
        AssertIs(player, Way.Guest);

        // The same choice once more, now without a lost answer. The new player gets in, takes the
        // guest's place and is still there after a restart.
        StartWithoutPlayers();
        game.Touch("BtnCancel");
        game.ReachLobby();
        game.Restart();
        Assert.Equal(GameRun.NewName, UserControl.Nickname);

        // Leaves the question about the missing guest open; the caller decides whether to try
        // again or to cancel.
        void StartWithoutPlayers()
        {
            game.RestartToLogos(() => game.Server.SetBack());
            game.SignInBy(Way.Guest, until: () => game.Shows("can't find"));
        }
    }

    /// <summary>The account service only says that it doesn't know the id.</summary>
    [Fact]
    public void WhoeverSignsInWithTheDevicesQuorvaAccountWhileThePlayersAreAwayCanBringThemBack()
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        game.Link(Way.QuorvaAccount);
        TestServer.Saved players = game.Server.Save();
        game.RestartToLogos(() => game.Server.SetBack());
        // The wait ends at the popup of the account service, since a sign-in can't complete while
        // the players are away.
        game.SignInBy(Way.QuorvaAccount, until: static () => Sight.FrontPopup is QuorvaAccountPopup);
        game.Touch("BtnJoin");
        game.Fill(GameRun.AccountId, game.AccountPassword);
        game.Touch("BtnOk");
        ReadRefusal();
        game.Touch("BtnCancel");
        // Tries the second button with the same id and password, because both ways in have to give
        // the same explanation.
        game.Touch("BtnConvert");
        game.Fill(GameRun.AccountId, game.AccountPassword);
        game.Touch("BtnContinue");
        ReadRefusal();
        // The last question is still open here, so BtnOk below asks a server that has its players
        // again.
        game.Server.SetBack(players);
        game.Touch("BtnOk");
        game.SignInBy(Way.QuorvaAccount);
        AssertIs(player, Way.QuorvaAccount);

        // Two messages come one after the other. The first is closed here, the second stays open:
        // the caller cancels it once and accepts it once.
        void ReadRefusal()
        {
            game.WaitFor("can't find this");
            game.Touch("BtnOk");
            game.WaitFor("can't find your player");
        }
    }

    /// <summary>
    /// The answer to the deletion is lost and the program ends. The device must not hold on to an
    /// account that the server has deleted.
    /// </summary>
    [Fact]
    public void WhoseGameEndsWhileTheAccountIsDeletedBeginsAnew()
    {
        using var game = GameRun.Seasoned();
        game.Server.Drop("Account.leave", times: 9);
        UserControl.Leave(LoginControl.LoginAccessToken, null);
        game.WaitUntil(() => game.Server.Calls.Contains("Account.leave"), "The deletion");
        game.RestartToLogos();
        // The title and the question about a missing player would also end this wait, but the
        // assertion accepts only the form for a new player on a device without an account.
        game.SignInBy(Way.None, until: () => Sight.FrontPopup is TitleLoginPopup or InputPopup || game.Shows("can't find"));
        Assert.Equal((true, false), (Sight.FrontPopup is InputPopup, LoginControl.IsAccountExists));
    }

    /// <summary>
    /// The player has two ways in, Facebook and a Quorva account, and signs out. Facebook must then
    /// ask who is there instead of offering the account that was used before.
    /// </summary>
    [Fact]
    public void WhoeverHasLeftTheGameLetsNobodyInWithFacebook()
    {
        using var game = GameRun.Seasoned();
        game.Link(Way.Facebook);
        game.OpenSettings();
        game.Touch("BtnJoin");
        game.Link(Way.QuorvaAccount);
        game.OpenSettings();
        game.Touch("BtnSignOut");
        game.Touch("BtnOk");
        AssertAsksWhoIsThere();

        // This one closes the game instead of answering.
        game.SignInBy(Way.Facebook, until: () => game.Shows("Account found"));
        // The restart comes while "Account found" is still unanswered. Having seen the question
        // mustn't count as having agreed, so the next start has to ask again.
        game.RestartToLogos();
        AssertAsksWhoIsThere();

        void AssertAsksWhoIsThere()
        {
            // "Account found" ends the wait too, so that going straight to the account fails at
            // the assertion below.
            game.SignInBy(Way.Facebook, until: () => Sight.FrontPopup is LocalSignInPopup || game.Shows("Account found"));
            Assert.IsType<LocalSignInPopup>(Sight.FrontPopup);
        }
    }

    /// <summary>
    /// One player is followed through a lost creation, a lost sign-in, a long session and absences
    /// of 6.9, 30 and 200 days. The steps build on each other, so their order matters.
    /// </summary>
    [Theory]
    [InlineData(Way.QuorvaAccount)]
    [InlineData(Way.Google)]
    [InlineData(Way.Facebook)]
    public void APlayerWhoBeginsWithAnAccountIsKnownAfterALostAnswerALongSessionAndALongAbsence(Way way)
    {
        using var game = GameRun.FirstStart();
        // The account is made, but the game doesn't hear of it. The next start has to cope with an
        // account that may or may not have a player.
        game.Server.Drop("Account.createSNSAccount", times: 9);
        game.SignInBy(way, until: () => game.Server.Calls.Contains("Account.createSNSAccount"));
        Assert.Contains("Account.createAuthentication", game.Server.Calls);
        game.Server.Behave();
        game.RestartToLogos();
        game.Server.Drop("Account.loginSNS", times: 9);
        game.SignInBy(way, until: () => game.Server.Calls.Contains("Account.loginSNS"));

        // The account has a player now, so the next start needn't ask.
        game.Server.Behave();
        game.RestartToLogos();
        // Reaching the title would mean that the game asks again. It ends the wait so that the
        // assertion on the next line can fail on it.
        game.SignInBy(way, until: static () => LoginControl.IsLogined || Sight.FrontPopup is TitleLoginPopup);
        Assert.True(LoginControl.IsLogined);
        game.ReachLobby();
        long player = UserControl.ObjectID;
        Assert.Equal(GameRun.NewName, UserControl.Nickname);

        // The service's token has a few hours left when this session begins, and has to renew it all the same.
        game.ComeBackAfter(TimeSpan.FromDays(6.9));
        game.ReachLobby();
        AssertOutlastsSession(game);

        game.ComeBackAfter(TimeSpan.FromDays(30));
        // If one of these popups ended the wait, nobody would be signed in and AssertIs would
        // fail: thirty days away must not bring up a choice.
        game.SignInBy(way, until: static () => Sight.FrontPopup is TitleLoginPopup or LocalSignInPopup);
        AssertIs(player, way);

        game.ComeBackAfter(TimeSpan.FromDays(200));
        // Cleared so that the last assertion finds only calls made after the long absence.
        game.Server.Calls.Clear();
        if (way != Way.QuorvaAccount)
        {
            // The wrong account is only that.
            game.Person = 1;
            game.SignInBy(way, until: () => game.Shows("has no player") || game.Shows("can't find"));
            Assert.True(game.Shows("has no player"));
            // Back to the first person before the sign-in that has to succeed.
            game.Person = 0;
        }

        game.SignInBy(way);
        AssertIs(player, way);
        // Shows that the player really signed in afresh and wasn't let in with something stored: a
        // Quorva account is looked up with checkSNS, the others fetch a token.
        Assert.Contains(way == Way.QuorvaAccount ? "Account.checkSNS" : "sign-in/token", game.Server.Calls);
    }

    [Theory]
    [InlineData(Way.Guest)]
    [InlineData(Way.Facebook)]
    [InlineData(Way.QuorvaAccount)]
    [UnsupportedOSPlatform("windows")]
    public void WhoseKeyRingWasClosedGoesOnOnceItIsOpen(Way way)
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;

        // This leaves a Facebook account without a code.
        game.Server.Drop("sign-in/me", times: 9);
        if (way != Way.Guest)
            game.Link(way);
        game.Server.Behave();

        // Created during the restart, so that the locked ring is in place before the new start
        // looks for its secrets. The using below then disposes of it, even if an assertion fails.
        OldKeyRing? ring = null;
        game.RestartToLogos(() => ring = new OldKeyRing());
        using (ring)
        {
            game.WaitFor("keyring is locked");
            // Trying again while the ring is still locked must bring the same message back, not
            // lead on to a new player.
            game.Touch("BtnOk");
            game.WaitFor("keyring is locked");
            if (way == Way.Guest)
            {
                // The guest who starts over, but never gets in, is still the old one.
                game.Touch("BtnCancel");
                game.WaitFor("that player is gone for good");
                game.Touch("BtnCancel");
                // The new player's sign-in loses its answer, so that player never replaces the old
                // guest. The restart has to arrive at the locked ring again.
                game.Server.Drop("Account.login", times: 9);
                game.GoOnUntil(() => game.Server.Calls.Contains("Account.login"), GameRun.NewName);
                game.Server.Behave();
                game.RestartToLogos();
                game.WaitFor("keyring is locked");
            }

            // Opened while the message is showing, so that BtnOk tries again and succeeds without
            // another restart.
            ring!.Open();
            game.Touch("BtnOk");
            game.ReachLobby();
            AssertIs(player, way);

            // It isn't needed any more, also not for the token that renews the other.
            ring.Close();
            // This start happens with the ring closed again, so it succeeds only if the secrets
            // were moved out of it when it was open.
            game.Restart();
            AssertIs(player, way);
            // Only a Quorva account keeps a refresh token. An empty one is expected for a guest
            // and for Facebook.
            Assert.Equal(way == Way.QuorvaAccount, SecureStore.Get(LoginControl.LOGIN_REFRESH_TOKEN_KEY).Length > 0);
        }
    }

    [Theory]
    [InlineData(Way.Google)]
    [InlineData(Way.Facebook)]
    public void WhoLeavesTheChoiceOfAnAccountIsBackInTheSettingsAndReadsWhyAnotherOneFailed(Way way)
    {
        using var game = GameRun.Seasoned();
        // Stops at the choice of an account, which Back then leaves. The settings have to be there
        // again, not the title.
        game.Link(way, until: static () => Sight.FrontPopup is LocalSignInPopup);
        game.Back();
        game.WaitForPopup<SettingPopup>();

        game.Server.Refuse("sign-in/token");
        game.Link(way, until: () => game.Shows("couldn't link"));
        Assert.True(game.Shows("couldn't link"));
        game.Touch("BtnOk");
        game.WaitForPopup<SettingPopup>();

        game.ChangeDevice();
        game.Server.Refuse("sign-in/accounts");
        // Both failures are arranged at once and are met in the order of the loop: the first
        // sign-in fails at the list of accounts, the second gets past it and fails at checkSNS.
        game.Server.Answer("Account.checkSNS", ResponseCode.UNKNOWN_SNS_CHANNEL_TYPE);
        foreach (string call in (string[])["sign-in/accounts", "Account.checkSNS"])
        {
            game.SignInBy(way, until: () => game.Shows("couldn't sign you in"));
            // The message is the same in both rounds, so the last call is what tells which failure
            // caused it.
            Assert.Equal((true, call), (game.Shows("couldn't sign you in"), game.Server.Calls.Last()));
            game.Touch("BtnOk");
            game.WaitForPopup<TitleLoginPopup>();
        }
    }

    /// <summary>The start leads to the choice of accounts, and a second person tries theirs there.</summary>
    [Theory]
    [InlineData(Way.QuorvaAccount, ResponseCode.QUORVA_SSO_TOKEN_EXPIRED)]
    [InlineData(Way.Google, ResponseCode.GOOGLE_ID_TOKEN_EXPIRED)]
    [InlineData(Way.Facebook, ResponseCode.FACEBOOK_INPUT_TOKEN_EXPIRED)]
    public void WhoOnlyLooksInOnAnothersDeviceNeverTakesItOver(Way way, ResponseCode expired)
    {
        // Two people on two devices. ChangeDevice goes back and forth between them, so it is
        // called in pairs: whenever FindOwnAccount begins, the game is on the second person's
        // device, and it moves to the owner's.
        using var game = GameRun.Seasoned();
        long owner = UserControl.ObjectID;
        game.Link(way);
        game.ChangeDevice();
        game.Person = 1;
        game.ReachLobby();
        long second = UserControl.ObjectID;
        game.Link(way);

        // Where the owner's sign-in has run out, the second one chooses an account, but isn't let in with it.
        if (way != Way.QuorvaAccount)
        {
            // The expired answer makes the owner's start fall back to the choice of an account.
            // The answer arranged after it then turns away the account that the second person
            // chooses.
            game.Server.Answer("Account.loginSNS", expired);
            game.ChangeDevice();
            game.SignInBy(way, until: static () => Sight.FrontPopup is LocalSignInPopup);
            game.Server.Answer("Account.loginSNS", ResponseCode.SNS_CONNECTED_ANOTHER_ACCOUNT);
            game.SignInBy(way, until: () => game.Shows("Restart the game"));
            game.Touch("BtnOk");
            // Nobody chooses anything here: the start has to let the owner in by itself.
            game.ReachLobby();
            AssertIs(owner, way);
            game.ChangeDevice();
        }

        // First the game is closed while the question is open, then the question is cancelled.
        // Neither is consent, so the owner must come back in both rounds.
        foreach (bool answers in (bool[])[false, true])
        {
            FindOwnAccount();
            game.Touch("BtnCancel");
            game.SignInBy(way, until: () => game.Shows("Account found"));
            if (answers)
                game.Touch("BtnCancel");

            // The token that the device signs in with lasts a week.
            game.ComeBackAfter(TimeSpan.FromDays(8));
            game.ReachLobby();
            AssertIs(owner, way);
            // The device's own Facebook sign-in has to be the owner's again too, and there must be
            // none for the other ways.
            Assert.Equal(way == Way.Facebook, FacebookControl.Instance.IsSignIn);
            game.ChangeDevice();
        }

        // Whoever agrees is in as themselves, even if their token has run out before.
        FindOwnAccount();
        // The second person's token is refused as expired just as they agree. The game has to
        // renew it and go on, not send them back to the title.
        game.Server.Answer("Account.loginSNS", expired);
        game.SignInBy(way);
        AssertIs(second, way);

        void FindOwnAccount()
        {
            // Arranged before the change of device, because the owner's start there is the one
            // that has to fail; otherwise it would go straight to the lobby.
            game.Server.Answer("Account.loginSNS", ResponseCode.AUTH_PROVIDER_FAIL);
            game.ChangeDevice();
            game.SignInBy(way, until: () => game.Shows("Account found"));
        }
    }

    [Theory]
    [InlineData(Way.QuorvaAccount)]
    [InlineData(Way.Google)]
    public void AGuestWhoLinksATakenAccountMayStayOrSwitchAndSignOut(Way way)
    {
        using var game = GameRun.Seasoned();
        long first = UserControl.ObjectID;
        game.Link(way);
        // Reports write the way in camel case: QuorvaAccount becomes "quorvaAccount", so linking
        // is reported as "guest_quorvaAccount", and for Google as "guest_google".
        string reported = System.Text.Json.JsonNamingPolicy.CamelCase.ConvertName($"{way}");
        game.AssertReported($"ChangeLoginType total_quantity guest_{reported}");
        game.ChangeDevice();
        game.ReachLobby();
        long guest = UserControl.ObjectID;

        // The account belongs to the player on the first device, so linking it here becomes an
        // offer to switch. Cancelling must leave this guest as they were, also after a restart.
        game.Link(way, until: () => game.Shows("Switch to it?"));
        game.Touch("BtnCancel");
        game.Restart();
        AssertIs(guest, Way.Guest);

        // The title offers the same switch. Whoever closes the game there hasn't agreed to it either.
        foreach (bool answers in (bool[])[true, false])
        {
            game.Server.Answer("Account.login", ResponseCode.AUTH_PROVIDER_FAIL);
            game.RestartToLogos();
            game.SignInBy(Way.Guest, until: () => game.Shows("gone for good"));
            game.Touch("BtnCancel");
            game.Back();
            game.SignInBy(way, until: () => game.Shows("Account found"));
            if (answers)
                game.Touch("BtnCancel");
            game.Restart();
            AssertIs(guest, Way.Guest);
        }

        // The other player can't be reached, so the guest stays.
        game.Server.Calls.Clear();
        game.Server.Answer("Account.loginSNS", ResponseCode.SNS_CONNECTED_ANOTHER_ACCOUNT);
        game.Link(way, until: () => game.Server.Calls.Contains("Account.loginSNS"));
        game.ReachLobby();
        AssertIs(guest, Way.Guest);

        game.Link(way);
        AssertIs(first, way);

        // Unlinking begins with a different call for each kind of account, and that call is the
        // one that has to fail. The player must stay linked after the message.
        game.Server.Answer(
            way == Way.QuorvaAccount ? "Account.disconnectQuorvaSSO" : "Account.disconnectSNSBegin", ResponseCode.NOT_EXIST_AUTH_INFO);
        game.Unlink(way, until: () => game.Shows("That didn't go through."));
        game.ReachLobby();
        AssertIs(first, way);

        // After signing out, the device keeps nothing that signs in by itself.
        game.OpenSettings();
        game.Touch("BtnSignOut");
        game.Touch("BtnOk");
        game.SignInBy(way, until: static () => Sight.FrontPopup is TitleLoginPopup);
        // Both the token that signs in and the one that renews it have to be gone, or the next
        // start could go in without asking.
        Assert.Equal(("", ""), (LoginControl.LoginAccessToken, SecureStore.Get(LoginControl.LOGIN_REFRESH_TOKEN_KEY)));
        game.SignInBy(way, until: () => game.Shows("Account found"));
        // The answer takes three seconds and the test looks after one, so the indicator must be
        // showing while the game is still waiting.
        game.Server.Delay("Account.loginSNS", 3);
        game.Touch("BtnOk");
        game.Wait(1);
        Assert.True(LoadingIndicator.IsActive);
        game.SignInBy(way);
        AssertIs(first, way);
        game.AssertReported($"ChangeLoginType total_quantity {reported}_logout", $"SelectLoginType total_quantity {reported}");
    }

    /// <summary>
    /// Google stays behind when the Quorva account is unlinked. The warning must therefore name
    /// Google and leave out the threat of losing the player.
    /// </summary>
    [Fact]
    public void WhoHasTwoWaysInIsNotThreatenedWithALossNorInvitedAgain()
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        game.Link(Way.Google);
        game.OpenSettings();
        game.Touch("BtnJoin");
        game.Link(Way.QuorvaAccount);

        // Stops at the warning so that its text can be read. The second Unlink goes through with
        // it.
        game.Unlink(Way.QuorvaAccount, until: () => game.Shows("You'll be a guest again."));
        Assert.Equal((true, false), (game.Shows("You can still sign in with Google."), game.Shows("can't sign out and come back")));
        game.Unlink(Way.QuorvaAccount);
        AssertIs(player, Way.Guest);

        // The account still has a player: this one.
        game.Link(Way.QuorvaAccount, until: () => game.Shows("Switch to it?") || LoginControl.IsQuorvaAccount);
        game.ReachLobby();
        AssertIs(player, Way.QuorvaAccount);

        game.ChangeDevice();
        game.SignInBy(Way.Google);
        game.OpenSettings();
        game.WaitFor("You can also sign in with Quorva.");
        // The player has the Quorva account as well, even though this device came in with Google,
        // so the settings mustn't offer to join it.
        Assert.False(game.CanTouch("BtnJoin"));
    }

    /// <summary>
    /// The cases fail at different points of the start. The account service has codes of its own,
    /// which are cast so that the same parameter can carry them.
    /// </summary>
    [Theory]
    [InlineData(Way.Google, "CardBook.getList", ResponseCode.NOT_EXIST_AUTH_INFO)]
    [InlineData(Way.Facebook, "Account.loginSNS", ResponseCode.SNS_CONNECTED_ANOTHER_ACCOUNT)]
    [InlineData(Way.QuorvaAccount, "accounts/user", (ResponseCode)QuorvaAccount.ResponseCode.DB_ERROR)]
    [InlineData(Way.QuorvaAccount, "Account.loginSNS", ResponseCode.QUORVA_SSO_RESPONSE_ERROR)]
    public void AStartThatFailsLeadsToAnotherWhicheverButtonIsPressed(Way way, string call, ResponseCode answer)
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        game.Link(way);
        game.Server.Answer(call, answer, times: 2);
        game.RestartToLogos();
        game.SignInBy(Way.Guest, until: () => game.Shows("Restart the game"));
        game.Touch("BtnCancel");
        // The guest is asked for, but the linked way is expected: after a failure that passes, the
        // start must still go by what the device has stored.
        game.SignInBy(Way.Guest);
        AssertIs(player, way);
    }

    [Fact]
    public void AGuestWhomTheServerRefusesIsLeftOnlyAfterAWarning()
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        // One refusal for each of the two starts. The third attempt, made with Enter, gets the
        // server's real answer and lets the guest in.
        game.Server.Answer("Account.login", ResponseCode.AUTH_PROVIDER_FAIL, times: 2);
        game.RestartToLogos();
        game.SignInBy(Way.Guest, until: () => game.Shows("gone for good"));
        game.Touch("BtnCancel");
        game.WaitUntil(static () => Sight.FrontPopup is { IsOpened: true }, "The welcome of a new player");
        // Ends the game at the welcome of a new player. The warning was accepted, but nobody new
        // has signed in, so the next start still has to try the old guest.
        game.RestartToLogos();
        game.SignInBy(Way.Guest, until: () => game.Shows("gone for good"));
        game.Press(Key.Return);
        game.ReachLobby();
        AssertIs(player, Way.Guest);
    }

    /// <summary>Signing out, and a sign-in elsewhere, leave a device that knows nobody.</summary>
    [Theory]
    [InlineData(Way.Google, true)]
    [InlineData(Way.QuorvaAccount, false)]
    [InlineData(Way.Membership, false)]
    public void WhoeverWasSignedOutComesBackInTheLanguageOfTheDevice(Way way, bool signsOut)
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        game.Link(way);
        // Gives the player a language that differs from the device's, so that the checks at the
        // end can tell which of the two won.
        UserControl.ChangeLanguage((short)Language.esES);
        game.WaitUntil(static () => UserControl.Language == Language.esES, "The language");
        if (signsOut)
        {
            game.OpenSettings();
            game.Touch("BtnSignOut");
            game.Touch("BtnOk");
        }
        else
        {
            // Takes the other way out: the server rejects the token on the next request for the
            // player's data, as after a sign-in elsewhere, and the game has to sign out by itself.
            game.Server.Answer("Account.getUserData", ResponseCode.ACCESSTOKEN_UNVALIDATE);
            UserControl.UpdatePlayerInfo(static _ => { });
        }

        game.SignInBy(Way.None, until: static () => Sight.FrontPopup is TitleLoginPopup);
        // The title must have the guest chosen, not the way that was just signed out.
        Assert.True(((TitleLoginPopup)Sight.FrontPopup!).toggles[(int)Way.Guest].IsOn);
        game.SignInBy(way);
        Assert.Equal((player, Language.enUS), (UserControl.ObjectID, UserControl.Language));
        // Asks the server as well, because the language has to be changed there too and not only
        // shown in the game.
        Assert.Equal((int)Language.enUS, game.Server.Do(player, static call => Server.Players.Get(call.Database, call.Player).Language));
    }

    [Fact]
    public void WhatWasAnnouncedToAPlayerWhoSignsOutIsNotToldToTheNext()
    {
        using var game = GameRun.Seasoned();
        game.BecomeMember();
        game.ComeBackAfter(TimeSpan.FromDays(30));
        game.SignInBy(Way.Membership, until: static () => Sight.FrontPopup is QuorvaAccountPopup);
        // Makes sure that the return was announced at all. Otherwise the absence of the call at
        // the end would prove nothing.
        Assert.True(Client.isComebackAttendance);
        game.Touch("BtnX");
        game.Touch(LocaleCodes.INFO_POP_BTN_REGULAR_LOGOUT);
        game.WaitUntil(static () => !LoginControl.IsAccountExists, "The sign-out");

        game.ReachLobby();
        // The next player reaches the lobby in the same run, so an announcement kept in static
        // state would show itself in this call.
        Assert.DoesNotContain("Attendance.comebackAttendanceGetAndTake", game.Server.Calls);
    }

    /// <summary>
    /// A linking that is cut off leaves a guest with the account's tokens. The cases vary their age
    /// and the service's answer to them; an answer of 0 means that nothing is arranged and the
    /// service answers by itself.
    /// </summary>
    [Theory]
    [InlineData(8, 0)]
    [InlineData(100, 0)]
    [InlineData(8, QuorvaAccount.ResponseCode.ACCESS_TOKEN_EXPIRED)]
    [InlineData(0, QuorvaAccount.ResponseCode.TOKEN_VERITY_FAILED)]
    public void TokensThatAGuestHasLeftOverNeverCostTheGuestsPassword(int days, int answer)
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        game.Server.Refuse("Account.conversion");
        game.Link(Way.QuorvaAccount, until: () => game.Server.Calls.Contains("Account.conversion"));
        game.ComeBackAfter(TimeSpan.FromDays(days));
        game.ReachLobby();
        // Without leftover tokens the rest would test nothing, so this is checked first.
        Assert.NotEmpty(SecureStore.Get(LoginControl.LOGIN_REFRESH_TOKEN_KEY));

        game.Server.Calls.Clear();
        if (answer != 0)
            game.Server.Answer("accounts/token", (Net.ResponseCode)answer, times: 99);
        // Refused again, so that the player is still a guest at the end, however far this second
        // attempt gets.
        game.Server.Refuse("Account.conversion");
        // Two ends are possible: the old tokens still serve and the conversion is tried, or the
        // service rejects them and the game throws them away.
        game.Link(Way.QuorvaAccount, until: () => game.Server.Calls.Contains("Account.conversion")
            || (game.Server.Calls.Contains("accounts/token") && SecureStore.Get(LoginControl.LOGIN_REFRESH_TOKEN_KEY).Length == 0));

        game.Server.Behave();
        game.Restart();
        // Getting in as the same guest after a restart shows that clearing the tokens left the
        // guest's own credentials alone.
        AssertIs(player, Way.Guest);
    }

    [Fact]
    public void NoSecretStandsInALogOrAPlainFile()
    {
        using var game = GameRun.Seasoned();
        var logged = new StringBuilder();
        // Kept as a named method so that the same handler can be taken off again in the finally.
        // Log.Written outlives this test and would go on collecting from others.
        void Note(LogLevel level, string message, string? stack) => logged.AppendLine(message);
        Log.Written += Note;
        List<string> secrets = [game.AccountPassword];
        try
        {
            game.Link(Way.Google);
            // Tokens are gathered as they appear, because the next linking replaces the current
            // one, and the earlier one mustn't be found either.
            secrets.Add(LoginControl.LoginAccessToken);
            game.OpenSettings();
            game.Touch("BtnJoin");
            game.Link(Way.QuorvaAccount);
            secrets.AddRange(LoginControl.LoginAccessToken, SecureStore.Get(LoginControl.LOGIN_REFRESH_TOKEN_KEY));

            // Without the service's pages the address is one that no browser opens.
            Environment.SetEnvironmentVariable("GLIMMERIX_ACCOUNT_WEB_URL", null);
            // The address of this page is written to the log when it can't be opened, which makes
            // it a likely place for a token to slip through.
            QuorvaAccountControl.ViewMyGamePage();
            game.WaitUntil(() => logged.ToString().Contains("/v1/page/games"), "The warning");
            secrets.Add(LoginControl.LoginAccessToken);
            game.RestartToLogos();
        }
        finally
        {
            Log.Written -= Note;
        }

        // The server's database and its siblings, and what the game has written to its home.
        // Downloads are left out, and so are the secrets' own files, where the tokens are meant to
        // be.
        string[] files =
        [
            .. Directory.GetFiles(Path.Combine(Workplace.Folder, "server"), "players.db*"),
            .. Directory.GetFiles(GameRun.Home, "*", SearchOption.AllDirectories)
                .Where(static file => !file.Contains(GameRun.DownloadFolder) && !file.Contains("secrets.json")),
        ];
        // The log is searched in the same way as the files. For each text the predicate runs over
        // all the secrets, so a failure names the one that was found.
        foreach (string text in files.Select(ReadShared).Append(logged.ToString()))
            Assert.DoesNotContain(secrets, text.Contains);

        static string ReadShared(string path)
        {
            // Sharing for reading and writing lets this open files that are still in use. Latin1
            // turns each byte into one character, so a plain token is found even in the middle of
            // a binary file.
            using var reader = new StreamReader(File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite), Encoding.Latin1);
            return reader.ReadToEnd();
        }
    }
}
