/*
 * Registers and builds the screen for measuring the player's timing. Build paints one atlas first,
 * since the sprites after it are found there by name, then adds the markers and five steps to a
 * panel and stores them in the fields of IngameAutoSync, whose methods handle the taps. The steps
 * start inactive, and that screen decides when they show. Texts exist twice, for Korean and for
 * other languages, under separate parents. While the screen runs, OnRoad keeps each marker on its
 * line of the track.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Play;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using static Glimmerix.Storage.LocaleCodes;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.App;

/// <summary>
/// The screen that measures the player's timing. It lies over the track. Each of its eight markers follows a note, on a border between the
/// lanes, and stops where the note is hit.
/// </summary>
static class AutoSyncTemplate
{
    const int Markers = 8;
    /// <summary>
    /// CardRow and ButtonHeight are positions on the vertical axis; CardHeight and the two widths
    /// are sizes.
    /// </summary>
    const float CardHeight = 252, CardRow = 6, ButtonHeight = -58, MessageWidth = 540, CaptionWidth = 204;

    /// <summary>The height of a note when its marker starts.</summary>
    static readonly float startHeight = Track.At(0, Track.Channels.ToAcceleration(1 - IngameAutoSync.RunLength)).Y;

    /// <summary>The height of a message on the card, of a message above the result, and of the result.</summary>
    const float MessageHeight = 54, HighMessageHeight = 92, ResultHeight = 32;

    /// <summary>
    /// The clips find their targets by name, so "Timing", "Number" and "Light" have to match the
    /// names given in Marker, Result and Build. This one also switches the number on, as Marker
    /// leaves it inactive. All markers share the same clip objects.
    /// </summary>
    static readonly Clip appear =
        new Clip("Appear", 0.24f).Show("Timing", (0, true)).Scale("Timing", (0, 0.6f, Easing.Overshoot), (0.24f, 1));
    /// <summary>
    /// Shrinks the number to nothing but does not switch it off.
    /// </summary>
    static readonly Clip disappear = new Clip("Disappear", 0.12f).Scale("Timing", (0, 1, Easing.In), (0.12f, 0));
    static readonly Clip result = new Clip("Result", 0.3f).Scale("Number", (0, 0.6f, Easing.Overshoot), (0.3f, 1));
    /// <summary>
    /// Ends at the angle where it begins, -3, so the loop turns without a jump.
    /// </summary>
    static readonly Clip invitation =
        new Clip("Invitation", 1.2f, ClipWrap.Loop).Turn("Light", (0, -3, Easing.InOut), (0.6f, 3, Easing.InOut), (1.2f, -3));

    /// <summary>
    /// Runs when the module is loaded and registers the screen under the name of its wrapper type.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + nameof(IngameLoadingAsyncAutoSyncObj), static () =>
    {
        IngameAutoSync screen = Build();
        // The screen is active but scaled to nothing, so it stays unseen until its scale is
        // raised. The wrapper reaches it through Obj.
        screen.Transform.LocalScale = Vector3.Zero;
        return new SceneObject(nameof(IngameLoadingAsyncAutoSyncObj)).With(screen).Add(new IngameLoadingAsyncAutoSyncObj { Obj = screen });
    });

    static IngameAutoSync Build()
    {
        // The names given here are the ones that the sprites below ask for, so a rename has to be
        // made in both places. The card's drawing starts at -8 and is 16 higher than the card: the
        // shadow needs 8 below, and the same 8 above keeps the card in the middle.
        UIAtlas atlas = PaintedAtlas.Make("Atlas",
        [
            KitPopups.Plain, Pin("note", Palette.Paper), Pin("stop", Palette.Marigold), PlayArt.Glow("glow"),

            // Not a tick: whether the taps were good is only shown at the end.
            new AtlasDrawing("check", """
                <circle cx="15" cy="15" r="14" fill="#2E4BC6" stroke="#FFF8EE" stroke-width="2"/>
                <circle cx="15" cy="15" r="5" fill="#FFF8EE"/>
                """, 30, 30),
            .. Numerals("small-", 20, Palette.Paper), Numeral("plus", "+", 0.7f, 20, Palette.Paper),
            Numeral("minus", "−", 0.7f, 20, Palette.Paper), .. Numerals("large-", 46, Palette.Ink),
            new AtlasDrawing("card", Invariant($"""
                <path d="{Shapes.TicketPath((int)Bite.Large, 580, CardHeight)}" fill="#0C1034" opacity=".45" transform="translate(0 8)"/>
                <path d="{Shapes.TicketPath((int)Bite.Large, 580, CardHeight)}" fill="#FFF8EE"/>
                """), new Rect(0, -8, 580, CardHeight + 16)),
            KitPopups.Ticket("main", ButtonLook.Primary, ""), KitPopups.Ticket("quiet", ButtonLook.Quiet, ""),
            new AtlasDrawing("key", """
                <path d="M88 14L100 1L112 14z" fill="#FFF8EE"/><rect y="18" width="200" height="40" rx="10" fill="#CDBDA6"/>
                <rect y="13" width="200" height="40" rx="10" fill="#FFF8EE"/>
                """ + KitPopups.Line("Space", 100, 33, 20, Palette.Ink), 200, 60),
            Words("tap", TIMING_INVITATION, MessageWidth), Words("start", TIMING_START, CaptionWidth),
            Words("markers", TIMING_MARKERS, MessageWidth, size: 17),
            Words("late", TIMING_RESULT, MessageWidth), Words("early", TIMING_EARLY, MessageWidth),
            Words("try", TIMING_APPLY, CaptionWidth), Words("again", TIMING_AGAIN, CaptionWidth),
            Words("bad", TIMING_FAILED, MessageWidth),
            Words("great", TIMING_SET, MessageWidth), Words("done", TIMING_DONE, CaptionWidth),
        ]);
        UIPanel panel = KitPieces.Panel("AutoSync", PlayLayers.Overlay, atlas);
        // The screen gets the same start height that Marker gives its objects, and the line where
        // notes are hit.
        IngameAutoSync screen = panel.Object.Add(new IngameAutoSync { Panel = panel, SyncStart_ = startHeight, SyncCenter_ = Track.Line });
        screen.SyncNotes = new IngameAutoSync.SyncNote[Markers];
        // The factor runs from -7 to 7 in steps of 2, so the markers lie evenly on both sides of
        // the track's middle, two channel widths apart.
        for (int i = 0; i < Markers; i++)
            panel.Object.With(Marker(atlas, (2 * i - (Markers - 1)) * Track.ChannelWidth, out screen.SyncNotes[i]));

        // Which part belongs to which step is told by the names of the screen's fields.
        UISprite start = Button(atlas, "BtnStart", "main", 0, screen.OnTouchToStart);
        // Two separate buttons with one name and one handler, because Step4_2 and Step8 each need
        // their own child. Their colliders are also handed to the screen.
        UISprite skip = Button(atlas, "BtnDone", "main", 0, screen.OnNext), end = Button(atlas, "BtnDone", "main", 0, screen.OnNext);
        screen.Step4_2SkipBoxCollider = skip.Object.Get<BoxCollider>()!;
        screen.Step8BoxCollider = end.Object.Get<BoxCollider>()!;
        screen.Step1TouchText =
            Part("Invitation", KitPieces.Sprite(atlas, "glow", 0, ButtonHeight, new Vector2(420, 160), depth: 2).Named("Light"));
        screen.Step1TouchText.gameObject!.Add<ClipPlayer>().Add(invitation);
        // The cache was made before the player was added, so it is rebuilt to include it. Marker
        // and Result add their player first and need no such step.
        screen.Step1TouchText.Rebuild();
        screen.Step1Touch = Part("Touch", start, KitPieces.Sprite(atlas, "key", 0, Track.Line - 56));
        (screen.Step1TouchSync, screen.Step1TouchSync_Kr) =
            Texts(atlas, ("tap", 0, HighMessageHeight - 16), ("markers", 0, HighMessageHeight - 52), ("start", 0, ButtonHeight));
        (screen.Step4_1Text, screen.Step4_1Text_Kr) =
            Texts(atlas, ("late", 0, HighMessageHeight), ("again", -130, ButtonHeight), ("try", 130, ButtonHeight));
        (screen.ResultText, screen.ResultText_Kr) = (FirstOf(screen.Step4_1Text), FirstOf(screen.Step4_1Text_Kr));
        (screen.Step4_2Text, screen.Step4_2Text_Kr) = Texts(atlas, ("bad", 0, MessageHeight), ("done", 0, ButtonHeight));
        (screen.Step8Text, screen.Step8Text_Kr) = Texts(atlas, ("great", 0, MessageHeight), ("done", 0, ButtonHeight));
        screen.TotalSync = Result(atlas, out screen.TotalSyncPos, out screen.TotalSyncNeg);
        // The only step without a card: a wide glow on the hit line, which leaves the track in
        // view.
        screen.Step3 = Part("Step3", KitPieces.Sprite(atlas, "glow", 0, Track.Line, new Vector2(1000, 160), depth: -1));
        screen.Step1 = Card("Step1", screen.Step1TouchText, screen.Step1Touch, screen.Step1TouchSync, screen.Step1TouchSync_Kr);
        // The buttons carry no words. Their captions are separate sprites from Texts at the same
        // -130 and 130, so a button and its caption have to be moved together.
        screen.Step4_1 = Card("Step4_1", screen.TotalSync, new UICache(Button(atlas, "BtnAgain", "quiet", -130, screen.OnReset)),
            new UICache(Button(atlas, "BtnApply", "main", 130, screen.OnReplayAndSyncApply)), screen.Step4_1Text, screen.Step4_1Text_Kr);
        screen.Step4_2 = Card("Step4_2", new UICache(skip), screen.Step4_2Text, screen.Step4_2Text_Kr);
        screen.Step8 = Card("Step8", new UICache(end), screen.Step8Text, screen.Step8Text_Kr);
        // Hangs the steps on the panel and switches them off. Their children stay active, so they
        // appear as soon as their step does.
        foreach (UICache step in (ReadOnlySpan<UICache>)[screen.Step1, screen.Step3, screen.Step4_1, screen.Step4_2, screen.Step8])
        {
            panel.Object.With(step.gameObject!);
            step.SetActive(false);
        }

        return screen;

        // Takes the first child, so the message about the result has to stay the first line in its
        // call of Texts.
        static UISprite FirstOf(UICache texts) => texts.transform![0].Get<UISprite>()!;

        UICache Card(string name, params ReadOnlySpan<UICache> parts)
        {
            // The card has depth 1 and the texts have 4, which keeps the words in front of it.
            UICache card = Part(name, KitPieces.Sprite(atlas, "card", 0, CardRow, depth: 1));
            foreach (UICache part in parts)
                card.gameObject!.With(part.gameObject!);

            // Each card gets a key ring of its own, so the keys work on the buttons of that step.
            var keys = PopupKeys.Make(atlas);
            card.gameObject!.With(keys.Ring).Add(keys);
            return card;
        }
    }

    static UICache Part(string name, params ReadOnlySpan<SceneObject> children) => new(new SceneObject(name).With(children));

    /// <summary>
    /// Makes one marker and returns its object for the panel, while the out value gives the screen
    /// access to its pieces and clips.
    /// </summary>
    static SceneObject Marker(UIAtlas atlas, float x, out IngameAutoSync.SyncNote marker)
    {
        UISprite note = KitPieces.Sprite(atlas, "note"), stop = KitPieces.Sprite(atlas, "stop"), check = KitPieces.Sprite(atlas, "check");
        SceneObject timing = Seconds(atlas, "small-", 20, out UINumber whole, out UINumber hundredths);
        UISprite plus = KitPieces.Sprite(atlas, "plus", depth: 4), minus = KitPieces.Sprite(atlas, "minus", depth: 4);
        // Both signs end where the whole digit begins and grow to the left, so the digit does not
        // move when a sign shows. Signs lists plus first, then minus.
        plus.pivot = minus.pivot = UIWidget.Pivot.Right;
        whole.Signs = [new UICache(plus.Object), new UICache(minus.Object)];
        whole.Object.With(new SceneObject("Signs").With(plus, minus));
        timing.Name = "Timing";
        timing.Transform.LocalPosition = new Vec3(0, 36);
        // Stays hidden until the clip "Appear" shows it.
        timing.Active = false;
        SceneObject place = new SceneObject("Marker").With(note, stop, check, timing);
        place.Transform.LocalPosition = new Vec3(x, startHeight);
        // OnRoad keeps the sideways offset separately, because it overwrites the object's own X in
        // each frame.
        place.Add(new OnRoad { X = x });
        place.Add<ClipPlayer>().Add(appear).Add(disappear);
        marker = new IngameAutoSync.SyncNote
        {
            Base = new UICache(place), Note = new UICache(note.Object), Stop = new UICache(stop.Object), Check = new UICache(check.Object),
            TimingAppear = appear, TimingDisappear = disappear, TimingPos = whole, TimingNeg = hundredths,
        };
        return place;
    }

    /// <summary>It has no sign, since the text above says whether it is late or early.</summary>
    static UICache Result(UIAtlas atlas, out UINumber whole, out UINumber hundredths)
    {
        SceneObject number = Seconds(atlas, "large-", 46, out whole, out hundredths);
        // Replaces the name from Seconds, since the clip "Result" looks for "Number" below the
        // object with the player.
        number.Name = "Number";
        number.Transform.LocalPosition = new Vec3(-9, ResultHeight);
        SceneObject made = new SceneObject("TotalSync").With(number);
        made.Add<ClipPlayer>().Add(result);
        return new UICache(made);
    }

    /// <summary>A number like 0.07, with room for a sign before it.</summary>
    static SceneObject Seconds(UIAtlas atlas, string prefix, float size, out UINumber whole, out UINumber hundredths)
    {
        whole = KitPieces.Number(atlas, prefix, 1, UINumber.PivotType.Left);
        hundredths = KitPieces.Number(atlas, prefix, 2, UINumber.PivotType.Left);
        // Fills up to two digits, so 7 hundredths read "07" and the whole reads 0.07.
        hundredths.FillZero = 2;
        // Inactive digits are included, so that one that shows later also lies in front of the
        // card.
        foreach (UISprite digit in (UISprite[])[.. whole.Object.GetAllInTree<UISprite>(includeInactive: true),
            .. hundredths.Object.GetAllInTree<UISprite>(includeInactive: true)])
            digit.depth = 4;

        // The offsets grow with the digit size: at 20 the whole digit starts at -12 and the
        // hundredths at 14, at 46 they start at -27.6 and 32.2.
        return new SceneObject(prefix).With(
            whole.PlacedAt(-size * 0.6f, 0), KitPieces.Sprite(atlas, prefix + "point", -size * 0.12f, 0, depth: 4),
            hundredths.PlacedAt(size * 0.7f, 0));
    }

    /// <summary>
    /// The screen's handlers take an object, which is null for these taps. Only a button with the
    /// "main" ticket is marked as the main one.
    /// </summary>
    static UISprite Button(UIAtlas atlas, string name, string ticket, float x, Action<SceneObject?> click)
    {
        UISprite button = KitPopups.Button(atlas, ticket, x, ButtonHeight, () => click(null)).Named(name);
        return ticket == "main" ? button.AsMain() : button;
    }

    /// <summary>
    /// Places each line twice at the same spot, once from the plain drawing and once from the one
    /// with the Korean suffix. One parent of the two is meant to be active at a time.
    /// </summary>
    static (UICache Others, UICache Korean) Texts(UIAtlas atlas, params ReadOnlySpan<(string Name, float X, float Y)> lines)
    {
        (SceneObject others, SceneObject korean) = (new("Others"), new("Korean"));
        foreach ((string name, float x, float y) in lines)
        {
            others.With(KitPieces.Sprite(atlas, name, x, y, depth: 4));
            korean.With(KitPieces.Sprite(atlas, name + KitPopups.KoreanSuffix, x, y, depth: 4));
        }

        return (new UICache(others), new UICache(korean));
    }

    /// <summary>
    /// The text is looked up while the atlas is painted, so it keeps the language of that moment.
    /// The room is 4 less than the drawing, 2 on each side.
    /// </summary>
    static AtlasDrawing Words(string name, int text, float width, float size = 22) =>
        new AtlasDrawing(name, KitPopups.Line(Say(text), width / 2, 20, size, Palette.Ink, 900, room: width - 4), width, 40).InKoreanToo();

    /// <summary>
    /// The digits and the point share the prefix, by which Seconds finds them.
    /// </summary>
    static AtlasDrawing[] Numerals(string prefix, float size, Color color) =>
        [.. AtlasDrawing.Digits(prefix, size, color), Numeral(prefix + "point", ".", 0.3f, size, color)];

    /// <summary>
    /// The width is a share of the size, rounded up to whole units: a point at size 46 gets 0.3 *
    /// 46 = 13.8, so 14.
    /// </summary>
    static AtlasDrawing Numeral(string name, string text, float width, float size, Color color) =>
        AtlasDrawing.Word(name, text, size, MathF.Ceiling(size * width), size, color);

    /// <summary>
    /// A diamond in a square of 26. Its corners lie 2 from the edge, which leaves room for the
    /// outline.
    /// </summary>
    static AtlasDrawing Pin(string name, Color color) => new(
        name, $"""
        <path d="M13 2L24 13L13 24L2 13z" fill="{VectorArt.Hex(color)}" stroke="#0C1034" stroke-width="2" stroke-linejoin="round"/>
        """, 26, 26);

    /// <summary>Keeps an object that moves up or down on one line of the track. These lines run apart towards the player.</summary>
    sealed class OnRoad : Component, ILateFrame
    {
        public float X { get; init; }

        /// <summary>
        /// Scales the offset by how near the object is at its present height: at a nearness of 0.5
        /// it lies half as far from the middle. It runs late in the frame, so a height set earlier
        /// in that frame counts, and it leaves Y alone.
        /// </summary>
        public void LateFrame() => Transform.SetLocalPositionX(X * Track.NearnessAt((float)Transform.LocalPosition.Y));
    }
}
