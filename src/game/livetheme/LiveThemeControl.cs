/*
 * Gives the state of the player's live themes: none are held, nothing is new, and Open and Close
 * do nothing. Only GetList makes a request, and it passes on just the outcome.
 */
using Glimmerix.Net;

namespace Glimmerix.LiveThemes;

/// <summary>The player's live themes.</summary>
[Unbuilt]
public static class LiveThemeControl
{
    public static bool IsLiveThemeOpen { get; set; } = true;

    public static void Open() { }
    public static void Close() { }
    public static void GetList(Action<int> callback) => LiveTheme.getList((handle, _, _, _) => callback(handle.outcome));

    public static bool IsNew => false;

    public static bool IsOpened => false;
    /// <summary>
    /// Each read makes a new empty list, so whatever a caller adds to it is lost.
    /// </summary>
    public static List<LiveThemeItem> AllLiveThemeList => [];
    public static Dictionary<long, ThemeCardItem> LiveThemeCardMap => [];

    public sealed record LiveThemeItem(Music.GroupControl.Data? Group, LiveThemeDataControl.Data LiveTheme);

    public sealed class ThemeCardItem
    {
        public short CardID { get; init; }
        public bool IsEquip { get; init; }
        public bool IsBackground { get; init; }
        public bool isHave { get; init; }
        public bool isNew { get; init; }
        public LiveThemeCardDataControl.Data? LiveThemeCard_ { get; init; }
    }
}
