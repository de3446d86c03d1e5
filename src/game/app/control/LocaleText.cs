using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Texts by their codes, and with values in their places. The whole game has these without the class's name.</summary>
static class LocaleText
{
    public static string Say(int code) => LocaleControl.GetString(code);

    /// <summary>A translator's slip in a text must not stop what the text is for: then the text is shown as it is.</summary>
    public static string Fill(string text, params object?[] values)
    {
        try
        {
            return string.Format(text, values);
        }
        catch (FormatException)
        {
            DebugX.LogWarning((object)$"This text takes other values than {string.Join(", ", values)}: {text}");
            return text;
        }
    }

    public static string Fill(int code, params object?[] values) => Fill(LocaleControl.GetString(code), values);
}
