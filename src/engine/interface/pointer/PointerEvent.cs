using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// A finger or the mouse, and what it is doing. All listeners get the same object, which keeps changing: copy what you need later.
/// </summary>
public sealed class PointerEvent
{
    /// <summary>The <see cref="Id"/> of the mouse.</summary>
    public const int Mouse = -1;

    internal PointerEvent(int id) => Id = id;

    /// <summary>The finger's number, as in <see cref="Touch.Id"/>.</summary>
    public int Id { get; internal set; }

    /// <summary>In pixels from the lower left corner of the window.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>How far it moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far the wheel was turned: up and right are positive.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>The object in front at the pointer's place.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>The object that handled the press.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that is being dragged, or would be if the pointer moved on.</summary>
    public SceneObject? Dragged { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>How many presses followed each other quickly on the same object, this one included.</summary>
    public int Clicks { get; internal set; }

    /// <summary>The camera through which its target is seen.</summary>
    public Camera? Camera { get; internal set; }

    internal bool IsDown { get; set; }

    /// <summary>The object of the last press. It is kept after the release, to recognise a double click.</summary>
    internal SceneObject? PressedBefore { get; set; }
    internal double PressTime { get; set; }

    /// <summary>The object in front when the press began, and whether it still has to be told of the release.</summary>
    internal SceneObject? PressTarget { get; set; }
    internal bool OwesRelease { get; set; }
    internal SceneObject? Clickable { get; set; }
    internal bool MayClick { get; set; }

    /// <summary>The target and everything it lies in, outermost first.</summary>
    internal List<SceneObject> Entered { get; } = [];

    /// <summary>Where the pointer is, in the units of an object.</summary>
    public Vector2 PlaceIn(Transform place) => Camera.Live() is { } camera ? TouchTest.Place(camera, Position, place) : Position;

    internal bool IsOn(Transform place) => IsDown && PressTarget.Live() is { } target && target.Transform.IsBelow(place);

    /// <summary>The press is over.</summary>
    internal void Forget()
    {
        IsDown = false;
        IsDragging = false;
        MayClick = false;
        OwesRelease = false;
        PressTarget = null;
        Pressed = null;
        Clickable = null;
        Dragged = null;
    }
}
