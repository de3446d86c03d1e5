/*
 * Draws one slot from its Params and hands a press to the action in them. Refresh sets each part
 * anew, because the list reuses its rows for other items.
 */
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>A photo or video of a song: locked, ready to be unlocked, or the player's.</summary>
public sealed class MusicInfoContentsItemView : View
{
    public sealed record Params(WWWFile.DownloadPath? photoImg, string name, bool isVideo, bool isNew, bool isLock, Action onClickSlot);

    public required Button button;
    public required RawImage photo;
    public required Label nameText;
    public required SceneObject videoMark, newMark, lockMark;

    public void Refresh(Params p)
    {
        // Without a path the image is hidden, or a reused slot would keep the photo of its earlier
        // item.
        photo.Object.Active = p.photoImg != null;
        if (p.photoImg != null)
            URLsControl.SetCdnTexture(photo, p.photoImg, autoEnabled: true);
        nameText.Text = p.name;
        videoMark.Active = p.isVideo;
        newMark.Active = p.isNew;
        lockMark.Active = p.isLock;
        // This replaces the action of the earlier item.
        button.Clicked = p.onClickSlot;
    }

    protected override void Destroying() => photo.Texture = null;
}
