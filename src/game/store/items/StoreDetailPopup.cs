/*
 * Shows a product's poster above its description, with a button for a voice sample if the product
 * has one. Open preloads the picture and opens the popup from the callback; OnBuild then fills the
 * parts that the registered template has created.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Pass;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Stores;

/// <summary>Shows a product's picture, and its description below.</summary>
public sealed class StoreDetailPopup : Popup<StoreDetailPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? imagePath;

        /// <summary>A sample of an artist pack's voice, which a button plays.</summary>
        public WWWFile.DownloadPath? voicePreview;
    }

    /// <summary>
    /// Used both for the box around the poster and for fitting the picture, so the two can't drift
    /// apart.
    /// </summary>
    static readonly Vector2 room = new(524, 200);

    RawImage poster = null!;
    TicketButton previewBtn = null!;

    /// <summary>
    /// The closed action runs whatever the popup's result is, since both arguments of the callback
    /// are ignored.
    /// </summary>
    public static void Open(
        string description, WWWFile.DownloadPath? imagePath, Action closed, WWWFile.DownloadPath? voicePreview = null) =>
        AssetControl.PreloadBusy([imagePath], () => ViewControl.OpenPopup<StoreDetailPopup>(
            Notices.StoreDetail.Into(new Params { message = description, imagePath = imagePath, voicePreview = voicePreview }),
            (_, _) => closed()));

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        poster.ShowFitted(p.imagePath, room);
        previewBtn.Object.Active = p.voicePreview != null;
        previewBtn.Transform.Find("Base/Text")!.Get<Label>()!.Text = Say(LocaleCodes.STORE_POP_MENU_ARTISTPACK_PREVIEW_VOICE);
        // Assigned anew at each build, so the button plays the sample of the current product.
        // Without a sample the button is inactive, which is why voicePreview is taken as present
        // here.
        previewBtn.Clicked = () => VoicePreview.Play(p.voicePreview!, this, previewBtn);
    }

    [ModuleInitializer]
    internal static void Register() => AddTemplate<StoreDetailPopup>(
        "Custom/Popup_Store_Detail", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.poster = StoreTiles.Picture("Poster").MiddleAt(0.5f, 0.5f);
        frame.InsertFirst(Pieces.Box("PosterBase", popup.poster).Sized(room.X, room.Y).High(room.Y));
        popup.previewBtn = frame.AddButton("BtnPreview", ButtonLook.Secondary);
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false);
    });
}
