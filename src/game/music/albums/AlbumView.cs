using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>What every tile of a song has: its cover, and its name and group in the album's colours.</summary>
public abstract class AlbumView : View, IWaitable
{
    public class Params
    {
        public WWWFile.DownloadPath? albumPath;
        public Color bgColor, fontColor;
        public string musicName = "", groupName = "";

        /// <summary>A <see cref="Net.Difficult"/>. One above the hardest means that the song was played without a mistake.</summary>
        public int difficult;
        public bool isCleared;
    }

    public required Image fill;
    public required RawImage album;
    public required FlowTitle musicName;
    public required Label groupName;

    WWWFile.DownloadPath? shownPath;

    /// <summary>Whether the cover is shown. If nobody can see the tile, there is nothing to wait for.</summary>
    public bool IsDone => IsDestroyed || !Object.IsActiveInTree || album.Enabled;

    protected void ShowAlbum(Params p)
    {
        // A list draws its rows again after every choice. The same cover isn't loaded again, and a long title keeps scrolling.
        if (p.albumPath != shownPath || !album.Enabled)
            URLsControl.SetCdnTexture(album, shownPath = p.albumPath, handleResult: OnLoaded, autoEnabled: true);
        if (musicName.firstText.Text != p.musicName)
            musicName.SetText(p.musicName);

        fill.Color = p.bgColor;
        groupName.Text = p.groupName;
        SetTextColors(p.fontColor, p.fontColor);
    }

    public void SetTextColors(Color title, Color group)
    {
        musicName.SetColor(title);
        groupName.Color = group;
    }

    // If the cover can't be loaded, the background shows the album's colour, and nobody waits any longer.
    void OnLoaded(bool isShown, Texture? texture)
    {
        if (!isShown)
        {
            album.Texture = null;
            album.Enabled = true;
            shownPath = null;
        }
    }

    protected override void Destroying() => album.Texture = null;
}
