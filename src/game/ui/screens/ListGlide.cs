namespace Glimmerix.Ui;

/// <summary>Makes the list on its object keep its speed at first after a drag, and then slow down more and more.</summary>
public sealed class ListGlide : Component, IBeginDrag, IEachFrame
{
    /// <summary>How much the list's deceleration rate falls in a second, and its lowest value.</summary>
    const float LossASecond = 1.5f, MinRate = 0.05f;

    ScrollBox List => Object.Get<ScrollBox>()!;

    public void OnBeginDrag(PointerEvent eventData) => List.DecelerationRate = 1;

    public void EachFrame() => List.DecelerationRate = Math.Max(MinRate, List.DecelerationRate - Clock.Delta * LossASecond);
}
