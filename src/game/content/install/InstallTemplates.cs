using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Content;

/// <summary>The popups of downloads that a feature asks for.</summary>
static class InstallTemplates
{
    const float TipHeight = 44;

    [ModuleInitializer]
    internal static void Register()
    {
        Templates.Add("Prefabs/Popup/System/Popup_Gauge", Gauge);
        Templates.Add("Prefabs/Popup/Custom/Popup_Download_Confirm", DownloadConfirm);
    }

    static SceneObject Gauge()
    {
        var frame = new PopupFrame("Popup_Gauge", PopupWidth.Medium);
        FillBar bar = Bars.Progress(frame.InnerWidth, 20, gleams: true);
        (SceneObject tipRoom, TipView tip) = Tip(frame.InnerWidth);
        var gauge = new GaugePopup { gaugeBase = new UICache(bar.Object), gauge = bar, tip = tip };
        GaugePopup popup = frame.Serve(gauge).WithButtons(frame, hasCancel: true);
        popup.messageText = [frame.AddMessage()];
        popup.messageText[0].Style = popup.messageText[0].Style with { Size = 26, Weight = 800 };
        frame.Insert(bar.Object.High(20), tipRoom);
        return frame.Root;
    }

    static SceneObject DownloadConfirm()
    {
        var frame = new PopupFrame("Popup_Download_Confirm", PopupWidth.Medium);
        float width = frame.InnerWidth;

        RawImage album = Picture("Album", 104, 104).At(0, 0.5f, 12);
        Label group = Text.Small().Named("Group").Filling(132, 68, 16, 20);
        Label music = Text.Header(align: TextAlign.Left).Named("Music").Filling(132, 16, 16, 56);
        Image ground = Pieces.Shape("Song", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(width, 128);
        Label musicSize = Text.Body(lines: 3).Named("Size").Sized(width, 76);
        (SceneObject tipRoom, TipView tip) = Tip(width);
        SceneObject song = ground.Object.With(album, group, music);
        SceneObject musicInfo = Pieces.Column("MusicInfo", 16, song, musicSize, tipRoom).Sized(width, 264).High(280);

        RawImage product = Picture("Product", DownloadConfirmPopup.PackRoom.X, DownloadConfirmPopup.PackRoom.Y).MiddleAt(0.5f, 0.5f);
        SceneObject voice = Mark("Voice", "MicrophoneOutline"), sign = Mark("Signature", "Draw");
        SceneObject marks = Pieces.Column("Marks", 8, voice, sign).Sized(44, 96).MiddleAt(1, 0.5f, -36);
        SceneObject packStage = Spotlight.Stage(width, 184, Spotlight.Light(130), product, marks);
        Label packName = Text.Row(align: TextAlign.Center).Named("Name").Sized(width, 36);
        Label packSize = Text.Body(lines: 3).Named("Size").Sized(width, 64);
        SceneObject artistPackInfo = Pieces.Column("ArtistPackInfo", 6, packStage, packName, packSize).Sized(width, 296).High(296);

        frame.Insert(musicInfo, artistPackInfo);
        return frame.Serve(new DownloadConfirmPopup
        {
            musicInfo = musicInfo, bgImage = ground, albumImage = album, groupText = group, musicName = music,
            downloadSize = musicSize, tip = tip,
            artistPackInfo = artistPackInfo, artistPackImage = product, voiceIcon = voice, signIcon = sign,
            artistPackName = packName, artistPackDownload = packSize,
        }).WithButtons(frame, hasCancel: true).Object;
    }

    /// <summary>A tip within a room of fixed size, so that nothing moves while there is no tip.</summary>
    public static (SceneObject Room, TipView Tip) Tip(float width)
    {
        Label message = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Filling();
        TipView tip = Pieces.Box("Tip", message).Filling().Add(new TipView { message = message });
        return (Pieces.Box("TipRoom", tip.Object).Sized(width, TipHeight).High(TipHeight), tip);
    }

    static RawImage Picture(string name, float width, float height)
    {
        RawImage picture = SceneObject.WithRect(name).Sized(width, height).Add<RawImage>();
        picture.Touchable = false;
        return picture;
    }

    static SceneObject Mark(string name, string icon) =>
        Pieces.Shape(name, Shapes.Pill, Palette.Blue).Sized(44, 44).Object.With(Pieces.Icon(icon, Palette.Paper).MiddleAt(0.5f, 0.5f));
}
