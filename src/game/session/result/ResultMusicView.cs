using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Session;

/// <summary>The song of a result, and the stars that the play has earned.</summary>
public sealed class ResultMusicView : View
{
    /// <param name="difficult">A <see cref="Difficult"/>, or <see cref="GameControl.AllSuperPerfectDifficult"/>.</param>
    public readonly record struct Params(AlbumItemView.Params musicParam, int starCount, int difficult, bool rehealsal);

    /// <summary>The names of the clips end with a number from 0, which means one star. The stars' events are numbered from 1.</summary>
    public const string StarAniName = "result_star_", FirstStarEvent = "star_1";

    public AlbumItemView album = null!;
    public ClipPlayer starAniBase = null!;
    public Image[] stars = [];
    public Sprite[] starSprites = [];
    public SceneObject sockets = null!, rehearsalMode = null!, allSuperPerfectFx = null!;

    /// <summary>The marks of the difficulties, in the order of <see cref="Difficult"/>.</summary>
    public SceneObject[] difficultyMarks = [];

    public void Refresh(Params p)
    {
        album.Refresh(p.musicParam, isHideStars: true);
        starAniBase.Object.Active = false;
        sockets.Active = !p.rehealsal;
        rehearsalMode.Active = p.rehealsal;
        allSuperPerfectFx.Active = p.difficult == GameControl.AllSuperPerfectDifficult;
        foreach (Image star in stars)
            star.Sprite = starSprites[p.difficult];
    }

    public void ShowDifficulty(Difficult difficult)
    {
        foreach ((int place, SceneObject mark) in difficultyMarks.Index())
            mark.Active = place == (int)difficult;
    }

    public void StartAnim(int starCount, bool practice)
    {
        if (starCount < 1 || practice)
            return;

        starAniBase.Object.Active = true;
        starAniBase.Play(StarAniName + (starCount - 1));
    }
}
