using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Draws the visible part of a partly filled image.</summary>
static class ImageSweep
{
    public static void Fill(
        VertexList vertices, Rect area, Rect uv, FillMethod method, FillStart start, bool clockwise, float amount)
    {
        if (amount <= 0)
            return;

        if (method == FillMethod.Straight)
        {
            Rect part = start switch
            {
                FillStart.Left => new Rect(0, 0, amount, 1),
                FillStart.Right => new Rect(1 - amount, 0, amount, 1),
                FillStart.Bottom => new Rect(0, 0, 1, amount),
                _ => new Rect(0, 1 - amount, 1, amount),
            };
            vertices.AddQuad(Within(area, part), Within(uv, part), Color32.White);
            return;
        }

        // The line turns in a unit square, which is stretched to the image's real shape afterwards.
        int side = (int)start;
        (Vector2 center, float from, float whole) = method switch
        {
            FillMethod.Corner => (Corners[side], 90 - 90 * side, 90),
            FillMethod.Half => (Sides[side], 90 - 90 * side, 180),
            _ => (new Vector2(0.5f), 180 - 90 * side, 360f),
        };
        if (!clockwise)
            from -= method == FillMethod.Round ? 0 : whole;

        var reach = Vector2.Max(center, Vector2.One - center);
        float turn = whole * amount * (clockwise ? -1 : 1), passed = 0;
        Vector2 last = Edge(center, reach, from);
        while (passed < Math.Abs(turn) - 1e-3f)
        {
            // Each quad ends where the border of the square has a corner or the middle of a side: every 45 degrees.
            float angle = from + Math.Sign(turn) * passed, next = Math.Sign(turn) > 0
                ? MathF.Floor((angle + 1e-3f) / 45 + 1) * 45
                : MathF.Ceiling((angle - 1e-3f) / 45 - 1) * 45;
            passed = Math.Min(Math.Abs(next - from), Math.Abs(turn));
            Vector2 edge = Edge(center, reach, from + Math.Sign(turn) * passed);
            vertices.AddQuad(Corner(center), Corner(last), Corner(edge), Corner(edge));
            last = edge;
        }

        Vertex Corner(Vector2 at) => new(
            new Vector3(area.X + at.X * area.Width, area.Y + at.Y * area.Height, 0),
            new Vector2(uv.X + at.X * uv.Width, uv.Y + at.Y * uv.Height),
            Color32.White);
    }

    static ReadOnlySpan<Vector2> Corners => new Vector2[] { new(0, 0), new(0, 1), new(1, 1), new(1, 0) };
    static ReadOnlySpan<Vector2> Sides => new Vector2[] { new(0, 0.5f), new(0.5f, 1), new(1, 0.5f), new(0.5f, 0) };

    static Rect Within(Rect whole, Rect part) =>
        new(whole.X + part.X * whole.Width, whole.Y + part.Y * whole.Height, part.Width * whole.Width, part.Height * whole.Height);

    /// <summary>The point where the turning line meets the border of the unit square.</summary>
    static Vector2 Edge(Vector2 center, Vector2 reach, float degrees)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        float length = 1 / Math.Max(Math.Abs(sin), Math.Abs(cos));
        return Vector2.Clamp(center + new Vector2(cos, sin) * length * reach, Vector2.Zero, Vector2.One);
    }
}
