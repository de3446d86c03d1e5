using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>
/// All that belongs to one fever level: its stretch of the rail, its lights and particles, and how notes and presses look.
/// </summary>
public sealed class FeverFx
{
    /// <summary>A field of particles that starts so many times faster is full in its first frame.</summary>
    const float Burst = 100;

    const float BeamAlpha = 0.6f;

    float fadeSec;

    public required RailGauge Gauge { get; init; }
    public required Color PressBeamColor { get; init; }

    /// <summary>How dark the background is, and how bright the light behind the disc.</summary>
    public required float BgAlpha { get; init; }

    public required float Glow { get; init; }

    /// <summary>Beams that sweep over the sky, with the angles that they rest at.</summary>
    public required (UIWidget Beam, float Angle)[] ColorBgs { get; init; }

    public required Perspective2dParticle? Particle { get; init; }

    /// <summary>Its name at the rail, which lights up once it is reached.</summary>
    public required UIWidget? Mark { get; init; }

    public required string TextSpriteName { get; init; }
    public required float TextAnimSpeed { get; init; }

    /// <summary>The first of the row that shines on taps and starts, and of that for the later points of a run.</summary>
    public required int NoteIndex { get; init; }

    public int LongNoteIndex { get; } = NoteArt.ShineIndex(0);

    /// <summary>The bonus of this level, written beside the points that the fever has added.</summary>
    public UICache TopRaveBonusText { get; set; } = new();

    public bool IsFocused { get; private set; }

    /// <summary>How far it has faded in.</summary>
    public float ForceAlpha { get; private set; }

    static float Now => (float)Clock.Time;

    public void Init()
    {
        Particle?.Clear();
        Leave(isPassed: false, 0);
    }

    public void SetFocus(float fadeTime)
    {
        if (IngameView.EnableRaveParticle)
        {
            Particle?.Clear();
            Particle?.StartRandom(Now, Burst, Burst);
        }

        Fade(true, fadeTime);
        Mark?.alpha = 1;
        Gauge.Animate(true);
    }

    /// <param name="isPassed">Whether a higher level takes over: then its gauge stays full.</param>
    public void Leave(bool isPassed, float fadeTime)
    {
        Fade(false, fadeTime);
        Mark?.alpha = isPassed ? 1 : 0.5f;
        Gauge.Set(isPassed ? 1 : 0, force: true);
        Gauge.Animate(isPassed);
    }

    void Fade(bool isFocused, float fadeTime)
    {
        (IsFocused, fadeSec) = (isFocused, fadeTime);
        TopRaveBonusText.SetActive(isFocused);
        if (fadeTime == 0)
            ForceAlpha = isFocused ? 1 : 0;
    }

    public void Sweep(float beat)
    {
        const float Degrees = 9, BeatsPerSweep = 4;
        for (int i = 0; i < ColorBgs.Length && ForceAlpha > 0; i++)
            ColorBgs[i].Beam.Transform.LocalAngle =
                ColorBgs[i].Angle + Math.Sign(ColorBgs[i].Angle) * Degrees * float.SinPi(beat / BeatsPerSweep + i / 2 * 0.7f);
    }

    public void Update(UIBatchSpriteSorter particles)
    {
        if (fadeSec > 0)
            ForceAlpha = Math.Clamp(ForceAlpha + (IsFocused ? 1 : -1) * Clock.Delta / fadeSec, 0, 1);
        Gauge.Update();
        foreach ((UIWidget beam, _) in ColorBgs)
            (beam.alpha, beam.Object.Active) = (ForceAlpha * BeamAlpha, ForceAlpha > 0);
        if (Particle is null || ForceAlpha == 0 || !IngameView.EnableRaveParticle)
            return;

        Particle.ForceAlpha = ForceAlpha;
        Particle.UpdateParticles(Now, isGen: true);
        Particle.PolySprite.BeginUpdate();
        Particle.RenderParticles();
        Particle.PolySprite.EndUpdate(particles.UpdateRenderingOrder());
    }
}
