/*
 * Types, taps and presses keys at a single text field and checks its text, caret, selection and
 * events. The constructor builds the field with its label and placeholder anew for each test and
 * logs each event to the story in the order of arrival. The text belongs to the box, while the
 * label holds what is shown, which differs for passwords, unfinished compositions and long texts.
 * The window and the clipboard are static state in Typing, so tests set them before they rely on
 * them.
 */
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class InputBoxTests : Sheet
{
    readonly InputBox box;
    readonly Label label, hint;
    readonly List<string> story = [];

    public InputBoxTests()
    {
        // Static, so a value set elsewhere would otherwise still hold here.
        Typing.Window = null;
        SceneObject field = Templates.Make(() =>
        {
            SceneObject made = Put<Image>(Root, "field", width: 200, height: 30).Object;
            InputBox input = made.Add<InputBox>();
            input.Label = Put<Label>(made.Transform, "text", width: 200, height: 30);
            input.Placeholder = Put<Label>(made.Transform, "hint", width: 200, height: 30);
            return made;
        });
        // The box and its labels are taken from the object that Make returns, not from the
        // variables of the builder.
        box = field.Get<InputBox>()!;
        (label, hint) = (box.Label!, (Label)box.Placeholder!);
        box.Changed += text => story.Add(text);
        box.Ended += text => story.Add("ended " + text);
        box.Submitted += text => story.Add("sent " + text);
    }

    [Fact]
    public void TypingGoesToTheFieldThatWasTouchedLast()
    {
        // Nothing is focused yet, so this letter is lost and the hint stays.
        Type("x");
        Assert.True(hint.Enabled);
        Tap(0, 0);
        Type("a");
        Type("b");
        Assert.Equal("ab", label.Text);
        Assert.False(hint.Enabled);
        Press(Key.Backspace);
        Press(Key.Return);
        Type("c");
        // Return first ends the typing and then submits. It also takes the focus away, so the "c"
        // typed after it leaves no entry.
        Assert.Equal(["a", "ab", "a", "ended a", "sent a"], story);

        // A touch elsewhere ends typing too, and so does being hidden.
        Step(20);
        Tap(0, 0);
        Type("d");
        Tap(300, 0);
        Assert.Equal("ended ad", story[^1]);
        Tap(0, 0);
        box.Object.Active = false;
        Assert.Equal("ended ad", story[^1]);
        // The last two endings read the same, so just the count proves that hiding the field told
        // one too: five entries before, then "ad" and "ended ad" twice.
        Assert.Equal(8, story.Count);
    }

    [Fact]
    public void KeysMoveSelectCutAndPaste()
    {
        box.Text = "one two";
        box.Focus();
        Press(Key.End);
        // Goes back by one word from the end and selects on the way.
        Press(Key.Left, KeyModifiers.Control | KeyModifiers.Shift);
        Assert.Equal("two", box.Selection);
        Press(Key.X, KeyModifiers.Control);
        Assert.Equal("one ", box.Text);
        Press(Key.Home);
        Press(Key.V, KeyModifiers.Control);
        Assert.Equal("twoone ", box.Text);
        Press(Key.Delete);
        // The paste left the caret behind "two", so Delete took the "o" of "one". Now everything
        // is selected, and the next typed text replaces it.
        Press(Key.A, KeyModifiers.Control);
        Type("👨‍👩‍👧é");
        Press(Key.Left);
        // The caret is in front of the last letter. The family is made of several joined
        // characters, yet one Backspace has to remove it whole.
        Press(Key.Backspace);
        Assert.Equal("é", box.Text);
    }

    /// <summary>
    /// Letters here take more than one char: combining marks, surrogate pairs and a keycap
    /// sequence. Moving or deleting by single chars would leave pieces behind.
    /// </summary>
    [Theory]
    [InlineData("สวัสดี")]
    [InlineData("مُحَمَّد")]
    [InlineData("か\u3099𠮷")]
    [InlineData("1️⃣st")]
    public void AWordIsDeletedWithAllMarksOfItsLetters(string word)
    {
        box.Text = $"{word} {word}👍🏽";
        box.Focus();
        box.Caret = 0;
        Press(Key.Delete, KeyModifiers.Control);
        // The space after the deleted word stays.
        Assert.Equal($" {word}👍🏽", box.Text);
        Press(Key.End);
        // Removes the thumb together with its skin tone, so that the next key meets the word
        // itself.
        Press(Key.Backspace);
        Press(Key.Backspace, KeyModifiers.Control);
        Assert.Equal(" ", box.Text);
    }

    [Fact]
    public void AFingerPutsTheCaretBetweenLettersAndSelects()
    {
        box.Text = "MMMM MMMM";
        // Caret positions count from the left edge of the label, but taps from its middle, so half
        // the width of 200 is taken off.
        float At(int index) => label.Lines.Caret(index).X - 100;
        Tap(At(2) + 1, 0);
        Assert.Equal(2, box.Caret);
        // Without a pause, the next touch could count as the second tap of a double tap.
        Step(30);
        Down(At(1), 0);
        Move(At(3), 0);
        Move(At(3) + 1, 0);
        Up(At(3) + 1, 0);
        // Dragging from index 1 to index 3 selects the two letters between them.
        Assert.Equal("MM", box.Selection);
        Step(30);
        Tap(At(6), 0);
        // The second tap follows at once and selects the word around index 6.
        Tap(At(6), 0);
        Assert.Equal("MMMM", box.Selection);
    }

    [Fact]
    public void ComposedTextShowsBeforeItIsWritten()
    {
        box.Text = "ab";
        box.Focus();
        box.Caret = 1;
        void Compose(string text) => Input.Report(new InputEvent(InputKind.Composition) { Text = text, CompositionCaret = text.Length });

        Compose("ㅎ");
        Step();
        Compose("하");
        // While a composition is open, Backspace belongs to it and must not delete the "a" in
        // front of the caret.
        Press(Key.Backspace);
        Assert.Equal("a하b", label.Text);
        Assert.Equal("ab", box.Text);
        // The composition ends empty, and the finished text then arrives as ordinary typing. This
        // is when the box's text changes.
        Compose("");
        Type("하");
        Assert.Equal("a하b", box.Text);
    }

    /// <summary>
    /// Characters are judged one after another. With a limit of 3, "-1a2-3" loses the "a" and is
    /// full at "-12". In "ab👍c" the emoji needs two chars where one is left, and the "c" behind it
    /// doesn't slip in either.
    /// </summary>
    [Theory]
    [InlineData(TextKind.Any, 0, "a\tb\nc", "abc", "abc")]
    [InlineData(TextKind.Integer, 3, "-1a2-3", "-12", "-12")]
    [InlineData(TextKind.Decimal, 0, "1.2.3", "1.23", "1.23")]
    [InlineData(TextKind.Email, 0, "a b@c@d.e", "ab@cd.e", "ab@cd.e")]
    [InlineData(TextKind.Password, 4, "geheim", "gehe", "••••")]
    [InlineData(TextKind.Any, 3, "ab👍c", "ab", "ab")]
    public void OnlyWhatIsAllowedComesIn(TextKind kind, int limit, string typed, string text, string shown)
    {
        (box.Kind, box.CharacterLimit) = (kind, limit);
        box.Focus();
        Type(typed);
        Assert.Equal((text, shown), (box.Text, label.Text));
        Press(Key.A, KeyModifiers.Control);
        // Emptied first, so that a text left by another case can't be taken for a copy. A password
        // must leave it empty.
        Typing.Clipboard = "";
        Press(Key.C, KeyModifiers.Control);
        Assert.Equal(kind == TextKind.Password ? "" : text, Typing.Clipboard);
    }

    [Fact]
    public void ALongTextShowsThePartWithTheCaret()
    {
        // The numbers 10 to 49 make 119 characters, far more than the field can show.
        string text = string.Join(" ", Enumerable.Range(10, 40));
        box.Text = text;
        box.Focus();
        Press(Key.End);
        Assert.EndsWith("48 49", label.Text);
        // One unit more than the width of the label, as leeway for rounding.
        Assert.True(label.WantedWidth <= 201);
        Press(Key.Home);
        Assert.StartsWith("10 11", label.Text);
        Tap(99, 0);
        // The label starts with the beginning of the text here, so the end of the visible part is
        // also an index into the whole text.
        Assert.Equal(label.Text.Length, box.Caret);
    }

    [Fact]
    public void ItsCaretIsAnObjectThatScreensFindByName()
    {
        Transform caret = box.Transform.Find("field Input Caret")!;
        Assert.Equal(label.Object.Rect!.Size, ((RectTransform)caret).Size);
        var drawn = new VertexList();
        box.Focus();
        Step();
        caret.Object.Get<Graphic>()!.Fill(drawn);
        // Four vertices are the one rectangle of the caret. Forty frames later it has blinked off
        // and draws none.
        Assert.Equal(4, drawn.Count);
        Step(40);
        drawn.Clear();
        caret.Object.Get<Graphic>()!.Fill(drawn);
        Assert.Equal(0, drawn.Count);
    }
}
