/*
 * Checks how popups open, close, answer their opener, serve again and are closed by force. The
 * static constructor registers two templates built by hand; Open loads one of them, opens it with
 * a callback and steps once. That callback adds the opener's tag and the result's flags to the
 * shared answers list, which the tests compare with what they expect. A closed popup lingers for
 * some frames, so tests step on before they look for its end.
 */
using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Ui;
using Glimmerix.Util;

namespace Glimmerix.Tests.App;

public sealed class PopupTests : GameStage
{
    const string Name = "Test/Popup", Stubborn = "Test/Popup_Stubborn";

    readonly List<string> answers = [];

    static PopupTests()
    {
        Templates.Add("Prefabs/Popup/" + Name, static () => Build(new Popup()));
        Templates.Add("Prefabs/Popup/" + Stubborn, static () => Build(new StubbornPopup()));
    }

    sealed class StubbornPopup : Popup
    {
        /// <summary>
        /// Only a result with isX lets the click through, so a click on OK leaves this popup open.
        /// </summary>
        protected override bool OnClickOverride(SceneObject? go) => result.isX;
    }

    static SceneObject Build(Popup popup)
    {
        var made = SceneObject.WithRect("popup");
        popup.title = Add<Label>("Title");
        popup.titleBase = new UICache(popup.title);
        popup.messageText = [Add<Label>("Line0"), Add<Label>("Line1")];
        popup.btnOk = Button("Ok");
        popup.btnCancel = Button("Cancel");
        popup.btnX = Button("X");
        made.Add(popup);
        return made;

        T Add<T>(string name) where T : Component, new() => SceneObject.WithRect(name, made.Transform).Add<T>();

        ButtonCache Button(string name)
        {
            Button button = Add<Button>(name);
            SceneObject.WithRect("Text", button.Transform).Add<Label>();
            return new ButtonCache(button);
        }
    }

