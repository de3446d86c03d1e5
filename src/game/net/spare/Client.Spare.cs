/*
 * Adds faked calls, removal of listeners, a full reset and a pausable timer to the client. A faked
 * call builds a handler, gives it an OK response and dispatches it at once. For the timer,
 * pauseTimer notes when a pause began and resumeTimer adds its length to pausedTimeSec, while
 * setSuspended applies either to the latest call.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Net;

public sealed partial class Client
{
    /// <summary>Makes a call that succeeds at once, without the server. It never enters the queue.</summary>
    public NetworkHandler requestFake(
        Action<NetworkHandler>? callback, bool ignoreAsset, string clazz, string method, params object?[] paramz)
    {
        NetworkHandler handler = new(new(callback, clazzVersion: null, ignoreAsset, clazz, method, paramz));
        // Dispatches before the handler is returned, so a callback cannot rely on the caller
        // having stored the return value yet.
        handler.doFake(new Response { code = (int)ResponseCode.OK });
        return handler;
    }

    public bool unregistInvokeListener(string invokeName, Action<JsonNode?[]> listener) => invokeListener.unregist(invokeName, listener);
    public bool unregistInvokeListenerAllByName(string invokeName) => invokeListener.unregistAllByKey(invokeName);
    public void unregistInvokeListenerAll() => invokeListener.unregistAll();
    public void unregistExceptionHandlerAll() => exceptionHandler.unregistAll();

    /// <summary>Forgets the session, as a new start of the program does.</summary>
    internal static void Reset()
    {
        instance.stopAll();
        instance.resumeAll();
        instance.unregistExceptionHandlerAll();
        endpoint = "";
        // Both tokens go together, so that no next token of the old session is left over.
        accessToken = accessTokenNext = null;
        isDecrypted = isRefreshAccessToken = false;
        sessionID = starNoteCount = 0;
        ForgetPushes();
    }

    public sealed partial class NetworkHandler
    {
        /// <summary>
        /// True for any status but None, so it says that the call ended, not that it succeeded.
        /// </summary>
        public bool isDone => status != STATUS.None;

        internal void doFake(Response response)
        {
            // The response must be set before dispatch, which has nothing else to work with in a
            // faked call.
            setResponse(response);
            dispatch();
        }

        /// <summary>
        /// Has a meaning only while isPaused is true; pauseTimer overwrites it at the next pause.
        /// </summary>
        float startPauseTimeSec;
        public float testLatencyTimeSec { get; private set; }

        public NetworkHandler setTestLatency(float testLatencyTimeSec)
        {
            this.testLatencyTimeSec = testLatencyTimeSec;
            return this;
        }

        public void pauseTimer()
        {
            // A second pause is ignored. Otherwise it would move the start forward and the time
            // since the first pause would be lost.
            if (isPaused)
                return;

            isPaused = true;
            startPauseTimeSec = Now;
        }

        public void resumeTimer()
        {
            if (!isPaused)
                return;

            isPaused = false;
            // Adds up over several pauses: from 10 to 14 and from 20 to 21 gives 4 + 1 = 5
            // seconds. The guard above keeps a resume without a pause from adding anything.
            pausedTimeSec += Now - startPauseTimeSec;
        }

        /// <summary>Pauses or resumes the timer of the call in flight.</summary>
        public static void setSuspended(bool isSuspened)
        {
            // Leaves when there is no last call or it is already done, since the pattern matches
            // null as well.
            if (lastCall is not { isDone: false })
                return;

            if (isSuspened)
                lastCall.pauseTimer();
            else
                lastCall.resumeTimer();
        }
    }
}
