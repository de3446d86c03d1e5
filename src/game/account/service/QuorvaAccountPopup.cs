using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>The pages of <see cref="QuorvaAccountAssist"/>.</summary>
[Unbuilt]
public sealed class QuorvaAccountPopup : Popup
{
    public enum STATE { INVALID = -1, SELECT_LOGIN_TYPE }
    public enum RESULT_STATE { SUCCESS, FAILED }
}
