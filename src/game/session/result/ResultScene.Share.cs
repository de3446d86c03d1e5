using System.Collections;
using Glimmerix.App;

namespace Glimmerix.Session;

/// <summary>Takes the pictures that the player can share.</summary>
public sealed partial class ResultScene
{
    bool isCapturing;

    void OnTopViewShare(object[]? _)
    {
        if (isCapturing)
            return;

        isCapturing = true;
        CoroutineTaskManager.AddTask(CaptureTask(sceneView.GetCaptureRect(), full =>
            CoroutineTaskManager.AddTask(CaptureTask(sceneView.GetCaptureRectWithoutTopBottom(), trimmed =>
            {
                isCapturing = false;
                ResultShareAssist.Open(full, trimmed, null);
            }))));
    }

    /// <summary>Takes a picture with the game's name and without the share button. The player doesn't see the screen like that.</summary>
    IEnumerator CaptureTask(Rect rect, Action<Texture> callback)
    {
        yield return After.FrameEnd;
        if (!IsOpened)
            yield break;

        DressForPicture(true);
        Texture screen = Screen.Capture() ?? new Texture((int)Screen.Width, (int)Screen.Height);
        DressForPicture(false);
        callback(screen.Crop(rect));
        screen.Unload();
    }

    void DressForPicture(bool isOn)
    {
        sceneView.RefreshProjectLogo(isOn);
        TopViewControl.Instance?.RefreshShareButton(!isOn);
    }
}
