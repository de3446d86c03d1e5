using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

/// <summary>A gauge that lies on a rail and glides to its value.</summary>
public sealed class RailGauge
{
    readonly UIFrameAnimationGauge gauge;
    readonly UIGaugeNormalizedAction mover;

    /// <param name="x">The place of the rail, measured on the line.</param>
    /// <param name="foot">The nearness at which the gauge begins.</param>
    /// <param name="fallSec">How many seconds a full gauge needs to become empty.</param>
    public RailGauge(UIAtlas atlas, string[] frames, float x, float foot, int depth, float fallSec = 0.3f)
    {
        Bar = new SceneObject(frames[0]).Add<UIDynamicSprite>();
        (Bar.atlas, Bar.spriteName, Bar.depth) = (atlas, frames[0], depth);
        Bar.Along(x, foot, Track.Farthest, atlas.GetSprite(frames[0])!.outer.Height);
        gauge = Bar.Object.Add(new UIFrameAnimationGauge { Sprite = Bar, FrameNames = frames, FrameSec = 0.06f });
        mover = Bar.Object.Add(new UIGaugeNormalizedAction
        {
            ActionSecTimeFullLengthAdd = 0.8f, ActionAccelAdd = 0.7f,
            ActionSecTimeFullLengthErase = fallSec, ActionAccelErase = fallSec > 1 ? 3 : 0.7f,
        });
    }

    public UIDynamicSprite Bar { get; }

    public void Set(float value, bool force)
    {
        if (force || (value != mover.ValueDestination && !mover.Play(value, (float)Clock.Time)))
            mover.Set(gauge.Value = value);
    }

    /// <summary>Switches a light on that runs along the gauge.</summary>
    public void Animate(bool on)
    {
        if (on)
            gauge.Play(0);
        else
            gauge.Stop();
    }

    public void Update()
    {
        gauge.Animate();
        if (!mover.IsAction)
            return;

        mover.Update_((float)Clock.Time);
        gauge.Value = mover.Value;
    }
}
