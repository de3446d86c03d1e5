namespace Glimmerix.Engine;

/// <summary>One value that a clip writes.</summary>
abstract class ClipTrack
{
    public abstract ClipWriter Aim(SceneObject player);
}

/// <summary>A track that has found its target below one player.</summary>
abstract class ClipWriter
{
    public abstract void Write(float time);
}

sealed class ClipTrack<TTarget, TValue>(string path, Action<TTarget, TValue> write, Curve<TValue> curve) : ClipTrack
    where TTarget : class
{
    public override ClipWriter Aim(SceneObject player) => new Writer(this, player);

    TTarget? Find(SceneObject player)
    {
        SceneObject? target = path.Length == 0 ? player : player.Transform.Find(path)?.Object;
        return target as TTarget ?? target?.Get<TTarget>();
    }

    sealed class Writer(ClipTrack<TTarget, TValue> track, SceneObject player) : ClipWriter
    {
        TTarget? target;

        public override void Write(float time)
        {
            // A screen may have replaced the target since the clip was first played.
            if (target is null or ILiving { IsDestroyed: true })
                target = track.Find(player);

            if (target != null)
                track.Apply(target, time);
        }
    }

    void Apply(TTarget target, float time) => write(target, curve.At(time));
}
