using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Draws the visible part of a partly filled image.</summary>
static class ImageSweep
{
    public static void Fill(VertexList vertices, Rect area, Rect uv, FillMethod method, float amount)
    {
        if (amount <= 0)
            return;

        if (method == FillMethod.Straight)
        {
            vertices.AddQuad(area with { Width = area.Width * amount }, uv with { Width = uv.Width * amount }, Color32.White);
            return;
        }

        // The hand turns in a unit square, which is stretched to the image's real shape afterwards.
        float turn = 360 * amount;
        Vector2 last = Edge(0);
        for (float passed = 0; passed < turn;)
        {
            // Each quad ends where the border of the square has a corner or the middle of a side: every 45 degrees.
            passed = Math.Min(passed + 45, turn);
            Vector2 edge = Edge(passed);
            vertices.AddQuad(Corner(new Vector2(0.5f)), Corner(last), Corner(edge), Corner(edge));
            last = edge;
        }

        Vertex Corner(Vector2 at) => new(
            new Vector3(area.X + at.X * area.Width, area.Y + at.Y * area.Height, 0),
            new Vector2(uv.X + at.X * uv.Width, uv.Y + at.Y * uv.Height),
            Color32.White);
    }

    /// <summary>The point where the hand meets the border of the unit square.</summary>
    static Vector2 Edge(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(0.5f) + new Vector2(sin, cos) * (0.5f / Math.Max(Math.Abs(sin), Math.Abs(cos)));
    }
}
