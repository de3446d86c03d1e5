/*
 * Builds and tints the particle effects behind a card. MakePresets creates the auras hidden, each
 * with a mist engine, a lights engine and perhaps turning rays. Show switches one on in a given
 * colour and starts both engines, and Hide stops them and switches it off. Engine and Light hold
 * the settings that the presets share.
 */
using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>An aura: mist that comes from behind the card, with small lights in it.</summary>
public sealed class LiveThemeAuraItem : View
{
    /// <summary>
    /// Serves for the large mist and, at 0.3 of the size, for small lights in the second preset.
    /// </summary>
    static readonly Sprite mist = VectorArt.Paint("""<circle cx="32" cy="32" r="32" fill="url(#live-mist)"/>""", 64, 64);

    static readonly Sprite bubble = VectorArt.Paint("""
        <circle cx="16" cy="16" r="14" fill="#fff" fill-opacity=".16" stroke="#fff" stroke-width="2"/>
        <path d="M8 14a9 9 0 0 1 6-6" fill="none" stroke="#fff" stroke-width="2.500" stroke-linecap="round"/>
        """, 32, 32);

    /// <summary>
    /// Filled in by Make, so an aura has to be created through it.
    /// </summary>
    ParticleEngine particles = null!, lights = null!;
    Image? rays;

    /// <summary>The two kinds of aura, in the order of their numbers in the tables: rising bubbles, and sparks between rays.</summary>
    public static LiveThemeAuraItem[] MakePresets() =>
    [
        Make(rays: null, [Light(bubble, 0.2f, rise: 55), Light(CardArt.Sparkle, 0.2f, rise: 30)]),
        Make(Pieces.Picture("Rays", CardArt.Rays).Sized(660, 660),
            [Light(CardArt.Sparkle, 0.8f, rise: 0), Light(mist, 0.6f, rise: 0, size: 0.3f)]),
    ];

    /// <summary>Shows the aura. The mist gets the colour as it is, and the lights get it without transparency.</summary>
    public void Show(Color color)
    {
        Object.Active = true;
        // The rays get twice the opacity of the mist, up to full: 0.3 becomes 0.6, and 0.5 or more
        // becomes 1.
        rays?.Color = color.WithAlpha(Math.Min(1, 2 * color.A));
        Start(particles, color);
        Start(lights, color.WithAlpha(1));
    }

    public override void Hide()
    {
        // Lets a caller hide all auras without knowing which one is on.
        if (!Object.Active)
            return;

        particles.Stop(isHide: true);
        lights.Stop(isHide: true);
        Object.Active = false;
    }

    static void Start(ParticleEngine engine, Color color)
    {
        // Inactive images are coloured too, so that a particle that appears later doesn't have the
        // previous colour.
        foreach (Image particle in engine.Object.GetAllInTree<Image>(includeInactive: true))
            particle.Color = color;
        engine.Play(isForcePlay: true);
    }

    static LiveThemeAuraItem Make(Image? rays, ParticleCache.Info[] lights)
    {
        var aura = new LiveThemeAuraItem
        {
            rays = rays, lights = Engine("Lights", 56, lights),
            particles = Engine("Mist", 32,
            [
                new()
                {
                    sprite = mist, fadeInTime = 0.6f, fadeOutTime = 1.2f, minLifeTime = 2, maxLifeTime = 2.4f,
                    minRadius = 150, maxRadius = 175, minSpeed = 0.15f, maxSpeed = 0.3f, minSize = 3, maxSize = 3.8f,
                },
            ]),
        };
        aura.particles.Transform.LocalScale = new Vector3(1, 1.3f, 1);
        // The tree holds the same image as the rays field, which is how Show can tint it.
        SceneObject made = rays is null ? Pieces.Box("Aura") : Pieces.Box("Aura", rays.Object.Plays(Moves.RaysTurn));
        made.With(aura.particles, aura.lights).Active = false;
        return made.Add(aura);
    }

    static ParticleEngine Engine(string name, int most, ParticleCache.Info[] kinds)
    {
        ParticleEngine engine = Widgets.Sparks(LiveThemeCanvas.StageSize, LiveThemeCanvas.StageSize, most).Named(name);
        engine.particleInfo = kinds;
        // The longest life of mist and lights alike is 2.4, so about as many particles are emitted
        // in one such life as the engine may have. For the lights that is 56 / 2.4, about 23.3.
        engine.emissionRate = most / 2.4f;
        engine.space = ParticleEngine.SPACE.Local;
        engine.autoPlay = false;
        return engine;
    }

    /// <summary>
    /// Speed varies from half the given value up to all of it. The sideways sway reaches 0.3 of the
    /// rise, 16.5 for a rise of 55, and chance shifts its phase so that lights of the same age
    /// don't sway together. A rise of 0 removes both movements.
    /// </summary>
    static ParticleCache.Info Light(Sprite sprite, float speed, float rise, float size = 1) => new()
    {
        sprite = sprite, fadeInTime = 0.3f, fadeOutTime = 0.8f, minLifeTime = 1.6f, maxLifeTime = 2.4f, minRadius = 185, maxRadius = 260,
        minSpeed = speed / 2, maxSpeed = speed, minSize = 0.4f * size, maxSize = 1.3f * size,
        velocityOverLife = (age, chance) => new Vector2(0.3f * rise * MathF.Sin(MathF.Tau * (age + chance)), rise),
    };
}
