using System.Text;
using System.Text.Json.Nodes;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>Registers the device for messages that arrive while the game is closed, and reports when one has started it.</summary>
public static partial class FirebaseControl
{
    const string AcceptedTokenKey = "ojttrecfxzyzicjo";
    const int TimeoutSeconds = 10, Android = 2;

    static bool isInitializeSuccess, isCheckAppOpenByNotification;
    static string token = "";

    public static void Initialize()
    {
        if (isInitializeSuccess)
            return;

        isInitializeSuccess = true;
        PushService.TokenReceived += OnTokenReceived;
        OnTokenReceived(PushService.GetToken());
    }

    /// <summary>Stores a new token. It is sent to the server at the next sign-in or change of language.</summary>
    static void OnTokenReceived(string token)
    {
        FirebaseControl.token = token;
        CheckAppOpenByNotification();
    }

    public static void SetUserID(string userID)
    {
        if (isInitializeSuccess)
            AnalyticsLog.Write("pushUser", new() { ["id"] = userID });
    }

    /// <param name="isForced">Whether to send a token again that the server has already. That is needed after a change of language.</param>
    public static void SendFCMToken(bool isForced)
    {
        string? obstacle = !Client.IsExistUserObjectID ? "유저 ObjectID가 없습니다"
            : token.Length == 0 ? "토큰값이 없습니다."
            : !isForced && SecureStore.Get(AcceptedTokenKey) == token ? "토큰값이 이전의 것과 같습니다."
            : null;
        if (obstacle != null)
        {
            DebugX.LogWarning(obstacle);
            return;
        }

        Post("enroll", new JsonObject
        {
            ["owner"] = Client.userObjectID,
            ["token"] = token,
            ["lang"] = UserControl.Language == Language.koKR ? "KR" : "EN",
            ["udid"] = PushService.DeviceId,
            ["os"] = VersionControl.TargetDevice == Android ? "android" : "ios",
        }, static reply =>
        {
            if (reply is { isSuccess: true, responseCode: 200 })
                SecureStore.Set(AcceptedTokenKey, token);
        });
    }

    /// <summary>Reports a start by a message, once, when there is a token and the services' addresses are known.</summary>
    public static void CheckAppOpenByNotification()
    {
        if (token.Length == 0 || isCheckAppOpenByNotification)
            return;

        isCheckAppOpenByNotification = true;
        if (PushService.LaunchNotificationId is { } id and not -1)
            ServiceSettings.Ready.ContinueWith(_ => MainThread.Post(() => SendAppOpenToServer(id)), TaskScheduler.Default);
    }

    static void SendAppOpenToServer(int notificationId) =>
        Post("counter", new JsonObject { ["id"] = notificationId }, static _ => PushService.LaunchNotificationId = null);

    static void Post(string what, JsonObject body, Action<OrvelExtension.ResponseData> callback)
    {
        if (ServiceSettings.PushAddress.Length == 0)
            return;

        string server = VersionControl.SERVERTYPE_NAME[(int)VersionControl.ServerType];
        string url = $"{ServiceSettings.PushAddress}cloud-messaging/{what}/KVT/{server}";
        var request = new OrvelExtension.RequestData(url, Encoding.UTF8.GetBytes(body.ToJsonString()), callback, TimeoutSeconds);
        CoroutineTaskManager.AddTask(OrvelExtension.OrvelWebRequestFromJson(request, OrvelExtension.HeaderType.FCM, isGet: false));
    }
}
