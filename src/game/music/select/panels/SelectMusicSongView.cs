using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The chosen song's cover, title and group.</summary>
public sealed class SelectMusicSongView : View
{
    public required RawImage album, emblem;
    public required FlowTitle title;
    public required Label groupName;

    /// <summary>Covers the start button and explains why the song can't be started.</summary>
    public required SceneObject sign;
    public required Label hint;

    /// <param name="whyNoStart">Empty for a song that can be started.</param>
    public void Refresh(MusicControl.Data? song, string whyNoStart)
    {
        title.SetText(song?.MusicName ?? "");
        groupName.Text = song?.DisplayGroupName ?? "";
        hint.Text = whyNoStart;
        sign.Active = whyNoStart != "";
        Show(album, song?.AlbumImagePath);
        Show(emblem, song?.Group?.EmblemImagePath);

        static void Show(RawImage picture, WWWFile.DownloadPath? path)
        {
            picture.Object.Active = path != null;
            if (path != null)
                URLsControl.SetCdnTexture(picture, path, autoEnabled: true);
        }
    }

    protected override void Destroying() => album.Texture = emblem.Texture = null;
}
