using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>
/// The base of the server's areas, one class each, with a static method for each of its calls. A method lists the call's
/// parameters in the order that the server expects, and turns the reply into records for the caller's callback.
/// The callback always gets the call first; what a failed call does not bring is none, 0 or empty.
/// </summary>
public abstract class ICommand
{
    protected static readonly Client client = Client.instance;

    // Not a field initializer: the listeners must stand before the first call of any area is queued.
    static ICommand() => Pushes.Listen(client);

    /// <summary>A call of the signed-in player, whose number and token come first.</summary>
    protected static Call Signed(
        string clazz, string method, bool ignoreAsset, Action<Call>? reply, params object?[] paramz) =>
        client.request(reply, ignoreAsset, clazz, method, [Client.userObjectID, Client.accessToken, .. paramz]);

    /// <summary>Gives the callback the result of a call that succeeded.</summary>
    protected static Action<Call> Reply<T>(Action<Call, T?>? callback) =>
        handle => callback?.Invoke(handle, Result<T>(handle));

    /// <summary>Gives the callback what it wants of such a result.</summary>
    protected static Action<Call> Reply<T, R>(Action<Call, R>? callback, Func<T?, R> choose) =>
        handle => callback?.Invoke(handle, choose(Result<T>(handle)));

    /// <summary>Gives the callback whatever result came, though the call may have failed.</summary>
    protected static Action<Call> AnyReply<T>(Action<Call, T?>? callback) =>
        handle => callback?.Invoke(handle, WireJson.Read<T>(handle.response?.result));

    protected static T? Result<T>(Call handle) =>
        handle.isSucceed ? WireJson.Read<T>(handle.response!.result) : default;
}
