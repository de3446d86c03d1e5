using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// A sprite with four free corners: for lanes, beams and whatever is seen in perspective. After changing a corner, call
/// <see cref="UpdatePoly"/>.
/// </summary>
public sealed partial class UIPolySprite : UISprite
{
    /// <summary>The corners: left or right, top or bottom. They are in units from the middle.</summary>
    public Vector2 LT, LB, RT, RB;

    /// <summary>The point of the atlas that each corner shows, in the atlas's coordinates.</summary>
    public Vector2 LTUV, LBUV, RTUV, RBUV;

    /// <summary>Added to the edges of the part that is shown.</summary>
    public Rect Padding;

    // From the upper right corner clockwise.
    readonly Vector3[] pos = new Vector3[4];
    readonly Vector2[] uvs = new Vector2[4];

    /// <summary>Makes the sprite a rectangle with the size of its object's scale, which shows the whole picture.</summary>
    public void SetRect()
    {
        Vector2 half = new Vector2(Transform.LocalScale.X, Transform.LocalScale.Y) / 2;
        LT = new(-half.X, half.Y);
        LB = -half;
        RT = half;
        RB = new(half.X, -half.Y);
        SetUV();
    }

    public void SetUV()
    {
        Rect area = outer;
        LTUV = area.Min;
        LBUV = new(area.Left, area.Top);
        RTUV = new(area.Right, area.Bottom);
        RBUV = area.Max;
        isChanged = true;
    }

    /// <summary>Applies changes of the corners.</summary>
    public void UpdatePoly()
    {
        UpdateVertices();
        UpdateUVs();
        isChanged = true;
    }

    public void UpdateVertices()
    {
        pos[0] = Corner(RT);
        pos[1] = Corner(RB);
        pos[2] = Corner(LB);
        pos[3] = Corner(LT);

        // A quad of the kit is one unit large and lies to the right of and below its origin.
        Vector3 Corner(Vector2 corner)
        {
            Vector3 scale = Transform.LocalScale;
            return new Vector3(Part(corner.X + scale.X / 2, scale.X), Part(corner.Y - scale.Y / 2, scale.Y),
                (float)Transform.LocalPosition.Z);
        }

        static float Part(float length, float scale) => scale == 0 ? 0 : length / scale;
    }

    public void UpdateUVs()
    {
        if (atlas is not { } from || mainTexture is null)
            return;

        Rect more = UIAtlas.MoveEdges(OuterOffset, Padding);

        // In the atlas, y is counted from the top, so the smallest y is that of the upper edge.
        uvs[0] = Place(RTUV + new Vector2(more.Right, more.Bottom));
        uvs[1] = Place(RBUV + more.Max);
        uvs[2] = Place(LBUV + new Vector2(more.Left, more.Top));
        uvs[3] = Place(LTUV + more.Min);

        Vector2 Place(Vector2 corner)
        {
            Rect point = from.ToTexture(new Rect(corner.X, corner.Y, 0, 0));
            return point.Min;
        }
    }

    public override void UpdateUVs(bool force)
    {
        base.UpdateUVs(force);
        if (isChanged)
            UpdateUVs();
    }

    protected override bool OnUpdate()
    {
        bool hasChanged = base.OnUpdate();
        if (isChanged)
            UpdateVertices();

        return hasChanged || isChanged;
    }

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (!HasPicture)
            return;

        verts.AddRange(pos);
        uvs.AddRange(this.uvs);
        Color32 shade = color;
        cols.AddRange([shade, shade, shade, shade]);
    }
}
