using Glimmerix.App;
using Glimmerix.Session;

namespace Glimmerix.Accounts;

/// <summary>Shows the ways to sign in. The player selects one.</summary>
public sealed class TitleLoginPopup : Popup<TitleLoginPopup.Params>
{
    public enum LOGIN_INDEX { Membership, Google, Guest, Facebook, Apple, QuorvaAccount, None }

    /// <summary>Toggle is raised with the selected <see cref="LOGIN_INDEX"/>, Help when the player asks for help.</summary>
    public enum EVENT { Toggle, Help }

    public new sealed class Params : Popup.Params
    {
        public LOGIN_INDEX index;
        public string? quorvaIDLogin, membershipLogin, guestLogin;
        public bool isAppleLoginHelp;
    }

    /// <summary>One for each <see cref="LOGIN_INDEX"/>. The mark of the selected one is its child "Base/Check".</summary>
    public Toggle[] toggles = [];
    public Label[] quorvaIDLoginText = [], membershipLoginText = [], guestLoginText = [];
    public SceneObject appleLoginHelp = null!;

    /// <summary>Apple accounts are for iPhones, which this edition isn't made for.</summary>
    public static bool IsIPhone => false;

    protected override void OnAwake()
    {
        foreach (Toggle toggle in toggles)
            toggle.Changed += _ => OnValueChanged(toggle);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Offer(LOGIN_INDEX.Google, GameControl.GoogleLoginValue);
        Offer(LOGIN_INDEX.Facebook, GameControl.FacebookLoginValue);
        Offer(LOGIN_INDEX.Apple, GameControl.AppleLoginValue && IsIPhone);
        Write(quorvaIDLoginText, Shown.quorvaIDLogin);
        Write(membershipLoginText, Shown.membershipLogin);
        Write(guestLoginText, Shown.guestLogin);
        appleLoginHelp.Active = Shown.isAppleLoginHelp;
        if ((int)Shown.index < toggles.Length)
            toggles[(int)Shown.index].IsOn = true;
    }

    void Offer(LOGIN_INDEX way, bool isOffered) => toggles[(int)way].Object.Active = isOffered;

    static void Write(Label[] labels, string? text)
    {
        foreach (Label label in labels)
            label.Text = text ?? "";
    }

    public void OnValueChanged(Toggle toggle)
    {
        toggle.Transform.Find("Base/Check")?.Object.Active = toggle.IsOn;
        if (toggle.IsOn)
            DoEvent(EVENT.Toggle, (LOGIN_INDEX)Array.IndexOf(toggles, toggle));
    }

    public void OnAppleLoginHelp() => DoEvent(EVENT.Help, Object);
}
