using System.Collections;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Glimmerix.Net;

public sealed partial class Client
{
    /// <summary>How a call is sent, and what becomes of the answer.</summary>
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

        /// <summary>The server's statuses when another program is using the players' database, and when that is damaged.</summary>
        const int Held = 423, Damaged = 410;

        static readonly List<WebRequest> disposeList = [];

        WebRequest? www;
        byte[] iv = [];

        /// <summary>False during a song, so that no request is disposed of in the middle of it.</summary>
        public static bool updateDisposeEnabled { get; set; } = true;

        public bool isDoneWWW => www?.IsDone ?? true;

        /// <summary>Whether a request was sent that has no reply yet. A retry would repeat it.</summary>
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

            // One frame later: immediate retries could go on forever without a frame in between.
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

            ServiceSettings.IsServerHeld = www.ResponseCode == Held;
            if (ServiceSettings.IsServerHeld)
            {
                yield return wait(isRetry: true);
                yield break;
            }

            Judge(www);
            dispatch();
        }

        /// <summary>
        /// Finds the outcome of a finished request. Without a readable reply, nobody knows whether the server has carried out the call. The
        /// request is then kept, and a retry repeats it byte for byte.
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
            serverEnd = www.ResponseCode == Damaged
                ? new PlayersDamagedException(Encoding.UTF8.GetString(www.Data))
                : ServiceSettings.Ready.Exception?.InnerException;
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

        /// <summary>Makes a request with the same bytes and vector, by which the server recognises a call that it has answered.</summary>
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
                    return WireJson.Parse<Response>(text) ?? throw new FormatException("It is empty");
            }
            catch (Exception error) when (error is JsonException or FormatException)
            {
                DebugX.LogError($"The reply to {request.clazz}.{request.method} cannot be read: {error.Message}");
                return null;
            }

            DebugX.LogWarning("CLIENT:DECRIPT_ERROR:MISSMATCH_KEY.(FORCE 2003)");
            return new Response { code = (int)ResponseCode.REQUIRED_UPDATE_CLIENT };
        }

        /// <summary>Null if the reply was enciphered with another key, or not at all.</summary>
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

        /// <summary>Gives up the request. If it still runs, it may finish by itself, so that the server gets the whole call.</summary>
        void dispose()
        {
            if (www is { IsDone: true })
                disposeList.Add(www);
            www = null;
        }

        /// <summary>Disposes of the requests that calls have given up. Called once a frame.</summary>
        public static void updateDispose()
        {
            if (!updateDisposeEnabled)
                return;

            foreach (WebRequest request in disposeList)
                request.Dispose();
            disposeList.Clear();
        }

        /// <summary>
        /// Passes on the outcome: first the push messages of the reply, then the confirmation of a new access token, and finally the
        /// success to the callback or the failure to its listeners.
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

        /// <summary>Runs a step. An exception in it is logged, so that it doesn't hold up the calls behind this one.</summary>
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

    /// <summary>A random text of capital letters that can't be guessed.</summary>
    public static string randomString(int size) => RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ", size);
}
