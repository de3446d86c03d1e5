/*
 * Builds the outcome popup with all three verdicts in it and lets one of them appear. Register
 * lays out the parts once as a template; OnBuild fills in the texts and pictures, hides the
 * verdicts, blocks the buttons and starts the wait. When that ends, its callback reveals the
 * verdict for the state, calls Perform and plays the sound. OnPerformed adds the sweep of light
 * for a win.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>Shows the player, and a second later the outcome of the battle. The buttons work only after that.</summary>
public sealed class MusicBattleJudgmentPopup : HeldPopup<MusicBattleJudgmentPopup.Params>
{
    /// <summary>
    /// FaceX and FaceY are the common centre of portrait, disc and light, and the crown is placed
    /// relative to them. WordX centres both the verdict and the score, and the clip for a defeat
    /// uses it too.
    /// </summary>
    const float WaitTime = 1, StageHeight = 236, FaceX = 124, FaceY = 4, WordX = 364;

    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? profilePath, albumImage;
        public required NickName.Params nicknameParam;
        public string musicTitle = "", score = "";
        /// <summary>
        /// Null means that the verdict appears without a sound.
        /// </summary>
        public Action? playJudgmentSound;
        public MusicBattleResultState state;
    }

    /// <summary>
    /// Each key is a time, a value and an easing. The word shrinks from 2.4 times its size to 0.94
    /// within 0.2 seconds and settles at 1, while the crown stays at 0 until 0.3 seconds and is
    /// full size at 0.75.
    /// </summary>
    static readonly Clip wins = new Clip("Win", 1)
        .Scale("Word", (0, 2.4f, Easing.In), (0.2f, 0.94f, Easing.Out), (0.34f, 1))
        .Scale("Crown", (0, 0, Easing.Hold), (0.3f, 0.2f, Easing.Overshoot), (0.75f, 1));

    static readonly Clip draws = new Clip("Draw", 0.7f).Scale("Word", (0, 0.2f, Easing.Overshoot), (0.45f, 1));

    /// <summary>
    /// The last key must equal the place that Verdict gives the word, (WordX, 38), or it would come
    /// to rest elsewhere than in the other verdicts. The tilt begins at 0.4 seconds, before the
    /// move ends at 0.7.
    /// </summary>
    static readonly Clip loses = new Clip("Lose", 0.9f)
        .Move("Word", (0, new Vector2(WordX, 120), Easing.Out), (0.7f, new Vector2(WordX, 38)))
        .Turn("Word", (0.4f, 0, Easing.Out), (0.9f, -4));

    /// <summary>
    /// The empty name addresses the playing object itself. It starts at -160, where Register puts
    /// it: at a width of 200 its right edge is then at -60, outside the stage.
    /// </summary>
    static readonly Clip sweeps = new Clip("Sweep", 0.9f)
        .Move("", (0, new Vector2(-160, 0), Easing.InOut), (0.9f, new Vector2(720, 0)));

    public NickName nickname = null!;
    public Profile profile = null!;
    public RawImage album = null!;
    public Label musicText = null!, score = null!;

    /// <summary>The animations for win, draw and defeat, in the order of <see cref="MusicBattleResultState"/>.</summary>
    public ClipPlayer[] verdicts = [];

    public SceneObject light = null!;
    public ClipPlayer winSweepAnim = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattleJudgmentPopup>("Custom/Popup_MusicBattle_Judgment", PopupWidth.Medium, static (frame, popup) =>
        {
            // Belongs to the win verdict alone, so it appears and vanishes with that box.
            Image crown = SeasonArt.Crown(72).MiddleAt(0, 0.5f, FaceX - 44, FaceY + 76);
            crown.Transform.LocalAngle = 28;
            popup.verdicts =
            [
                Verdict(wins, MUSIC_BATTLE_VERDICT_WIN, Palette.Marigold, crown),
                Verdict(draws, MUSIC_BATTLE_VERDICT_DRAW, Palette.FocusOnNight),
                Verdict(loses, MUSIC_BATTLE_VERDICT_LOSE, Palette.PaperQuiet),
            ];
            popup.light =
                Box("Won", Spotlight.Light(130).MiddleAt(0, 0.5f, FaceX, FaceY), Widgets.Sparks(frame.InnerWidth, StageHeight)).Filling();
            popup.profile = Faces.Profile(128).MiddleAt(0, 0.5f, FaceX, FaceY);
            popup.nickname = Faces.NickName(200, 28, static () => Text.Row(color: Palette.Paper, align: TextAlign.Center))
                .MiddleAt(0, 0, FaceX, 26);
            popup.score = Text.Number(size: 46, color: Palette.Paper, align: TextAlign.Center).Named("Score").Sized(288, 60)
                .MiddleAt(0, 0.5f, WordX, -32);
            popup.winSweepAnim = Picture("Sweep", Shapes.Glow).Sized(200, 520).MiddleAt(0, 0.5f, -160).Object.Plays(sweeps, atOnce: false);

            (Image cover, popup.album) = Albums.Cover(48);
            popup.musicText = Text.Row().Named("Song").AsName().Filling(80, 0, 16);
            popup.WithButtons(frame.Insert(
                Spotlight.Stage(frame.InnerWidth, StageHeight,
                [
                    popup.light, Scenery.SplitDisc(76, Palette.Coral, Palette.Marigold).MiddleAt(0, 0.5f, FaceX, FaceY), popup.profile,
                    popup.nickname, popup.score, .. popup.verdicts, popup.winSweepAnim,
                ]),
                Tickets.Tile("Played", frame.InnerWidth, 64, cover.At(0, 0.5f, 18), popup.musicText).High(64)), hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        // The template holds all outcomes at once, so everything that would give the result away
        // is hidden before the wait begins.
        foreach (SceneObject hidden in (ReadOnlySpan<SceneObject>)[light, .. verdicts])
            hidden.Active = false;
        profile.UpdateFace(p.profilePath);
        nickname.SetNickName(p.nicknameParam);
        URLsControl.SetCdnTexture(album, p.albumImage, autoEnabled: true);
        (musicText.Text, score.Text) = (p.musicTitle, p.score);

        // Closes both ways out, the OK button and the back button, so the popup can't be left
        // before the verdict.
        BtnOkEnable = false;
        p.backBtnLock = true;
        anim = verdicts[(int)p.state];
        Wait.Active(WaitTime, isUsingLock: true, _ =>
        {
            // During the wait the popup may have been destroyed, closed or filled with other
            // parameters. The verdict of this call must not appear then.
            if (!this.IsAlive() || !IsOpened || Shown != p)
                return;

            (anim.Object.Active, light.Active) = (true, p.state == MusicBattleResultState.Win);
            Perform();
            p.playJudgmentSound?.Invoke();
        });
    }

    protected override void OnPerformed()
    {
        if (Shown.state == MusicBattleResultState.Win)
            winSweepAnim.Play();
    }

    /// <summary>
    /// The box takes the clip's name, and the label must be called Word because the clips find it
    /// by that name. With atOnce off, the clip waits until it is started.
    /// </summary>
    static ClipPlayer Verdict(Clip clip, int text, Color color, params ReadOnlySpan<SceneObject> more)
    {
        Label word = Text.Header(Say(text), color).Named("Word").Sized(280, 68).MiddleAt(0, 0.5f, WordX, 38);
        word.Style = word.Style with { Size = 46, Weight = 900 };
        return Box(clip.Name, word).With(more).Filling().Plays(clip, atOnce: false);
    }
}
