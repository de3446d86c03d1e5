/*
 * Presents a song's cover, name and new score on a stage, with the player's face, name and class
 * in a strip of their own. Register builds the pieces and names those that the clip moves: Album,
 * Score and World. OnRefresh fills them from the Params and ends with Perform, which plays the
 * clip and locks OK until it has ended. Destroying takes the texture off the cover.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>Shows a new best score of a song: the player's own, or the world record.</summary>
public sealed class NewRecordPopup : HeldPopup<NewRecordPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath, albumPath;
        public short specialUserCode;
        public string nickname = "", className = "", musicName = "", score = "";

        /// <summary>The class whose trophy is shown; -1 for none.</summary>
        public int trophyIndex;

        /// <summary>
        /// Switches only the laurel and its light on; the rest of the popup is the same for both
        /// kinds of record.
        /// </summary>
        public bool isWorldRecord;
    }

    /// <summary>
    /// The pieces land one after another: the cover at 0.1 s, the score at 0.45 s and the laurel at
    /// 0.55 s, if it is active.
    /// </summary>
    static readonly Clip show = new Clip("Show", 1.1f).Lands("Album", 0.1f).Lands("Score", 0.45f).Lands("World", 0.55f);

    public SceneObject iconLight = null!;
    public Profile profile = null!;
    public NickName nickname = null!;
    public LeagueClassView leagueClass = null!;
    public RawImage album = null!;
    public Label musicName = null!, score = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<NewRecordPopup>("Custom/Popup_New_Record", PopupWidth.Medium, static (frame, popup) =>
        {
            (Image cover, popup.album) = Albums.Cover(136);
            popup.musicName = Text.Button(color: Palette.Paper).Named("Song").Sized(290, 56).MiddleAt(0, 0.5f, 362, 36);
            popup.score = Text.Number(size: 46, color: Palette.Marigold, align: TextAlign.Center).Named("Score").Sized(300, 60)
                .MiddleAt(0, 0.5f, 362, -24);
            popup.iconLight = Box("World", LeaguePieces.Light(190), Picture("Laurel", LeagueArt.Laurel(0, scale: 1.7f)))
                .MiddleAt(0, 0.5f, 182, 62);
            SceneObject stage = Spotlight.Stage(frame.InnerWidth, 224,
                Spotlight.Light(120).MiddleAt(0, 0.5f, 120), cover.Named("Album").MiddleAt(0, 0.5f, 120), popup.iconLight, popup.musicName,
                popup.score);
            popup.anim = stage.Plays(show, atOnce: false);

            popup.leagueClass = LeaguePieces.Trophy(48).MiddleAt(1, 0.5f, -40);
            // Ends 72 from the right edge, which clears the trophy: that is 48 wide with its
            // middle 40 from the edge, so it reaches to 64.
            popup.leagueClass.className = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Named("ClassName").Sized(140, 24)
                .At(1, 0.5f, -72);
            (SceneObject owner, popup.profile, popup.nickname) =
                LeaguePieces.Owner(frame.InnerWidth, popup.leagueClass, popup.leagueClass.className);
            popup.WithButtons(frame.Insert(stage, owner), hasCancel: false);
        });

    protected override void OnRefresh()
    {
        base.OnRefresh();
        profile.UpdateFace(Shown.profilePath);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(Shown.nickname, Shown.specialUserCode));
        leagueClass.ShowClass(Shown.trophyIndex, useLight: false, Shown.className);
        leagueClass.ResetLeaguePosition();
        URLsControl.SetCdnTexture(album, Shown.albumPath, autoEnabled: true);
        musicName.Text = Shown.musicName;
        score.Text = Shown.score;
        iconLight.Active = Shown.isWorldRecord;
        // Comes last, so that the clip starts on filled pieces. It rewinds, so a further refresh
        // plays the clip from its start again.
        Perform();
    }

    protected override void Destroying()
    {
        // Skips the assignment if Live returns null. Only the reference is dropped here; the
        // texture itself is not disposed of.
        album.Live()?.Texture = null;
        base.Destroying();
    }
}
