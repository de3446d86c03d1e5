using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

/// <summary>Forms that are sent with Enter, by a hand that is quicker than the answer.</summary>
public sealed class FormKeys
{
    static readonly Dictionary<string, Action> forms = new()
    {
        ["motto"] = static () => ChangeStatusMessageAssist.Open("", static () => { }),
        ["name"] = static () => ChangeNicknameAssist.Open("", static (_, _) => { }),
        ["farewell"] = static () => LeaveAssist.Open(isRegualr: false, static _ => { }),
        ["member's farewell"] = static () => LeaveAssist.Open(isRegualr: true, static _ => { }),
        ["birthday"] = static () => DateOfBirthAssist.Open(static _ => { }),
        ["password"] = static () => ChangePasswordAssist.Open(static _ => { }),
        ["address"] = static () => ChangeEmailAssist.Open(static _ => { }),
        ["sign-in"] = static () => LoginAssist.OpenLogin(isQuorvaAccount: false, static (_, _, _) => { }),
        ["gift"] = static () => StoreSendAssist.Open(CardStoreControl.DisplayList[0], static _ => { }),
    };

    /// <param name="texts">For each field; Enter leads from one to the next. A warning that comes first has none.</param>
    /// <param name="left">How many popups are open afterwards: the form, and what it has to say or to ask.</param>
    [Theory]
    [InlineData("motto", "Up late", 0)]
    [InlineData("name", "Lumivane", 2)]
    [InlineData("farewell", "Somebody", 2)]
    [InlineData("member's farewell", "/not-it/not-it", 2)]
    [InlineData("birthday", "99999999", 2)]
    [InlineData("password", "not-it/new.one/new.one", 2)]
    [InlineData("address", "star@stage.example/not-it", 2)]
    [InlineData("sign-in", "star@stage.example/not-it", 2)]
    [InlineData("gift", "Moonpetal/For you", 1)]
    public void EnterTwiceOrHeldSendsAFormOnceAndAnswersNothing(string form, string texts, int left)
    {
        using var game = GameRun.Seasoned();
        string[] fields = texts.Split('/');
        foreach (bool isHeld in new[] { false, true })
        {
            forms[form]();
            InputPopup popup = game.WaitForPopup<InputPopup>();
            game.Settle(0.5);
            foreach ((int place, string text) in fields.Index())
            {
                if (place > 0)
                    game.Press(Key.Return);
                game.Type(text);
            }

            game.Server.Calls.Clear();
            if (isHeld)
                game.HoldDown(Key.Return, 2);
            else
                game.PressTwice(Key.Return);

            game.Settle();
            Assert.InRange(game.Server.Calls.Count(static call => call != "Account.savePlayTime"), 0, 1);
            Assert.Equal((left > 0, left), (popup.IsOpened, Popup.OpenCount));
            if (left == 0)
                return;

            // What lies below the question hears no key.
            game.Type("x");
            Assert.Contains(popup.InputString, fields);
            Popup.CloseAll(isAbort: true);
            game.Settle(0.5);
        }
    }
}
