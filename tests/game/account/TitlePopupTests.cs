/*
 * Runs the form for a new name and the login queue frame by frame, stepping the stage after each
 * input or change of time so that the popups can react.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Net;
using Glimmerix.Tests.App;

namespace Glimmerix.Tests.Players;

public sealed class TitlePopupTests : GameStage
{
    /// <summary>
    /// Two characters are enough and a space is refused. Sixteen letters pass because the field
    /// cuts them to 13 first.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("L", false)]
    [InlineData("Lu", true)]
    [InlineData("Lumi Vane", false)]
    [InlineData("루미", true)]
    [InlineData("LumivaneLumivane", true)]
    public void OnlyAGoodNameGoesOn(string name, bool isGood)
    {
        CreateUserAssist.Open(static _ => { }, AuthProvider.GUEST, SNSPlatformType.NONE, "");
        Step(3);
        // A first popup has to be confirmed before the form for the name opens.
        Popup.Focused!.OnOk();
        Step(3);
        var form = (InputPopup)Popup.Focused!;
        Input.Report(new InputEvent(InputKind.Text) { Text = name });
        Step();
        Assert.Equal(name[..Math.Min(name.Length, 13)], form.InputString);
        Assert.Equal(isGood, form.BtnOkEnable);
    }

    /// <summary>
    /// "{1}" asks for an argument that isn't given; the text is then shown unformatted instead of
    /// stopping the queue.
    /// </summary>
    [Theory]
    [InlineData("{0} s", "59 s", "1 s")]
    [InlineData("{1} s", "{1} s", "{1} s")]
    public void TheQueueCountsDownAndLetsIn(string seconds, string early, string late)
    {
        DateTime now = new(2026, 5, 1);
        bool isIn = false;
        SequentialLoginPopup popup = ViewControl.OpenPopup<SequentialLoginPopup>(new SequentialLoginPopup.Params
        {
            minutesSTR = "{0} min", secondsSTR = seconds, getCurrentTimeFunc = () => now, endTime = now.AddSeconds(135), backBtnLock = true,
        }, (_, _) => isIn = true)!;

        // Minutes are rounded down: 135 seconds left show 2, 61 show 1, and below 60 the seconds
        // take over. OnBack must not close the locked popup.
        foreach ((int passed, string shown) in ((int, string)[])[(0, "2 min"), (74, "1 min"), (76, early), (134, late)])
        {
            now = new DateTime(2026, 5, 1).AddSeconds(passed);
            Step(3);
            popup.OnBack();
            Assert.Equal((shown, false), (popup.remainingTime.Text, isIn));
        }

        now = now.AddSeconds(1);
        Step(3);
        Assert.True(isIn);
    }
}