    /// <summary>
    /// The tag tells the answers of several popups apart: tag "a" closed by the back key adds "ax".
    /// Without p the popup gets an OK text only.
    /// </summary>
    Popup Open(string name = Name, Popup.Params? p = null, string tag = "")
    {
        Popup popup = Popup.Load(name, foremost: false)!;
        popup.Open(p ?? new Popup.Params { btnOkText = "OK" }, (_, result) => answers.Add($"{tag}{Flags(result)}"));
        Step();
        return popup;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AClosedPopupFadesBeforeItGoes(bool recycle)
    {
        Popup popup = Open(p: new Popup.Params { btnOkText = "OK", recycle = recycle });
        // The popup has been up for a while before OnOk, so an alpha between 0 and 1 three steps
        // later comes from closing, not from opening.
        Step(30);
        popup.OnOk();
        Step(3);
        CanvasGroup look = popup.Get<CanvasGroup>()!;
        Assert.Equal((true, false), (popup.IsAlive() && look.Alpha is > 0 and < 1, look.BlocksTouches));
        Step(12);
        Assert.False(popup.IsAlive());
    }

    /// <summary>
    /// An OK click reads "ok!", a cancel click just "!", and a plain Close gives an empty string
    /// because no flag is set.
    /// </summary>
    static string Flags(Popup.Result result) =>
        (result.isOk ? "ok" : "") + (result.isX ? "x" : "") + (result.isUserAction ? "!" : "");

    [Theory]
    [InlineData("ok", "ok!")]
    [InlineData("cancel", "!")]
    [InlineData("x", "x!")]
    [InlineData("back", "x")]
    [InlineData("back as ok", "ok")]
    [InlineData("code", "ok")]
    [InlineData("close", "")]
    public void ClosingAnswersOnceWithHowItWasDone(string how, string expected)
    {
        Popup popup = Open(p: new Popup.Params { btnOkText = "OK", btnCancelText = "No", backBtnIsOk = how == "back as ok" });
        // The second round does the same to a popup that is already closed; another answer would
        // make the list longer than the one expected entry.
        for (int i = 0; i < 2; i++)
        {
            switch (how)
            {
                case "ok":
                    popup.btnOk!.button!.Click();
                    break;
                case "cancel":
                    popup.btnCancel!.button!.Click();
                    break;
                case "x":
                    popup.btnX!.button!.Click();
                    break;
                // The back key counts as X, or as OK with backBtnIsOk, and either way without
                // isUserAction.
                case "back" or "back as ok":
                    popup.OnBack();
                    break;
                case "code":
                    popup.OnOk();
                    break;
                default:
                    popup.Close();
                    break;
            }
        }

        Assert.Equal([expected], answers);
    }

    [Fact]
    public void ALockedBackKeyAndAStubbornPopupKeepIt()
    {
        Popup locked = Open(p: new Popup.Params { backBtnLock = true });
        locked.OnBack();
        Popup stubborn = Open(Stubborn);
        // OnClickOverride returns false for this click: IsOK is set, yet the popup stays open and
        // its opener hears nothing.
        stubborn.btnOk!.button!.Click();
        Assert.True(locked.IsOpened && stubborn.IsOpened && stubborn.IsOK);
        stubborn.Abort();
        Assert.False(stubborn.IsOpened);
        Assert.Empty(answers);
    }

    [Fact]
    public void EmptyTextsHideTheirParts()
    {
        Popup popup =
            Open(p: new Popup.Params { title = "T", messageList = ["", "second"], message = "unseen", btnOkText = "OK", useBtnX = false });
        Assert.Equal(("T", false, "second"), (popup.TitleString, popup.messageText[0].Object.Active, popup.GetMessageString(1)));
        Assert.Equal((true, false, false), (popup.BtnOkVisible, popup.BtnCancelVisible, popup.BtnXVisible));
    }

    [Fact]
    public void AClosedPopupServesAgainForAMomentAndKeepsNothing()
    {
        Popup first = Open(p: new Popup.Params { title = "old", btnOkText = "OK", btnCancelText = "No" });
        first.BtnOkEnable = false;
        first.UserInputData = ["secret"];
        first.btnX!.button!.Click();

        // No step lies between the click and this call, so the closed popup is still there to be
        // handed out again.
        Popup again = Open();
        Assert.Same(first, again);
        Assert.Equal((false, false, true, null), (again.TitleVisible, again.BtnCancelVisible, again.BtnOkEnable, again.UserInputData));
        again.OnBack();
        again.OnBack();
        Assert.Equal(["x!", "x"], answers);

        Step(10);
        Assert.True(first.IsDestroyed);
        Assert.Equal(0, Popup.OpenCount);
    }

    [Fact]
    public void OpeningAnOpenPopupAnewAnswersItsLastOpenerAndKeepsItOpen()
    {
        Popup popup = Open(tag: "first");
        popup.Open(new Popup.Params { title = "new", btnOkText = "OK" }, (_, result) => answers.Add($"second{Flags(result)}"));
        // Ten steps are enough for a closed popup to be destroyed, so one that is still open here
        // has no removal left pending.
        Step(10);
        Assert.Equal((true, "new"), (popup.IsOpened, popup.TitleString));
        popup.OnOk();
        Assert.Equal(["first", "secondok"], answers);
    }

    [Fact]
    public void TheBackKeyGoesToThePopupInFrontAlsoWhenItServesAgain()
    {
        // Popup a is older than b, so if its object serves again for c, it has to move ahead of b
        // among the siblings.
        Open(tag: "a").Close();
        Popup below = Open(Stubborn, tag: "b");
        Popup front = Open(tag: "c");
        Assert.Same(front, Popup.Focused);
        Assert.True(front.Transform.SiblingIndex > below.Transform.SiblingIndex);
    }

    [Fact]
    public void FailuresOfOthersNeitherHoldUpNorDoubleTheAnswer()
    {
        LoggedExceptions.Expect("answer");
        Popup popup = Popup.Load(Name, foremost: false)!;
        // The callback notes its call before it throws, so the count shows whether the second OnOk
        // calls it again.
        popup.Open(new Popup.Params(), (_, _) =>
        {
            answers.Add("called");
            throw new InvalidOperationException("answer");
        });
        Step();
        popup.OnOk();
        popup.OnOk();
        Step(10);
        Assert.Equal((1, true), (answers.Count, popup.IsDestroyed));
        Assert.Single(Complaints);
    }

    [Fact]
    public void PopupsHideTheSceneUntilTheLastOneCloses()
    {
        List<bool> shown = [];
        Action<bool> note = shown.Add;
        Popup.OnPopupShowEvents += note;
        Wiretap(BroadcastKey.LockPopup);
        Popup popup = Open();
        Popup.IsActive = false;
        Popup.IsActive = true;
        popup.Close();
        Assert.Equal([true, false, true, false], shown);
        // Closing has not lifted the lock, as the popup is still kept for reuse; the lock goes
        // only when Purge drops it.
        Assert.Equal([(BroadcastKey.LockPopup, true)], Locks);

        // A closed popup that is kept for reuse tells nothing.
        Popup.IsActive = false;
        Popup.IsActive = true;
        Popup.OnPopupShowEvents -= note;
        Assert.Equal(4, shown.Count);
        Popup.Purge();
        Assert.Equal((0, false), (Popup.OpenCount, Locks[^1].IsLocked));
    }

    [Fact]
    public void APopupThatDoesNotHideTheSceneLeavesItHiddenBehindAnother()
    {
        List<bool> shown = [];
        Popup.OnPopupShowEvents += shown.Add;
        Open();
        Open(p: new Popup.Params { hideScene = false }).Close();
        // Delegates made from the same method of the same list are equal, so this removes the one
        // added above.
        Popup.OnPopupShowEvents -= shown.Add;
        Assert.Equal([true], shown);
    }

    [Fact]
    public void ForcedClosingGoesByKind()
    {
        Popup a = Open(tag: "a"), first = Open(Stubborn, tag: "first"), second = Open(Stubborn, tag: "second"), b = Open(tag: "b");
        PopupRoot.Instance!.ClosePopupForce_Target<StubbornPopup>();
        Assert.Equal((false, true), (first.IsOpened, second.IsOpened));
        PopupRoot.Instance.ClosePopupForce_Except<StubbornPopup>();
        // Of the two stubborn popups only the one opened first was closed by kind. The others then
        // go from newest to oldest, b before a, and no answer carries a flag.
        Assert.Equal(["first", "b", "a"], answers);
        Assert.Equal((false, false, true), (a.IsOpened, b.IsOpened, second.IsOpened));
    }
}
