/*
 * Places an object at half the screen's size times a direction, plus an offset, in its parent's
 * units. It does so once when it wakes, and again on each resolution broadcast while it is
 * enabled.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Keeps its object at an edge or corner of the screen, where no notch covers it.</summary>
public sealed class GXSAnchor : Component
{
    public enum AnchorPoint { Top, Top_Left, Top_Right, Left, Center, Right, Bottom_Left, Bottom, Bottom_Right }

    public AnchorPoint anchorPosition = AnchorPoint.Center;
    public Vector2 offset;

    /// <summary>Moves the object to its place. The screen's size is looked up, whatever is passed.</summary>
    public void Excute(Vector2 args)
    {
        Vector2 half = ScreenHelper.GetScreenPosition() / 2, side = anchorPosition switch
        {
            AnchorPoint.Top => new Vector2(0, 1),
            AnchorPoint.Top_Left => new Vector2(-1, 1),
            AnchorPoint.Top_Right => new Vector2(1, 1),
            AnchorPoint.Left => new Vector2(-1, 0),
            AnchorPoint.Right => new Vector2(1, 0),
            AnchorPoint.Bottom_Left => new Vector2(-1, -1),
            AnchorPoint.Bottom => new Vector2(0, -1),
            AnchorPoint.Bottom_Right => new Vector2(1, -1),
            _ => Vector2.Zero,
        };
        // The offset isn't multiplied by the side, so a positive X moves the object right even at
        // the right edge.
        Vector2 place = half * side + offset;
        // Both top corners go inward by half of SafeArea.X: with 80, Top_Left moves 40 to the
        // right and Top_Right 40 to the left. Other anchors ignore it.
        if (anchorPosition is AnchorPoint.Top_Left or AnchorPoint.Top_Right)
            place.X -= side.X * Screen.SafeArea.X / 2;

        Transform.LocalPosition = place;
        if (Object.GetInTree<UIButtonCode>(includeInactive: true) is { } button)
            button.SetRect(place.X, place.Y);
    }

    protected override void WakeUp() => Excute(Screen.Size);
    protected override void Enabling() => BroadcastTunnel<string, Vector2>.Add(BroadcastKey.ScreenResolutionChecker, Excute);
    protected override void Disabling() => BroadcastTunnel<string, Vector2>.Remove(BroadcastKey.ScreenResolutionChecker, Excute);
}
