using System.Collections;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Glimmerix.Net;

public sealed partial class Client
{
    /// <summary>The way of a call to the server and back.</summary>
    public sealed partial class NetworkHandler
    {
        static readonly string[] headerNames =
        [
            "X-Glimmerix-AES-IV",
            "X-Glimmerix-API-Version",
            "X-Glimmerix-Class-Version",
            "X-Glimmerix-Asset-Version",
            "X-Glimmerix-Asset-Ignore",
        ];

        static readonly List<WebRequest> disposeList = [];

        WebRequest? www;
        byte[] iv = [];

        /// <summary>Off during a play, so that no clean-up falls into it.</summary>
        public static bool updateDisposeEnabled { get; set; } = true;

        public bool isDoneWWW => www?.IsDone ?? true;

        /// <summary>Whether there is a send without a reply, which a retry would repeat.</summary>
        public bool isRetry => www != null && (www.IsDone || getRequestRealDeltaTimeSec() < disposeTimeSec);

        internal bool isSent => www != null;

        internal IEnumerator startRequest()
        {
            lastCall = this;
            requestStartTimeSec = Now;
            try
            {
                string vector = randomString(16);
                iv = Encoding.ASCII.GetBytes(vector);
                string json = new Net.Request(request.clazz, request.method, request.paramz).ToJson();
                www = WebRequest.Post(endpoint, Encoding.ASCII.GetBytes(Cipher.encrypt(iv, json)));
                string?[] headers =
                    [vector, $"{apiVersion}", request.clazzVersion, $"{assetVersion}", request.ignoreAsset ? "true" : "false"];
                foreach ((string name, string? value) in headerNames.Zip(headers))
                    if (!string.IsNullOrEmpty(value))
                        www.SetHeader(name, value);
            }
            catch (Exception error)
            {
                DebugX.LogError($"{request.clazz}.{request.method} cannot be sent: {error.Message}");
                return Fail();
            }

            return wait(isRetry: false);

            // A frame later, so that a retry at once cannot hold the game up.
            IEnumerator Fail()
            {
                yield return null;
                if (isCanceled)
                    yield break;

                status = STATUS.HttpDataError;
                dispatch();
            }
        }

        internal IEnumerator wait(bool isRetry)
        {
            pausedTimeSec = 0;
            waitStartTimeSec = Now;
            if (isRetry)
            {
                www = Repeat(www!);
                requestStartTimeSec = Now;
            }

            www!.TimeoutSeconds = Math.Max(1, (int)(waitTimeSec * ServiceSettings.Patience));
            www.Send();
            while (!isDoneWWW)
            {
                yield return null;
                if (!isCanceled && !isPaused && getWaitDeltaTimeSec() > 1)
                    yield return After.RealSeconds(1);
                if (isCanceled)
                    yield break;
            }

            Judge(www);
            dispatch();
        }

        /// <summary>
        /// What a finished request means for its call. Without a readable reply nobody knows whether the server has carried the call out:
        /// then the request is kept, and a retry repeats it byte for byte.
        /// </summary>
        void Judge(WebRequest www)
        {
            latencyTimeSec = getRequestRealDeltaTimeSec();
            bool hasBody = www.Data.Length > 0;
            if (hasBody && www.IsSuccess && ReadReply(www.Data) is { } reply)
            {
                setResponse(reply);
                dispose();
                return;
            }

            httpError = www.ErrorText;
            httpErrorStatus = www.ResponseCode == 0 ? "STATUS NOT FOUND" : $"{www.ResponseCode}";
            isUnkept = www.Error == WebError.Data;
            bool isTimeout = !www.IsSuccess && (hasBody || httpError.Contains("timeout", StringComparison.OrdinalIgnoreCase));
            status = www.Error == WebError.Data && hasBody ? STATUS.FailedHttp
                : !isTimeout ? STATUS.HttpDataError
                : disposeTimeSec < latencyTimeSec ? STATUS.FailedTimeoutAndDispose
                : STATUS.FailedTimeout;
            if (isTimeout)
                DebugX.LogWarning("CLIENT:TIMEOUT:{0}, LATENCY:{1}", waitTimeSec, latencyTimeSec);
            else
                DebugX.LogWarning("CLIENT:HTTP_EXCEPT:{0}, STATUS:{1}", httpError, httpErrorStatus);
        }

        /// <summary>The same bytes under the same vector: by these the server knows a call that it has answered already.</summary>
        static WebRequest Repeat(WebRequest sent)
        {
            var again = WebRequest.Post(endpoint, sent.Body);
            foreach (string name in headerNames)
                if (sent.GetHeader(name) is { } value)
                    again.SetHeader(name, value);
            sent.Dispose();
            return again;
        }

        void setResponse(Response response)
        {
            this.response = response;
            status = response.code < 0 ? STATUS.FailedAPI : STATUS.Succeed;
        }

        /// <summary>Null for a text that is no reply, such as the sign-in page of a hotel's network.</summary>
        Response? ReadReply(byte[] data)
        {
            string? text = Encoding.UTF8.GetString(data);
            try
            {
                if (isDecrypted)
                    text = Decipher(text);
                if (!string.IsNullOrEmpty(text))
                    return WireJson.Read<Response>(text) ?? throw new FormatException("It is empty");
            }
            catch (Exception error) when (error is JsonException or FormatException)
            {
                DebugX.LogError($"The reply to {request.clazz}.{request.method} cannot be read: {error.Message}");
                return null;
            }

            DebugX.LogWarning("CLIENT:DECRIPT_ERROR:MISSMATCH_KEY.(FORCE 2003)");
            return new Response { code = (int)ResponseCode.REQUIRED_UPDATE_CLIENT };
        }

        /// <summary>None when the reply was enciphered with another key, or not at all.</summary>
        string? Decipher(string text)
        {
            try
            {
                return Cipher.decrypt(iv, text);
            }
            catch (FormatException error)
            {
                DebugX.LogWarning(error.Message);
                return null;
            }
        }

        /// <summary>Lets go of the request. One that still runs is left to end by itself, so that the server gets the whole call.</summary>
        void dispose()
        {
            if (www is { IsDone: true })
                disposeList.Add(www);
            www = null;
        }

        /// <summary>Disposes the requests that calls have let go of, once a frame.</summary>
        public static void updateDispose()
        {
            if (!updateDisposeEnabled)
                return;

            foreach (WebRequest request in disposeList)
                request.Dispose();
            disposeList.Clear();
        }

        /// <summary>
        /// Hands the outcome on: first the reply's pushes, then a new access token is confirmed, then the callback gets a success
        /// and the failure listeners a failure.
        /// </summary>
        void dispatch()
        {
            foreach (Invoke push in response?.invoke ?? [])
                Guard(() => instance.notifyInvoke(push.method, push.paramz ?? []));
            if (isSucceed)
                Guard(() => request.accept?.Invoke(this));
            Guard(() => Account.ApplyAccessToken(_ => Guard(Conclude)));
        }

        void Conclude()
        {
            if (isSucceed)
            {
                request.callback?.Invoke(this);
                return;
            }

            lastErrorCode = code;
            instance.notifyException(this);
        }

        /// <summary>A listener's fault must not hold up the calls behind this one.</summary>
        static void Guard(Action step)
        {
            try
            {
                step();
            }
            catch (Exception error)
            {
                DebugX.LogError(error);
            }
        }
    }

    /// <summary>A text of capital letters that nobody can foresee.</summary>
    public static string randomString(int size) => RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ", size);
}
