/*
 * Lists, claims and deletes the player's messages, and pulls the running notices. Only
 * getMessageList writes the local message table. Claiming and deleting just report to their
 * callbacks, so the table shows their effect after the list has been fetched again or the caller
 * has updated it.
 */
using Glimmerix.Messages;
using Glimmerix.Storage;
using Call = Glimmerix.Net.Client.NetworkHandler;

namespace Glimmerix.Net;

/// <summary>The player's messages and what is attached to them.</summary>
public abstract class PostBox : ICommand
{
    /// <summary>Refills the table of messages.</summary>
    public static Call getMessageList(Action<Call>? callback) =>
        Send("getMessageList", Reply<Message[]>((handle, messages) =>
        {
            // A failed call gives null and keeps the old messages. An empty array is a valid
            // answer and does refill the table.
            if (messages != null)
                Storage<long, Message>.Open(messages, message => message.objectID, "Storage");
            // Runs after the refill, so the callback can read the new table. It also runs after a
            // failure, and then the table still holds the old messages.
            callback?.Invoke(handle);
        }));

    /// <summary>
    /// Goods from the attachment come back as a list, or as null after a failure. The message's row
    /// in the local table is not changed here.
    /// </summary>
    public static Call takeAttachment(Action<Call, List<RecentProvide>?>? callback, long messageObjectID, bool isLimited) =>
        Send("takeAttachment", Reply(callback), messageObjectID, isLimited);

    public static Call takeAttachmentAll(Action<Call, List<RecentProvide>?>? callback) =>
        Send("takeAttachmentAll", Reply(callback));

    /// <param name="cardCode">The card that the player chose.</param>
    public static Call takeAttachmentSelectItem(
        Action<Call, List<RecentProvide>?>? callback, long messageID, int cardCode, bool isLimited) =>
        Send("takeAttachmentSelectItem", Reply(callback), messageID, cardCode, isLimited);

    /// <summary>
    /// Deletes on the server only. The row stays in the local table.
    /// </summary>
    public static Call delete(Action<Call>? callback, long messageObjectID) =>
        Send("delete", callback, messageObjectID);

    /// <summary>Gives the running notices, with the version of their list.</summary>
    public static Call pullNoticeMessage(Action<Call, List<SimpleNotice>?, int>? callback) =>
        Send(
            "pullNoticeMessage",
            Reply<StageStart>((handle, notices) => callback?.Invoke(handle, notices?.simpleNotice, notices?.version ?? 0)),
            (short)ServerNoticeControl.ServerNoticeVersion);

    static Call Send(string method, Action<Call>? reply, params object?[] paramz) =>
        Signed("PostBox", method, ignoreAsset: false, reply, paramz);
}
