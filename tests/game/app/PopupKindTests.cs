/*
 * Opens popups that have fields, pictures, several answers, a server list, a countdown or a
 * scrolling message, and works them by clicks, key events and direct calls. Most tests go through
 * Open, whose callback turns the result into a string in the answer field, so one comparison shows
 * both that the popup answered and what it said. Keys reach a popup only after it has been in
 * front for a while, which is why many tests step 20 frames before they report one.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.Tests.App;

/// <summary>Popups with more than a message, on their own templates.</summary>
public sealed class PopupKindTests : GameStage
{
    string answer = "";

    /// <summary>
    /// Opens the popup by template name and steps it into view. When it closes, read makes the
    /// answer from popup and result; without read the answer stays empty.
    /// </summary>
    T Open<T>(string name, Popup.Params p, Func<T, Popup.Result, string>? read = null) where T : Popup
    {
        var popup = (T)ViewControl.OpenPopup(name, p, (popup, result) => answer = read?.Invoke((T)popup!, result) ?? "")!;
        Step(3);
        return popup;
    }

    static void Click(ButtonCache? button) => button!.button!.Click();

    /// <summary>
    /// InputPopup is used with more than one template, so its type alone doesn't tell which to
    /// open. The caller gets null, and its callback still runs at once, with no popup and a result
    /// that isn't OK.
    /// </summary>
    [Fact]
    public void AClassWithSeveralTemplatesOpensNoneOfThem()
    {
        Assert.Null(ViewControl.OpenPopup<InputPopup>(new(), (popup, result) => answer = $"{popup == null} {result.isOk}"));
        Assert.Equal("True False", answer);
    }

    [Fact]
    public void AnInputPopupWaitsForAGoodTextAndForgetsIt()
    {
        // The 5 limits the length of the input: "Lumivane" typed below arrives as "Lumiv". The
        // button starts switched off because the field is empty.
        InputPopup popup = Open<InputPopup>("System/Popup_Input_2Btn", new InputPopup.Params
        {
            btnOkText = "OK", btnCancelText = "No", isAutoDisableIfEmpty = true, defaultInputValues = [new(5)],
            tryConfirmCallback = static popup =>
            {
                popup.VerifyString = popup.InputString == "bad" ? "Not this one" : "";
                return popup.InputString != "bad";
            },
        }, static (popup, _) => popup.InputString);

        Assert.Equal((false, false), (popup.BtnOkEnable, popup.VerifyVisible));
        popup.InputString = "bad";
        Assert.True(popup.BtnOkEnable);
        Step(20);
        Input.Report(new InputEvent(InputKind.KeyDown) { Key = Key.Return });
        Step();
        // The confirm callback refused "bad", so the popup stays open, shows the reason and keeps
        // the focus in its field.
        Assert.Equal((true, true, true), (popup.IsOpened, popup.VerifyVisible, popup.Input!.IsFocused));
        popup.InputString = "Lumivane";
        Click(popup.btnOk);
        // The answer holds the text although the field is empty by now, so the callback has to run
        // before the field is cleared.
        Assert.Equal(("Lumiv", "", false), (answer, popup.InputString, popup.IsOpened));
    }

    [Fact]
    public void ADefaultTextIsCheckedAndEnterDoesNotPassALockedButton()
    {
        // The update callback also runs for the default text, whose quote, semicolon, space and
        // dashes switch the button off before anything is typed.
        InputPopup popup = Open<InputPopup>("System/Popup_Input_1Btn", new InputPopup.Params
        {
            btnOkText = "OK", defaultInputValues = [new(12, "Mira'; --")],
            updateCallback = [static (popup, text) => popup.BtnOkEnable = text.All(char.IsLetter)],
            endEditCallback = [static (popup, text) => popup.InputString = string.Concat(text.Where(char.IsLetter))],
        }, static (popup, _) => popup.InputString);
        Assert.False(popup.BtnOkEnable);
        Step(20);

        // The first Enter finds the button locked and only ends the edit, which strips the text to
        // "Mira" and so unlocks the button. The second one confirms.
        foreach (bool staysOpen in new[] { true, false })
        {
            Input.Report(new InputEvent(InputKind.KeyDown) { Key = Key.Return });
            Step(2);
            Assert.Equal(staysOpen, popup.IsOpened);
        }

        Assert.Equal("Mira", answer);
    }

    [Theory]
    [InlineData("Notice_1Btn", Key.Return)]
    [InlineData("Notice_2Btn", Key.Space)]
    [InlineData("Full_Image", Key.Return)]
    public void AKeyPressesTheYellowButtonOfThePopupInFrontOnceThatHasBeenSeen(string template, Key key)
    {
        var p = new Popup.Params
        {
            btnOkText = "OK", btnCancelText = "No", imageTexture = new Texture(200, 100, "Picture"), imageTextureNativeSize = true,
        };
        Popup below = Open<Popup>("System/Popup_" + template, p), front = Open<Popup>("System/Popup_" + template, p);
        // Each entry gives the frames to wait before the key and which popups are open after it.
        // The key does nothing right after the front popup opened, then closes it, does nothing
        // while the lower one has only just come to the front, and closes that one last.
        foreach ((int frames, bool isBelowOpen, bool isFrontOpen) in
            new[] { (0, true, true), (20, true, false), (0, true, false), (20, false, false) })
        {
            Step(frames);
            Input.Report(new InputEvent(InputKind.KeyDown) { Key = key });
            Step(2);
            Assert.Equal((isBelowOpen, isFrontOpen), (below.IsOpened, front.IsOpened));
        }
    }

    [Fact]
    public void WhatIsTypedOverAQuestionDoesNotReachTheFieldBelowIt()
    {
        // Confirming never succeeds here: it opens a notice over the form and returns false, so
        // the form stays below it.
        InputPopup form = Open<InputPopup>("System/Popup_Input_1Btn", new InputPopup.Params
        {
            btnOkText = "OK", defaultInputValues = [new(12)],
            tryConfirmCallback = static _ =>
            {
                ViewControl.OpenNoticePopup(new Popup.Params { btnOkText = "OK" }, null);
                return false;
            },
        });
        Step(20);
        Type("Mira");
        Enter();
        // This second Enter comes too early for the notice and must not reach the form either,
        // which would open a third popup.
        Enter();
        Assert.Equal(2, Popup.OpenCount);
        Step(20);
        Type("!");
        Assert.Equal("Mira", form.InputString);

        // Without the question the player goes on where they were.
        Enter();
        // Enter has closed the notice only. Had it reached the form as well, another notice would
        // be in front now.
        Type("m");
        Assert.Equal((true, "Miram"), (form.IsInFront, form.InputString));

        void Type(string text) => Tell(new InputEvent(InputKind.Text) { Text = text });
        void Enter() => Tell(new InputEvent(InputKind.KeyDown) { Key = Key.Return });

        void Tell(InputEvent input)
        {
            Input.Report(input);
            Step(2);
        }
    }

    [Fact]
    public void TheSeamIsOnTheEdgeOfThePaperBelowATitleAndGoesWithIt()
    {
        Popup popup = Open<Popup>("System/Popup_Notice_1Btn", new Popup.Params { title = "Title", btnOkText = "OK" });
        Step(20);
        SceneObject seam = Assert.Single(Seams()).Object;
        // Both areas are measured on the screen, so they compare even though the two objects may
        // have different parents.
        Assert.Equal(AreaOf(popup.titleBase!.gameObject!).Bottom, AreaOf(seam).Center.Y, 0.01);

        // Whatever comes before the paper is covered by it.
        Assert.Equal(popup.messageBase!.transform!.Parent, seam.Transform.Parent);
        popup.TitleVisible = false;
        Step(20);
        Assert.Empty(Seams());

        static Rect AreaOf(SceneObject thing) => TouchTest.OnScreen(thing.Rect!, thing.Rect!.Bounds);
        static IEnumerable<Image> Seams() => World.FindAll<Image>().Where(static image => image.Object.Name == "Fold");
    }

    /// <summary>
    /// An exclamation mark in the expected text means that the result counts as the player's own
    /// action. Going back gives the left answer, or the right one if backBtnIsOk is set. Help calls
    /// its callback and leaves the popup open without an answer.
    /// </summary>
    [Theory]
    [InlineData("left", "Left!")]
    [InlineData("center", "Center!")]
    [InlineData("right", "Right!")]
    [InlineData("back", "Left!")]
    [InlineData("back that agrees", "Right!")]
    [InlineData("close", "x")]
    [InlineData("help", "")]
    public void AQuestionWithThreeAnswersTellsWhichOne(string button, string expected)
    {
        ThreeButtonConfirmPopup popup = Open<ThreeButtonConfirmPopup>("Custom/Popup_1Text_3Btn",
            new ThreeButtonConfirmPopup.Params
            {
                btnOkText = "A", btnCancelText = "B", CenterButtonText = "C", IsEnableCancelButton = button != "left",
                backBtnIsOk = button == "back that agrees",
            },
            static (_, result) => result.isX
                ? "x"
                : $"{((ThreeButtonConfirmPopup.Result)result).ClickedButtonType}{(result.isUserAction ? "!" : "")}");
        int helped = 0;
        popup.OnClickHelpCallback = () => helped++;
        switch (button)
        {
            case "left":
                // It is switched off, but code may press it.
                Assert.False(popup.BtnCancelEnable);
                popup.OnClickLeft();
                break;
            case "center":
                Click(popup.btnCenter);
                break;
            case "right":
                Click(popup.btnOk);
                break;
            case "back" or "back that agrees":
                // "Left" is also the answer while no button was pressed, so another one is pressed first.
                popup.OnClickHelp();
                // Forgets the call just made, as the final check expects a count of 1 for the help
                // case alone.
                helped = 0;
                popup.OnBack();
                break;
            case "close":
                Click(popup.btnX);
                break;
            default:
                popup.btnHelp!.Click();
                break;
        }

        Assert.Equal((expected, button == "help", button == "help" ? 1 : 0), (answer, popup.IsOpened, helped));
    }

    [Fact]
    public void TheServerPickerAnswersOnlyAChosenServer()
    {
        (int Server, string Url, bool[] Checks) chosen = (-1, "", []);
        var popup = (ServerPopup)ViewControl.OpenSeverPopup((server, url, _, checks) => chosen = (server, url, checks))!;
        Step(3);
        Assert.False(popup.BtnOkEnable);
        // Entered before the server is picked, so the check below also proves that picking one
        // keeps the address.
        popup.serverUrlText!.Text = "http://localhost:1/";
        Click(popup.servers[(int)VersionControl.SERVER_TYPE.Review]!.button);
        popup.btnMusicRanking!.Click();
        Click(popup.btnOk);
        Assert.Equal(((int)VersionControl.SERVER_TYPE.Review, "http://localhost:1/"), (chosen.Server, chosen.Url));
        // Only the first of the two checks was clicked.
        Assert.Equal([true, false], chosen.Checks);
    }

    [Fact]
    public void ACountdownRunsToItsEndAndStopsThere()
    {
        // Sets server time 0 to the present reading of the test's clock, so from here on the value
        // given to Tick is the server time in milliseconds.
        TimeControl.ServerRealTimeMs = 0;
        TimeControl.BaseCpuTimeMs = Milliseconds;
        TimeControl.IsSynced = true;
        TimeControl.Update();
        // The end lies 1 day, 2 hours, 3 minutes and 4 seconds after the epoch, which is
        // 93,784,000 ms. Days are shown as hours: 24 + 2 = 26.
        RemainTimePopup popup = Open<RemainTimePopup>("System/Popup_RemainTime_Notice_1Btn",
            new RemainTimePopup.Param { messageList = ["", "second"], EndTime = TimeControl.UnixEpoch.Add(new TimeSpan(1, 2, 3, 4)) });
        Assert.Equal(("26:03:04", "second"), (popup.remainTime!.Text, popup.GetMessageString(1)));

        // One second before the end. The next tick lies far beyond it, and the display must stay
        // at its last value instead of going negative.
        Tick(93_783_000);
        Assert.Equal("00:00:01", popup.remainTime.Text);
        Tick(99_000_000);
        Assert.Equal("00:00:01", popup.remainTime.Text);
        popup.Close();
        // TimeControl is static, so it is closed and marked as not synced for the tests that
        // follow.
        TimeControl.Close();
        TimeControl.IsSynced = false;

        void Tick(long milliseconds)
        {
            Milliseconds = milliseconds;
            TimeControl.Update();
            Step(40);
        }
    }

    [Fact]
    public void ALongMessageScrollsFromItsTopAndAShortOneDoesNot()
    {
        Popup tall = Open<Popup>("System/Popup_Notice_1Btn", new Popup.Params { message = string.Join('\n', Enumerable.Range(0, 60)) });
        Assert.True(tall.scroller is { Enabled: true, VerticalPosition: > 0.99f });
        Assert.InRange(tall.messageBase!.rectTransform!.Size.Y, PopupPieces.MostMessage, PopupPieces.MostMessage + 60);
        // Scrolled to the bottom on purpose. The next popup is the same object used again, and it
        // must not inherit this position, the scroll bar or the tall content.
        tall.scroller.VerticalPosition = 0;
        tall.Close();

        Popup again = Open<Popup>("System/Popup_Notice_1Btn", new Popup.Params { message = "short" });
        Assert.Same(tall, again);
        Assert.False(again.scroller!.Enabled || again.scroller.VerticalBar!.Object.Active);
        Assert.Equal(0, again.scroller.Content!.AnchoredPosition.Y, 0.5f);
    }
}
