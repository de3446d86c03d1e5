using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>
/// The base of the classes that contain the server calls, one class for each area of the server. Each call is a static method. It lists the
/// parameters in the server's order and converts the reply into records for the callback. The first argument of a callback is always the
/// call. If that has failed, the other arguments are null, 0 or empty.
/// </summary>
public abstract class ICommand
{
    protected static readonly Client client = Client.instance;

    // Not a field initializer: the listeners have to be there before the first call of any area.
    static ICommand() => Pushes.Listen(client);

    /// <summary>Queues a call of the signed-in player. Their id and token are its first parameters.</summary>
    protected static Call Signed(
        string clazz, string method, bool ignoreAsset, Action<Call>? reply, params object?[] paramz) =>
        client.request(reply, ignoreAsset, clazz, method, [Client.userObjectID, Client.accessToken, .. paramz]);

    /// <summary>Passes the result of a successful call to the callback.</summary>
    protected static Action<Call> Reply<T>(Action<Call, T?>? callback) =>
        handle => callback?.Invoke(handle, Result<T>(handle));

    /// <summary>Passes a part of the result to the callback.</summary>
    protected static Action<Call> Reply<T, R>(Action<Call, R>? callback, Func<T?, R> choose) =>
        handle => callback?.Invoke(handle, choose(Result<T>(handle)));

    /// <summary>Passes the result to the callback, even if the call has failed.</summary>
    protected static Action<Call> AnyReply<T>(Action<Call, T?>? callback) =>
        handle => callback?.Invoke(handle, WireJson.Read<T>(handle.response?.result));

    protected static T? Result<T>(Call handle) =>
        handle.isSucceed ? WireJson.Read<T>(handle.response!.result) : default;
}
