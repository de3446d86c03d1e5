using System.Numerics;
using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>Streaks of light that start beside the player and fly into the distance. Those that start near are large and quick.</summary>
public sealed class Perspective2dParticle
{
    /// <summary>One kind of streak. Its size depends on how near it begins. Its colour is random within a range.</summary>
    public sealed record PolyInfo(int[] SpriteIndexes, Vector2 SizeMin, Vector2 SizeMax, Color ColorMin, Color ColorMax)
    {
        /// <summary>A streak fades in from one colour until this part of its life. Later it fades out to another colour.</summary>
        public float ColorInTime01 { get; init; }

        public float ColorOutTime01 { get; init; } = 1;
        public Color ColorIn { get; init; } = Color.White;
        public Color ColorOut { get; init; } = Color.White;
    }

    /// <summary>A kind of particle: the streaks that it is made of.</summary>
    public sealed record ParticleInfo(params PolyInfo[] Polygons);

    public sealed class ParticleObject(int unitCapacity)
    {
        public readonly (int SprIdx, Vector2 Size, Color Color)[] Units = new (int, Vector2, Color)[unitCapacity];
        public ParticleInfo ParticleInfo = null!;
        public Vector3 PosStart, Pos, Distance;
        public float Accel, Decel, TimeStartSec, TimeLengthSec, Time01;
    }

    static readonly Comparison<ParticleObject> farFirst =
        static (a, b) => a.Pos.Z != b.Pos.Z ? a.Pos.Z.CompareTo(b.Pos.Z) : b.Time01.CompareTo(a.Time01);

    FixedPool<ParticleObject>? pool;

    /// <summary>The fraction of a particle that remains when whole ones are started. It counts in the next frame.</summary>
    float addCountMomentum;

    public required Perspective2dSphereSettings Perspective2dSetting { get; init; }
    public required UIBatchPolySprite PolySprite { get; init; }
    public required ParticleInfo[] Particles { get; init; }

    // The least and the most particles at once. Between the two, the density sets how many begin in a second, with a random factor.
    public int CountMin { get; init; }
    public int CountMax { get; init; } = 30;
    public float Density { get; init; } = 0.5f;
    public float FramePerSec { get; init; } = 60;
    public float GenerateRandomScale { get; init; } = 1;

    public float DistanceMin { get; init; } = 2048;
    public float DistanceMax { get; init; } = 2048;
    public float Z_AxisMin { get; init; } = 2048;

    /// <summary>The largest depth. A streak at this depth has its original size.</summary>
    public float Z_AxisMax { get; init; } = 2048;

    public float TimeSecMin { get; init; } = 2;
    public float TimeSecMax { get; init; } = 5;

    /// <summary>The part of its life after which a particle disappears.</summary>
    public float Time01CutOut { get; init; } = 0.95f;

    // A particle's time is raised to one power and then to another, which bends its speed. These are the ranges of both.
    public float AccelMin { get; init; } = 1;
    public float AccelMax { get; init; } = 1;
    public float DecelMin { get; init; } = 1;
    public float DecelMax { get; init; } = 1;

    public bool IsZ_Sorting { get; init; }
    public float ForceAlpha { get; set; } = 1;

    /// <summary>The particles that exist now.</summary>
    public FixedPool<ParticleObject> ParticlePool => pool ??= MakePool();

    float ParticleGenerateRangePerFrame => float.Lerp(CountMin, CountMax, Density) / FramePerSec * GenerateRandomScale;

    FixedPool<ParticleObject> MakePool()
    {
        int units = Particles.Max(static kind => kind.Polygons.Length);
        return new FixedPool<ParticleObject>(CountMax, CountMax, _ => new ParticleObject(units));
    }

    public void Clear()
    {
        ParticlePool.Clear();
        PolySprite.Clear();
        addCountMomentum = 0;
    }

    /// <summary>Starts some particles at once that have already gone a part of their way.</summary>
    public void StartRandom(float timeSec, float randScaleMin, float randScaleMax) =>
        GenerateParticles(timeSec, randScaleMin, randScaleMax, isRandomTime: true);

    public void UpdateParticles(float timeSec, bool isGen)
    {
        for (int i = ParticlePool.Count - 1; i >= 0; i--)
            if (!Translate(ParticlePool[i], timeSec))
                ParticlePool.RemoveAt(i);
        if (isGen)
            GenerateParticles(timeSec, 0, GenerateRandomScale, isRandomTime: false);
        if (IsZ_Sorting)
            ParticlePool.Sort(farFirst);
    }

