using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Shows a part of its picture: for gauges and timers.</summary>
public sealed class UIFilledSprite : UISprite
{
    /// <summary>The picture fills from the left edge, or clockwise from the top.</summary>
    public enum FillDirection { Horizontal, Radial360 }

    public FillDirection fillDirection { get; init; }

    /// <summary>The visible part, from 0 to 1.</summary>
    public float fillAmount
    {
        get;
        set
        {
            value = value > 0 ? Math.Min(value, 1) : 0;
            (isChanged, field) = (isChanged || value != field, value);
        }
    } = 1;

    // The number of quads is always the same. Panels with fixed rendering need that.
    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (!HasPicture)
            return;

        Rect uv = outerUV;
        Color32 shade = color;
        if (fillDirection == FillDirection.Horizontal)
        {
            AddQuad(new(2 * fillAmount - 1, 1), new(2 * fillAmount - 1, -1), new(-1, -1), new(-1, 1));
            return;
        }

        Vector2 from = Vector2.UnitY;
        for (int quarter = 0; quarter < 4; quarter++)
        {
            var to = new Vector2(from.Y, -from.X);
            (float sin, float cos) = float.SinCosPi(Math.Clamp(4 * fillAmount - quarter, 0, 1) / 2);
            Vector2 hand = (from * cos + to * sin) / Math.Max(sin, cos);
            AddQuad(Vector2.Zero, from, sin > cos ? from + to : hand, hand);
            from = to;
        }

        // The points are between -1 and 1 on both axes of the picture.
        void AddQuad(params ReadOnlySpan<Vector2> points)
        {
            foreach (Vector2 point in points)
            {
                Vector2 part = (point + Vector2.One) / 2;
                verts.Add(new Vector3(part.X, part.Y - 1, 0));
                uvs.Add(uv.Min + part * (uv.Max - uv.Min));
                cols.Add(shade);
            }
        }
    }
}
