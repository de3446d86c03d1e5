/*
 * Holds a widget's corners twice: in the widget's own units and, after ApplyTransform, in those of
 * the panel. WriteToBuffers appends the second kind to the caller's lists, so new corners or an
 * offset show only after another ApplyTransform. Clear empties both kinds but keeps the arrays for
 * the next filling.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>The corners of one widget, in its own units and in those of its panel.</summary>
public sealed partial class UIGeometry
{
    const int Quad = 4;

    public readonly BetterList<Vector3> verts = new(Quad);
    public readonly BetterList<Vector2> uvs = new(Quad);
    public readonly BetterList<Color32> cols = new(Quad);
    readonly BetterList<Vector3> placed = new(Quad);
    Vector3 normal;
    Vector4 tangent;

    public bool hasVertices => verts.size > 0;

    public void Clear()
    {
        verts.Clear();
        uvs.Clear();
        cols.Clear();
        placed.Clear();
    }

    public void Reserve(int capacity)
    {
        verts.Reserve(capacity);
        uvs.Reserve(capacity);
        cols.Reserve(capacity);
        placed.Reserve(capacity);
    }

    public void ApplyOffset(Vector3 offset)
    {
        foreach (ref Vector3 vertex in verts.buffer.AsSpan(0, verts.size))
            vertex += offset;
    }

    public void ApplyTransform(in Affine widgetToPanel, bool generateNormals)
    {
        // The new array is at least as long as that of verts, so the size can be set directly and
        // the corners written by index.
        placed.Reserve(verts.Capacity);
        placed.size = verts.size;
        (Vector3 x, Vector3 y, Vector3 z, Vector3 origin) =
            (widgetToPanel.X, widgetToPanel.Y, widgetToPanel.Z, (Vector3)widgetToPanel.Origin);
        Span<Vector3> to = placed.buffer.AsSpan(0, placed.size);
        ReadOnlySpan<Vector3> from = verts.Items;
        for (int i = 0; i < to.Length; i++)
            to[i] = origin + x * from[i].X + y * from[i].Y + z * from[i].Z;

        if (!generateNormals)
            return;

        // One normal and one tangent serve all corners: the normal points against the widget's z
        // axis, the tangent along its x axis, both in the panel's units.
        normal = Vector3.Normalize(-z);
        tangent = new Vector4(Vector3.Normalize(x), -1);
    }

    public void WriteToBuffers(
        BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols, BetterList<Vector3>? norms, BetterList<Vector4>? tans)
    {
        int count = placed.size;
        verts.AddRange(placed.Items);
        // The count comes from the placed corners, so the arrays of uvs and cols must be at least
        // that long.
        uvs.AddRange(this.uvs.buffer.AsSpan(0, count));
        cols.AddRange(this.cols.buffer.AsSpan(0, count));
        for (int i = 0; norms != null && tans != null && i < count; i++)
        {
            norms.Add(normal);
            tans.Add(tangent);
        }
    }
}
