/*
 * Builds the tutorial overlay in code: one atlas of drawings, a card for each instruction, the
 * closing popup and the skip button. Register stores a template, and when that is used, Build
 * assembles the pieces and Register wraps the overlay in its holder object. Looped clips move the
 * gems on each card's small road, and Band redraws the bar of a long note between them. Clips,
 * nodes and drawings find each other by name, so a name has to change in all places at once.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Play;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using static Glimmerix.Play.KitPopups;
using static Glimmerix.Storage.LocaleCodes;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Session;

/// <summary>Builds the tutorial's instructions. Each is a ticket above the road, with a small road that shows what to do.</summary>
static class TutorialTemplate
{
    /// <summary>
    /// Places are measured from the middle of the card. The words span 96 - 220 = -124 to 316, the
    /// road -232 - 92 = -324 to -140, and the card -340 to 340, which leaves 16 between road and
    /// words.
    /// </summary>
    const float CardWidth = 680, CardHeight = 184, CardY = 150, BesideCard = 454, WordsWidth = 440, WordsHeight = 124, WordsX = 96;
    /// <summary>
    /// Top and LineY are heights from the middle of the road, where a gem starts and where it is
    /// hit. Aside is how far the sliding note's ends lie from the middle, and Round is the length
    /// of a long note's loop in seconds.
    /// </summary>
    const float RoadWidth = 184, RoadHeight = 152, RoadX = -232, Top = 52, LineY = -44, Aside = 42, Round = 2.4f;

    static readonly Vector2 gemSize = new(72, 30), socketSize = new(76, 27);

    /// <summary>
    /// The card starts 48 above its place and settles there with an overshoot.
    /// </summary>
    static readonly Clip arrives = new Clip("Arrive", 0.32f)
        .Slide("Card", (0, new Vector2(0, CardY + 48), Easing.Overshoot), (0.32f, new Vector2(0, CardY)));

    /// <summary>
    /// One loop takes 1.2 seconds. The gem reaches the line at 0.8 and vanishes at 0.85, while the
    /// glow shows from 0.8 to 1.1. The short rest after that separates the rounds.
    /// </summary>
    static readonly Clip tap = new Clip("Tap", Round / 2, ClipWrap.Loop)
        .Slide("Head", (0, new Vector2(0, Top)), (0.8f, new Vector2(0, LineY)))
        .Show("Head", (0, true), (0.85f, false))
        .Show("Hit", (0, false), (0.8f, true), (1.1f, false));

    /// <summary>
    /// With 0 the note stays in the middle. With 42 the head lands at x = -42 after 0.8 seconds and
    /// glides to 42 by 1.8, where the tail meets it.
    /// </summary>
    static readonly Clip hold = Run("Hold", 0), slide = Run("Slide", Aside);

    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + nameof(IngameLoadingAsyncTutorialObj), static () =>
    {
        IngameTutorial overlay = Build();
        // At scale zero the overlay can't be seen. IngameTutorial.Begin sets the scale to one when
        // it attaches the overlay to the play.
        overlay.Transform.LocalScale = Vector3.Zero;
        return new SceneObject(nameof(IngameLoadingAsyncTutorialObj)).With(overlay)
            .Add(new IngameLoadingAsyncTutorialObj { Obj = overlay });
    });

    static IngameTutorial Build()
    {
        UIAtlas atlas = PaintedAtlas.Make("TutorialAtlas", Drawings());
        List<UICache> others = [], korean = [];
        // The buttons need their click handlers before the overlay exists. The lambdas capture the
        // variable, not its value, so they find the overlay that is assigned further down.
        IngameTutorial overlay = null!;

        UISprite skip = Button(atlas, "skip", 468, 272, () => overlay.OnSkipClick());
        UISprite cheer = KitPieces.Sprite(atlas, "member", RoadX, 14, depth: 2);
        UICache end = Popup("Congratulations", atlas,
            KitPieces.Sprite(atlas, "glow", 0, 150, new Vector2(560, 560), depth: -2), KitPieces.Sprite(atlas, "member", 0, 196),
            KitPieces.Sprite(atlas, "end", 0, -20, depth: 1), Words("great", 0, -4),
            Button(atlas, "done", 0, -104, () => overlay.OnEnd()).AsMain());

        // The panel has to exist before the first call of Instruction, which puts its step into
        // it.
        UIPanel panel = KitPieces.Panel("Tutorial", PlayLayers.Overlay, atlas, skip, end.gameObject!);
        // The order of the initializers matters: each Instruction adds its words to both lists, so
        // Texts and TextsKr must copy them after Step5. The words of the closing popup are already
        // in.
        overlay = new IngameTutorial
        {
            Panel = panel, SkipButton = skip.Object.Get<BoxCollider>()!, PopupPauseContinue = ResumeCountdown.Build(BesideCard, CardY - 12),
            Step2 = Instruction("tap", Road(atlas, tap, 0)), Step3 = Instruction("hold", Road(atlas, hold, 0)),
            Step4 = Instruction("slide", Road(atlas, slide, Aside)), Step5 = Instruction("nice", cheer), Step6 = end,
            Texts = [.. others], TextsKr = [.. korean],
        };
        // Both sets of sprites start out active, so one has to be hidden here. SetLanguage can
        // switch them later.
        panel.Object.With(overlay.PopupPauseContinue.gameObject!).Add(overlay).SetLanguage(isKorean: false);
        return overlay;

        UICache Instruction(string name, SceneObject picture)
        {
            SceneObject card = KitPieces.Node("Card", 0, CardY, KitPieces.Sprite(atlas, "card"), picture, Words(name, WordsX, 0));
            UICache step = KitPieces.Node(name, 0, 0, card).Playing(arrives);
            step.animation!.PlaysAutomatically = true;
            // Steps start hidden, and IngameTutorial.SetState shows the one that is due.
            step.SetActive(false);
            panel.Object.With(step.gameObject!);
            return step;
        }

        SceneObject Words(string name, float x, float y)
        {
            // Both languages lie at the same spot, and the same index in both lists means the same
            // text. The atlas must hold each name with and without the suffix.
            others.Add(new UICache(KitPieces.Sprite(atlas, name, depth: 2).Object));
            korean.Add(new UICache(KitPieces.Sprite(atlas, name + KoreanSuffix, depth: 2).Object));
            return KitPieces.Node("Words", x, y, others[^1].gameObject!, korean[^1].gameObject!);
        }
    }

    /// <param name="aside">How far a run's two ends lie from the middle.</param>
    static SceneObject Road(UIAtlas atlas, Clip clip, float aside)
    {
        // Hit and Head are the names that the clips move and show. When aside is 0, the two
        // sockets cover each other and look like one.
        SceneObject road = KitPieces.Node("Road", RoadX, 0, KitPieces.Sprite(atlas, "road", depth: 1),
            KitPieces.Sprite(atlas, "socket", -aside, LineY, socketSize, 2), KitPieces.Sprite(atlas, "socket", aside, LineY, socketSize, 2),
            KitPieces.Node("Hit", 0, LineY, KitPieces.Sprite(atlas, "glow", size: new Vector2(150, 90), depth: 6)),
            KitPieces.Node("Head", 0, Top, KitPieces.Sprite(atlas, "gem", size: gemSize, depth: 5)));
        // A tap has no tail, so only the clips of long notes get the second gem and the band.
        if (clip != tap)
        {
            UISprite band = KitPieces.Sprite(atlas, "plain", size: new Vector2(36, 1), depth: 3).Tinted(PlayArt.Gold.Face.WithAlpha(0.55f));
            // Tail is attached before Band looks it up by name. Both gems and the band are
            // children of the road, so their local positions can be compared.
            road.With(KitPieces.Node("Tail", 0, Top, KitPieces.Sprite(atlas, "gem", size: gemSize, depth: 4)), band)
                .Add(new Band { Sprite = band, From = road.Transform.Find("Head")!, To = road.Transform.Find("Tail")! });
        }

        road.Playing(clip).animation!.PlaysAutomatically = true;
        return road;
    }

    /// <summary>Shows how a long note is held: the head stays on the line until the tail arrives, and may slide sideways.</summary>
    static Clip Run(string name, float aside) => new Clip(name, Round, ClipWrap.Loop)
        .Slide("Head", (0, new Vector2(-aside, Top)), (0.8f, new Vector2(-aside, LineY)), (1.8f, new Vector2(aside, LineY)))
        .Slide("Tail", (0, new Vector2(-aside, Top)), (0.8f, new Vector2(aside, Top)), (1.8f, new Vector2(aside, LineY)))
        .Slide("Hit", (0.8f, new Vector2(-aside, LineY)), (1.8f, new Vector2(aside, LineY)))
        .Show("Head", (0, true), (1.85f, false))
        .Show("Tail", (0, true), (1.85f, false))
        .Show("Hit", (0, false), (0.8f, true), (2.1f, false));

    /// <summary>Stretches a sprite from one gem to another.</summary>
    sealed class Band : Component, ILateFrame
    {
        public required UISprite Sprite { get; init; }
        public required Transform From { get; init; }
        public required Transform To { get; init; }

        public void LateFrame()
        {
            // In the slide clip at 0.8 seconds the head is at (-42, -44) and the tail at (42, 52).
            // That gives a way of (84, 96), a length of about 128, the middle (0, 4) and an angle
            // of about -41 degrees.
            var way = new Vector2((float)(To.LocalPosition.X - From.LocalPosition.X), (float)(To.LocalPosition.Y - From.LocalPosition.Y));
            // The gems lie on one another at the start and end of a round, and the minimum of 1
            // keeps the height above zero then.
            Sprite.Sized(new Vector2(32, Math.Max(1, way.Length())))
                .PlacedAt((float)From.LocalPosition.X + way.X / 2, (float)From.LocalPosition.Y + way.Y / 2);
            Sprite.Transform.LocalAngle = -float.RadiansToDegrees(MathF.Atan2(way.X, way.Y));
        }
    }

    /// <summary>
    /// The names are those that Build and Road ask for. The card's shadow lies 8 lower, and its
    /// area grows by 8 above and below so that the card stays centred. Drawings count y downwards
    /// but nodes upwards, so the road's line is drawn at 76 + 44 = 120 from the top.
    /// </summary>
    static AtlasDrawing[] Drawings() =>
    [
        Plain, PlayArt.Glow("glow"), PlayArt.Gem("gem", PlayArt.Gold), PlayArt.Socket("socket"),
        new("card", Invariant($"""
            <path d="{Shapes.TicketPath(16, CardWidth, CardHeight)}" fill="#0C1034" opacity=".45" transform="translate(0 8)"/>
            <path d="{Shapes.TicketPath(16, CardWidth, CardHeight)}" fill="#FFF8EE"/>
            """), new Rect(0, -8, CardWidth, CardHeight + 16)),
        new("road", Invariant($"""
            <path d="{Shapes.TicketPath(12, RoadWidth, RoadHeight)}" fill="#1F2970"/>
            <path d="M4 {RoadHeight / 2 - LineY}H{RoadWidth - 4}" stroke="#FFC53D" stroke-width="4"/>
            """), RoadWidth, RoadHeight),
        new("member", """
            <circle cx="92" cy="124" r="76" fill="#FF6F69"/><path d="M92 48a76 76 0 0 1 0 152" fill="#FFD36B"/>
            <use href="#p-damira" x="11" y="0" width="162" height="216"/>
            """, 184, 212),
        Ticket("skip", ButtonLook.Secondary, Say(TUTORIAL_SKIP_START_TUTORIAL_SKIP_MSG), 152),
        Frame("end", 580, 228, Say(LESSON_END_TITLE)),
        Ticket("done", ButtonLook.Primary, Say(LESSON_END_BUTTON), 280),
        Words("tap", LESSON_TAP_TITLE, LESSON_TAP_TEXT), Words("hold", LESSON_HOLD_TITLE, LESSON_HOLD_TEXT),
        Words("slide", LESSON_SLIDE_TITLE, LESSON_SLIDE_TEXT), Words("nice", LESSON_SCORE_TITLE, LESSON_SCORE_TEXT),
        new AtlasDrawing("great", Line(Say(LESSON_END_TEXT), WordsWidth / 2, 44, 20, Palette.Ink, 500, room: WordsWidth - 4),
            WordsWidth, WordsHeight).InKoreanToo(),
    ];

    /// <summary>A title and a line of text.</summary>
    static AtlasDrawing Words(string name, int title, int text) => new AtlasDrawing(name,
        Line(Say(title), 1, 26, 34, Palette.Ink, 900, TextAlign.Left, WordsWidth - 4)
            + Line(Say(text), 1, 72, 20, Palette.Ink, 500, TextAlign.Left, WordsWidth - 4), WordsWidth, WordsHeight).InKoreanToo();
}
