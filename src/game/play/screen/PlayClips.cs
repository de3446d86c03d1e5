using System.Numerics;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>The animations of the play screen.</summary>
static class PlayClips
{
    /// <summary>The second from which the word of a judgement no longer moves.</summary>
    public const float JudgementLandedSec = 0.12f;

    const float HitSec = 0.22f;

    /// <summary>The places and scales of the three cards.</summary>
    public static readonly (string Name, Vector2 Place, float Scale)[] CardPlaces =
        [("Front", new(-498, 174), 1), ("Rear", new(-408, 187), 0.78f), ("Temp", new(-335, 195), 0.64f)];

    /// <summary>The burst of a hit: the gem grows and fades, a ring opens, and five lights fly away.</summary>
    public static readonly Clip Hit = Burst("NoteCoolbomb", HitSec, hasGem: true, hasStar: false);

    /// <summary>The same, with a star that rises.</summary>
    public static readonly Clip StarHit = Burst("NoteCoolbomb_Star", 0.45f, hasGem: true, hasStar: true)
        .Slide("Burst/Star", (0, new Vector2(0, 10), Easing.Out), (0.45f, new Vector2(0, 120)))
        .Alpha("Burst/Star/Picture", (0.25f, 1), (0.45f, 0));

    /// <summary>A held long note has a gem of its own. The clip's length sets the time until the burst repeats.</summary>
    public static readonly Clip Hold = Burst("NoteCoolbomb_Long", 0.6f, hasGem: false, hasStar: false);

    public static readonly Clip HeldLine =
        new Clip("Held", 0.36f, ClipWrap.Loop).Alpha("", (0, 0.5f, Easing.InOut), (0.18f, 0.25f, Easing.InOut), (0.36f, 0.5f));

    public static readonly Clip DiscPulse = new Clip("Pulse", HitSec).Scale("Inner", (0, 1), (0.03f, 1.06f, Easing.Out), (HitSec, 1));

    public static readonly Clip Judgement = new Clip("Judgement", 2.5f)
        .Scale("", (0, 1.18f, Easing.Out), (JudgementLandedSec, 1))
        .Alpha("Word", (0.55f, 1), (0.75f, 0));

    /// <summary>The animation of a number that has changed.</summary>
    public static readonly Clip Bump = new Clip("Bump", 0.16f).Scale("", (0, 1), (0.02f, 1.12f, Easing.Out), (0.16f, 1));

    public static readonly Clip Payout = new Clip("Payout", 0.5f).Scale("", (0, 1), (0.06f, 1.14f, Easing.Out), (0.5f, 1));

    /// <summary>The fever bonus is shown for a moment, then moves up into the score.</summary>
    public static readonly Clip Paid = new Clip("Paid", 1.6f)
        .Scale("Sum", (0, 0.6f, Easing.Overshoot), (0.24f, 1))
        .Slide("Sum", (1.2f, Vector2.Zero, Easing.In), (1.6f, new Vector2(0, 44)))
        .AlphaAll("Sum", (1.3f, 1), (1.6f, 0));

    public static readonly Clip Appear = new Clip("Appear", 0.24f)
        .Slide("Chip", (0, new Vector2(48, 0), Easing.Out), (0.24f, Vector2.Zero)).AlphaAll("Chip", (0, 0, Easing.Out), (0.24f, 1));

    public static readonly Clip Disappear = new Clip("Disappear", 0.12f).AlphaAll("Chip", (0, 1, Easing.Out), (0.12f, 0));

    public static readonly Clip CollectDisappear = new Clip("collect_disappear", 2.8f).AlphaAll("", (2.4f, 1), (2.8f, 0));

    public static readonly Clip Flame =
        new Clip("Flame", 1, ClipWrap.Loop).Scale("", (0, 1, Easing.InOut), (0.5f, 1.2f, Easing.InOut), (1, 1));

    public static readonly Clip Siren =
        new Clip("Siren", 0.7f, ClipWrap.Loop).AlphaAll("", (0, 0.25f, Easing.InOut), (0.35f, 0.9f, Easing.InOut), (0.7f, 0.25f));

    public static readonly Clip CardScores = new Clip("Scores", 0.3f).Alpha("", (0, 1, Easing.InOut), (0.3f, 0));

    public static readonly Clip CardBonus =
        new Clip("Bonus", 0.9f).Scale("", (0, 1.16f, Easing.Out), (0.14f, 1), (0.8f, 1, Easing.In), (0.9f, 0));

    /// <summary>The card in front leaves the screen, and the others move up.</summary>
    public static readonly Clip CardChange = MoveUp(MoveUp(new Clip("Change", 0.36f), 1), 2)
        .Slide("Front", (0, CardPlaces[0].Place, Easing.Out), (0.36f, CardPlaces[0].Place - new Vector2(70, 0)))
        .Scale("Front", (0, 1, Easing.Out), (0.24f, 0));

    public static readonly Clip CardArrives = new Clip("Arrives", 0.24f).Scale("", (0, 0.4f, Easing.Overshoot), (0.24f, 1));

    static Clip MoveUp(Clip clip, int from) => clip
        .Slide(CardPlaces[from].Name, (0, CardPlaces[from].Place, Easing.Overshoot), (clip.Length, CardPlaces[from - 1].Place))
        .Scale(CardPlaces[from].Name, (0, CardPlaces[from].Scale, Easing.Overshoot), (clip.Length, CardPlaces[from - 1].Scale));

    static Clip Burst(string name, float length, bool hasGem, bool hasStar) => new Clip(name, length)
        .Show("Burst/Gem", (0, hasGem)).Show("Burst/Star", (0, hasStar))
        .Alpha("Burst/Glow", (0, 1), (0.1f, 0.9f), (HitSec, 0))
        .Scale("Burst/Gem", (0, 1, Easing.Out), (HitSec, 1.25f)).Alpha("Burst/Gem/Picture", (0.06f, 1), (HitSec, 0))
        .Scale("Burst/Ring", (0, 0.85f, Easing.Out), (HitSec, 1.35f)).Alpha("Burst/Ring/Picture", (0.08f, 1), (HitSec, 0))
        .Scale("Burst/Gleams", (0, 0.6f, Easing.Out), (HitSec, 1.25f)).Alpha("Burst/Gleams/Picture", (0.1f, 1), (HitSec, 0));
}
