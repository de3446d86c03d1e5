using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

/// <summary>Forms that are sent with Enter, by a hand that is quicker than the answer.</summary>
public sealed class FormKeys
{
    static readonly Dictionary<string, Action> forms = new()
    {
        ["motto"] = static () => ChangeStatusMessageAssist.Open("", static () => { }),
        ["name"] = static () => ChangeNicknameAssist.Open("", static (_, _) => { }),
        ["farewell"] = static () => LeaveAssist.Open(false, static _ => { }),
        ["birthday"] = static () => DateOfBirthAssist.Open(static _ => { }),
    };

    [Theory]
    [InlineData("motto", "Up late", false)]
    [InlineData("name", "Lumivane", true)]
    [InlineData("farewell", "Somebody", true)]
    [InlineData("birthday", "99999999", true)]
    public void EnterTwiceOrHeldSendsAFormOnceAndAnswersNothing(string form, string text, bool isAsked)
    {
        using var game = GameRun.Seasoned();
        foreach (bool isHeld in new[] { false, true })
        {
            forms[form]();
            InputPopup popup = game.WaitForPopup<InputPopup>();
            game.Settle(0.5);
            game.Type(text);
            game.Server.Calls.Clear();
            if (isHeld)
                game.HoldDown(Key.Return, 2);
            else
                game.PressTwice(Key.Return);

            game.Settle();
            Assert.InRange(game.Server.Calls.Count(static call => call != "Account.savePlayTime"), 0, 1);
            Assert.Equal((isAsked, isAsked ? 2 : 0), (popup.IsOpened, Popup.OpenCount));
            if (!isAsked)
                return;

            // What lies below the question hears no key.
            game.Type("x");
            Assert.Equal(text, popup.InputString);
            Popup.CloseAll(true);
            game.Settle(0.5);
        }
    }
}
