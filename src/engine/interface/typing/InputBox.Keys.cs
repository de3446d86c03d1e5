/*
 * Turns key presses, typed text and input method compositions into changes of the field's text,
 * caret and selection. OnKeys sorts events by kind: finished text goes to Write, which filters it
 * through Allowed, while keys go to Press, which tries the clipboard commands first. The text
 * itself changes in edited, and Show has to follow so that label and caret match it. Text still
 * being composed stays in composed, outside edited, until it is written.
 */
using System.Text;

namespace Glimmerix.Engine;

/// <summary>What keys and text do to the field.</summary>
public partial class InputBox
{
    public virtual bool OnKeys(in InputEvent input)
    {
        if (!IsFocused)
            return false;

        switch (input.Kind)
        {
            case InputKind.Text:
                // Cleared before writing, or Show would draw the composition beside the finished
                // text.
                composed = "";
                Write(input.Text ?? "");
                return true;
            case InputKind.Composition:
                (composed, composedCaret) = (input.Text ?? "", input.CompositionCaret);
                Show();
                return true;

            // While a text is being composed, all keys belong to the input method.
            default:
                return composed.Length > 0 || Press(input.Key, input.Modifiers, input.IsRepeat);
        }
    }

    bool Press(Key key, KeyModifiers modifiers, bool isRepeat)
    {
        bool selects = modifiers.HasFlag(KeyModifiers.Shift);

        // Control and Alt together (AltGr) type further characters, so that is no command.
        bool isCommand = (modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0 && !modifiers.HasFlag(KeyModifiers.Alt);
        // A key that is no command goes on, so that Control with an arrow or Backspace works by
        // whole words below.
        if (isCommand && Command(key))
            return true;

        switch (key)
        {
            case Key.Backspace:
                edited.Delete(isCommand ? edited.PreviousWord(edited.Caret) : edited.Previous(edited.Caret));
                Edited();
                return true;
            case Key.Delete:
                edited.Delete(isCommand ? edited.NextWord(edited.Caret) : edited.Next(edited.Caret));
                Edited();
                return true;
            case Key.Left or Key.Right:
                // In text from right to left the sides swap: Right gives true != true, so the
                // caret steps backwards.
                Step(forwards: key == Key.Right != IsMirrored, byWord: isCommand, selects);
                return true;
            case Key.Home:
                Move(0, selects);
                return true;
            case Key.End:
                Move(edited.Text.Length, selects);
                return true;
            // Only a fresh press submits; a held Enter is swallowed.
            case Key.Return when isRepeat:
                return true;
            case Key.Return:
                // Read before EndTyping, since its Ended listeners may set another text.
                string text = edited.Text;
                EndTyping();
                Submitted?.Invoke(text);
                return true;

            // These keys leave the field or belong to the game. All others arrive again as text.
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

                // Runs after the copy, because writing nothing removes the selection.
                if (key == Key.X && edited.HasSelection && !Kind.IsHidden())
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
        // Rules and limit are judged without the selection, which is about to go. With a limit of
        // 5 and "bc" selected in "abcde", two characters fit.
        string rest = edited.Text.Remove(edited.Start, edited.End - edited.Start);
        string allowed = Allowed(rest, edited.Start, text);
        if (allowed.Length > 0 || edited.HasSelection)
        {
            edited.Replace(allowed);
            Edited();
        }
        else
        {
            // Nothing changed, but a composition may just have ended and must leave the label.
            Show();
        }
    }

    /// <summary>The part of a typed text that may be inserted at this place, and that fits.</summary>
    string Allowed(string to, int at, string text)
    {
        var allowed = new StringBuilder();
        // Stays at zero if the text is already longer than the limit.
        int room = CharacterLimit > 0 ? Math.Max(0, CharacterLimit - to.Length) : int.MaxValue;
        for (int i = 0; i < text.Length; i++)
        {
            char typed = text[i];
            if (char.IsControl(typed))
                continue;

            // Includes the characters accepted so far, so pasting "1.2.3" into an empty Decimal
            // field gives "1.23": the second point meets "1.2".
            string before = to.Insert(at, allowed.ToString());
            int place = at + allowed.Length;
            if (!Kind.Allows(before, place, typed) || (Validate != null && (typed = Validate(before, place, typed)) == '\0'))
                continue;

            // A character outside the first plane takes two places, and must not be cut in half.
            if (allowed.Length + (char.IsHighSurrogate(typed) ? 2 : 1) > room)
                break;

            allowed.Append(typed);
        }

        return allowed.ToString();
    }

    void Edited()
    {
        // Shown first, so that listeners find the label up to date.
        Show();
        Changed?.Invoke(edited.Text);
    }

    void Step(bool forwards, bool byWord, bool selects)
    {
        // Without Shift a selection collapses to its edge: with 2 to 5 selected, forwards puts the
        // caret at 5, not beyond.
        if (edited.HasSelection && !selects)
            Move(forwards ? edited.End : edited.Start, selects: false);
        else if (forwards)
            Move(byWord ? edited.NextWord(edited.Caret) : edited.Next(edited.Caret), selects);
        else
            Move(byWord ? edited.PreviousWord(edited.Caret) : edited.Previous(edited.Caret), selects);
    }

    void Move(int position, bool selects)
    {
        edited.MoveTo(position, selects);
        Show();
    }

    /// <summary>Whether the text runs from right to left.</summary>
    bool IsMirrored => Label is { } label && shownText.Length > 0 && label.Lines.Caret(shownText.Length).X < label.Lines.Caret(0).X;
}
