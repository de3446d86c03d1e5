namespace Glimmerix.Accounts;

/// <summary>Leads the player through signing in to the maker's account service, or joining it.</summary>
[Unbuilt]
public static class QuorvaAccountAssist
{
    public delegate void CompleteCallback(PopupResult result);

    public sealed record PopupResult(QuorvaAccountPopup.RESULT_STATE state, SNSLoginResult? snsLoginResult);

    public static void Open(QuorvaAccountPopup.STATE startState, bool isNeedConversion, bool isInLobby, CompleteCallback callback) =>
        callback(new PopupResult(QuorvaAccountPopup.RESULT_STATE.FAILED, null));
}
