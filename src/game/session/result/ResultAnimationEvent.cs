namespace Glimmerix.Session;

/// <summary>Passes the events of its object's animations on to a listener.</summary>
public sealed class ResultAnimationEvent : Component
{
    public IAnimationEventListener? listener;

    public void OnEventAnimation(string name) => listener?.OnEventAnimation(name);
}
