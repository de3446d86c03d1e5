namespace Glimmerix.Ui;

/// <summary>Gets called at a certain moment of an animation.</summary>
public interface AnimationEventListener
{
    void OnAnimationEvent();
}

/// <summary>Calls a listener at a certain moment of its object's animation, when a clip sends "OnTrigger".</summary>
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
