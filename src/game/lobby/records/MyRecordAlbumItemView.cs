/*
 * Lays out a song's cover, name, group and stars in a column, and fills them from an album's
 * Params. Make is the way to get a usable view, since it sets the fields that Refresh and
 * Destroying rely on.
 */
using Glimmerix.Music;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A song on a dark ground: its cover, and below it the name, the group and the stars that the player has earned.</summary>
public sealed class MyRecordAlbumItemView : View
{
    RawImage album = null!;
    FlowTitle musicName = null!, groupName = null!;
    SceneObject starBase = null!;
    Image[] stars = [];

    public static MyRecordAlbumItemView Make(float width, float cover)
    {
        var view = new MyRecordAlbumItemView
        {
            musicName = Widgets.Title(width, 28, Text.Button(color: Palette.Paper)).At(0.5f, 1, 0, -cover - 8),
            groupName = Widgets.Title(width, 20, Text.Small(color: Palette.PaperQuiet, align: TextAlign.Center))
                .At(0.5f, 1, 0, -cover - 36),
        };
        (Image ground, view.album) = Albums.Cover(cover);
        (view.starBase, view.stars) = Albums.Stars(Palette.Blind);
        // With a cover of 160 the name takes 168 to 196, the group 196 to 216, and the stars start
        // at 222, which leaves them 30 of the total height of 252.
        return Pieces.Box("Album", ground.At(0.5f, 1), view.musicName, view.groupName, view.starBase.At(0.5f, 1, 0, -cover - 62))
            .Sized(width, cover + 92).Add(view);
    }

    public void Refresh(AlbumItemView.Params p, bool isHideStars)
    {
        URLsControl.SetCdnTexture(album, p.albumPath, autoEnabled: true);
        musicName.SetText(p.musicName);
        groupName.SetText(p.groupName);
        starBase.Active = !isHideStars;
        for (int i = 0; i < stars.Length; i++)
        {
            // A song that is not cleared shows no star, whatever its count; a cleared one with 2
            // shows the first two.
            stars[i].Object.Active = p.isCleared && i < p.starCount;
            stars[i].Sprite = Albums.Star(p.difficult);
        }
    }

    protected override void Destroying() => album.Texture = null;
}
