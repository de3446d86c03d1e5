using Glimmerix.Accounts;
using Glimmerix.Net;
using Glimmerix.Settings;

namespace Glimmerix.Tests;

/// <summary>The settings, and the account in them.</summary>
sealed partial class GameRun
{
    public const string MemberAddress = "stella@stage.example", MemberPassword = "encore!1";

    public void OpenSettings()
    {
        // The menu with this button may be open already: a touch on BtnMore would close it.
        if (!CanTouch("Settings"))
            Touch("BtnMore");
        Touch("Settings");
        WaitForPopup<SettingPopup>();
    }

    /// <summary>Scrolls down to a control of the settings, and touches it.</summary>
    public void TouchSetting(string what)
    {
        WaitUntil(() => Sight.FrontPopup is SettingPopup && IsIdle, "The settings");
        Settle(0.3);
        ScrollTo(what, "Settings/Scroller");
        Settle(0.4);
        Touch(what);
    }

    /// <summary>From now on the player signs in with an address and a password.</summary>
    public void BecomeMember()
    {
        int? answer = null;
        LoginControl.ChangeAuth(AuthProvider.MEMBERSHIP, SNSPlatformType.NONE, MemberAddress, MemberPassword, (code, _) => answer = code);
        WaitUntil(() => answer is { IsOk: true }, "The membership");
    }
}
