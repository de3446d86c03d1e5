using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Platforms;

namespace Glimmerix.Messages;

/// <summary>The post box: lists the messages, opens and deletes them. Its list stays open, but hides behind other popups.</summary>
public sealed partial class MessageAssist
{
    static MessageAssist? instance;

    MessageListPopup? popup;

    /// <param name="callback">Called when the list closes. Not called if the messages couldn't be loaded.</param>
    /// <param name="failed">Called if the messages couldn't be loaded.</param>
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
        MessageControl.GetMessageList(isForce: true, result =>
        {
            LoadingIndicator.Complete();
            MessageControl.IsOpenMessagePopup = true;
            UserControl.LastPostVisit = TimeControl.CurrentTime;
            if (!result.IsOk)
            {
                failed?.Invoke();
                return;
            }

            MessageControl.MessageListSaveForClient();
            popup = ViewControl.OpenPopup<MessageListPopup>(MessageDataToMessageParam(), (closed, answer) =>
            {
                MessageControl.IsNewMark = false;
                callback?.Invoke(closed, answer);
            }, loaded =>
            {
                popup = loaded;
                RefreshAdButton(popup);
                StartAdCountdown();
            });
        });
    }

    /// <summary>Shows the known messages again, without asking the server.</summary>
    void Rebuild()
    {
        if (popup.Live() is { IsOpened: true } list)
            list.SetData(MessageDataToMessageParam());
    }

    /// <param name="done">Called whether the server has answered or not.</param>
    void UpdateMessage(Action? done = null) => MessageControl.GetMessageList(isForce: true, LoadingIndicator.Until(result =>
    {
        if (result.IsOk)
        {
            MessageControl.MessageListSaveForClient();
            Rebuild();
        }

        done?.Invoke();
    }));

    /// <summary>The message, or null if it has expired. It may then even be missing in a list that was loaded meanwhile.</summary>
    static MessageControl.Data? FindRunning(long objectId) =>
        MessageControl.Find(objectId) is { } message && !message.IsExpired(TimeControl.CurrentTime) ? message : null;

    /// <summary>The message of the row that was pressed. If it has expired, the list is updated.</summary>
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
        MessageControl.Delete(objectId, LoadingIndicator.Until(result =>
        {
            messagePopup.ShowIfOpen();
            if (result.IsOk)
                UpdateMessage();
        }));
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
            ViewControl.OpenPopup<MessageContentsPopup>(p, (_, _) =>
            {
                messagePopup.ShowIfOpen();
                Rebuild();
            });
        });
    }

    static void OnMessageDetailItemImage(string uri, MessageContentsPopup pop)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);

        // This link only loads the messages again and has no callback, so nothing would show the popups again.
        if (!Uri.TryCreate(uri, UriKind.Absolute, out Uri? link) || link is not { Scheme: "gx", Host: "messagelist" })
            pop.Hide();

        // The popups are closed and not aborted, so that their openers, such as the lobby, get their callbacks.
        UriExecuteControl.OpenUri(uri, external: false, static _ => Popup.CloseAll(isAbort: false));
    }
}
