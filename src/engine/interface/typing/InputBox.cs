using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Lets the player type one line of text. It is typed into while it is selected.</summary>
public partial class InputBox : Selectable, IDrag, IKeys, ISubmit, ILateFrame
{
    const double BlinkTime = 0.53;

    readonly EditedText edited = new();
    InputCaret? caret;
    string composed = "";
    int composedCaret, firstShown;
    string shownText = "";
    double blinkStart;
    bool isCaretSeen;

    /// <summary>Shows the text.</summary>
    public Label? Label { get => field.Live(); set; }

    /// <summary>Seen while there is no text.</summary>
    public Graphic? Placeholder { get => field.Live(); set; }

    public TextKind Kind { get; set; }

    /// <summary>The longest text, in characters. 0 is any length.</summary>
    public int CharacterLimit { get; set; }

    /// <summary>
    /// Asked about every character, with the text so far and where it would stand. Answers what is written, '\0' for nothing.
    /// </summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public Color CaretColor { get; set; } = Color.White;
    public Color SelectionColor { get; set; } = new(0.31f, 0.66f, 0.91f, 0.5f);

    /// <summary>Called after each change of the text. Add with +=, or set to replace everyone who listens.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called when typing ends, for whatever reason.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>Called when Enter ended it.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Whether the player is typing into this field.</summary>
    public bool IsFocused { get; private set; }

    public string Text
    {
        get => edited.Text;
        set
        {
            if (edited.Text == (value ?? ""))
                return;

            SetQuietly(value);
            Changed?.Invoke(edited.Text);
        }
    }

    public int Caret { get => edited.Caret; set => Move(value, selects: false); }

    /// <summary>The selected part of the text.</summary>
    public string Selection => edited.Selection;

    /// <summary>Sets the text without telling anyone.</summary>
    public void SetQuietly(string? text)
    {
        edited.Set(Allowed("", 0, text ?? ""));
        composed = "";
        Show();
    }

    public void SelectAll()
    {
        edited.Select(0, edited.Text.Length);
        Show();
    }

    /// <summary>Lets the player type here.</summary>
    public void Focus()
    {
        Pointer.Main.Select(Object);
        Begin();
    }

    /// <summary>Ends typing. The field stays selected, so that the keyboard goes on from it.</summary>
    public void EndTyping()
    {
        if (!IsFocused)
            return;

        IsFocused = false;
        if (composed.Length > 0)
        {
            // A text that was still being composed is kept, since the player has seen it in the field.
            string finished = composed;
            composed = "";
            Write(finished);
        }

        Typing.Window?.StopTextInput();
        edited.MoveTo(edited.Caret);
        Show();
        Ended?.Invoke(edited.Text);
    }

    void Begin()
    {
        if (IsFocused || !IsLive || !Interactable)
            return;

        IsFocused = true;
        Show();
    }

    /// <summary>Runs once a frame after everything else.</summary>
    public virtual void LateFrame()
    {
        bool isSeen = IsFocused && (Clock.Unscaled - blinkStart) % (2 * BlinkTime) < BlinkTime;
        if (isSeen == isCaretSeen)
            return;

        isCaretSeen = isSeen;
        caret?.Show(Marks);
    }

    /// <summary>Brings label, placeholder and caret up to date.</summary>
    void Show()
    {
        blinkStart = Clock.Unscaled;
        if (Placeholder is { } placeholder)
            placeholder.Enabled = edited.Text.Length == 0 && composed.Length == 0;

        if (Label is not { } label)
            return;

        string whole = Kind.IsHidden() ? new string('•', edited.Text.Length) : edited.Text;
        if (composed.Length > 0)
            whole = string.Concat(whole.AsSpan(0, edited.Start), composed, whole.AsSpan(edited.End));

        // What the player types is never read as a tag.
        label.Style = label.Style with { Tags = false, Ellipsis = false, MinSize = 0, Wrap = false, Color = label.Color };
        (firstShown, int end) = InputWindow.Find(whole, label, firstShown, CaretInWhole);
        shownText = whole[firstShown..end];
        label.Text = shownText;
        caret?.Show(Marks);
        PlaceInputMethod(label);
    }

    int CaretInWhole => composed.Length > 0 ? edited.Start + Math.Min(composedCaret, composed.Length) : edited.Caret;

    InputMarks Marks => !IsFocused ? default
        : composed.Length > 0 ? Mark(edited.Start, edited.Start + composed.Length)
        : Mark(edited.Start, edited.End);

    InputMarks Mark(int from, int to) => new(
        Math.Clamp(from - firstShown, 0, shownText.Length), Math.Clamp(to - firstShown, 0, shownText.Length), composed.Length > 0,
        isCaretSeen ? CaretInWhole - firstShown : null);

    /// <summary>Tells the window where the caret is, so that the lists of an input method open beside it.</summary>
    void PlaceInputMethod(Label label)
    {
        if (!IsFocused || Typing.Window is not { } window)
            return;

        Rect at = label.Lines.Caret(CaretInWhole - firstShown), bounds = label.Object.Rect!.Bounds;
        window.StartTextInput(TouchTest.OnScreen(label.Transform, at with { X = bounds.Left + at.X, Y = bounds.Top + at.Y, Width = 1 }));
    }

    protected internal override void Enabling()
    {
        base.Enabling();
        if (caret is null && Label is { Object.Rect: { } text })
            MakeCaret(text);

        Show();
    }

    // The caret has a name, since some screens look for it to move it a little.
    void MakeCaret(RectTransform text)
    {
        RectTransform place = SceneObject.WithRect($"{Object.Name} Input Caret", Transform).Rect!;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (text.AnchorMin, text.AnchorMax, text.Pivot);
        (place.SizeDelta, place.AnchoredPosition) = (text.SizeDelta, text.AnchoredPosition);
        place.ToBack();
        caret = place.Object.Add(new InputCaret { Box = this });
    }

    public override void OnSelect(PointerEvent? eventData)
    {
        base.OnSelect(eventData);

        // A field that is reached with the keyboard begins with all of its text selected, ready to be replaced.
        if (eventData is null)
            edited.Select(0, edited.Text.Length);

        Begin();
    }

    public override void OnDeselect(PointerEvent? eventData)
    {
        base.OnDeselect(eventData);
        EndTyping();
    }

    public virtual void OnSubmit() => Begin();

    protected internal override void Disabling()
    {
        base.Disabling();
        EndTyping();
    }

    public override void OnPointerDown(PointerEvent eventData)
    {
        base.OnPointerDown(eventData);
        Begin();
        if (!IsFocused || Label is null)
            return;

        int at = IndexAt(eventData);
        if (eventData.Clicks == 2)
            edited.Select(edited.PreviousWord(at), edited.NextWord(at));
        else if (eventData.Clicks > 2)
            edited.Select(0, edited.Text.Length);
        else
            edited.MoveTo(at, selects: Input.Modifiers.HasFlag(KeyModifiers.Shift));

        Show();
    }

    public virtual void OnDrag(PointerEvent eventData)
    {
        if (IsFocused && Label != null)
            Move(IndexAt(eventData), selects: true);
    }

    int IndexAt(PointerEvent eventData)
    {
        Rect bounds = Label!.Object.Rect!.Bounds;
        Vector2 place = eventData.PlaceIn(Label.Transform) - new Vector2(bounds.Left, bounds.Top);
        return shownText.Length == 0 ? firstShown : Math.Min(edited.Text.Length, firstShown + Label.Lines.HitTest(place));
    }
}
