/*
 * Swaps the clip of a cached element's animation together with its default state, and ignores a
 * null clip, a dead animation or the clip that is already set.
 */
namespace Glimmerix.Ui;

public partial class UICache
{
    public static bool IsValid(UICache? cache) => cache?.gameObject.IsAlive() ?? false;

    public void ChangeAnim(string name)
    {
        if (animation.Live() is { } player)
            ChangeAnimByClip(player[name]?.Clip);
    }

    public void ChangeAnimByClip(Clip? clip)
    {
        if (IsOtherClip(clip))
        {
            animation!.Clip = clip;
            // Read only after the assignment above, so the state is taken with the new clip in
            // place.
            defaultAnimState = CurrentState;
        }
    }

    public void ChangeAnimByClipAndState(Clip? clip, ClipState? state)
    {
        if (IsOtherClip(clip))
        {
            animation!.Clip = clip;
            defaultAnimState = state;
        }
    }

    bool IsOtherClip(Clip? clip) => clip != null && animation.IsAlive() && animation.Clip != clip;

    public static void Destroy(UICache? cache, double delaySeconds = 0) => cache?.gameObject.Live()?.Destroy(delaySeconds);
}
