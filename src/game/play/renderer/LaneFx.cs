/*
 * Owns the graphics of one channel in two trees: Ground, drawn under the notes, and NoteCoolbomb,
 * drawn over them. The constructor makes every piece once, and Use then fits them to a mode and
 * lane width. During play, ShowMiss only records its event in a field, and Update turns press and
 * miss into alphas once per frame, called from IngameRenderer.EndRender. The guide is apart from
 * this: ShowGuide and HideGuide act on it at once.
 */
using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Play;

/// <summary>The effects of one channel: its place on the line, a press's light, a miss's shadow, a hit's burst.</summary>
public sealed class LaneFx
{
    /// <summary>
    /// The times are for a full fade from 1 to 0, and the alphas are the peaks reached when press
    /// or miss is 1.
    /// </summary>
    const float ReleaseSec = 0.1f, MissSec = 0.16f, BeamAlpha = 0.42f, ShadeAlpha = 0.75f;

    static readonly Vector2 socketSize = new(108, 36), guideSize = new(121, 49);

    readonly int channel;
    readonly UIPolySprite strip, beam, shade;
    readonly UISprite socket, lit, guide, key, gem;
    readonly SceneObject burst;
    /// <summary>
    /// Both run from 0 (nothing to see) to 1 (full strength), and only Update lets them fall
    /// gradually.
    /// </summary>
    float press, miss;

    public LaneFx(int channel, UIAtlas stage, UIAtlas hud)
    {
        this.channel = channel;
        float x = Track.CenterOf(channel);
        Ground = KitPieces.Node($"Lane{channel}", 0, 0,
            strip = RoadPieces.Poly(stage, "plain", StageTemplate.Depth.Strips).Tinted(Color.Parse("6F93F5")),
            beam = RoadPieces.Poly(stage, "fade", StageTemplate.Depth.Presses),
            shade = RoadPieces.Poly(stage, "plain", StageTemplate.Depth.Shades).Tinted(Color.Parse("03041A")),
            socket = KitPieces.Sprite(stage, "socket", x, Track.Line, depth: StageTemplate.Depth.Sockets),
            lit = KitPieces.Sprite(stage, "socket-lit", x, Track.Line, depth: StageTemplate.Depth.Sockets + 1),
            guide = KitPieces.Sprite(stage, IngameRenderer.GuideSprite, x, Track.Line, depth: StageTemplate.Depth.Sockets + 2),
            key = KitPieces.Sprite(stage, StageArt.KeyName(KeyPosition.Space), x, Track.Line, depth: StageTemplate.Depth.Sockets + 3));
        Ground.Active = false;

        // The burst is a node of its own inside NoteCoolbomb, so that Use can scale it while
        // NoteCoolbomb keeps its place on the line.
        burst = KitPieces.Node("Burst", 0, 0,
            KitPieces.Sprite(hud, "glow", size: new Vector2(230), depth: 0).Named("Glow"),
            KitPieces.Node("Gem", 0, 0, gem = KitPieces.Sprite(hud, "gem-Gold", size: new Vector2(108, 48), depth: 1).Named("Picture")),
            KitPieces.Node("Ring", 0, 0, KitPieces.Sprite(hud, "ring", depth: 2).Named("Picture")),
            KitPieces.Node("Gleams", 0, 0, KitPieces.Sprite(hud, "gleams", 0, 50, depth: 2).Named("Picture")),
            KitPieces.Node("Star", 0, 0, KitPieces.Sprite(hud, "star", depth: 3).Named("Picture")));
        NoteCoolbomb = KitPieces.Node($"Hit{channel}", x, Track.Line, burst).Playing(PlayClips.Hit, PlayClips.StarHit, PlayClips.Hold);
        // Has to come last: Clear runs Update, which needs the beam, shade, key and NoteCoolbomb
        // to exist.
        Clear();
    }

    /// <summary>The parts that are drawn under the notes.</summary>
    public SceneObject Ground { get; }

