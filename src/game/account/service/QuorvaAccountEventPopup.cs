/*
 * Registers and fills a popup that shows one picture and buttons without a cancel button. Register
 * hands the layout to AddTemplate when the module loads, OnBuild puts the picture from the Shown
 * params into it, and OnClickOverride notes an accepted result in LoginControl before the base
 * class handles the click.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>Tells what joining the maker's account service brings.</summary>
public sealed class QuorvaAccountEventPopup : Popup<QuorvaAccountEventPopup.QuorvaAccountEventPopupParams>
{
    public sealed class QuorvaAccountEventPopupParams : Params
    {
        public WWWFile.DownloadPath? imagePath;
    }

    const float PictureHeight = 300;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<QuorvaAccountEventPopup>(
        "Custom/Popup_QuorvaAccountEvent", PopupWidth.Medium, static (frame, popup) =>
    {
        frame.ImageBase.High(PictureHeight);
        frame.Picture.Sized(frame.InnerWidth, PictureHeight);
        popup.WithButtons(frame, hasCancel: false);
    });

    public override bool IsOffer => true;

    protected override void OnBuild()
    {
        base.OnBuild();
        ImageVisible = true;
        AccountPieces.ShowPicture(image!, Shown.imagePath);
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        // The |= can only turn the flag on, so a result that isn't ok leaves an earlier true in
        // place.
        LoginControl.isChangeLogin |= result.isOk;
        return base.OnClickOverride(go);
    }
}
