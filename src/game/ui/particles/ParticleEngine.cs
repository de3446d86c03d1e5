using System.Collections;
using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Lets one small picture after the other appear and drift away. It plays by itself.</summary>
public class ParticleEngine : Pool, IEachFrame
{
    public enum SPACE
    {
        /// <summary>Particles stay where they are when what they come from moves.</summary>
        World,
        Local,
    }

    /// <summary>Particles a second, at most one a frame.</summary>
    public float emissionRate = 100;

    /// <summary>Seconds until it stops, or begins again.</summary>
    public float duration = 5;

    /// <summary>Half the size of the box outside of which particles disappear; (0, 0) is none.</summary>
    public Vector2 showLimitRect;

    public ParticleCache.Info[] particleInfo = [];
    public bool looping = true, autoPlay = true;
    public SPACE space;

    /// <summary>What particles come from; its own rectangle, unless it is set.</summary>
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

    /// <summary>Starts anew. One that plays already goes on, unless forced.</summary>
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

    /// <summary>Every frame after the last particle has gone.</summary>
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

    /// <summary>One of the kinds by chance. The more probable one is, the more often it comes.</summary>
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
