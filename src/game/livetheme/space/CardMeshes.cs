using System.Numerics;

namespace Glimmerix.LiveThemes;

/// <summary>The meshes of a 3D card, centred at the origin. Pieces are cut out of its corners, as on a ticket.</summary>
static class CardMeshes
{
    const int StepsOfBite = 6;

    public static Mesh Sheet(Vector2 size) =>
        Fan([size / 2, size * new Vector2(-0.5f, 0.5f), -size / 2, size * new Vector2(0.5f, -0.5f)],
            place => place / size + new Vector2(0.5f));

    /// <param name="uv">Converts a place on the card to one in its picture.</param>
    public static Mesh Face(Vector2 size, float bite, Func<Vector2, Vector2> uv) => Fan(Outline(size, bite), uv);

    /// <summary>The edge of a card. Each part has its own corners and normal, so that each has its own light.</summary>
    public static Mesh Edge(Vector2 size, float bite, float thickness)
    {
        Vector2[] outline = Outline(size, bite);
        Vector3[] vertices = new Vector3[4 * outline.Length], normals = new Vector3[vertices.Length];
        float z = thickness / 2;
        for (int i = 0; i < vertices.Length; i++)
        {
            Vector2 from = outline[i / 4], to = outline[(i / 4 + 1) % outline.Length];
            vertices[i] = new Vector3(i % 4 is 1 or 2 ? to : from, i % 4 < 2 ? -z : z);
            normals[i] = Vector3.Normalize(new Vector3(to.Y - from.Y, from.X - to.X, 0));
        }

        return new Mesh("Edge")
        {
            Vertices = vertices,
            Normals = normals,
            Colors = new Color32[vertices.Length],
            Triangles = [.. Enumerable.Range(0, outline.Length).SelectMany(static i =>
                ((int[])[0, 1, 2, 0, 2, 3]).Select(corner => 4 * i + corner))],
        };
    }

    /// <summary>The outline, counter-clockwise from the upper right corner.</summary>
    static Vector2[] Outline(Vector2 size, float bite)
    {
        Vector2[] corners = [new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)], points = new Vector2[corners.Length * (StepsOfBite + 1)];
        for (int i = 0; i < points.Length; i++)
        {
            int corner = i / (StepsOfBite + 1), step = i % (StepsOfBite + 1);
            float angle = (corner + 3 - (float)step / StepsOfBite) * MathF.PI / 2;
            points[i] = corners[corner] * size / 2 + bite * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        }

        return points;
    }

    static Mesh Fan(Vector2[] outline, Func<Vector2, Vector2> uv)
    {
        Vector2[] points = [.. outline, Vector2.Zero];
        return new Mesh("Face")
        {
            Vertices = Array.ConvertAll(points, static point => new Vector3(point, 0)),
            Uvs = Array.ConvertAll(points, uv.Invoke),
            Triangles = [.. Enumerable.Range(0, outline.Length).SelectMany(i => (int[])[outline.Length, i, (i + 1) % outline.Length])],
        };
    }
}
