using Glimmerix.App;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The chosen song's cover, title and group.</summary>
public sealed class SelectMusicSongView : View
{
    public required RawImage album, emblem;
    public required FlowTitle title;
    public required Label groupName;

    /// <summary>Says in the deck's place why there is none.</summary>
    public required Label hint;

    public void Refresh(MusicControl.Data? song)
    {
        title.SetText(song?.MusicName ?? "");
        groupName.Text = song?.DisplayGroupName ?? "";
        hint.Text = song is null ? LocaleControl.GetString(LocaleCodes.SELECT_MUSIC_PICK_A_SONG)
            : GameControl.IsPriorCleared(song) ? ""
            : LocaleText.Fill(LocaleCodes.MUSIC_CONTENT_POPUP_DESC_MUSIC_UNLOCK, song.PriorMusic?.MusicName);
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
