namespace Glimmerix.Accounts;

/// <summary>Signing in with an Apple account, which is switched off in this edition: every attempt fails at once.</summary>
public static partial class AppleLoginControl
{
    public static void Open(Action<SNSLoginResult> callback)
    {
        var result = new SNSLoginResult(SNSLoginResult.LoginType.APPLE);
        result.appleResult!.error = "Disable APPLE SIGNIN";
        callback(result);
    }

    public static void GetAuthorizationCode(Action<string> callback) => callback("");
    public static void Close() { }
}
