/*
 * Runs the callback at once, if there is one, whatever the code.
 */
namespace Glimmerix.Settings;

/// <summary>Explains a popup.</summary>
public static class PopupHelpAssist
{
    [Unbuilt]
    public static void Open(short helpCode, Action? callback) => callback?.Invoke();
}
