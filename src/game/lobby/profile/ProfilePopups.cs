/*
 * Shows a profile picture in a spotlight above a popup's message, and in the equipment popup a
 * background beside it. Fill creates the picture and has to run in the template, because OnBuild
 * already uses it. The equipment popup makes its background first and hands it to Fill, and its
 * OnBuild adds its own values after those of the base class.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A notice about one profile picture, which is shown in a spotlight above the message.</summary>
public class ProfilePopup : Popup<ProfilePopup.Params>
{
    const float StageHeight = 188;

    public new class Params : Popup.Params
    {
        public string? artistName;
        public WWWFile.DownloadPath? profilePath;
    }

    public Profile profile = null!;

    /// <param name="beside">An object that is shown beside the picture, if any.</param>
    public void Fill(PopupFrame frame, bool hasCancel, SceneObject? beside = null)
    {
        this.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel);
        profile = Faces.Profile(128, Palette.Marigold, caption: Palette.Paper);
        SceneObject row = Pieces.Row("Row", 40, profile.Object).Filling(0, 24);
        if (beside != null)
            row.With(beside);

        frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, StageHeight, Spotlight.Light(150), row));
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        profile.UpdateFace(Shown.profilePath);
        profile.UpdateProfileName(Shown.artistName);
    }
}

/// <summary>Asks whether to use this picture. A new player also sees the background that they have chosen.</summary>
public sealed class ProfileEquipmentPopup : ProfilePopup
{
    public new sealed class Params : ProfilePopup.Params
    {
        public bool isTutorial;
        public string? bgName;
        public WWWFile.DownloadPath? bgPath;
    }

    public ChangeBgItem bg = null!;
    public Label bgName = null!;
    public SceneObject bgBase = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<ProfileEquipmentPopup>(
        "Custom/Popup_Profile_Equipment", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.bg = ChangeBgItem.Make(228);
        // The offset equals that of the caption in Faces.Profile, -20 - 6 = -26. Both pictures are
        // 128 high, so the two names line up.
        popup.bgName = Text.Small(color: Palette.Paper, align: TextAlign.Center).AsName().Sized(228, 20).At(0.5f, 0, 0, -26);
        popup.bgBase = Pieces.Box("ProfileBg", popup.bg, popup.bgName).Sized(228, 128);
        popup.Fill(frame, hasCancel: true, popup.bgBase);
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        // Shown has the base class's type here, so this popup must be opened with its own Params
        // or the cast throws.
        var p = (Params)Shown;
        bgBase.Active = p.isTutorial;
        BtnXVisible = !p.isTutorial;
        bgName.Text = p.bgName ?? "";
        bg.UpdateBG(p.bgPath);
    }

    public override void OnBack()
    {
        // In the tutorial the X is hidden, and going back counts as a press on the cancel button.
        // That button exists because Register asks for it with hasCancel.
        if (BtnXVisible)
            base.OnBack();
        else
            OnClick(btnCancel!.button);
    }
}
