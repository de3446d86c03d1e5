using System.Numerics;
using Glimmerix.CardBooks;
using Glimmerix.Ui;

namespace Glimmerix.Cards;

/// <summary>Lets particles rise in waves. Two such streams wind around the thing between them.</summary>
public sealed class ThemeParticleVelocity : Component
{
    const float Multiplier = 10, LeastRise = 10;

    public ParticleEngine? particleSystem;
    public bool isReverse = true;

    /// <summary>How many waves a particle goes through in its life.</summary>
    public int frequency = 1;
    public float amplitude = 1;

    /// <summary>The highest speed at which a particle rises. Each one has its own.</summary>
    public float posY;

    protected override void WakeUp()
    {
        foreach (ParticleCache.Info kind in particleSystem?.particleInfo ?? [])
            kind.velocityOverLife = Velocity;
    }

    Vector2 Velocity(float life, float chance) => new(
        Multiplier * amplitude * MathF.Sin(life * frequency * MathF.Tau) * (isReverse ? -1 : 1), float.Lerp(LeastRise, posY, chance));

    internal static SceneObject Build(bool isReverse, Color color)
    {
        ParticleEngine sparks = Widgets.Sparks(0, 0, 24);
        sparks.emissionRate = 12;
        sparks.particleInfo =
        [
            new ParticleCache.Info
            {
                sprite = CardArt.Sparkle, fadeInTime = 0.2f, fadeOutTime = 0.6f, minLifeTime = 1.4f,
                maxLifeTime = 2, minSpeed = 0, maxSpeed = 0,
                minSize = 0.4f, maxSize = 1,
            },
        ];
        sparks.Object.GetAllInTree<Image>(includeInactive: true).ForEach(spark => spark.Color = color);
        return sparks.Object.Add(new ThemeParticleVelocity { particleSystem = sparks, isReverse = isReverse, amplitude = 36, posY = 260 });
    }
}
