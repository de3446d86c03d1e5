namespace Glimmerix.Engine;

/// <summary>Covers an area with copies of a sprite, from its lower left corner on.</summary>
static class ImageTiles
{
    // A tiny sprite in a large area would fill the memory with quads.
    const int Most = 4096;

    public static void Fill(VertexList vertices, Rect area, Sprite sprite)
    {
        float width = Math.Max(1, sprite.Size.X), height = Math.Max(1, sprite.Size.Y);
        while (MathF.Ceiling(area.Width / width) * MathF.Ceiling(area.Height / height) > Most)
            (width, height) = (width * 2, height * 2);

        Rect uv = sprite.Uv;
        for (float y = 0; y < area.Height; y += height)
        {
            for (float x = 0; x < area.Width; x += width)
            {
                float across = Math.Min(1, (area.Width - x) / width), up = Math.Min(1, (area.Height - y) / height);
                vertices.AddQuad(
                    new Rect(area.X + x, area.Y + y, width * across, height * up),
                    new Rect(uv.X, uv.Y, uv.Width * across, uv.Height * up),
                    Color32.White);
            }
        }
    }
}
