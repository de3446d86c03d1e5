/*
 * Fills a popup from its Params in one of two layouts, for a song or for an artist pack. OnBuild
 * switches the two groups of scene objects by Params.type and then calls ShowMusic or
 * ShowArtistPack, which read their own fields and the shared downloadSize. Both hand their picture
 * to URLsControl, and Destroying clears both textures, whichever was used. Only a song sets up the
 * tips, but OnClose stops them for either kind.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Content;

/// <summary>Asks before a download, and shows what it brings: a song, or an artist's voice and signature.</summary>
public sealed class DownloadConfirmPopup : Popup<DownloadConfirmPopup.Params>
{
    public enum TYPE { Music, ArtistPack }

    /// <summary>The largest size of a pack's picture.</summary>
    public static readonly Vector2 PackRoom = new(320, 128);

    public new sealed class Params : Popup.Params
    {
        /// <summary>
        /// Decides which of the fields below are read. If the caller doesn't set it, it is Music,
        /// the enum's zero value.
        /// </summary>
        public TYPE type;

        /// <summary>The question, with the size in it.</summary>
        public string? downloadSize;

        // For a song:
        public WWWFile.DownloadPath? albumPath;
        public string? groupName, musicName;
        public Color32 bgColor, nameColor;

        /// <summary>Seconds until the first tip, and how long each one is shown.</summary>
        public float tipDelayTime, tipDisplayTerm;
        public TipView.OnMessageCallback? delegateTipMessage;

        // For an artist pack:
        public WWWFile.DownloadPath? artistPackIconPath;
        public string? artistPackName;
        public bool isOnVoice, isOnSign;
    }

    public SceneObject musicInfo = null!, artistPackInfo = null!, voiceIcon = null!, signIcon = null!;
    public Image bgImage = null!;
    public RawImage albumImage = null!, artistPackImage = null!;
    public Label groupText = null!, musicName = null!, downloadSize = null!, artistPackName = null!, artistPackDownload = null!;
    public TipView tip = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        musicInfo.Active = Shown.type == TYPE.Music;
        artistPackInfo.Active = Shown.type == TYPE.ArtistPack;
        if (Shown.type == TYPE.Music)
            ShowMusic(Shown);
        else
            ShowArtistPack(Shown);
    }

    protected override void OnClose() => tip.Stop();

    protected override void Destroying()
    {
        albumImage.Texture = artistPackImage.Texture = null;
        base.Destroying();
    }

    void ShowMusic(Params p)
    {
        URLsControl.SetCdnTexture(albumImage, p.albumPath, autoEnabled: true);
        // A missing text empties its label, so that no earlier or placeholder text stays visible.
        groupText.Text = p.groupName ?? "";
        musicName.Text = p.musicName ?? "";
        downloadSize.Text = p.downloadSize ?? "";
        bgImage.Color = p.bgColor;
        groupText.Color = p.nameColor;
        musicName.Color = p.nameColor;
        tip.Setup(p.tipDelayTime, p.tipDisplayTerm, p.delegateTipMessage);
    }

    void ShowArtistPack(Params p)
    {
        // The picture is sized from its texture, so it can be shrunk into PackRoom only in the
        // callback, once the load has a result.
        URLsControl.SetCdnTexture(artistPackImage, p.artistPackIconPath, handleResult: Fit, autoSize: true, autoEnabled: true);
        artistPackName.Text = p.artistPackName ?? "";
        artistPackDownload.Text = p.downloadSize ?? "";
        (voiceIcon.Active, signIcon.Active) = (p.isOnVoice, p.isOnSign);

        void Fit(bool isShown, Texture? picture) => artistPackImage.Object.Rect.ShrinkInto(PackRoom);
    }
}
