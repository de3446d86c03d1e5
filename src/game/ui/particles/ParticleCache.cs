using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>One particle: it fades in, drifts, spins, blinks and fades out.</summary>
public sealed class ParticleCache : ImageCache, IEachFrame
{
    /// <summary>The settings for a kind of particle. If a minimum is lower than its maximum, the value is random.</summary>
    public sealed class Info
    {
        /// <summary>The seconds of fading. With 0 there is no fading.</summary>
        public float fadeInTime, fadeOutTime;

        public float minLifeTime = 1, maxLifeTime = 5;

        /// <summary>Half of the time between two blinks. With 0 it doesn't blink.</summary>
        public float minFlashTime, maxFlashTime;

        /// <summary>The distance from the middle at the start.</summary>
        public float minRadius, maxRadius;

        /// <summary>The speed in units for each frame, the size, and the rotation in degrees for each frame.</summary>
        public float minSpeed = 1, maxSpeed = 5;
        public float minSize = 1, maxSize = 2;
        public float minRotateSpeed, maxRotateSpeed;

        /// <summary>
        /// An additional speed in units a second, by the part of its life that is over and a random number, both from 0 to 1.
        /// </summary>
        public Func<float, float, Vector2>? velocityOverLife;

        public int probability = 100;

        /// <summary>If it is null, the particle keeps its picture.</summary>
        public Sprite? sprite;
    }

    static readonly Info plain = new()
    {
        maxLifeTime = 1, maxSpeed = 1, maxSize = 1, minRotateSpeed = 1, maxRotateSpeed = 1,
    };

    public CanvasGroup? canvasGroup;

    Transform? parent;
    Vec3 startPosition;
    Vector2 distance, limit;
    double startLife, startFlash;
    float lifeTime, fadeInTime, fadeOutTime, flashTime, rotate, rotateSpeed, chance;
    Func<float, float, Vector2>? velocityOverLife;
    bool isRising;

    /// <param name="parent">The object where the particle starts. If that moves, the particle doesn't move with it.</param>
    public void Play(RectTransform? parent, Info? info, Vector2 showLimitRect)
    {
        info ??= plain;
        this.parent = parent;
        startPosition = parent?.LocalPosition ?? default;
        Transform.LocalPosition = Transform.LocalPosition with { X = 0, Y = 0 };

        startLife = Clock.Unscaled;
        startFlash = Clock.Unscaled;
        isRising = true;
        limit = showLimitRect;
        rotate = 0;
        (fadeInTime, fadeOutTime) = (info.fadeInTime, info.fadeOutTime);
        (velocityOverLife, chance) = (info.velocityOverLife, Random.Shared.NextSingle());
        lifeTime = Between(info.minLifeTime, info.maxLifeTime);
        flashTime = Between(info.minFlashTime, info.maxFlashTime);
        rotateSpeed = Between(info.minRotateSpeed, info.maxRotateSpeed);

        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(Random.Shared.Next(360)));
        var direction = new Vector2(cos, sin);
        distance = Between(info.minSpeed, info.maxSpeed) * direction;
        float size = Between(info.minSize, info.maxSize);
        if (Image is { } image)
        {
            if (info.sprite != null)
            {
                image.Sprite = info.sprite;
                image.MakePixelPerfect();
            }

            image.Transform.LocalPosition = Inside(Between(info.minRadius, info.maxRadius) * direction, parent);
            image.Transform.LocalScale = new Vector3(size, size, 0);
            image.Transform.LocalAngle = 0;
        }

        if (canvasGroup.IsAlive())
            canvasGroup.Alpha = fadeInTime > 0 ? 0 : 1;
    }

    static float Between(float min, float max) => min < max ? float.Lerp(min, max, Random.Shared.NextSingle()) : min;

    /// <summary>Returns a start position within the parent's bounds. Coordinates outside change their sign.</summary>
    static Vector2 Inside(Vector2 start, RectTransform? parent)
    {
        if (parent?.Bounds is not { } bounds)
            return start;

        return new Vector2(
            start.X <= bounds.Left || start.X >= bounds.Right ? -start.X : start.X,
            start.Y <= bounds.Bottom || start.Y >= bounds.Top ? -start.Y : start.Y);
    }

    public void EachFrame()
    {
        if (!Use || Image is not { } image)
            return;

        if (parent.IsAlive())
        {
            Vec3 back = startPosition - parent.LocalPosition;
            Transform.LocalPosition = Transform.LocalPosition with { X = back.X, Y = back.Y };
        }

        rotate = (rotate + rotateSpeed) % 360;
        float age = (float)(Clock.Unscaled - startLife);
        image.Transform.LocalPosition += distance + (velocityOverLife?.Invoke(age / lifeTime, chance) ?? default) * Clock.UnscaledDelta;
        image.Transform.LocalAngle = rotate;
        if (canvasGroup.IsAlive())
            canvasGroup.Alpha = AlphaAt(age);

        Vec3 place = image.Transform.LocalPosition;
        bool isOutside = limit != Vector2.Zero && (Math.Abs(place.X) >= limit.X || Math.Abs(place.Y) >= limit.Y);
        if (isOutside || age >= lifeTime)
            Pool?.HideCache(Index);
    }

    float AlphaAt(float age)
    {
        float left = lifeTime - age;
        if (fadeOutTime > 0 && left <= fadeOutTime)
            return Math.Clamp(left / fadeOutTime, 0, 1);

        if (age < fadeInTime)
            return age / fadeInTime;

        if (flashTime <= 0)
            return 1;

        float part = Math.Clamp((float)(Clock.Unscaled - startFlash) / flashTime, 0, 1);
        float alpha = isRising ? part : 1 - part;
        if (part >= 1)
            (startFlash, isRising) = (Clock.Unscaled, !isRising);

        return alpha;
    }
}
