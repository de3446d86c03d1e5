using System.Collections;

namespace Glimmerix.Util;

/// <summary>The JSON calls that do not go to the game server.</summary>
public static partial class OrvelExtension
{
    /// <summary>The receiver of a call, which decides its headers.</summary>
    public enum HeaderType { Normal, SequentialLogin, FCM, QuorvaAccount }

    /// <summary>One call. A time-out below 1 second means 10.</summary>
    public sealed class RequestData
    {
        public readonly int timeOut;
        public readonly string? url;
        public readonly byte[]? jsonToBytes;
        public readonly Action<ResponseData>? callBack;

        /// <summary>The game's credentials for the account service, as Base64. Only calls to that service contain them.</summary>
        public string credential = "";

        public RequestData(string? url, byte[]? jsonToBytes, Action<ResponseData>? callBack, int timeOut)
        {
            if (string.IsNullOrEmpty(url) || callBack == null)
                DebugX.LogError("RequestData data is null");

            this.url = url;
            this.jsonToBytes = jsonToBytes;
            this.callBack = callBack;
            this.timeOut = timeOut;
        }
    }

    /// <summary>How a call ended. <paramref name="responseCode"/> is the HTTP status, 0 without an answer.</summary>
    public sealed record ResponseData(string? url, long responseCode, bool isSuccess, bool isTimeOut, bool isNetworkError,
        byte[] response_byte);

    /// <summary>
    /// A routine that sends the call in its first step and calls back exactly once, even after a failure. It never repeats the call, and
    /// the caller has to interpret the answer.
    /// </summary>
    public static IEnumerator OrvelWebRequestFromJson(RequestData data, HeaderType headerType, bool isGet)
    {
        using WebRequest www = isGet ? WebRequest.Get(data.url) : WebRequest.Post(data.url, data.jsonToBytes);
        www.TimeoutSeconds = data.timeOut < 1 ? 10 : data.timeOut;
        SetRequestHeader(www, headerType, data.credential);
        yield return www.Send();

        data.callBack?.Invoke(new ResponseData(
            data.url,
            www.ResponseCode,
            isSuccess: www.IsSuccess,
            isTimeOut: www.ErrorText.Contains("timeout", StringComparison.OrdinalIgnoreCase),
            www.IsNetworkError,
            www.Data));
    }

    public static void SetRequestHeader(WebRequest www, HeaderType headerType, string credential = "")
    {
        if (!Enum.IsDefined(headerType))
            return;

        www.SetHeader("Content-Type", "application/json");
        switch (headerType)
        {
            case HeaderType.SequentialLogin:
                www.SetHeader("Accept", "application/glimmerix.pernath.v1");
                break;
            case HeaderType.FCM:
                www.SetHeader("Accept", "application/cloudmessaging.v1");
                break;
            case HeaderType.QuorvaAccount:
                www.SetHeader("Authorization", "Basic " + credential);
                break;
        }
    }
}
