/*
 * Shows a banner in the exit question and reports a tap on it as the Image event, which the opener
 * handles. OnBuild requests the picture from its download path.
 */
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>Asks whether to leave the game, with a picture that can be tapped.</summary>
public sealed class ExitPopup : Popup<ExitPopup.Params>
{
    public enum EVENT { Image }

    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? imagePath;
    }

    public Button? btnImage;

    protected override void BindButtons()
    {
        base.BindButtons();
        // The button is optional, and without it the banner can't be tapped.
        if (btnImage != null)
            btnImage.Clicked += OnClickImage;
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        ImageVisible = true;
        // The fitting waits for the result, since the picture's own size isn't known before.
        URLsControl.SetCdnTexture(
            image, Shown.imagePath, autoSize: true, autoEnabled: true,
            handleResult: (_, _) => image!.Object.Rect.ShrinkInto(imageBase!.rectTransform!.Size));
    }

    public void OnClickImage() => DoEvent(EVENT.Image, Object);
}
