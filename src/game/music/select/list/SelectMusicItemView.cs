/*
 * Fills a song's row from the Params that the list cell passes to Refresh. Refresh decides between
 * mission, challenge and lock, hands the song's own data to the album view, and leaves colours and
 * slide to ShowSelection and the tries to ShowChallenge. The last Params stays in shown, which
 * tells whether the same song was already chosen, and from which Report takes the callback and the
 * song's code.
 */
using Glimmerix.Session;
using Glimmerix.Settings;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The row of a song. When it is chosen, it gets the colour of paper and slides out.</summary>
public sealed class SelectMusicItemView : View
{
    public enum EVENT { GiveUpChallenge, FavoriteON, FavoriteOFF, Anniversary, Info }

    public sealed class Params
    {
        public short musicCode;
        public bool isSelected, isFavorite, isAnniversary;

        /// <summary>Whether it is the next song to unlock, by clearing it.</summary>
        public bool isMission;
        public bool isChallenge, isLocked, isPriorCleared, isContentsOn, isContentsAllCollect;

        /// <summary>How many tries of the challenge are left.</summary>
        public int challengeCount;
        public int playCount;
        public required AlbumItemView.Params itemParams;
        public required Action<EVENT, short> callbackEvent;
    }

    static readonly Color socketOnNight = Color.Parse("4A56C4");

    /// <summary>The animation with which the row slides out.</summary>
    public required ClipPlayer anim;
    public required Image ground;
    public required SceneObject selectedMarks, played, lockBase, newlockBase, missionBase, challengeBase;
    public required AlbumItemView album;
    public required Label playedCountText, challengeScoreText;

    /// <summary>One dot for each try of the challenge.</summary>
    public required Image[] challengeCount;
    public required Button challengeX, anniversary, detail;
    public required SceneObject anniversaryAnim, detailBtnNormal, detailBtnMusicContent, collectComplete;
    public required FavoriteHeart heart;

    // The parts whose colour depends on the ground.
    public required Graphic[] inked, quiet, sockets;

    Params? shown;

    public void Refresh(Params p)
    {
        // A mission goes before a challenge, and a challenge before a lock. A challenge without
        // tries left no longer counts, so a locked song with challengeCount 0 shows its lock
        // again.
        bool isChallenge = !p.isMission && p.isChallenge && p.challengeCount > 0, isLocked = p.isLocked && !p.isMission && !isChallenge;
        album.Refresh(p.itemParams, isHideStars: p.isMission || isChallenge || isLocked);
        // This needs the old value of shown, so it comes before the assignment. The code is
        // compared as well, because a cell is reused for other songs: a newly chosen song has to
        // slide out even if the cell's last song was chosen too.
        ShowSelection(p.isSelected, wasSelected: shown is { isSelected: true } && shown.musicCode == p.musicCode);
        shown = p;

        missionBase.Active = p.isMission;
        lockBase.Active = isLocked;
        newlockBase.Active = !p.isPriorCleared;
        // The play count follows the stars, so this is read after album.Refresh, which was told
        // whether to hide them.
        played.Active = album.StarBase!.Active;
        playedCountText.Text = p.playCount.ToCommaSeparatedStringI();
        challengeBase.Active = isChallenge && !GameControl.RehearsalModeState;
        if (isChallenge)
            ShowChallenge(p);

        detailBtnNormal.Active = !p.isContentsOn;
        detailBtnMusicContent.Active = p.isContentsOn;
        collectComplete.Active = p.isContentsAllCollect;
        anniversary.Object.Active = p.isAnniversary;
        anniversaryAnim.Active = !Setting.IsLowQuality;
        heart.IsFavorite = p.isFavorite;
    }

    void ShowSelection(bool isSelected, bool wasSelected)
    {
        ground.Color = isSelected ? Palette.Paper : Palette.SurfaceRaised;
        selectedMarks.Active = isSelected;
        (Color ink, Color quietInk) = isSelected ? (Palette.Ink, Palette.InkQuiet) : (Palette.Paper, Palette.PaperQuiet);
        album.SetTextColors(ink, quietInk);
        Paint(inked, ink);
        Paint(quiet, quietInk);
        Paint(sockets, isSelected ? Palette.PaperEmpty : socketOnNight);
        // A row that stays chosen is already out. Without this return, each refresh would play its
        // slide again.
        if (isSelected && wasSelected)
            return;

        // This also runs for a row that is not chosen, so that a reused or deselected row does not
        // stay out.
        anim.Stop();
        anim.Sample();
        if (isSelected)
            anim.Play();

        static void Paint(Graphic[] parts, Color color)
        {
            foreach (Graphic part in parts)
                part.Color = color;
        }
    }

    void ShowChallenge(Params p)
    {
        challengeScoreText.Text = GameControl.ChallengeMission.TargetScore.ToCommaSeparatedStringI();
        challengeX.Interactable = p.isSelected;
        // With 2 tries left, dots 0 and 1 are coral and the others look like empty star sockets.
        // ShowSelection has to paint the sockets first, and there must be at least one.
        for (int i = 0; i < challengeCount.Length; i++)
            challengeCount[i].Color = i < p.challengeCount ? Palette.Coral : sockets[0].Color;
    }

    protected override void WakeUp()
    {
        heart.Changed = isOn => Report(isOn ? EVENT.FavoriteON : EVENT.FavoriteOFF);
        challengeX.Clicked += () => Report(EVENT.GiveUpChallenge);
        anniversary.Clicked += () => Report(EVENT.Anniversary);
        detail.Clicked += () => Report(EVENT.Info);
    }

    /// <summary>
    /// The song is looked up when the button is pressed, so the handlers are connected once and
    /// still fit each song that the cell shows later. Before the first Refresh, nothing is sent.
    /// </summary>
    void Report(EVENT what) => shown?.callbackEvent(what, shown.musicCode);
}
