/*
 * Passes server events to registered listeners: a handler's dispatch first notifies those for each
 * push message in a reply, then, if the call failed, the failure listeners.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Net;

public sealed partial class Client
{
    readonly ClientObserver<string, JsonNode?[]> invokeListener = new();
    readonly ClientObserverSimple<NetworkHandler> exceptionHandler = new();

    // Listeners for push messages, by the name of the message.
    public void registInvokeListener(string invokeName, Action<JsonNode?[]> listener) => invokeListener.regist(invokeName, listener);
    /// <summary>
    /// A message whose name has no listener is dropped.
    /// </summary>
    public void notifyInvoke(string invokeName, JsonNode?[] paramz) => invokeListener.notify(invokeName, paramz);

    // Listeners for failed calls.
    public void registExceptionHandler(Action<NetworkHandler> listener) => exceptionHandler.regist(listener);
    /// <summary>
    /// Removes one registration, so a listener added twice still runs once; false if none matched.
    /// </summary>
    public bool unregistExceptionHandler(Action<NetworkHandler> listener) => exceptionHandler.unregist(listener);
    public void notifyException(NetworkHandler handle) => exceptionHandler.notifyAll(handle);
}
