namespace Glimmerix.Session;

/// <summary>Passes on what a clip of its object says.</summary>
public sealed class ResultAnimationEvent : Component
{
    public IAnimationEventListener? listener;

    public void OnEventAnimation(string name) => listener?.OnEventAnimation(name);
}
