/*
 * Fills a folder's row from the Param that the list cell passes to Refresh. The last Param stays
 * in shown, which tells whether the emblem has to be loaded again, and which supplies the callback
 * and the group code when the heart is pressed. A Param without an emblem path is the folder of
 * locked songs: it shows the lock instead of everything below groupOnly.
 */
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>A folder's row: the group, and how many of its stars the player has.</summary>
public sealed class SelectMusicFoldingView : View
{
    public enum EVENT { FavoriteON, FavoriteOFF }

    public sealed class Param
    {
        /// <summary>Null for the folder of locked songs.</summary>
        public WWWFile.DownloadPath? emblemPath;
        public required string starCount, groupName, playListHeader, allSuperPerfectStarCount;
        public int difficult, playListCount, groupCode, playCount;
        public bool isOpened, isFavorite;
        public required Action<EVENT, int> callbackEvent;
    }

    public required Image ground, star, arrow;
    public required RawImage emblem;
    public required SceneObject lockMark, groupOnly;
    public required Label starCount, groupName, playList, playCount, allSuperPerfectCount;
    public required FavoriteHeart heart;

    Param? shown;

    public void Refresh(Param p)
    {
        bool isGroup = p.emblemPath != null;
        // This has to run before shown is replaced. A refresh with the same path keeps the loaded
        // emblem, but after the locked folder, whose path is null, a group's emblem is loaded
        // again.
        if (isGroup && p.emblemPath != shown?.emblemPath)
            URLsControl.SetCdnTexture(emblem, p.emblemPath, autoEnabled: true);

        shown = p;
        groupOnly.Active = isGroup;
        lockMark.Active = !isGroup;
        heart.IsFavorite = p.isFavorite;
        ground.Color = p.isOpened ? Palette.Blue : Palette.BlueLip;
        arrow.Transform.LocalAngle = p.isOpened ? -90 : 0;
        star.Sprite = Albums.Star(p.difficult);
        starCount.Text = p.starCount;
        allSuperPerfectCount.Text = p.allSuperPerfectStarCount;
        (groupName.Text, playList.Text) = (p.groupName, $"{p.playListHeader} {p.playListCount}");
        playCount.Text = p.playCount.ToCommaSeparatedStringI();
    }

    protected override void WakeUp() =>
        heart.Changed = isOn => shown?.callbackEvent(isOn ? EVENT.FavoriteON : EVENT.FavoriteOFF, shown.groupCode);

    protected override void Destroying() => emblem.Texture = null;
}
