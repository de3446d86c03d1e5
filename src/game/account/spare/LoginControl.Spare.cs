using Glimmerix.App;
using Glimmerix.Net;
using static Glimmerix.Net.ResponseCode;

namespace Glimmerix.Accounts;

public static partial class LoginControl
{
    public static void InitSequentialLoginData() => TakeTicket(null);
    public const string CLASSNAME = "LoginControl";

    public static double CreationIntervalDays => createdAt == default ? 3650 : (TimeControl.CurrentTime - createdAt).TotalDays;
    public static bool IsGoogle => Is(SNSPlatformType.GOOGLE);
    public static bool IsFacebook => Is(SNSPlatformType.FACEBOOK);
    public static bool IsAppleAccount => Is(SNSPlatformType.APPLE);

    /// <summary>Asks for a new session before the old one ends.</summary>
    public static void RefreshAccessToken(Action<int> callback)
    {
        if (IsAccountExists && IsLogined)
            Account.refreshAccessToken(handle => AnswerSession(handle, callback));
        else
            callback((int)EXCEPT);
    }

    /// <summary>Asks a platform anew who the player is, and signs in with its answer.</summary>
    public static void ReloginSNS(SNSPlatformType snsPlatform, LoginCallback callback) => Relogin(snsPlatform, callback, MostRelogins);
}
