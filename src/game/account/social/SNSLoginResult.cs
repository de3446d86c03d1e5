using System.Text;
using Glimmerix.Net;

namespace Glimmerix.Accounts;

/// <summary>The result of signing in to a platform or the maker's account service. Only the record for its type isn't null.</summary>
public sealed partial class SNSLoginResult(SNSLoginResult.LoginType type)
{
    public enum LoginType { GOOGLE, FACEBOOK, APPLE, QUORVA_ACCOUNT }

    public Google? googleResult { get; } = type == LoginType.GOOGLE ? new Google() : null;
    public Facebook? facebookResult { get; } = type == LoginType.FACEBOOK ? new Facebook() : null;
    public Apple? appleResult { get; } = type == LoginType.APPLE ? new Apple() : null;
    public QuorvaAccount? quorvaResult { get; } = type == LoginType.QUORVA_ACCOUNT ? new QuorvaAccount() : null;

    public bool IsSuccess =>
        this is { googleResult.isSuccess: true } or { facebookResult.isSuccess: true } or { appleResult.isSuccess: true }
            or { quorvaResult.isSuccess: true };

    /// <summary>Whether the player has left the choice of an account.</summary>
    public bool IsCancelled => this is { googleResult.isUserCancel: true } or { facebookResult.isCancel: true };

    /// <summary>The id and the secret for signing in to the game server.</summary>
    public (string Code, string Secret) Credential => this switch
    {
        { googleResult: { } google } => (google.email, google.idToken),
        { facebookResult: { } facebook } => (facebook.GetAccount(), facebook.accessToken),
        { appleResult: { } apple } => (apple.accountCode, apple.accessToken),
        { quorvaResult: { } quorva } => (quorva.email, quorva.token),
        _ => ("", ""),
    };

    public sealed class Google
    {
        public bool isSuccess, isUserCancel;
        public string email = "", idToken = "";
    }

    public sealed class Facebook
    {
        public bool isSuccess, isCancel;
        public string id = "", name = "", email = "", accessToken = "";

        public string GetAccount() => email.Length > 0 ? email : id;
    }

    public sealed class Apple
    {
        public bool isSuccess;
        public string userId = "", error = "";
        public bool NeedsNewerSystem => error == "NEED_IOS13";

        /// <summary>Apple's proof of the sign-in, which the game server checks.</summary>
        public byte[] authorizationCode = [], identityToken = [];

        /// <summary>What the game server has returned for that proof.</summary>
        public string accountCode = "", accessToken = "";

        public string GetAuthorizationCode() => isSuccess ? Encoding.UTF8.GetString(authorizationCode) : "";
        public string GetIdentityToken() => isSuccess ? Encoding.UTF8.GetString(identityToken) : "";
        public void SetCodeNToken(string code, string token) => (accountCode, accessToken) = (code, token);
        public bool HasLoginInfo() => accountCode.Length > 0 && accessToken.Length > 0;
    }

    public sealed class QuorvaAccount
    {
        public bool isSuccess, isNeedEmailVerify, isIncorrectIDorPassword, isRestartSystem, isCreateAccount;
        public string token = "", refreshToken = "", id = "", user_id = "", email = "", birth_year = "";
        public int gender;
        public bool mailing, is_linked;
        public int enable_reward;

        public void Take(QuorvaAccountInfo info)
        {
            id = info.id ?? "";
            user_id = info.user_id ?? "";
            email = info.email ?? "";
            birth_year = info.birth_year ?? "";
            gender = info.gender;
            mailing = info.mailing;
            is_linked = info.is_linked;
            enable_reward = info.enable_reward;
        }
    }
}
