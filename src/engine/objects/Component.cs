using System.Collections;

namespace Glimmerix.Engine;

/// <summary>Runs once a frame, before routines.</summary>
public interface IEachFrame
{
    void EachFrame();
}

/// <summary>Runs once a frame, after routines and clips.</summary>
public interface ILateFrame
{
    void LateFrame();
}

/// <summary>Behaviour of a <see cref="SceneObject"/>. The engine calls only these methods and those of its interfaces.</summary>
public abstract class Component : ILiving
{
    bool enabled = true;

    internal SceneObject? Owner { get; set; }
    internal bool IsAwake { get; set; }
    internal bool HasStarted { get; set; }

    /// <summary>A bit for each <see cref="FrameList"/> that contains the component.</summary>
    internal int Listed { get; set; }

    public SceneObject Object => Owner ?? throw new InvalidOperationException($"{GetType().Name} belongs to no object yet");
    public Transform Transform => Object.Transform;

    public bool IsDestroyed { get; private set; }

    /// <summary>Its own switch. It runs while this is on and its object is active in the tree.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;

            enabled = value;
            if (Owner != null && !IsDestroyed)
                Awakening.Refresh(this);
        }
    }

    /// <summary>Whether it runs at this moment.</summary>
    public bool IsLive { get; internal set; }

    /// <summary>Called once, when the object becomes active for the first time. By then its template has set all fields.</summary>
    protected internal virtual void WakeUp() { }

    /// <summary>Called each time the component begins to run.</summary>
    protected internal virtual void Enabling() { }

    /// <summary>Called once, at the start of the first frame in which it runs.</summary>
    protected internal virtual void FirstFrame() { }

    /// <summary>Called each time it stops running.</summary>
    protected internal virtual void Disabling() { }

    /// <summary>Called once when it is destroyed, if it has ever been awake.</summary>
    protected internal virtual void Destroying() { }

    /// <summary>Handles a message that was sent by name, and returns whether it knows that name. Each class lists its names here.</summary>
    protected internal virtual bool Take(string message, object? argument) => false;

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a routine that ends with this component. Its first step runs before this returns.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopRoutines() => Routines.StopAll(this);

    /// <summary>Removes this component alone from its object.</summary>
    public void Remove()
    {
        if (IsDestroyed || Owner == null)
            return;

        if (this is Transform)
            throw new InvalidOperationException("An object cannot be without its transform: destroy the object");

        Awakening.SwitchOff(this);
        Perish();
        Owner.Detach(this);
    }

    internal void Perish()
    {
        if (IsDestroyed)
            return;

        if (IsAwake)
        {
            IsAwake = false;
            Guarded.Call(this, static component => component.Destroying());
        }

        IsDestroyed = true;
        Routines.StopAll(this);
    }

    /// <summary>Lets a component be passed where its object is expected, which keeps templates short.</summary>
    public static implicit operator SceneObject(Component component) => component.Object;

    public override string ToString() => $"{Owner?.Name} ({GetType().Name})";
}
