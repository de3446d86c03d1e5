namespace Glimmerix.Engine;

/// <summary>What may be typed into a text field.</summary>
public enum TextKind
{
    Any, Integer, Decimal, Alphanumeric, Email,

    /// <summary>Anything, but shown as dots.</summary>
    Password,

    /// <summary>Digits, shown as dots.</summary>
    Pin,
}

static class TextKinds
{
    const string EmailSigns = "!#$%&'*+-/=?^_`{|}~.@";

    public static bool IsHidden(this TextKind kind) => kind is TextKind.Password or TextKind.Pin;

    /// <summary>Whether a character may stand at a place of a text.</summary>
    public static bool Allows(this TextKind kind, string text, int at, char typed) => kind switch
    {
        TextKind.Integer => char.IsAsciiDigit(typed) || (typed == '-' && at == 0 && !text.StartsWith('-')),
        TextKind.Decimal => TextKind.Integer.Allows(text, at, typed) || (typed == '.' && !text.Contains('.')),
        TextKind.Alphanumeric => char.IsAsciiLetterOrDigit(typed),
        TextKind.Email => char.IsAsciiLetterOrDigit(typed) || (EmailSigns.Contains(typed) && (typed != '@' || !text.Contains('@'))),
        TextKind.Pin => char.IsAsciiDigit(typed),
        _ => true,
    };
}
