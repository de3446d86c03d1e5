/*
 * Takes the pictures of the info card and offers them for sharing. Open creates an InfoPicture
 * from the parameters of the open card and opens the popup, and Serve connects the popup and
 * starts Capture. Capture waits until everything is loaded and drawn, then hands two textures to
 * the popup, which owns them from then on. The toggle decides which one is previewed and shared.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>Takes two pictures of the open info card, with and without its statistics, and shares the chosen one.</summary>
public sealed class InfoCaptureShareAssist
{
    /// <summary>
    /// Reads the static parameters when the flow is created, so the info card must still be open,
    /// even if hidden. They are null after it closes.
    /// </summary>
    readonly InfoPicture card = new(
        InfoAssist.InfoBasicParams, InfoAssist.InfoStatisticsParams, InventoryControl.FindToCardItem(UserControl.LeaderCard));

    public static void Open(Action completeCallback)
    {
        var flow = new InfoCaptureShareAssist();
        var p = new Popup.Params { title = Say(LocaleCodes.NEW_INFO_POP_SHARING), recycle = false };
        ViewControl.OpenPopup<InfoCaptureSharePopup>(p, (_, _) =>
        {
            completeCallback();
            // Capture does this too, but the popup can close before Capture gets that far.
            flow.card.Destroy();
            QuorvaShareControl.Clear();
        }, flow.Serve);
    }

    void Serve(InfoCaptureSharePopup popup)
    {
        popup.OnPress(InfoCaptureSharePopup.EVENT.ChangeCaptureState, popup.ShowPicture);
        popup.Sharing = way =>
        {
            // Until a picture has been taken, pressing a way to share does nothing.
            if (popup.Chosen is { } picture)
                ShareActions.Run(way, picture);
        };
        popup.StartRoutine(Capture(popup));
    }

    IEnumerator Capture(InfoCaptureSharePopup popup)
    {
        // Waits for at least one frame, then for as long as the popup moves or files are loading,
        // since the picture would lack them.
        do
            yield return After.FrameEnd;
        while (popup.popupBase.animation is { IsPlaying: true } || WWWFile.GetLoadWaitCount() > 0);

        // One more frame, so that what arrived last has been drawn.
        yield return After.FrameEnd;
        // If Take returns nothing, both textures stay null and the preview stays off.
        if (card.Take() is var (whole, basic))
            (popup.capImgStatistics, popup.capImgDefault) = (whole, basic);

        card.Destroy();
        popup.ShowPicture();
    }
}

/// <summary>The picture that will be shared, above the ways to share it. It lets go of both pictures when it has faded.</summary>
public sealed class InfoCaptureSharePopup : Popup
{
    const float PreviewHeight = 368, Rim = 10;

    public enum EVENT { ChangeCaptureState }

    public Toggle captureStateToggle = Bars.Switch();
    public Label captureStateToggleName = Text.Small();
    readonly RawImage preview = SceneObject.WithRect("Preview").Add(new RawImage { Touchable = false, Enabled = false });

    /// <summary>Until they are taken, nothing is shown.</summary>
    public Texture? capImgDefault, capImgStatistics;

    public Action<ShareActions.Way>? Sharing { get; set; }
    public Texture? Chosen => captureStateToggle.IsOn ? capImgStatistics : capImgDefault;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<InfoCaptureSharePopup>(
        "Custom/Popup_Info_Share", PopupWidth.Large, static (frame, popup) =>
    {
        frame.MessageBase.Active = false;
        popup.captureStateToggle.Changed = _ => popup.DoEvent(EVENT.ChangeCaptureState, null);
        frame.Buttons.With(popup.captureStateToggle, popup.captureStateToggleName.Sized(280, 44),
            ShareActions.Buttons(way => popup.Sharing?.Invoke(way)));
        Image stage = Pieces.Shape("Stage", Shapes.Rounded, Palette.PaperEmpty).Sized(frame.InnerWidth, 0);
        frame.Insert(stage.Object.With(popup.preview).High(PreviewHeight + 2 * Rim));
    });

    public void ShowPicture()
    {
        (preview.Texture, preview.Enabled) = (Chosen, Chosen != null);
        // Keeps the proportions at a fixed height: a picture of 560 by 736 is shown 368 * 560 /
        // 736 = 280 wide.
        if (Chosen is { } picture)
            preview.Sized(PreviewHeight * picture.Width / picture.Height, PreviewHeight).MiddleAt(0.5f, 0.5f);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        // Cleared before the toggle is set, so no earlier handler can react to that change.
        Events = null;
        captureStateToggle.IsOn = true;
        captureStateToggleName.Text = Say(LocaleCodes.NEW_INFO_POP_CAPTURE_STATE_TOGGLE);
    }

    protected override void Destroying()
    {
        base.Destroying();
        // A texture is null here if the popup went away before it was taken.
        capImgDefault?.Unload();
        capImgStatistics?.Unload();
    }
}
