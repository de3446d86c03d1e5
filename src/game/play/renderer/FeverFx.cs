using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>Everything that one fever level changes: its part of the rail, lights, particles, and the look of notes and presses.</summary>
public sealed class FeverFx
{
    /// <summary>A field of particles is first started with this many times its speed, so that it is full in its first frame.</summary>
    const float Burst = 100;

    const float BeamAlpha = 0.6f;

    float fadeSec;

    public required RailGauge Gauge { get; init; }
    public required Color PressBeamColor { get; init; }

    /// <summary>How dark the background is, and how bright the light behind the disc.</summary>
    public required float BgAlpha { get; init; }

    public required float Glow { get; init; }

    /// <summary>The beams that move across the sky, and the angle at which each one rests.</summary>
    public required (UIWidget Beam, float Angle)[] ColorBgs { get; init; }

    public required Perspective2dParticle? Particle { get; init; }

    /// <summary>The level's name at the rail. It lights up when the level is reached.</summary>
    public required UIWidget? Mark { get; init; }

    public required string TextSpriteName { get; init; }
    public required float TextAnimSpeed { get; init; }

    /// <summary>The first frame of the animation on taps and starts, and of the one on the further points of long notes.</summary>
    public required int NoteIndex { get; init; }

    public int LongNoteIndex { get; } = NoteArt.ShineIndex(0);

    /// <summary>The bonus of this level, written beside the points that the fever has added.</summary>
    public UICache TopRaveBonusText { get; set; } = new();

    public bool IsFocused { get; private set; }

    /// <summary>How far the level's lights have faded in.</summary>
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

        Fade(isFocused: true, fadeTime);
        Mark?.alpha = 1;
        Gauge.Animate(true);
    }

    /// <param name="isPassed">Whether a higher level follows. The gauge of this one then stays full.</param>
    public void Leave(bool isPassed, float fadeTime)
    {
        Fade(isFocused: false, fadeTime);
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
