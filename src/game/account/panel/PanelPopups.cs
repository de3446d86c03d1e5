using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>What a player is told who has several accounts, or changes to another one.</summary>
static class PanelPopups
{
    /// <summary>Names the other platforms that also sign in to this player. Null if there are none.</summary>
    public static string? OtherWays(SocialPlatform? than, int text = LocaleCodes.ALSO_SIGN_IN_WITH) =>
        SocialPlatform.Linked.Where(platform => platform != than).Select(static platform => platform.Name).ToArray() is [_, ..] names
            ? LocaleText.Fill(text, string.Join(", ", names))
            : null;

    /// <summary>Asks whether to switch to an account's player. Guests without a link are warned that they can't come back.</summary>
    public static void AskToSwitch(int code, Action<bool>? callback)
    {
        var p = Notices.Stock(code).ToParams();
        if (LoginControl.IsGuest && OtherWays(than: null) == null)
            p.messageList = [p.message, Say(LocaleCodes.SWITCH_GUEST_WARNING)];
        ViewControl.OpenNoticePopup(p, callback);
    }
}
