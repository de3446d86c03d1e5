using System.Numerics;

namespace Glimmerix.LiveThemes;

/// <summary>The shapes of a card in space, around the origin. Its corners are bitten like a ticket's.</summary>
static class CardMeshes
{
    const int StepsOfBite = 6;

    public static Mesh Sheet(Vector2 size) =>
        Fan([size / 2, size * new Vector2(-0.5f, 0.5f), -size / 2, size * new Vector2(0.5f, -0.5f)],
            place => place / size + new Vector2(0.5f));

    /// <param name="uv">Where a place on it lies in its picture.</param>
    public static Mesh Face(Vector2 size, float bite, Func<Vector2, Vector2> uv) => Fan(Outline(size, bite), uv);

    /// <summary>The band around a card. Each piece has corners and a normal of its own, so that it is lit on its own.</summary>
    public static Mesh Edge(Vector2 size, float bite, float thickness)
    {
        Vector2[] outline = Outline(size, bite);
        (Vector2 From, Vector2 To)[] pieces = [.. outline.Select((point, i) => (point, outline[(i + 1) % outline.Length]))];
        float z = thickness / 2;
        return new Mesh("Edge")
        {
            Vertices = [.. pieces.SelectMany(piece =>
                (Vector3[])[new(piece.From, -z), new(piece.To, -z), new(piece.To, z), new(piece.From, z)])],
            Normals = [.. pieces.SelectMany(static piece =>
                Enumerable.Repeat(Vector3.Normalize(new(piece.To.Y - piece.From.Y, piece.From.X - piece.To.X, 0)), 4))],
            Colors = new Color32[4 * pieces.Length],
            Triangles = [.. Enumerable.Range(0, pieces.Length).SelectMany(static i =>
                ((int[])[0, 1, 2, 0, 2, 3]).Select(corner => 4 * i + corner))],
        };
    }

    /// <summary>Counter-clockwise, from the upper right corner on.</summary>
    static Vector2[] Outline(Vector2 size, float bite) =>
    [
        .. from corner in ((Vector2[])[new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)]).Index()
           from step in Enumerable.Range(0, StepsOfBite + 1)
           let angle = (corner.Index + 3 - (float)step / StepsOfBite) * MathF.PI / 2
           select corner.Item * size / 2 + bite * new Vector2(MathF.Cos(angle), MathF.Sin(angle)),
    ];

    static Mesh Fan(Vector2[] outline, Func<Vector2, Vector2> uv)
    {
        Vector2[] points = [.. outline, Vector2.Zero];
        return new Mesh("Face")
        {
            Vertices = Array.ConvertAll(points, static point => new Vector3(point, 0)),
            Uvs = [.. points.Select(uv)],
            Triangles = [.. Enumerable.Range(0, outline.Length).SelectMany(i => (int[])[outline.Length, i, (i + 1) % outline.Length])],
        };
    }
}
