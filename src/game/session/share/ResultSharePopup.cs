/*
 * Fits two pictures of a result into the same frame and shows one at a time, as the switch says.
 * OnBuild fills in the pictures and starts with the whole one, and ShowCrop keeps the visible box
 * and the flag for sharing in step. Presses leave as events, which the opener of the popup
 * handles. Register supplies the template that creates the pieces and connects the switch and the
 * share buttons.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Ui;

namespace Glimmerix.Session;

/// <summary>
/// Shows the picture of a result in one of two crops, and the ways to share it. It lets go of both pictures when it has faded.
/// </summary>
public sealed class ResultSharePopup : Popup<ResultSharePopup.Params>
{
    /// <summary>All events but the first carry whether the whole picture is chosen.</summary>
    public enum EVENT { ChangeCaptureState, Share, ShareFacebook, ShareTwitter, ShareInstagram, Save }

    public new sealed class Params : Popup.Params
    {
        public Texture? fullCaptureImage, eraseTopBottomImage;
        public string capStateToggleName = "";
    }

    const float PictureWidth = 640, PictureHeight = 360;

    public SceneObject fullState = null!, eraseTopBottomState = null!;
    public RawImage fullCaptureImage = null!, eraseTopBottomImage = null!;
    public Toggle captureStateToggle = null!;
    public Label captureStateToggleName = null!;

    /// <summary>
    /// True while the whole picture shows. It goes out with each share event, and the receiver
    /// picks the texture by it.
    /// </summary>
    bool captureStateIsDefault;

    protected override void OnBuild()
    {
        base.OnBuild();
        ShowPicture(fullCaptureImage, Shown.fullCaptureImage);
        ShowPicture(eraseTopBottomImage, Shown.eraseTopBottomImage);
        captureStateToggleName.Text = Shown.capStateToggleName;
        captureStateToggle.SetQuietly(false);
        ShowCrop(isTrimmed: false);
    }

    protected override void Destroying()
    {
        base.Destroying();
        // The textures come from the opener but are unloaded here, so the opener must not use them
        // after the popup is destroyed.
        fullCaptureImage.Texture?.Unload();
        eraseTopBottomImage.Texture?.Unload();
    }

    public void OnChangeCaptureState(bool isTrimmed)
    {
        DoEvent(EVENT.ChangeCaptureState, Object);
        ShowCrop(isTrimmed);
    }

    /// <summary>
    /// A way with the value 2 gives 1 + 2 = 3, which is ShareTwitter. A new way needs an event at
    /// the matching place.
    /// </summary>
    void OnShare(ShareActions.Way way) => DoEvent(EVENT.Share + (int)way, captureStateIsDefault);

    void ShowCrop(bool isTrimmed)
    {
        captureStateIsDefault = fullState.Active = !isTrimmed;
        eraseTopBottomState.Active = isTrimmed;
    }

    static void ShowPicture(RawImage picture, Texture? texture)
    {
        picture.Texture = texture;
        if (texture == null)
            return;

        // The smaller ratio makes the whole picture fit and keeps its proportions. For 1280 x 960
        // the ratios are 0.5 and 0.375, so it becomes 480 x 360. Smaller pictures are enlarged in
        // the same way.
        float scale = Math.Min(PictureWidth / texture.Width, PictureHeight / texture.Height);
        picture.Sized(texture.Width * scale, texture.Height * scale);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<ResultSharePopup>("Custom/Popup_Result_Share", PopupWidth.Large, static (frame, popup) =>
    {
        popup.fullState = Pieces.Box("Full", popup.fullCaptureImage = Picture()).Filling();
        popup.eraseTopBottomState = Pieces.Box("Trimmed", popup.eraseTopBottomImage = Picture()).Filling();
        popup.captureStateToggle = Bars.Switch().Named("Crop").At(0, 0.5f);
        popup.captureStateToggleName = Text.Small().Sized(260, 44).At(0, 0.5f, 76);
        popup.captureStateToggle.Changed += popup.OnChangeCaptureState;

        float height = PictureHeight + 24;
        frame.Insert(
            Tickets.Tile("Picture", frame.InnerWidth, height, popup.fullState, popup.eraseTopBottomState).High(height),
            Pieces.Box("Choices", popup.captureStateToggle, popup.captureStateToggleName, ShareActions.Buttons(popup.OnShare).At(1, 0.5f))
                .Sized(frame.InnerWidth, 56).High(56));
        frame.Buttons.Active = false;

        static RawImage Picture() => SceneObject.WithRect("Capture").MiddleAt(0.5f, 0.5f).Add(new RawImage { Touchable = false });
    });
}
