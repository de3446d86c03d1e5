using Glimmerix.Messages;
using Glimmerix.Storage;

namespace Glimmerix.Net;

/// <summary>The player's messages and what is attached to them.</summary>
public abstract class PostBox : ICommand
{
    /// <summary>Refills the table of messages.</summary>
    public static Client.NetworkHandler getMessageList(Action<Client.NetworkHandler>? callback) =>
        Send("getMessageList", handle =>
        {
            if (handle.isSucceed)
                Storage<long, Message>.Open(Result<Message[]>(handle) ?? [], message => message.objectID, "Storage");
            callback?.Invoke(handle);
        });

    public static Client.NetworkHandler takeAttachment(
        Action<Client.NetworkHandler, List<RecentProvide>?>? callback, long messageObjectID, bool isLimited) =>
        Send("takeAttachment", Reply(callback), messageObjectID, isLimited);

    public static Client.NetworkHandler takeAttachmentAll(Action<Client.NetworkHandler, List<RecentProvide>?>? callback) =>
        Send("takeAttachmentAll", Reply(callback));

    /// <param name="cardCode">The card that the player chose.</param>
    public static Client.NetworkHandler takeAttachmentSelectItem(
        Action<Client.NetworkHandler, List<RecentProvide>?>? callback, long messageID, int cardCode, bool isLimited) =>
        Send("takeAttachmentSelectItem", Reply(callback), messageID, cardCode, isLimited);

    public static Client.NetworkHandler delete(Action<Client.NetworkHandler>? callback, long messageObjectID) =>
        Send("delete", callback, messageObjectID);

    /// <summary>Gives the running notices, with the version of their list.</summary>
    public static Client.NetworkHandler pullNoticeMessage(Action<Client.NetworkHandler, List<SimpleNotice>?, int>? callback) =>
        Send(
            "pullNoticeMessage", Reply<StageStart>((handle, notices) => callback?.Invoke(handle, notices?.simpleNotice, notices?.version ?? 0)),
            (short)ServerNoticeControl.ServerNoticeVersion);

    static Client.NetworkHandler Send(string method, Action<Client.NetworkHandler>? reply, params object?[] paramz) =>
        Signed("PostBox", method, false, reply, paramz);
}
