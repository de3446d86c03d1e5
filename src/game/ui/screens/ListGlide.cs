namespace Glimmerix.Ui;

/// <summary>Lets the flung list that it lies on keep its speed at first, and then brake harder and harder.</summary>
public sealed class ListGlide : Component, IBeginDrag, IEachFrame
{
    /// <summary>Of the share of its speed that the list keeps in a second.</summary>
    const float LossASecond = 1.5f, MinRate = 0.05f;

    ScrollBox List => Object.Get<ScrollBox>()!;

    public void OnBeginDrag(PointerEvent eventData) => List.DecelerationRate = 1;

    public void EachFrame() => List.DecelerationRate = Math.Max(MinRate, List.DecelerationRate - Clock.Delta * LossASecond);
}
