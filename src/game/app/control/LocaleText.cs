using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Finds texts by their codes and fills in values. All files can call these methods without the class's name.</summary>
static class LocaleText
{
    public static string Say(int code) => LocaleControl.GetString(code);

    /// <summary>Fills values into a text. If a translation has wrong placeholders, the text is shown as it is.</summary>
    public static string Fill(string text, params object?[] values)
    {
        try
        {
            return string.Format(text, values);
        }
        catch (FormatException)
        {
            DebugX.LogWarning($"This text takes other values than {string.Join(", ", values)}: {text}");
            return text;
        }
    }

    public static string Fill(int code, params object?[] values) => Fill(LocaleControl.GetString(code), values);
}
