/*
 * Builds the contents of the progress popup and of the download question. Register hands both
 * builders to Popup, which supplies a frame and a popup to fill. Each builder creates its
 * controls, stores them in the popup's public fields and inserts them into the frame.
 * GaugePopup.OnBuild uses gauge, gaugeBase and tip without null checks, so a builder has to set
 * them before that runs. Both popups share the tip room.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Content;

/// <summary>The popups of downloads that a feature asks for.</summary>
static class InstallTemplates
{
    const float TipHeight = 44;

    /// <summary>
    /// The runtime calls this by itself when the module is initialized, so no other code has to
    /// call it first. The attribute demands a static method without parameters or result.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<GaugePopup>("System/Popup_Gauge", PopupWidth.Medium, Gauge);
        Popup.AddTemplate<DownloadConfirmPopup>("Custom/Popup_Download_Confirm", PopupWidth.Medium, DownloadConfirm);
    }

    static void Gauge(PopupFrame frame, GaugePopup popup)
    {
        popup.gauge = Bars.Progress(frame.InnerWidth, 20, gleams: true);
        // Wraps the bar's own object, so GaugeVisible switches off the bar alone and leaves the
        // tip room in place.
        popup.gaugeBase = new UICache(popup.gauge.Object);
        (SceneObject tipRoom, popup.tip) = Tip(frame.InnerWidth);
        popup.WithButtons(frame, hasCancel: true);
        popup.messageText = [frame.AddMessage()];
        // During a download this line carries the percentage, which InstallAssist rewrites in
        // every frame through progressCallback.
        popup.messageText[0].Style = popup.messageText[0].Style with { Size = 26, Weight = 800 };
        frame.Insert(popup.gauge.Object.High(20), tipRoom);
    }

    static void DownloadConfirm(PopupFrame frame, DownloadConfirmPopup popup)
    {
        float width = frame.InnerWidth;
        popup.albumImage = Picture("Album", 104, 104).At(0, 0.5f, 12);
        popup.groupText = Text.Small().Named("Group").Filling(132, 68, 16, 20);
        popup.musicName = Text.Header(align: TextAlign.Left).Named("Music").Filling(132, 16, 16, 56);
        popup.bgImage = Pieces.Shape("Song", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(width, 128);
        popup.downloadSize = Text.Body(lines: 3).Named("Size").Sized(width, 76);
        (SceneObject tipRoom, popup.tip) = Tip(width);
        SceneObject song = popup.bgImage.Object.With(popup.albumImage, popup.groupText, popup.musicName);
        popup.musicInfo = Pieces.Column("MusicInfo", 16, song, popup.downloadSize, tipRoom).Sized(width, 264).High(280);

        popup.artistPackImage = Picture("Product", DownloadConfirmPopup.PackRoom.X, DownloadConfirmPopup.PackRoom.Y).MiddleAt(0.5f, 0.5f);
        popup.voiceIcon = Mark("Voice", "MicrophoneOutline");
        popup.signIcon = Mark("Signature", "Draw");
        // Two marks of 44 with a gap of 8 between them give the height 96.
        SceneObject marks = Pieces.Column("Marks", 8, popup.voiceIcon, popup.signIcon).Sized(44, 96).MiddleAt(1, 0.5f, -36);
        SceneObject packStage = Spotlight.Stage(width, 184, Spotlight.Light(130), popup.artistPackImage, marks);
        popup.artistPackName = Text.Row(align: TextAlign.Center).Named("Name").Sized(width, 36);
        popup.artistPackDownload = Text.Body(lines: 3).Named("Size").Sized(width, 64);
        // The height is the sum of the parts: 184 + 36 + 64 and two gaps of 6 make 296. If a part
        // changes, both numbers below have to follow.
        popup.artistPackInfo = Pieces.Column("ArtistPackInfo", 6, packStage, popup.artistPackName, popup.artistPackDownload)
            .Sized(width, 296).High(296);

        frame.Insert(popup.musicInfo, popup.artistPackInfo);
        popup.WithButtons(frame, hasCancel: true);
    }

    /// <summary>A tip within a room of fixed size, so that nothing moves while there is no tip.</summary>
    public static (SceneObject Room, TipView Tip) Tip(float width)
    {
        Label message = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Filling();
        // The TipView sits on the inner box, not on the room, so hiding that box doesn't take the
        // room's height away.
        TipView tip = Pieces.Box("Tip", message).Filling().Add(new TipView { message = message });
        return (Pieces.Box("TipRoom", tip.Object).Sized(width, TipHeight).High(TipHeight), tip);
    }

    static RawImage Picture(string name, float width, float height)
    {
        RawImage picture = SceneObject.WithRect(name).Sized(width, height).Add<RawImage>();
        // The picture is only for show and mustn't catch touches.
        picture.Touchable = false;
        return picture;
    }

    static SceneObject Mark(string name, string icon) =>
        Pieces.Shape(name, Shapes.Pill, Palette.Blue).Sized(44, 44).Object.With(Pieces.Icon(icon, Palette.Paper).MiddleAt(0.5f, 0.5f));
}
