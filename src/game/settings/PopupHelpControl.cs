/*
 * Answers null for every code, so callers of FindCode must cope without help data.
 */
using Glimmerix.Net;

namespace Glimmerix.Settings;

/// <summary>The help that popups offer.</summary>
[Unbuilt]
public static class PopupHelpControl
{
    public static void Open() { }
    public static void Close() { }
    public static PopupHelpData? FindCode(short code) => null;
}
