using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.App;

/// <summary>
/// The screen that measures the player's timing: eight notes run down to one line. The kit has no texts, so that the words are
/// pictures, in English and in Korean.
/// </summary>
static class AutoSyncTemplate
{
    const int Markers = 8;
    const float MarkerWidth = 116, StartHeight = 280, LineHeight = -190, CardHeight = 264, ButtonHeight = -24;

    /// <summary>A message lies between the card's edge and the button, or makes room for the result.</summary>
    const float MessageHeight = 94, HighMessageHeight = 134, ResultHeight = 64;

    static readonly Clip appear = new Clip("Appear", 0.24f).Show("Timing", (0, true)).Scale("Timing", (0, 0.6f, Easing.Overshoot), (0.24f, 1));
    static readonly Clip disappear = new Clip("Disappear", 0.12f).Scale("Timing", (0, 1, Easing.In), (0.12f, 0));
    static readonly Clip result = new Clip("Result", 0.3f).Scale("Number", (0, 0.6f, Easing.Overshoot), (0.3f, 1));
    static readonly Clip invitation = new Clip("Invitation", 1.2f, ClipWrap.Loop).Turn("Light", (0, -3, Easing.InOut), (0.6f, 3, Easing.InOut), (1.2f, -3));

    [ModuleInitializer]
    internal static void Register() => Templates.Add(Scenes.Folder + nameof(IngameLoadingAsyncAutoSyncObj), static () =>
    {
        IngameAutoSync screen = Build();
        screen.Transform.LocalScale = Vector3.Zero;
        return new SceneObject(nameof(IngameLoadingAsyncAutoSyncObj)).With(screen).Add(new IngameLoadingAsyncAutoSyncObj { Obj = screen });
    });