    void GenerateParticles(float timeSec, float min, float max, bool isRandomTime)
    {
        while (ParticlePool.Count < CountMin)
            Start(timeSec, isRandomTime);
        if (ParticlePool.Count == CountMax)
            return;

        addCountMomentum += Between(min, max) * ParticleGenerateRangePerFrame;
        int due = (int)addCountMomentum;
        addCountMomentum -= due;
        for (; due > 0 && ParticlePool.Count < CountMax; due--)
            Start(timeSec, isRandomTime);
    }

    void Start(float timeSec, bool isRandomTime)
    {
        ParticleObject particle = ParticlePool.Alloc();
        float nearness = Between(0, 1), shade = Between(0, 1);
        Perspective2dSphereSettings.DegreeInfo sector = AnyOf(Perspective2dSetting.Degrees);
        Vector2 away = float.Lerp(DistanceMax, DistanceMin, nearness) * Perspective2dSphereSettings.DegreeToDirection(
            Perspective2dSphereSettings.LerpDegree(sector.DegreeStart, sector.DegreeEnd, Between(0, 1)));
        particle.Pos = particle.PosStart = new Vector3(Perspective2dSetting.Center + away, float.Lerp(Z_AxisMin, Z_AxisMax, nearness));
        particle.Distance = new Vector3(Perspective2dSetting.Center, 0) - particle.PosStart;

        particle.ParticleInfo = AnyOf(Particles);
        for (int i = 0; i < particle.ParticleInfo.Polygons.Length; i++)
        {
            PolyInfo kind = particle.ParticleInfo.Polygons[i];
            particle.Units[i] = (AnyOf(kind.SpriteIndexes), Vector2.Lerp(kind.SizeMin, kind.SizeMax, nearness),
                Color.Lerp(kind.ColorMin, kind.ColorMax, shade));
        }

        particle.Accel = Between(AccelMin, AccelMax);
        particle.Decel = float.Lerp(DecelMin, DecelMax, nearness);
        particle.TimeLengthSec = (1.5f - 0.5f * nearness) * Between(TimeSecMin, TimeSecMax);
        particle.Time01 = isRandomTime ? Between(0, 1) : 0;
        particle.TimeStartSec = timeSec - particle.Time01 * particle.TimeLengthSec;
    }

    /// <summary>Moves a particle. Returns whether it still exists.</summary>
    bool Translate(ParticleObject particle, float timeSec)
    {
        float t = (timeSec - particle.TimeStartSec) / particle.TimeLengthSec;
        if (t >= Time01CutOut)
            return false;

        t = MathF.Pow(t, particle.Accel);
        particle.Time01 = particle.Decel == 1 || t == 0 ? t : MathF.Pow(t, particle.Decel / t);
        particle.Pos = particle.PosStart + particle.Distance * particle.Time01;
        return true;
    }

    public void RenderParticles()
    {
        int order = 0;
        foreach (ParticleObject particle in ParticlePool)
            for (int i = 0; i < particle.ParticleInfo.Polygons.Length && PolySprite.IsAvailablePool; i++)
                Render(particle, i, (UIBatchPolySprite.PolyCache)PolySprite.RenderSprite(order++));
    }

    void Render(ParticleObject particle, int unit, UIBatchPolySprite.PolyCache quad)
    {
        (int sprite, Vector2 size, Color color) = particle.Units[unit];
        PolyInfo kind = particle.ParticleInfo.Polygons[unit];
        float t = particle.Time01;
        if (t < kind.ColorInTime01)
            color = Color.Lerp(kind.ColorIn, color, t / kind.ColorInTime01);
        if (t > kind.ColorOutTime01)
            color = Color.Lerp(color, kind.ColorOut, (t - kind.ColorOutTime01) / (1 - kind.ColorOutTime01));

        float scale = particle.Pos.Z / Z_AxisMax;
        Vector3 head = particle.Pos, tail = head - Vector3.Normalize(particle.Distance) * size.X * scale;
        float atHead = size.Y * scale / 2, atTail = size.Y * (scale + tail.Z / Z_AxisMax) / 2;
        (quad.pos[0], quad.pos[1]) = (new Vector2(head.X, head.Y - atHead), new Vector2(head.X, head.Y + atHead));
        (quad.pos[2], quad.pos[3]) = (new Vector2(tail.X, tail.Y + atTail), new Vector2(tail.X, tail.Y - atTail));
        quad.Show(PolySprite, sprite, 1, color.WithAlpha(color.A * ForceAlpha));
    }

    static float Between(float min, float max) => float.Lerp(min, max, Random.Shared.NextSingle());

    static T AnyOf<T>(T[] all) => all[Random.Shared.Next(all.Length)];
}
