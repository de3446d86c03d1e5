using System.Collections;
using System.Security.Cryptography;
using System.Text;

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
                if (!isCanceled)
                    onResponseError();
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

            www!.TimeoutSeconds = Math.Max(1, (int)waitTimeSec);
            www.Send();
            while (!isDoneWWW)
            {
                yield return null;
                if (!isCanceled && !isPaused && getWaitDeltaTimeSec() > 1)
                    yield return After.RealSeconds(1);
                if (isCanceled)
                    yield break;
            }

            bool hasBody = www.Data.Length > 0;
            if (hasBody && !www.IsNetworkError && !www.IsHttpError)
                onComplete(getRequestRealDeltaTimeSec());
            else if (hasBody || www.ErrorText.Contains("timeout", StringComparison.OrdinalIgnoreCase))
                onTimeout(getWaitDeltaTimeSec());
            else
            {
                DebugX.LogWarning("CLIENT:HTTP_EXCEPT:{0}, STATUS:{1}", www.ErrorText, www.ResponseCode);
                onResponseError();
            }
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

        void onComplete(float deltaTime)
        {
            latencyTimeSec = deltaTime;
            try
            {
                if (www!.IsSuccess)
                    setResponse(ReadReply(www.Data));
                else
                    FailHttp(www);
            }
            catch (Exception error)
            {
                DebugX.LogError($"The reply to {request.clazz}.{request.method} cannot be read: {error.Message}");
            }

            dispose();
            dispatch();
        }

        void FailHttp(WebRequest www)
        {
            httpError = www.ErrorText;
            httpErrorStatus = www.ResponseCode == 0 ? "STATUS NOT FOUND" : $"{www.ResponseCode}";
            DebugX.LogWarning("CLIENT:HTTP_EXCEPT:{0}, STATUS:{1}", httpError, httpErrorStatus);
            status = STATUS.FailedHttp;
        }

        void onTimeout(float deltaTime)
        {
            latencyTimeSec = deltaTime;
            DebugX.LogWarning("CLIENT:TIMEOUT:{0}, LATENCY:{1}", waitTimeSec, latencyTimeSec);
            status = disposeTimeSec < getRequestRealDeltaTimeSec() ? STATUS.FailedTimeoutAndDispose : STATUS.FailedTimeout;
            dispatch();
        }

        void onResponseError()
        {
            status = STATUS.HttpDataError;
            dispatch();
        }

        internal void doFake(Response response)
        {
            setResponse(response);
            dispatch();
        }

        void setResponse(Response response)
        {
            this.response = response;
            status = response.code < 0 ? STATUS.FailedAPI : STATUS.Succeed;
        }

        Response ReadReply(byte[] data)
        {
            string? text = Encoding.UTF8.GetString(data);
            if (isDecrypted)
            {
                try
                {
                    text = Cipher.decrypt(iv, text);
                }
                catch (FormatException error)
                {
                    DebugX.LogWarning(error.Message);
                    text = null;
                }
            }

            if (string.IsNullOrEmpty(text))
            {
                DebugX.LogWarning("CLIENT:DECRIPT_ERROR:MISSMATCH_KEY.(FORCE 2003)");
                return new Response { code = (int)ResponseCode.REQUIRED_UPDATE_CLIENT };
            }

            return WireJson.Read<Response>(text) ?? throw new FormatException("The reply is empty.");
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
