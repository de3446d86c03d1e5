using System.Text.Json.Nodes;

namespace Glimmerix.Net;

public sealed partial class Client
{
    readonly ClientObserver<string, JsonNode?[]> invokeListener = new();
    readonly ClientObserverSimple<NetworkHandler> exceptionHandler = new();

    // Pushes, by their names.
    public void registInvokeListener(string invokeName, Action<JsonNode?[]> listener) => invokeListener.regist(invokeName, listener);
    public bool unregistInvokeListener(string invokeName, Action<JsonNode?[]> listener) => invokeListener.unregist(invokeName, listener);
    public bool unregistInvokeListenerAllByName(string invokeName) => invokeListener.unregistAllByKey(invokeName);
    public void unregistInvokeListenerAll() => invokeListener.unregistAll();
    public void notifyInvoke(string invokeName, JsonNode?[] paramz) => invokeListener.notify(invokeName, paramz);

    // Calls that did not succeed.
    public void registExceptionHandler(Action<NetworkHandler> listener) => exceptionHandler.regist(listener);
    public bool unregistExceptionHandler(Action<NetworkHandler> listener) => exceptionHandler.unregist(listener);
    public void unregistExceptionHandlerAll() => exceptionHandler.unregistAll();
    public void notifyException(NetworkHandler handle) => exceptionHandler.notifyAll(handle);
}
