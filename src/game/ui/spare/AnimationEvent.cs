namespace Glimmerix.Ui;

/// <summary>Something that waits for a moment of an animation.</summary>
public interface AnimationEventListener
{
    void OnAnimationEvent();
}

/// <summary>Tells a listener about a moment of its object's animation. Clips send "OnTrigger".</summary>
public sealed class AnimationEvent : Component
{
    public AnimationEventListener? listener;

    public void OnTrigger() => listener?.OnAnimationEvent();

    protected override bool Take(string message, object? argument)
    {
        if (message != nameof(OnTrigger))
            return false;

        OnTrigger();
        return true;
    }
}
