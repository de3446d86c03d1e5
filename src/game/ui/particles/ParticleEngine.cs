using System.Collections;
using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Makes small pictures appear and move away, one after the other. It starts by itself.</summary>
public class ParticleEngine : Pool, IEachFrame
{
    public enum SPACE
    {
        /// <summary>Particles don't move with the object where they started.</summary>
        World,
        Local,
    }

    /// <summary>The number of particles in a second. There is at most one in each frame.</summary>
    public float emissionRate = 100;

    /// <summary>The seconds until it stops or starts again.</summary>
    public float duration = 5;

    /// <summary>Half the size of the area outside which particles disappear. With (0, 0) there is no limit.</summary>
    public Vector2 showLimitRect;

    public ParticleCache.Info[] particleInfo = [];
    public bool looping = true, autoPlay = true;
    public SPACE space;

    /// <summary>The rectangle where particles start. If it isn't set, that is the object's own one.</summary>
    public RectTransform? TargetRectTransform { get => field.Live() ?? CachedRectTransform; set; }

    Routine? emission;
    double startDuration;

    public bool IsPlaying { get; private set; }
    public RectTransform? CachedRectTransform => Object.Rect;

    protected override void FirstFrame()
    {
        if (autoPlay)
            Play();
    }

    /// <summary>Starts from the beginning. If it plays already, it continues, unless <paramref name="isForcePlay"/> is set.</summary>
    public void Play(bool isForcePlay = false)
    {
        if (IsPlaying && !isForcePlay)
            return;

        CoroutineTaskManager.RemoveTask(emission);
        HideAll();
        (IsPlaying, startDuration) = (true, Clock.Unscaled);
        emission = CoroutineTaskManager.AddTask(Emit());
    }

    public void Stop(bool isHide)
    {
        IsPlaying = false;
        if (isHide)
            HideAll();

        CoroutineTaskManager.RemoveTask(emission);
        emission = null;
    }

    /// <summary>Called in each frame after the last particle has disappeared.</summary>
    protected virtual void OnClose() { }

    IEnumerator Emit()
    {
        var pause = After.Seconds(1 / emissionRate);
        while (IsPlaying && !IsDestroyed)
        {
            if (RemainCount > 0 && ShowCache(NextIndex) is ParticleCache particle)
                particle.Play(space == SPACE.World ? TargetRectTransform : null, GetParticleInfo(), showLimitRect);

            yield return pause;
        }
    }

    public void EachFrame()
    {
        if (!IsPlaying)
        {
            if (RemainCount == Count)
                OnClose();
        }
        else if (Clock.Unscaled - startDuration >= duration)
        {
            if (looping)
                startDuration = Clock.Unscaled;
            else
                Stop(isHide: false);
        }
    }

    /// <summary>Chooses one of the kinds at random, weighted by their probabilities.</summary>
    public ParticleCache.Info? GetParticleInfo()
    {
        int total = 0;
        foreach (ParticleCache.Info info in particleInfo)
            total += info.probability;

        int chance = total > 0 ? Random.Shared.Next(total) : 0;
        foreach (ParticleCache.Info info in particleInfo)
        {
            if (chance < info.probability)
                return info;

            chance -= info.probability;
        }

        return null;
    }

    protected override void Destroying()
    {
        Stop(isHide: false);
        base.Destroying();
    }
}
