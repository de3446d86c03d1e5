/*
 * Takes a seasoned player through joining, linking, claiming the gift, changing the password and
 * signing up, with the server's failures in between. Popups are handled through GameRun, and web
 * and mail pages are read and answered as a FakePage. OpenJoining, Told and Continue hold the
 * steps that recur: opening the account popup, confirming a numbered message and filling in a
 * form. What counts is then compared on both sides, in the game's own state and through OnServer.
 * Later sign-ins use GameRun's AccountPassword, so a test that changes the password has to change
 * it there too.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using static Glimmerix.Net.QuorvaAccount.ResponseCode;
using static Glimmerix.Storage.PopupCodes;
using Way = Glimmerix.Accounts.TitleLoginPopup.LOGIN_INDEX;

namespace Glimmerix.Tests;

/// <summary>The pages of the account service, and what its owner can do with an account.</summary>
public sealed class AccountServiceJourneys
{
    const string Id = GameRun.AccountId, Address = GameRun.MemberAddress;

    /// <summary>
    /// Stops as soon as the account popup is in front, so that the caller chooses between joining,
    /// converting and creating.
    /// </summary>
    static void OpenJoining(GameRun game) => game.Link(Way.QuorvaAccount, until: static () => Sight.FrontPopup is QuorvaAccountPopup);

    /// <summary>
    /// Waits for the message before touching, so the touch can't land on an earlier popup. Only the
    /// fixed part of the text is compared, and the number must be one that LocalePopupControl
    /// knows.
    /// </summary>
    static void Told(GameRun game, int popup, string button = "BtnOk")
    {
        game.WaitFor(Sight.FixedPart(LocalePopupControl.Find(popup)!.GetMessage(0)));
        game.Touch(button);
    }

    static void Continue(GameRun game, params string[] texts)
    {
        game.Fill(texts);
        game.Touch("BtnContinue");
    }

    [Fact]
    public void JoiningChecksEveryPageAndIsResumedWhereItWasLeft()
    {
        using var game = GameRun.Seasoned();
        string password = game.AccountPassword;
        OpenJoining(game);
        game.Touch("BtnJoin");
        game.Fill(Id, password);
        game.Touch("BtnOk");
        Told(game, QUORVA_ACCOUNT_CHANGED_REFRESH_TOKEN);
        game.Touch("BtnCreate");
        // Age works as a switch: touched once it leads to the page for children, touched again
        // further down it leads to the form.
        game.Touch("Age");
        // Age alone isn't enough; the policy has to be agreed to as well.
        Assert.False(game.CanTouch("BtnContinue"));
        game.Touch("AgreePolicy");
        game.Touch("BtnContinue");
        game.WaitFor(LocaleCodes.QUORVA_ACCOUNT_WEB_SIGN_UP_MSG);
        game.Touch("BtnOk");
        game.WaitUntil(() => game.Pages.Count > 0, "The page for children");
        var page = new FakePage([]);
        page.Load(game.Pages[0].AbsoluteUri);
        Assert.Contains("parent", page.Read());

        game.Touch("Age");
        game.Touch("BtnContinue");
        // Each set spoils the form in one place: no id, another id, a password of letters only,
        // and a repetition with one character too many. The button must stay out of reach each
        // time.
        foreach (string[] unfit in (string[][])[["", password, password], ["stell", password, password], [Id, "onlyword", "onlyword"],
            [Id, password, password + "x"]])
        {
            game.Fill(unfit);
            Assert.False(game.CanTouch("BtnContinue"), string.Join(' ', unfit));
        }

        Continue(game, Id, password, password);
        game.Touch("BtnCancel");

        // The old account has no address yet.
        OpenJoining(game);
        game.Touch("BtnConvert");
        Continue(game, Id, password);
        // The two entries differ only in case and must still count as the same address.
        Continue(game, Address.ToUpperInvariant(), Address);
        game.WaitFor(LocaleCodes.QUORVA_ACCOUNT_VEFIRY_EMAIL_CODE_CONTENT);
        game.Touch("BtnCancel");

        // The code from the mail was never entered.
        OpenJoining(game);
        game.Touch("BtnJoin");
        game.Fill(Id, password);
        game.Touch("BtnOk");
        Told(game, QUORVA_ACCOUNT_NOT_VERIFIED_EMAIL);
        game.Touch("BtnConvert");
        Continue(game, Id, password);
        // The address was typed before the popup was cancelled. Seeing it here without typing it
        // again shows that the conversion resumes at the code.
        game.WaitFor(Address);
        Continue(game, "0wrong");
        Told(game, QUORVA_ACCOUNT_API_ERROR_VERIFY_FAIL);
        game.Touch("BtnResend");
        Told(game, QUORVA_ACCOUNT_EMAIL_VERITYCODE_RESENDING);
        Assert.Contains(GameRun.MailedCode, game.WaitForPage().Read());

        // The keyboard is back in the field, with the code that was wrong. So it is after a look into the player's own browser.
        game.Back();
        game.OpenOutside(() => game.Touch("BtnMailbox"));
        // One backspace for each of the six characters, since typing adds to what the field holds.
        for (int i = 0; i < "0wrong".Length; i++)
            game.Press(Key.Backspace);
        game.Type(GameRun.MailedCode);
        game.Press(Key.Return);
        game.WaitForPopup<QuorvaAccountJonCompletePopup>();
        Assert.Equal((true, Address), (LoginControl.IsQuorvaAccount, LoginControl.AccountCode));
    }

    [Fact]
    public void TheGiftComesOnceInThePlayersOwnBrowserWhichNeverSeesTheToken()
    {
        using var game = GameRun.Seasoned();
        // Counted on the server, so a second letter is found even if the game has not heard of it.
        int Letters() => game.OnServer(static call => Server.Messages.Fetch(call).Count());
        int before = Letters();
        game.Link(Way.QuorvaAccount);
        game.OpenSettings();
        // The first visit offers the claim and takes it. The second offers none, and sending the
        // claim again must still leave the count at one more than before.
        for (int visit = 0; visit < 2; visit++)
        {
            FakePage page = game.OpenOutside(() => game.Touch("BtnMyGames"));
            // The address is handed to a browser outside the game, so the token must not be part
            // of it.
            Assert.DoesNotContain(QuorvaAccountControl.GetToken(), page.Address.Query);
            Assert.Equal(visit == 0, page.Read().Contains(">Claim<"));
            Assert.Contains("Claimed", page.Read("claim="));
            // Losing and regaining the focus is how the game sees the player return from the
            // browser; after that the sign on the button has to be gone.
            AppEvents.Focus(false);
            AppEvents.Focus(true);
            game.Settle();
            Assert.Equal((before + 1, Ui.Sign.None), (Letters(), game.SignOn("BtnMyGames")));
        }

        // Back in the lobby, the game knows of the letter without another call that would announce it.
        game.Back();
        game.Settle();
        Assert.Equal(Letters(), Messages.MessageControl.Map.Count);
    }

    [Fact]
    public void TheGiftComesOnceAndATypedAccountIsLinkedWithoutARestart()
    {
        using var game = GameRun.Seasoned();
        int Letters() => game.OnServer(static call => Server.Messages.Fetch(call).Count());
        int before = Letters();
        game.Link(Way.QuorvaAccount);
        // The sign leads the player on: it is on the lobby's button first and on the one in the
        // settings next.
        Assert.Equal(Ui.Sign.Claim, game.SignOn("BtnMore"));
        game.OpenSettings();
        Assert.Equal(Ui.Sign.Claim, game.SignOn("BtnMyGames"));
        game.Touch("BtnMyGames");
        game.WaitForPage().Follow("Claim");
        Told(game, QUORVA_ACCOUNT_NOTICE_REWARD);
        game.Settle();
        Assert.Equal((before + 1, Ui.Sign.None, null), (Letters(), game.SignOn("BtnMore"), Popup.Focused));

        game.Unlink(Way.QuorvaAccount);
        OpenJoining(game);
        game.Touch("BtnConvert");

        // Whoever is playing isn't asked where the player is, even if the server has lost all of them.
        TestServer.Saved players = game.Server.Save();
        game.Server.SetBack();
        Continue(game, Id, game.AccountPassword);
        Told(game, QUORVA_ACCOUNT_NOT_FOUND_ACCOUNT);
        game.Server.SetBack(players);
        game.Server.Refuse("accounts/token");
        Continue(game, Id, game.AccountPassword);
        Told(game, PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES);
        // After the unknown account the form was still open, but this failure closes it, so the
        // conversion has to be chosen again.
        game.Touch("BtnConvert");
        Continue(game, Id, game.AccountPassword);
        Told(game, QUORVA_ACCOUNT_CONVERSION_COMPLETE);
        Told(game, QUORVA_ACCOUNT_LOGIN_SUCCESS);
        // The gift was claimed before the unlinking, so linking the account again must not offer
        // it once more.
        Assert.Equal((true, false), (LoginControl.IsQuorvaAccount, QuorvaAccountControl.GetEnableReward()));

        game.OpenSettings();
        game.Touch("BtnMyGames");
        Assert.DoesNotContain(">Take<", game.WaitForPage().Read());
        game.Back();
        game.Touch("BtnLeave");
        game.Fill("Stella");
        game.Touch("BtnOk");
        game.WaitFor(LocaleCodes.LEAVE_REGUALR_COMPLETE_POP_MSG);
    }

    [Fact]
    public void TheOwnerChangesTheNewsFindsTheIdAndComesBackWithANewPassword()
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        game.Link(Way.QuorvaAccount);
        game.OpenSettings();
        // Cleared so that the check in the loop sees only the calls made from here on.
        game.Server.Calls.Clear();
        // Two touches leave the choice for news as it was, one changes it. The check at the head
        // of the second round therefore proves that confirming an unchanged choice calls no
        // account service.
        foreach (int touches in (int[])[2, 1])
        {
            Assert.DoesNotContain(game.Server.Calls, static call => call.StartsWith("accounts/"));
            game.Touch("BtnDetails");
            for (int i = 0; i < touches; i++)
                game.Touch("News");
            // The changed choice meets an expired token first. The success message below can only
            // come if the game gets past that by itself.
            game.Server.Answer("accounts/account/info", (ResponseCode)ACCESS_TOKEN_EXPIRED);
            game.Touch("BtnOk");
            game.Settle(0.5);
        }

        Told(game, QUORVA_ACCOUNT_INFO_UPDATE_SUCCESS);
        Assert.False(game.OnServer(static call => Server.ServiceAccount.Named(call, Id))!.WantsNews);
        game.Touch("BtnDetails");
        game.Touch("BtnNewPassword");
        Told(game, QUORVA_ACCOUNT_PASSWORD_RESIGN_SUCCESS);
        FakePage page = game.WaitForPage();
        page.Follow("Choose");
        // Has to match the password sent to the page in the next step, or the last sign-in would
        // use the old one.
        game.AccountPassword = "another-1";
        Assert.Contains("has been changed", page.Read("password=another-1&again=another-1"));
        game.Back();
        // Changes nothing; a plain call to the server is enough for the game to learn that its
        // sign-in no longer holds.
        UserControl.UpdatePlayerInfo(static _ => { });
        game.WaitFor("its password has changed");

        game.RestartToLogos();
        game.SignInBy(Way.QuorvaAccount, until: static () => Sight.FrontPopup is LoginPopup);
        game.Touch("Forgot");
        game.Touch("FindPassword");
        game.Touch("FindId");
        game.Touch("BtnOk");
        game.WaitForPopup<EmailInputPopup>();
        game.Settle();
        game.Press(Engine.Key.Return);
        game.Type(Address);
        game.Press(Engine.Key.Return);
        Told(game, QUORVA_ACCOUNT_FIND_EMAIL);
        Assert.Contains($"<samp>{Id}<", game.WaitForPage().Read());
        game.Back();
        game.SignInBy(Way.QuorvaAccount);
        Assert.Equal(player, UserControl.ObjectID);
    }

    [Fact]
    public void EveryReplyEndsInOneAnswerWithTheOverlayDown()
    {
        using var game = GameRun.Seasoned();
        game.Link(Way.QuorvaAccount);
        // Each case gives the server its order, the popup to confirm, with 0 for none, and the
        // result expected. Two expired tokens in a row are overcome, while 99 exhaust the attempts
        // and end in failure.
        const string Call = "accounts/user";
        (Action Order, int Popup, bool IsOk)[] cases =
        [
            (() => game.Server.Delay(Call, 15), QUORVA_ACCOUNT_API_ERROR_TIMEOUT, false),
            (() => game.Server.Answer(Call, (ResponseCode)PARAMETER_ERROR), PLEASE_TRY_AGAIN_IN_A_FEW_MINUTES, false),
            (() => game.Server.Answer(Call, (ResponseCode)DB_ERROR), 0, false),
            (() => game.Server.Answer(Call, (ResponseCode)IS_NOT_IN_THE_PROCESS_OF_SIGN_IN), 0, false),
            (() => game.Server.Pretend(Call, "nonsense"), 0, false),
            (() => game.Server.Answer(Call, (ResponseCode)ACCESS_TOKEN_EXPIRED, times: 2), 0, true),
            (() => game.Server.Answer(Call, (ResponseCode)ACCESS_TOKEN_EXPIRED, times: 99), 0, false),
        ];
        foreach ((Action order, int popup, bool isOk) in cases)
        {
            List<bool> answers = [];
            order();
            LoginControl.ReadQuorvaAccount(result => answers.Add(result.IsSuccess));
            if (popup != 0)
                Told(game, popup);
            game.Settle(0.3);
            // Comparing the whole list catches a callback that never comes as well as one that
            // comes twice.
            Assert.Equal([isOk], answers);
        }

        // The address is shown without its token.
        foreach ((Action order, string code) in (ReadOnlySpan<(Action, string)>)
            [(() => game.Server.Answer(Call, (ResponseCode)UNKNOWN), "-100"), (() => game.Server.Garble(Call), "0")])
        {
            order();
            LoginControl.ReadQuorvaAccount(static _ => { });
            // The line break follows the path directly, so anything appended to the address would
            // break the match. A garbled reply is reported with code 0.
            game.WaitFor("/v1/user\nErrorCode:" + code);
            game.Touch("BtnOk");
        }
    }

    [Fact]
    public void AGuestSignsUpGetsThePackAndCanHaveAForgottenPasswordMailed()
    {
        using var game = GameRun.Seasoned();
        long player = UserControl.ObjectID;
        int cards = Cards.InventoryControl.CardMap.Count;
        game.Link(Way.Membership, until: static () => Sight.FrontPopup is SignUpPopup);
        game.Fill(Address, "short", "other");
        game.WaitFor(LocaleCodes.VERIFY_TEXT_PASSWORD_NOT_MATCH);
        game.Fill(Address, "secret", "secret");
        game.Touch("BtnOk");
        game.Back();
        // The refusal leaves the form filled in, so the next attempt starts from its button
        // without typing again.
        game.Server.Answer("Account.changeAuthentication", ResponseCode.ALREADY_USED_AUTH_INFO);
        game.Touch(LocaleCodes.SIGN_UP_INPUT_POP_BTN);
        game.Touch(LocaleCodes.SIGN_UP_CONFIRM_POP_BTN1);
        game.WaitFor($"{Address} is already in use");
        game.Touch("BtnOk");

        // The sign-up succeeds although this call fails. The five cards must be there after the
        // next sign-in all the same.
        game.Server.Answer("CardBook.regist", ResponseCode.NOT_EXIST_AUTH_INFO);
        game.Touch(LocaleCodes.SIGN_UP_INPUT_POP_BTN);
        game.Touch(LocaleCodes.SIGN_UP_CONFIRM_POP_BTN1);
        game.WaitFor(LocaleCodes.SIGN_UP_RESULT_POP_MSG);
        game.SignInBy(Way.Membership);
        Assert.Equal(cards + 5, Cards.InventoryControl.CardMap.Count);
        game.AssertInStepWithServer();
        UriExecuteControl.OpenUri("gx://signup", external: false);
        game.WaitFor(LocaleCodes.SIGN_UP_POP_DUPLICATE_MSG);

        // On another device the player has to sign in afresh, which is where a forgotten password
        // matters.
        game.ChangeDevice();
        game.SignInBy(Way.Membership, until: static () => Sight.FrontPopup is LoginPopup);
        game.Touch("Forgot");
        FakePage page = game.WaitForPage();
        // One page plays both parts: it asks for the mail and then opens the link from it, where
        // the new password is chosen.
        page.Read($"email={Address}");
        page.Load(GameRun.MailedLink.AbsoluteUri);
        page.Read($"password={GameRun.MemberPassword}&again={GameRun.MemberPassword}");
        game.Back();
        game.SignInBy(Way.Membership, until: static () => LoginControl.IsLogined);
        Assert.Equal(player, UserControl.ObjectID);
    }
}
