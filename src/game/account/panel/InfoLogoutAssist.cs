using Glimmerix.App;
using Glimmerix.Storage;
using Kind = Glimmerix.Accounts.InfoLoginPopup.ACCOUNT_LOGIN_TYPE;

namespace Glimmerix.Accounts;

/// <summary>Asks whether to sign out. The callback also gets the kind of account.</summary>
public static class InfoLogoutAssist
{
    public static void Open(Action<bool, Kind> callback)
    {
        InfoLogoutPopup.Params p = Notices.Stock(PopupCodes.LOGOUT).Into(new InfoLogoutPopup.Params());
        p.type = SocialPlatform.Current?.Kind ?? Kind.RegularQuorvaAccount;
        p.regularText = LoginControl.IsQuorvaAccount ? Say(LocaleCodes.QUORVA_ACCOUNT_QUORVA_ID_SIGNED_IN) : "";
        ViewControl.OpenPopup<InfoLogoutPopup>(p, (_, result) => callback(result.isOk, p.type));
    }
}

/// <summary>The question, below the sign of the account's provider.</summary>
public sealed class InfoLogoutPopup : Popup<InfoLogoutPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public string regularText = "";
        public Kind type;
    }

    /// <summary>One for each <see cref="Kind"/>, in that order.</summary>
    public SceneObject[] signs = [];
    public Label regularText = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        regularText.Text = Shown.regularText;
        for (int i = 0; i < signs.Length; i++)
            signs[i].Active = i == (int)Shown.type;
    }
}
