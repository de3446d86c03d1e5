using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>Asks what of an account was forgotten: the id (1) or the password (2).</summary>
[Unbuilt]
public sealed class FindQuorvaAccountInfoPopup : Popup
{
    public sealed class BtnParams : Params
    {
        public string? idText, pwText;
    }
}