    static IngameAutoSync Build()
    {
        UIAtlas atlas = PaintedAtlas.Make("Atlas",
        [
            PlayArt.Gem("note", PlayArt.Mint), PlayArt.Gem("stop", PlayArt.Gold), PlayArt.Socket("socket"), PlayArt.Plain("plain"), PlayArt.Glow("glow"),
            new AtlasDrawing("check", """
                <circle cx="22" cy="22" r="22" fill="#0E7A66"/><path d="M12 23L19 30L33 14" fill="none" stroke="#FFF8EE" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>
                """, 44, 44),
            .. Numerals("small-", 24, Palette.Paper), .. Numerals("large-", 46, Palette.Ink),
            Ticket("card", 580, CardHeight, Palette.Paper, Palette.Night), Ticket("main", 236, 64, Palette.Marigold, Palette.MarigoldLip), Ticket("quiet", 236, 64, Palette.Sand, Palette.SandLip),
            .. Words("tap", "Tap when a note reaches the line.", "노트가 선에 닿을 때 두드려요."), .. Words("start", "Start", "시작"),
            .. Words("nice", "You're this many seconds off the beat.", "박자와 이만큼(초) 달라요."), .. Words("try", "Correct it", "맞춰서 하기"), .. Words("again", "Once more", "다시 재기"),
            .. Words("bad", "We couldn't find your beat this time.", "이번엔 박자를 찾지 못했어요."), .. Words("great", "All set. See you on stage!", "다 됐어요. 무대에서 만나요!"), .. Words("done", "Done", "완료"),
        ]);
        UISprite shade = KitPieces.Sprite(atlas, "plain", size: new Vector2(3000, 2000), depth: -2);
        shade.color = Palette.Night.WithAlpha(0.6f);
        UIPanel panel = KitPieces.Panel("AutoSync", atlas, shade);
        IngameAutoSync screen = panel.Object.Add(new IngameAutoSync { Panel = panel, SyncStart_ = StartHeight, SyncCenter_ = LineHeight });
        screen.SyncNotes = new IngameAutoSync.SyncNote[Markers];
        for (int i = 0; i < Markers; i++)
        {
            float x = (i - (Markers - 1) / 2f) * MarkerWidth;
            panel.Object.With(KitPieces.Sprite(atlas, "socket", x, LineHeight, depth: -1), Marker(atlas, x, out screen.SyncNotes[i]));
        }

        // Which part belongs to which step is told by the names of the screen's fields.
        UISprite start = Button(atlas, "main", 0, screen.OnTouchToStart), skip = Button(atlas, "main", 0, screen.OnNext), end = Button(atlas, "main", 0, screen.OnNext);
        (screen.Step4_2SkipBoxCollider, screen.Step8BoxCollider) = (skip.Object.Get<BoxCollider>()!, end.Object.Get<BoxCollider>()!);
        screen.Step1TouchText = Part("Invitation", KitPieces.Sprite(atlas, "glow", 0, ButtonHeight, new Vector2(420, 160), depth: 2).Named("Light"));
        screen.Step1TouchText.gameObject!.Add<ClipPlayer>().Add(invitation);
        screen.Step1TouchText.Rebuild();
        screen.Step1Touch = Part("Touch", start);
        (screen.Step1TouchSync, screen.Step1TouchSync_Kr) = Texts(atlas, ("tap", 0, MessageHeight), ("start", 0, ButtonHeight));
        (screen.Step4_1Text, screen.Step4_1Text_Kr) = Texts(atlas, ("nice", 0, HighMessageHeight), ("again", -130, ButtonHeight), ("try", 130, ButtonHeight));
        (screen.Step4_2Text, screen.Step4_2Text_Kr) = Texts(atlas, ("bad", 0, MessageHeight), ("done", 0, ButtonHeight));
        (screen.Step8Text, screen.Step8Text_Kr) = Texts(atlas, ("great", 0, MessageHeight), ("done", 0, ButtonHeight));
        screen.TotalSync = Result(atlas, out screen.TotalSyncPos, out screen.TotalSyncNeg);
        screen.Step3 = Part("Step3", KitPieces.Sprite(atlas, "glow", 0, LineHeight, new Vector2(1000, 160), depth: -1));
        screen.Step1 = Card("Step1", screen.Step1TouchText, screen.Step1Touch, screen.Step1TouchSync, screen.Step1TouchSync_Kr);
        screen.Step4_1 = Card("Step4_1", screen.TotalSync, new UICache(Button(atlas, "quiet", -130, screen.OnReset)), new UICache(Button(atlas, "main", 130, screen.OnReplayAndSyncApply)), screen.Step4_1Text, screen.Step4_1Text_Kr);
        screen.Step4_2 = Card("Step4_2", new UICache(skip), screen.Step4_2Text, screen.Step4_2Text_Kr);
        screen.Step8 = Card("Step8", new UICache(end), screen.Step8Text, screen.Step8Text_Kr);
        foreach (UICache step in (ReadOnlySpan<UICache>)[screen.Step1, screen.Step3, screen.Step4_1, screen.Step4_2, screen.Step8])
        {
            panel.Object.With(step.gameObject!);
            step.SetActive(false);
        }

        return screen;

        UICache Card(string name, params ReadOnlySpan<UICache> parts)
        {
            UICache card = Part(name, KitPieces.Sprite(atlas, "card", 0, 50, depth: 1));
            foreach (UICache part in parts)
                card.gameObject!.With(part.gameObject!);

            return card;
        }
    }

    static UICache Part(string name, params ReadOnlySpan<SceneObject> children) => new(new SceneObject(name).With(children));

    static SceneObject Marker(UIAtlas atlas, float x, out IngameAutoSync.SyncNote marker)
    {
        UISprite note = KitPieces.Sprite(atlas, "note"), stop = KitPieces.Sprite(atlas, "stop"), check = KitPieces.Sprite(atlas, "check");
        SceneObject timing = Seconds(atlas, "small-", 24, out UINumber whole, out UINumber hundredths);
        timing.Name = "Timing";
        timing.Transform.LocalPosition = new Vec3(0, 44);
        timing.Active = false;
        SceneObject place = new SceneObject("Marker").With(note, stop, check, timing);
        place.Transform.LocalPosition = new Vec3(x, StartHeight);
        place.Add<ClipPlayer>().Add(appear).Add(disappear);
        marker = new IngameAutoSync.SyncNote
        {
            Base = new UICache(place), Note = new UICache(note.Object), Stop = new UICache(stop.Object), Check = new UICache(check.Object),
            TimingAppear = appear, TimingDisappear = disappear, TimingPos = whole, TimingNeg = hundredths,
        };
        return place;
    }

