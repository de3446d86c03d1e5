using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>How a text field treats long texts and the Enter key.</summary>
public enum InputLines
{
    /// <summary>One line. Enter ends typing.</summary>
    One,

    /// <summary>Long texts wrap. Enter ends typing.</summary>
    Wrapped,

    /// <summary>Enter begins a new line.</summary>
    Many,
}

/// <summary>Lets the player type a text. It is typed into while it is selected.</summary>
public class InputBox : Selectable, IDrag, IKeys, ISubmit, ILateFrame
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
    public InputLines Lines { get; set; }

    /// <summary>The longest text, in characters. 0 is any length.</summary>
    public int CharacterLimit { get; set; }

    public bool IsReadOnly { get; set; }

    /// <summary>Asked about every character: the text so far, where it would stand, the character. Answers what is written, '\0' for nothing.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public Color CaretColor { get; set; } = Color.White;
    public Color SelectionColor { get; set; } = new(0.31f, 0.66f, 0.91f, 0.5f);

    /// <summary>Called after each change of the text. Add with +=, or set to replace everyone who listens.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called when typing ends, for whatever reason.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>Called when Enter ended it.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Whether what the player types comes here.</summary>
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
            // What was on its way is kept: the player saw it there.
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
        if (IsFocused || !IsLive || !IsInteractable)
            return;

        IsFocused = true;
        Show();
    }

    /// <summary>Runs once a frame after everything else.</summary>
    public virtual void LateFrame()
    {
        bool isSeen = IsFocused && !IsReadOnly && (Clock.Unscaled - blinkStart) % (2 * BlinkTime) < BlinkTime;
        if (isSeen == isCaretSeen)
            return;

        isCaretSeen = isSeen;
        caret?.Redraw();
    }

    public virtual bool OnKeys(in InputEvent input)
    {
        if (!IsFocused)
            return false;

        switch (input.Kind)
        {
            case InputKind.Text:
                composed = "";
                Write(input.Text ?? "");
                return true;
            case InputKind.Composition:
                if (!IsReadOnly)
                    (composed, composedCaret) = (input.Text ?? "", input.CompositionCaret);

                Show();
                return true;

            // While a text is being composed, all keys belong to the input method.
            default:
                return composed.Length > 0 || Press(input.Key, input.Modifiers);
        }
    }

    bool Press(Key key, KeyModifiers modifiers)
    {
        bool selects = modifiers.HasFlag(KeyModifiers.Shift), isCommand = (modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0;
        if (isCommand && Command(key))
            return true;

        switch (key)
        {
            case Key.Backspace when !IsReadOnly:
                edited.Delete(isCommand ? edited.PreviousWord(edited.Caret) : edited.Previous(edited.Caret));
                Edited();
                return true;
            case Key.Delete when !IsReadOnly:
                edited.Delete(isCommand ? edited.NextWord(edited.Caret) : edited.Next(edited.Caret));
                Edited();
                return true;
            case Key.Left or Key.Right:
                Step(forwards: key == Key.Right != IsMirrored, byWord: isCommand, selects);
                return true;
            case Key.Home:
                Move(0, selects);
                return true;
            case Key.End:
                Move(edited.Text.Length, selects);
                return true;
            case Key.Up or Key.Down when Lines != InputLines.One && Label != null:
                MoveLine(key == Key.Up ? 1 : -1, selects);
                return true;
            case Key.Return or Key.Enter when Lines == InputLines.Many:
                Write("\n");
                return true;
            case Key.Return or Key.Enter:
                string text = edited.Text;
                EndTyping();
                Submitted?.Invoke(text);
                return true;

            // These lead away from the field or belong to the game; everything else comes again as text.
            case Key.Tab or Key.Escape or Key.Up or Key.Down or Key.Back:
                return false;
            default:
                return true;
        }
    }

    bool Command(Key key)
    {
        switch (key)
        {
            case Key.A:
                SelectAll();
                return true;
            case Key.C or Key.X:
                if (edited.HasSelection && !Kind.IsHidden())
                    Typing.Clipboard = edited.Selection;

                if (key == Key.X && edited.HasSelection && !IsReadOnly && !Kind.IsHidden())
                    Write("");

                return true;
            case Key.V:
                Write(Typing.Clipboard);
                return true;
            default:
                return false;
        }
    }

    void Write(string text)
    {
        if (IsReadOnly)
            return;

        string rest = edited.Text.Remove(edited.Start, edited.End - edited.Start);
        string allowed = Allowed(rest, edited.Start, text);
        if (allowed.Length > 0 || edited.HasSelection)
        {
            edited.Replace(allowed);
            Edited();
        }
        else
        {
            Show();
        }
    }

    /// <summary>What may be added to a text at a place, and fits.</summary>
    string Allowed(string to, int at, string text)
    {
        var allowed = new System.Text.StringBuilder();
        int room = CharacterLimit > 0 ? Math.Max(0, CharacterLimit - to.Length) : int.MaxValue;
        for (int i = 0; i < text.Length; i++)
        {
            char typed = text[i] == '\r' ? '\n' : text[i];
            if ((char.IsControl(typed) && (typed != '\n' || Lines != InputLines.Many)) || (typed == '\n' && i > 0 && text[i - 1] == '\r'))
                continue;

            string before = to.Insert(at, allowed.ToString());
            if (!Kind.Allows(before, at + allowed.Length, typed) || (Validate != null && (typed = Validate(before, at + allowed.Length, typed)) == '\0'))
                continue;

            // Half a character is none.
            if (allowed.Length + (char.IsHighSurrogate(typed) ? 2 : 1) > room)
                break;

            allowed.Append(typed);
        }

        return allowed.ToString();
    }

    void Edited()
    {
        Show();
        Changed?.Invoke(edited.Text);
    }

    void Step(bool forwards, bool byWord, bool selects)
    {
        if (edited.HasSelection && !selects)
            Move(forwards ? edited.End : edited.Start, selects: false);
        else if (forwards)
            Move(byWord ? edited.NextWord(edited.Caret) : edited.Next(edited.Caret), selects);
        else
            Move(byWord ? edited.PreviousWord(edited.Caret) : edited.Previous(edited.Caret), selects);
    }

    void MoveLine(int up, bool selects)
    {
        Rect at = Label!.Lines.Caret(edited.Caret - firstShown);
        Move(firstShown + Label.Lines.HitTest(new Vector2(at.X, at.Center.Y + up * at.Height)), selects);
    }

    void Move(int position, bool selects)
    {
        edited.MoveTo(position, selects);
        Show();
    }

    /// <summary>Whether the text runs from right to left.</summary>
    bool IsMirrored => Label is { } label && shownText.Length > 0 && label.Lines.Caret(shownText.Length).X < label.Lines.Caret(0).X;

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

        // What the player writes is never a tag.
        label.Style = label.Style with { Tags = false, Ellipsis = false, MinSize = 0, Wrap = Lines != InputLines.One, Color = label.Color };
        (firstShown, int end) = InputWindow.Find(whole, label, firstShown, CaretInWhole);
        shownText = whole[firstShown..end];
        label.Text = shownText;
        caret?.Redraw();
        PlaceInputMethod();
    }

    int CaretInWhole => composed.Length > 0 ? edited.Start + Math.Min(composedCaret, composed.Length) : edited.Caret;

    Rect CaretPlace
    {
        get
        {
            Label label = Label!;
            Rect at = label.Lines.Caret(CaretInWhole - firstShown), bounds = label.Object.Rect!.Bounds;
            return at with { X = bounds.Left + at.X, Y = bounds.Top + at.Y };
        }
    }

    internal void FillMarks(VertexList vertices, Rect area)
    {
        if (!IsFocused || Label is not { Object.Rect: { } rect } label)
            return;

        Vector2 corner = new(area.Left, area.Top);
        if (composed.Length > 0)
            Underline(edited.Start, edited.Start + composed.Length, CaretColor, isLine: true);
        else if (edited.HasSelection)
            Underline(edited.Start, edited.End, SelectionColor, isLine: false);

        if (isCaretSeen)
        {
            Rect at = label.Lines.Caret(CaretInWhole - firstShown);
            vertices.AddQuad(new Rect(corner.X + at.X - 0.75f, corner.Y + at.Y, 1.5f, at.Height), Rect.Unit, CaretColor.Premultiplied());
        }

        void Underline(int from, int to, Color color, bool isLine)
        {
            from = Math.Clamp(from - firstShown, 0, shownText.Length);
            to = Math.Clamp(to - firstShown, 0, shownText.Length);
            for (int i = from; i < to; i++)
            {
                Rect a = label.Lines.Caret(i), b = label.Lines.Caret(i + 1);

                // A line's last character has its end on the next line.
                float right = b.Y == a.Y ? b.X : a.X + a.Height / 4;
                Rect place = Rect.FromEdges(Math.Min(a.X, right), a.Bottom, Math.Max(a.X, right), isLine ? a.Bottom + 1.5f : a.Top);
                vertices.AddQuad(place with { X = place.X + corner.X, Y = place.Y + corner.Y }, Rect.Unit, color.Premultiplied());
            }
        }
    }

    void PlaceInputMethod()
    {
        if (!IsFocused || Typing.Window is not { } window || Label is not { } label || Object.GetInParents<Canvas>()?.Camera is not { } camera)
            return;

        Rect at = CaretPlace;
        Vec3 low = camera.WorldToScreen(label.Transform.ToWorld(at.Min)), high = camera.WorldToScreen(label.Transform.ToWorld(at.Max));
        window.StartTextInput(Rect.FromEdges((float)low.X, (float)low.Y, (float)high.X + 1, (float)high.Y));
    }

    protected internal override void Enabling()
    {
        base.Enabling();
        if (caret is null && Label is { Object.Rect: { } text })
            MakeCaret(text);

        Show();
    }

    // Screens look for this object by its name, to move it a little.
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

        // Whoever comes with the keyboard wants to replace the text.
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
