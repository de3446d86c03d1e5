/*
 * Builds the loading screen as one tree of objects and fills the fields of an IngameLoadingView on
 * the way. The module initializer registers Build under the scene's path, and Build puts four
 * full-size layouts beside each other on one canvas: normal, star league, sync and hidden. The
 * helpers return finished pieces, and the assignments inside the argument lists both place a piece
 * and hand it to the view. Nothing here chooses a layout or sets the song, scores or goal; the
 * view does that later through those fields.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Play;

/// <summary>The loading screen: a record in front of its disc, the scores to beat beside it, and the progress bar over the crowd.</summary>
static class IngameLoadingTemplate
{
    /// <summary>
    /// Column is the middle of the text column and Wide its width, so its left edge is 836 - 250 =
    /// 586. The positions given to InFrame are middles, which is why the pieces that align left add
    /// half their own width.
    /// </summary>
    const float Column = 836, Wide = 500, RecordHeight = 104;

    /// <summary>
    /// The disc colours of the normal layout and the lessons. Song has parameters with the same
    /// names, which hide these.
    /// </summary>
    static readonly Color left = Color.Parse("FF6F69"), right = Color.Parse("FFD36B");

    /// <summary>
    /// The runtime calls this before other code of the module is used, so no explicit call is
    /// needed. The key uses the same SceneName entry as the root object in Build.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.IngameLoading], Build);

    static SceneObject Build()
    {
        // The view exists before the tree because the arguments below write into it. It is
        // attached only in the last statement, when the layouts, records and bar that its WakeUp
        // uses are set.
        var view = new IngameLoadingView();
        // The right column keeps gaps of 12: the records have their middles at 264 and 264 + 104 +
        // 12 = 380, so the second ends at 432, and the goal, 64 high around 476, begins at 444.
        SceneObject sheet = Box("Canvas",
            Scenery.DuskSky(),
            view.normalBase = Layout("Normal",
                view.normalMusicTop = Song(left, right, titleRow: 80),
                view.workdRecord = Record("WorldRecord", "i-rank").InFrame(Column, 264),
                view.myRecord = Record("MyRecord", "i-heart").InFrame(Column, 264 + RecordHeight + 12),
                Goal(view).InFrame(Column, 476)),
            view.quorvaBase = Layout("StarLeague",
                view.quorvaMusicTop =
                    Song(Color.Parse("9B5CF6"), right, titleRow: 260, Faces.Emblem(96, 96).InFrame(Column - Wide / 2 + 48, 180))),
            view.syncBase = Layout("Sync",
                view.syncTutorial = Lesson("Tutorial", "gem", Say(LESSON_LOADING_TITLE), Say(LESSON_LOADING_TEXT)),
                view.syncCheckYour = Lesson("CheckYour", "phones", Say(TIMING_LOADING_TITLE), Say(TIMING_LOADING_TEXT))),
            view.hiddenBase = Hidden(view),
            Scenery.Crowd(),
            view.loadingGauge = Bars.Progress(720, 14, Palette.Marigold, onNight: true).At(0.5f, 0, 0, 14));
        view.canvases = [sheet.Add<Canvas>()];
        return new SceneObject(SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.IngameLoading]).With(sheet).Add(view);
    }

    /// <summary>
    /// Each layout has its own group and opening animation, apart from the sky, the crowd and the
    /// progress bar, which are its siblings.
    /// </summary>
    static SceneObject Layout(string name, params ReadOnlySpan<SceneObject> parts)
    {
        SceneObject layout = Box(name, parts).Filling();
        layout.Add<CanvasGroup>();
        layout.Add(new ClipPlayer { PlaysAutomatically = true }).Add(Moves.ScreenOpens);
        return layout;
    }

    /// <summary>The layout for a hidden song. Its pictures are square.</summary>
    static SceneObject Hidden(IngameLoadingView view)
    {
        // Disabled until there is a picture to show; ShowHiddenLayout asks for it to be enabled
        // with the texture.
        view.hidden = SceneObject.WithRect("Picture").Filling().Add(new RawImage { Touchable = false, Enabled = false });
        view.hidden.Object.Add(new CoverScreen { Shape = Vector2.One });
        return Layout("Hidden", view.hidden, Message(Say(HIDDEN_SONG_TITLE), Say(HIDDEN_SONG_TEXT)));
    }

    /// <summary>
    /// The titleRow is the middle of the difficulty pill; the title follows 44 below and the group
    /// 84 below. A row of 80 gives 124 and 164, and a row of 260 gives 304 and 344.
    /// </summary>
    static LoadingMusicTop Song(Color left, Color right, float titleRow, Emblem? emblem = null)
    {
        (SceneObject sleeve, RawImage album) = Albums.Sleeve(252);
        Label title = Text.Header(color: Palette.Paper, align: TextAlign.Left).Named("MusicName").Sized(Wide, 48);
        // A long name shrinks from 34 down to 20 on its single line instead of wrapping into the
        // group name below.
        title.Style = title.Style with { Size = 34, MaxLines = 1, Wrap = false, MinSize = 20 };
        Label group = Text.Button(color: Palette.PaperQuiet, align: TextAlign.Left).Named("GroupName").Sized(Wide, 30);
        Label difficult = Text.Caption(color: Color.White, align: TextAlign.Center).Filling();
        // White is only the starting colour; LoadingMusicTop.Refresh sets the one for the
        // difficulty.
        Image ground = Shape("Difficult", Shapes.Pill, Color.White).Sized(96, 26);
        SceneObject top = Box("Song",
            Picture("Glow", Shapes.Glow).Sized(760, 760).InFrame(284, 280),
            Scenery.SplitDisc(216, left, right).InFrame(284, 280), sleeve.InFrame(304, 280),
            ground.Object.With(difficult).InFrame(Column - Wide / 2 + 48, titleRow),
            title.InFrame(Column, titleRow + 44), group.InFrame(Column, titleRow + 84)).Filling();
        if (emblem != null)
            top.With(emblem);
        return top.Add(new LoadingMusicTop
        {
            album = album, musicName = title, groupName = group,
            difficult = difficult, difficultGround = ground, emblem = emblem
        });
    }

    static IngameLoadingRecordView Record(string name, string icon)
    {
        // The header begins 24 further right and is 24 narrower, which leaves room for the icon of
        // 18 and keeps the right edge at 108 + 240 = 348. The emblem, 52 wide around 500 - 120 =
        // 380, begins at 354, just past the text. The score and the text for no record share one
        // place, so they are alternatives.
        const float TextLeft = 108, TextWidth = 240;
        var panel = new IngameLoadingRecordView
        {
            header = Text.Small(color: Palette.InkQuiet).Named("Header").Sized(TextWidth - 24, 20).At(0, 1, TextLeft + 24, -12),
            score = Text.Number(size: 26, align: TextAlign.Left).Named("Score").Sized(TextWidth, 34).At(0, 0.5f, TextLeft, 1),
            noRecord = Text.Button(color: Palette.InkQuiet, align: TextAlign.Left)
                .Named("NoRecord").Sized(TextWidth, 34).At(0, 0.5f, TextLeft, 1),
            nickname = Faces.NickName(TextWidth, 22, static () => Text.Small()).At(0, 0, TextLeft, 12),
            profile = Faces.Profile(72).MiddleAt(0, 0.5f, 56),
            emblem = Faces.Emblem(52, 52).MiddleAt(1, 0.5f, -120),
            card = CardPieces.Small(0.66f).MiddleAt(1, 0.5f, -52),
        };
        return Shape(name, Shapes.Ticket(Bite.Medium), Palette.Paper).Sized(Wide, RecordHeight).Object.With(
            panel.profile, Icon(icon, Palette.InkQuiet, 18).At(0, 1, TextLeft, -13),
            panel.header, panel.score, panel.noRecord, panel.nickname, panel.emblem, panel.card)
            .Add(panel);
    }

    static SceneObject Goal(IngameLoadingView view)
    {
        view.clearHeader = Text.Small(color: Palette.Marigold).Named("Header").Sized(96, 40).At(0, 0.5f, 24);
        // The base is the object of the label itself, so switching the base off hides the text.
        // The challenge needs a box of its own because it has two labels.
        view.clearMissionBase =
            view.clearMission = Text.Button(color: Palette.Paper, align: TextAlign.Left).Named("Mission").Sized(240, 40).At(0, 0.5f, 124);
        view.clearChallengeBase = Box("Challenge",
            view.clearChallenge = Text.Number(size: 20, color: Palette.Paper).Sized(116, 40).At(0, 0.5f),
            view.clearChallengeFooter = Text.Small(color: Palette.Paper).Sized(120, 40).At(0, 0.5f, 124)).Sized(244, 40).At(0, 0.5f, 120);
        // Both rewards lie in the same place, as do the mission and the challenge, and
        // UpdateMission activates one pair at most.
        view.rewardMissionBase = Reward("RewardMission", Icon("i-play", Palette.Marigold, 28), out view.rewardMissionHeader);
        view.rewardChallengeBase = Reward("RewardChallenge", Good("c-gift", 36), out view.rewardChallengeHeader);
        return view.bottomBox = Shape("Goal", Shapes.Ticket(Bite.Medium), Palette.Blue).Sized(Wide, 64).Object
            .With(view.clearHeader, view.clearMissionBase, view.clearChallengeBase, view.rewardMissionBase, view.rewardChallengeBase);

        static SceneObject Reward(string name, Image sign, out Label header) => Box(name,
            header = Text.Small(color: Palette.Paper, align: TextAlign.Right).Sized(68, 40).At(0, 0.5f), sign.MiddleAt(1, 0.5f, -18))
                .Sized(112, 40).At(1, 0.5f, -20);
    }

    /// <param name="sign">The picture: "gem" or "phones".</param>
    static SceneObject Lesson(string name, string sign, string title, string remark)
    {
        // The shapes are placed on the 240 by 240 area given to VectorArt.Paint. The symbols they
        // refer to by id aren't defined here, so the ids must match those that Paint can find.
        const string Gems = """
            <use href="#gem" fill="#5CE6D0" color="#1B8F80" transform="translate(72 52) scale(1.2)"/>
            <use href="#gem" fill="#7DA6FF" color="#2150C4" transform="translate(172 104) scale(1.4)"/>
            <use href="#gem" fill="#FFF3D0" color="#B66FAE" transform="translate(108 176) scale(1.9)"/>
            """;
        const string Phones =
            """<circle cx="120" cy="120" r="104" fill="#FFF8EE"/><use href="#c-phones" transform="translate(44 40) scale(4.75)"/>""";
        // Any sign other than "gem" gives the phones. The result is a plain box, not a layout,
        // because both lessons lie in the sync layout and share its animation.
        return Box(name,
            Picture("Glow", Shapes.Glow).Sized(680, 680).InFrame(568, 212), Scenery.SplitDisc(168, left, right).InFrame(568, 212),
            Picture("Sign", VectorArt.Paint(sign == "gem" ? Gems : Phones, 240, 240)).InFrame(568, 212), Message(title, remark)).Filling();
    }

    /// <summary>
    /// Used by the lessons and the hidden layout. The heading hangs from the top and the remark
    /// stands on the bottom: 14 + 48 and 44 + 12 leave 2 of the 120 between them.
    /// </summary>
    static SceneObject Message(string title, string remark)
    {
        Label heading = Text.Header(title).Sized(572, 48);
        heading.Style = heading.Style with { Size = 34 };
        return Shape("Ticket", Shapes.Ticket(Bite.Large), Palette.Paper).Sized(620, 120).Object
            .With(heading.At(0.5f, 1, 0, -14), Text.Body(remark).Sized(572, 44).At(0.5f, 0, 0, 12)).InFrame(568, 424);
    }
}
