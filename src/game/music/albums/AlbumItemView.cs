namespace Glimmerix.Music;

/// <summary>A song's tile, with the stars that the player has earned on it.</summary>
public sealed partial class AlbumItemView : AlbumView
{
    public new sealed class Params : AlbumView.Params
    {
        public int starCount;
    }

    /// <summary>The empty places of the stars, and the stars in them.</summary>
    public SceneObject? starBase;
    public Image[] stars = [];

    public SceneObject? StarBase => starBase;

    public void Refresh(Params p, bool isHideStars)
    {
        ShowAlbum(p);
        starBase?.Active = !isHideStars;
        UpdateStar(!isHideStars && p.isCleared ? p.starCount : 0, p.difficult);
    }

    public void UpdateStar(int starCount, int difficult)
    {
        for (int i = 0; i < stars.Length; i++)
            (stars[i].Object.Active, stars[i].Sprite) = (i < starCount, Albums.Star(difficult));
    }
}
