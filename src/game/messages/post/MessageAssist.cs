using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.Messages;

/// <summary>The post box: lists the messages, opens and deletes them. Its list stays open, and steps aside for every other popup.</summary>
public sealed partial class MessageAssist
{
    const int OK = (int)ResponseCode.OK;

    static MessageAssist? instance;

    MessageListPopup? popup;

    /// <param name="callback">When the list closes; never when it couldn't be fetched.</param>
    /// <param name="failed">Then this is called, for an opener that waits.</param>
    public static void Open(Popup.OnResultCallback? callback, Action? failed = null) =>
        (instance ??= new MessageAssist()).Start(callback, failed);

    public static void Close()
    {
        CoroutineTaskManager.RemoveTask(instance?.co);
        instance = null;
    }

    void Start(Popup.OnResultCallback? callback, Action? failed)
    {
        LoadingIndicator.ActiveWithSmooth();
        MessageControl.GetMessageList(true, result =>
        {
            LoadingIndicator.Complete();
            (MessageControl.IsOpenMessagePopup, MessageControl.LastVisit) = (true, TimeControl.CurrentTime);
            if (result != OK)
            {
                failed?.Invoke();
                return;
            }

            MessageControl.MessageListSaveForClient();
            popup = ViewControl.OpenPopup(MessageListPopup.Template, MessageDataToMessageParam(), (closed, answer) =>
            {
                MessageControl.IsNewMark = false;
                callback?.Invoke(closed, answer);
            }, loaded =>
            {
                popup = (MessageListPopup)loaded;
                RefreshAdButton(popup);
                StartAdCountdown();
            }) as MessageListPopup;
        });
    }

    /// <summary>Draws what is known, without asking the server.</summary>
    void Rebuild()
    {
        if (popup.Live() is { IsOpened: true } list)
            list.SetData(MessageDataToMessageParam());
    }

    /// <param name="done">Called whether the server has answered or not.</param>
    void UpdateMessage(Action? done = null)
    {
        LoadingIndicator.Active();
        MessageControl.GetMessageList(true, result =>
        {
            LoadingIndicator.Complete();
            if (result == OK)
            {
                MessageControl.MessageListSaveForClient();
                Rebuild();
            }

            done?.Invoke();
        });
    }

    /// <summary>None once it has expired. A fetch behind the popup may have dropped it for that reason.</summary>
    static MessageControl.Data? FindRunning(long objectId) =>
        MessageControl.Find(objectId) is { } message && !message.IsExpired(TimeControl.CurrentTime) ? message : null;

    /// <summary>The message of a row that was pressed. For one that has expired the list is drawn again.</summary>
    MessageControl.Data? Pressed(long objectId)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        MessageControl.Data? message = FindRunning(objectId);
        if (message == null)
            Rebuild();

        return message;
    }

    void OnMessageItemDelete(long objectId, MessageListPopup messagePopup)
    {
        if (Pressed(objectId) == null)
            return;

        messagePopup.Hide();
        LoadingIndicator.Active();
        MessageControl.Delete(objectId, result =>
        {
            LoadingIndicator.Complete();
            messagePopup.ShowIfOpen();
            if (result == OK)
                UpdateMessage();
        });
    }

    void OnMessageItemDetail(long objectId, MessageListPopup messagePopup)
    {
        if (Pressed(objectId) is not { } message)
            return;

        MessageContentsPopup.Params p = ToContentsParam(message);
        AssetControl.PreloadBusy([p.imageDownloadPath], () =>
        {
            if (messagePopup.Live() is not { IsOpened: true })
                return;

            messagePopup.Hide();
            ViewControl.OpenPopup(MessageContentsPopup.Template, p, (_, _) =>
            {
                messagePopup.ShowIfOpen();
                Rebuild();
            });
        });
    }

    static void OnMessageDetailItemImage(string uri, MessageContentsPopup pop)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);

        // This one only fetches the post and reports no result, so nothing would bring hidden popups back.
        if (!Uri.TryCreate(uri, UriKind.Absolute, out Uri? link) || link is not { Scheme: "gx", Host: "messagelist" })
            pop.Hide();

        // Closed, not aborted: whoever opened the post box, such as the lobby on its way in, waits to hear of it.
        UriExecuteControl.OpenUri(uri, false, static _ => Popup.CloseAll(false));
    }
}
