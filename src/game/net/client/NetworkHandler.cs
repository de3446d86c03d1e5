namespace Glimmerix.Net;

public sealed partial class Client
{
    /// <summary>One server call, from its place in the queue to its outcome.</summary>
    public sealed partial class NetworkHandler
    {
        public enum STATUS
        {
            None,
            Succeed,

            /// <summary>The server refused, or its reply could not be deciphered.</summary>
            FailedAPI,
            FailedHttp,
            FailedTimeout,
            FailedTimeoutAndDispose,

            /// <summary>The request ended without any reply.</summary>
            HttpDataError,
            Canceled,
        }

        /// <summary>The time limit of a call that has none of its own, in seconds.</summary>
        public static float timeoutDefaultSec { get; set; } = 20;
        const float disposeDefaultSec = 120;

        internal NetworkHandler(Request request) => this.request = request;

        /// <summary>The code of the latest call that did not succeed.</summary>
        public static int lastErrorCode { get; private set; }

        /// <summary>The call that was sent last.</summary>
        public static NetworkHandler? lastCall { get; private set; }

        public Request request { get; }
        public STATUS status { get; private set; }
        public Response? response { get; private set; }
        public string? httpError { get; private set; }
        public string? httpErrorStatus { get; private set; }

        /// <summary>Whether the server could not save the change, because its disk is full.</summary>
        public bool isUnkept { get; private set; }

        /// <summary>Why the game's own server can answer no more calls, such as a damaged database. Otherwise null.</summary>
        public Exception? serverEnd { get; private set; }

        public bool isSucceed => status == STATUS.Succeed;
        public bool isFailed => status > STATUS.Succeed;
        public bool isCanceled => status == STATUS.Canceled;

        /// <summary>The result of the call: the server's code, or a <see cref="ResponseCode"/> if there was no reply.</summary>
        public int code => status switch
        {
            STATUS.Succeed or STATUS.FailedAPI => response!.code,
            STATUS.FailedHttp => (int)ResponseCode.HTTP_ERROR,
            STATUS.FailedTimeout => (int)ResponseCode.TIMEOUT,
            STATUS.FailedTimeoutAndDispose => (int)ResponseCode.TIMEOUT_AND_DISPOSE,
            STATUS.HttpDataError => (int)ResponseCode.HTTP_DATA_ERROR,
            _ => 0,
        };

        /// <summary>The result in the form that the game's services use: 1000 for success, otherwise the code.</summary>
        public int outcome => isSucceed ? (int)ResponseCode.OK : code;

        /// <summary>With <see cref="ApiExceptControl.FLAG_IGNORE"/> every failure goes to the call's own callback.</summary>
        public int externalOptionFlag { get; private set; }

        /// <param name="waitSec">How long to wait for the reply; below 0 the usual time.</param>
        /// <param name="disposeSec">How long the call may take in all; never less than the wait.</param>
        public NetworkHandler setTimer(float waitSec, float disposeSec)
        {
            waitTimeSec = waitSec < 0 ? timeoutDefaultSec : waitSec;
            disposeTimeSec = Math.Max(disposeSec, waitTimeSec);
            return this;
        }

        public NetworkHandler setExternalOption(int externalOptionFlag)
        {
            this.externalOptionFlag = externalOptionFlag;
            return this;
        }

        public void cancel()
        {
            status = STATUS.Canceled;
            dispose();
        }

        /// <summary>The text for logs. It leaves out parameters and results, which may contain tokens and passwords.</summary>
        public override string ToString() =>
            WireJson.Indent(new
            {
                call = $"{request.clazz}.{request.method}", status = $"{status}", code, httpError, httpErrorStatus, latencyTimeSec,
            });

        /// <summary>A call as it was queued. If <see cref="paramz"/> is changed, the next retry sends the new values.</summary>
        public sealed record Request(
            Action<NetworkHandler>? callback, string? clazzVersion, bool ignoreAsset, string clazz, string method, object?[] paramz)
        {
            /// <summary>Called with a successful reply before the new access token is confirmed.</summary>
            internal Action<NetworkHandler>? accept { get; set; }

            /// <summary>The access token at the time when the parameters were listed.</summary>
            internal string? token { get; private set; } = accessToken;

            internal bool HasToken => token != null && paramz.Contains(token);

            internal void RenewToken()
            {
                paramz[Array.IndexOf(paramz, token)] = accessToken;
                token = accessToken;
            }

            /// <inheritdoc cref="NetworkHandler.ToString"/>
            public override string ToString() => WireJson.Indent(new { clazz, method, clazzVersion, ignoreAsset });
        }
    }
}
