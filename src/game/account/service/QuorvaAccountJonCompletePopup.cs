/*
 * Lays out and fills the last step of joining: the step bar, four texts with the third inside a
 * gift tile, and a picture beside them. The template keeps the labels in contents and the picture
 * in giftImage. OnBuild then names the steps, marks the last one as reached and copies the params
 * into those controls.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Accounts.AccountPieces;

namespace Glimmerix.Accounts;

/// <summary>Says that the account is made, and where its gift is.</summary>
public sealed class QuorvaAccountJonCompletePopup : Popup<QuorvaAccountJonCompletePopup.PopupParams>
{
    public sealed class PopupParams : Params
    {
        public string? join, verify, joinComplete, completeContent1, completeContent2, completeContent3, completeContent4;
        public WWWFile.DownloadPath? imagePath;
    }

    /// <summary>
    /// The names are empty at first because the template places the bar before any params are read;
    /// OnBuild names the steps.
    /// </summary>
    readonly JoinSteps steps = new("", "", "");
    Label[] contents = [];
    RawImage giftImage = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<QuorvaAccountJonCompletePopup>(
        "Custom/Popup_QuorvaAccountJoinComplete", PopupWidth.Large, static (frame, popup) =>
    {
        popup.WithButtons(frame, hasCancel: false);
        // The order must follow completeContent1 to completeContent4, since OnBuild pairs labels
        // and texts by position. The third label goes into the gift tile below.
        Label[] lines = popup.contents =
        [
            Text.Header().Sized(SideWidth, 48), Text.Body().Sized(SideWidth, 48), Text.Row().Filling(88, 4, 20, 4),
            Text.Body(color: Palette.InkQuiet).Sized(SideWidth, 44),
        ];
        SceneObject gift = Tickets.Tile("Gift", SideWidth, 84, Pieces.Good("c-gift", 52).MiddleAt(0, 0.5f, 48), lines[2]);
        popup.giftImage = BesidePoster(
            frame, popup.steps.Root.At(0.5f, 1), Pieces.Column("Lines", 8, lines[0], lines[1], gift, lines[3]).Filling(0, 76, 0, 80));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        steps.Name(Shown.join, Shown.verify, Shown.joinComplete);
        // Steps count from 0, so 2 is the third one, named by joinComplete.
        steps.Reach(2);
        string?[] texts = [Shown.completeContent1, Shown.completeContent2, Shown.completeContent3, Shown.completeContent4];
        // Zip stops at the shorter list, so a fifth text without a fifth label would be dropped
        // silently. A null text empties its label.
        foreach ((Label line, string? text) in contents.Zip(texts))
            line.Text = text ?? "";
        ShowPicture(giftImage, Shown.imagePath);
    }
}
