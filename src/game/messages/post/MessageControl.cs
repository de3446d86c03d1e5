using System.Text.Json;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>
/// The player's post box as the server last sent it. Taking and deleting messages doesn't change it, so callers load it again.
/// </summary>
public static partial class MessageControl
{
    /// <param name="provideList">What was granted; null if the call has failed.</param>
    public delegate void TakeAttachmentCallback(int result, List<ProvideControl.Data>? provideList);

    static readonly StoredList seenMessages = new("msg_count", "msg_");
    static double messageRefreshTime;

    /// <summary>For how many seconds a list counts as current, unless the caller wants a new one.</summary>
    public static int RefreshTime { get; set; } = 300;

    /// <summary>Whether a list was loaded yet.</summary>
    public static bool IsOpened { get; private set; }

    // Each load makes new collections, so a screen can go on showing the old ones.

    public static Dictionary<long, Data> Map { get; private set; } = [];

    /// <summary>The messages that hadn't expired at the last load, the newest first.</summary>
    public static List<Data> DisplayList { get; private set; } = [];

    public static bool IsNewMark { get; set; }

    /// <summary>Whether the last load has brought cards for which there was no room. Reset once the player was told.</summary>
    public static bool IsNewInventoryFullMessage { get; set; }

    /// <summary>Whether the player has opened the post box since the last message arrived.</summary>
    public static bool IsOpenMessagePopup { get; set; }

    public static Data? Find(long id) => Map.GetValueOrDefault(id);

    /// <summary>The mark on the buttons that open the post box.</summary>
    public static Sign Sign =>
        !IsOpened ? Sign.None : Claimable.Post ? Sign.Claim : IsNewMark || Client.isNewMessage ? Sign.New : Sign.None;

    public static bool HasGift =>
        DisplayList.Exists(static message => message.IsReceipt && !message.IsExpired(TimeControl.CurrentTime));

    /// <summary>Whether "take all" would take anything. It leaves out the cards that the player has to choose.</summary>
    public static bool HasReceipt() => DisplayList.Exists(static message =>
        message.IsReceipt && !message.IsExpired(TimeControl.CurrentTime)
        && !PaymentCategoryControl.IsCardSelect(message.PaymentCat!.Value));

    /// <summary>Loads the ticker's notices, and then the messages, even if the first call has failed.</summary>
    public static void GetMessageList(bool isForce, Action<int>? callback) => PostBox.pullNoticeMessage((_, notices, version) =>
    {
        GetMessageList_Step_2(isForce, callback);
        ServerNoticeControl.Apply(notices, version);
    });

    static void GetMessageList_Step_2(bool isForce, Action<int>? callback)
    {
        if (!isForce && Clock.Time <= messageRefreshTime)
        {
            callback?.Invoke((int)ResponseCode.OK);
            return;
        }

        PostBox.getMessageList(handle =>
        {
            if (handle.isSucceed)
            {
                messageRefreshTime = Clock.Time + RefreshTime;
                Open(Client.isNewMessage);
                Client.isNewMessage = false;
            }

            callback?.Invoke(handle.outcome);
        });
    }

    /// <param name="isFullMessage">Whether there are new cards without room. Only used if there is no earlier list to compare with.</param>
    static void Open(bool isFullMessage)
    {
        Dictionary<long, Data> before = Map;
        Map = Storage<long, Message>.Values.ToDictionary(static message => message.objectID, static message => new Data(message));
        DisplayList = [.. Map.Values.Where(static message => !message.IsExpired(TimeControl.CurrentTime))
            .OrderByDescending(static message => message.ObjectID)];
        IsNewInventoryFullMessage = IsOpened
            ? Map.Values.Any(message => message.IsInvenFullMsg && !before.ContainsKey(message.ObjectID))
            : isFullMessage;
        IsNewMark = !IsOpenMessagePopup && seenMessages.Count > 0;
        IsOpened = true;
    }

    public static void MessageListSaveForClient() => seenMessages.Write(Map.Keys);

    public static void TakeAttachment(long objectID, bool isLimited, TakeAttachmentCallback callback) =>
        PostBox.takeAttachment(
            (handle, granted) => TakeAttachment_Step2(handle, ProvideControl.CreateMeaageList(granted), callback), objectID, isLimited);

    public static void TakeAttachmentAll(TakeAttachmentCallback callback) =>
        PostBox.takeAttachmentAll((handle, granted) => TakeAttachment_Step2(handle, ProvideControl.CreateMeaageList(granted), callback));

    public static void TakeAttachedCard(long messageID, int cardCode, bool isLimited, TakeAttachmentCallback callback) =>
        PostBox.takeAttachmentSelectItem(
            (handle, granted) => TakeAttachment_Step2(handle, ProvideControl.CreateList(granted), callback),
            messageID, cardCode, isLimited);

    static void TakeAttachment_Step2(Client.NetworkHandler handle, List<ProvideControl.Data>? granted, TakeAttachmentCallback callback)
    {
        if (!handle.isSucceed)
        {
            callback(handle.outcome, null);
            return;
        }

        // The player owns the goods even if the card book's call fails. The next sign-in registers what is missing there.
        granted ??= [];
        TrackingBusinessControl.SendProvideList(granted, null, "message");
        CardBookControl.RegistWithProvideList(granted, _ => callback(handle.outcome, granted), "", ignoreGradeup: false);
    }

    public static void Delete(long objectID, Action<int> callback) => PostBox.delete(handle => callback(handle.outcome), objectID);

    /// <summary>Reads a message's content, which may have a picture and a link. Otherwise all of it is text.</summary>
    public static (WWWFile.DownloadPath? Image, string? Link, string Text) ConvertDescription(long objectID, string text)
    {
        try
        {
            if (text.AsSpan().TrimStart().StartsWith('{') && WireJson.Parse<DescriptionResponse>(text) is { } body)
            {
                WWWFile.DownloadPath? image = string.IsNullOrEmpty(body.image) ? null
                    : AssetPathControl.ToImagePath(body.image, AssetPathControl.PATH_FOLDER_IMAGE_MESSAGE, $"{objectID}");
                return (image, string.IsNullOrEmpty(body.href) ? null : body.href, Data.Translate(body.text));
            }
        }
        catch (JsonException error)
        {
            Log.Warning(error.Message);
        }

        return (null, null, text);
    }
}