    static UICache Result(UIAtlas atlas, out UINumber whole, out UINumber hundredths)
    {
        SceneObject number = Seconds(atlas, "large-", 46, out whole, out hundredths);
        number.Name = "Number";
        number.Transform.LocalPosition = new Vec3(0, ResultHeight);
        SceneObject made = new SceneObject("TotalSync").With(number);
        made.Add<ClipPlayer>().Add(result);
        return new UICache(made);
    }

    /// <summary>A number like −0.07, around the middle of its object.</summary>
    static SceneObject Seconds(UIAtlas atlas, string prefix, float size, out UINumber whole, out UINumber hundredths)
    {
        UISprite plus = KitPieces.Sprite(atlas, prefix + "plus", depth: 4), minus = KitPieces.Sprite(atlas, prefix + "minus", depth: 4);
        plus.pivot = minus.pivot = UIWidget.Pivot.Right;
        whole = KitPieces.Number(atlas, prefix, 1, UINumber.PivotType.Left);
        whole.Signs = [new UICache(plus.Object), new UICache(minus.Object)];
        whole.Object.With(new SceneObject("Signs").With(plus, minus));
        hundredths = KitPieces.Number(atlas, prefix, 2, UINumber.PivotType.Left);
        hundredths.FillZero = 2;
        foreach (UISprite digit in (UISprite[])[.. whole.Object.GetAllInTree<UISprite>(true), .. hundredths.Object.GetAllInTree<UISprite>(true)])
            digit.depth = 4;

        return new SceneObject(prefix).With(
            whole.PlacedAt(-size * 0.6f, 0), KitPieces.Sprite(atlas, prefix + "point", -size * 0.12f, 0, depth: 4), hundredths.PlacedAt(size * 0.7f, 0));
    }

    static UISprite Button(UIAtlas atlas, string ticket, float x, Action<SceneObject?> click)
    {
        UISprite button = KitPieces.Sprite(atlas, ticket, x, ButtonHeight, depth: 3).Touchable();
        button.Object.Add<UIButton>();
        button.Object.Add(new UIButtonMessage { onClick = click });
        return button;
    }

    static (UICache English, UICache Korean) Texts(UIAtlas atlas, params ReadOnlySpan<(string Name, float X, float Y)> lines)
    {
        (SceneObject english, SceneObject korean) = (new("English"), new("Korean"));
        foreach ((string name, float x, float y) in lines)
        {
            english.With(KitPieces.Sprite(atlas, name, x, y, depth: 4));
            korean.With(KitPieces.Sprite(atlas, name + "-ko", x, y, depth: 4));
        }

        return (new UICache(english), new UICache(korean));
    }

    static AtlasDrawing[] Words(string name, string english, string korean)
    {
        const float Size = 22, Height = 32;
        return [Draw(name, english), Draw(name + "-ko", korean)];

        static AtlasDrawing Draw(string name, string text) => AtlasDrawing.Word(name, text, Size, MathF.Ceiling(text.Length * Size * (text[0] > 0xFF ? 0.95f : 0.62f)) + 8, Height, Palette.Ink);
    }

    static AtlasDrawing[] Numerals(string prefix, float size, Color color) =>
    [
        .. AtlasDrawing.Digits(prefix, size, color),
        AtlasDrawing.Word(prefix + "plus", "+", size, MathF.Ceiling(size * 0.7f), size, color), AtlasDrawing.Word(prefix + "minus", "−", size, MathF.Ceiling(size * 0.7f), size, color),
        AtlasDrawing.Word(prefix + "point", ".", size, MathF.Ceiling(size * 0.3f), size, color),
    ];

    static AtlasDrawing Ticket(string name, float width, float height, Color face, Color lip)
    {
        const float Depth = 5;
        string shape = Shapes.TicketPath((int)Bite.Medium, width, height);
        return new AtlasDrawing(name, Invariant($"""
            <path d="{shape}" fill="{VectorArt.Hex(lip)}" transform="translate(0 {Depth})"/><path d="{shape}" fill="{VectorArt.Hex(face)}"/>
            """), width, height + Depth);
    }
}
