/*
 * Hands a full and a trimmed picture of a result to the share popup and runs the way of sharing
 * that the player picks. Open makes the single instance if there is none and opens the popup.
 * OnLoaded then ties the popup's events to ShareActions, and OnResultCallback unties them, calls
 * the opener back and drops the instance.
 */
using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>Offers two pictures of a result for sharing.</summary>
public sealed class ResultShareAssist
{
    static ResultShareAssist? instance;

    Action? completeCallback;
    Popup? mPopup;
    Texture fullCaptureImage = null!, eraseTopBottomImage = null!;

    public static void Open(Texture fullImage, Texture editImage, Action? completeCallback) =>
        (instance ??= new ResultShareAssist()).OpenPopup(fullImage, editImage, completeCallback);

    public static void Close() => instance = null;

    void OpenPopup(Texture fullImage, Texture editImage, Action? callback)
    {
        fullCaptureImage = fullImage;
        eraseTopBottomImage = editImage;
        completeCallback = callback;
        var p = new ResultSharePopup.Params
        {
            title = Say(LocaleCodes.NEW_INFO_POP_SHARING),
            capStateToggleName = Say(LocaleCodes.NEW_INFO_POP_CAPTURE_TOP_BOTTOM_AREA),
            fullCaptureImage = fullImage,
            eraseTopBottomImage = editImage,
            recycle = false,
        };
        ViewControl.OpenPopup<ResultSharePopup>(p, OnResultCallback, OnLoaded);
    }

    void OnLoaded(Popup popup)
    {
        mPopup = popup;
        popup.OnPress(ResultSharePopup.EVENT.ChangeCaptureState, static () => { });
        foreach (ShareActions.Way way in Enum.GetValues<ShareActions.Way>())
        {
            // The key is Share plus the way's value, the same sum that ResultSharePopup.OnShare
            // sends, so the ways must keep the order of the events from Share on. The picture is
            // looked up at the press, not here.
            popup.On(ResultSharePopup.EVENT.Share + (int)way, (bool isFull) =>
                ShareActions.Run(way, isFull ? fullCaptureImage : eraseTopBottomImage));
        }
    }

    void OnResultCallback(Popup? popup, Popup.Result result)
    {
        foreach (ResultSharePopup.EVENT key in Enum.GetValues<ResultSharePopup.EVENT>())
            mPopup?.RemoveEvent(key);

        completeCallback?.Invoke();
        QuorvaShareControl.Clear();
        Close();
    }
}