    /// <summary>The burst of a hit, which is drawn over the notes.</summary>
    public UICache NoteCoolbomb { get; }

    /// <summary>The colour of a press, which depends on the fever level.</summary>
    public Color PressBeamColor { get; set; } = Color.White;

    /// <param name="scale">The size of its gems, compared with those of wide lanes.</param>
    public void Use(IngameView.MODE mode, float width, Vector2 scale)
    {
        // A channel that the mode lacks is only hidden. Its pieces keep their former shape until a
        // mode uses it again.
        Ground.Active = mode.HasLane(channel);
        if (!Ground.Active)
            return;

        float left = Track.CenterOf(channel) - width / 2, right = left + width;
        // In 4K each lane has a strip. Elsewhere every second group of Stride lanes has one: with
        // a stride of 2, channels 2 and 3 give 1 and are lit, while 0, 1, 4 and 5 give an even
        // number.
        strip.Object.Active = mode == IngameView.MODE._4K || channel / mode.Stride() % 2 == 1;
        strip.alpha = mode == IngameView.MODE._4K ? 0.17f : 0.1f;
        strip.Between(left, right, Track.Nearest, Track.Farthest);
        shade.Between(left, right, Track.Nearest, Track.Farthest);
        beam.Between(left, right, 1, 0.3f);
        socket.Sized(socketSize * scale);
        lit.Sized(socketSize * scale);
        guide.Sized(guideSize * scale);
        key.spriteName = StageArt.KeyName(KeyTouches.KeyOf(mode, channel));
        gem.spriteName = $"gem-{NoteArt.ToneOf(mode, channel)}";
        burst.Transform.LocalScale = new Vector3(scale, 1);
    }

    /// <summary>
    /// The fields are zeroed before Update runs, so that it hides the beam, the lit socket and the
    /// shade at once instead of fading them.
    /// </summary>
    public void Clear()
    {
        (press, miss) = (0, 0);
        NoteCoolbomb.SetActive(false);
        HideGuide();
        Update(isHeld: false);
    }

    /// <summary>Lights the guide for the next note. If several are coming, the nearest one counts.</summary>
    public void ShowGuide(float alpha, bool isSpecial)
    {
        guide.Object.Active = true;
        // The alpha kept from earlier calls is the highest so far: calls with 0.2, 0.6 and 0.4
        // leave 0.6 and the sprite of the second note. On a tie the first one stays.
        if (alpha > guide.alpha)
        {
            guide.alpha = alpha;
            guide.spriteName = isSpecial ? IngameRenderer.GuideSpecialSprite : IngameRenderer.GuideSprite;
        }
    }

    /// <summary>
    /// The alpha must go back to 0 too, or ShowGuide would compare the next notes with an old one.
    /// </summary>
    public void HideGuide() => (guide.alpha, guide.Object.Active) = (0, false);

    public void ShowMiss() => miss = 1;

    public void Update(bool isHeld)
    {
        // A held key is at full strength at once. After release, a frame of 0.02 s takes away 0.2,
        // so the light is gone after five such frames.
        press = isHeld ? 1 : Math.Max(0, press - Clock.Delta / ReleaseSec);
        Show(beam, PressBeamColor, press * BeamAlpha);
        Show(lit, PressBeamColor, press);
        key.color = Color.Lerp(Palette.PaperQuiet, Palette.Ink, press);
        Show(shade, shade.color, miss * ShadeAlpha);
        // Lowered only after the shade was drawn, so that the first frame after a miss shows the
        // full alpha of 0.75.
        miss = Math.Max(0, miss - Clock.Delta / MissSec);
        NoteCoolbomb.SetActive(NoteCoolbomb.animation!.IsPlaying);

        // An alpha of 0 also switches the object off, so idle pieces don't stay active.
        static void Show(UIWidget widget, Color color, float alpha) =>
            (widget.color, widget.Object.Active) = (color.WithAlpha(alpha), alpha > 0);
    }
}
