using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Draws the quads of all batches of an atlas as one widget. In each frame call <see cref="BeginUpdate"/>, then EndUpdate of each batch
/// with <see cref="UpdateRenderingOrder"/>, and then <see cref="EndUpdate"/>.
/// </summary>
public sealed partial class UIBatchSpriteSorter : UIWidget
{
    static readonly Comparison<UIBatchSprite.IBatchSpritable> byOrder = static (a, b) => a.Order.CompareTo(b.Order);

    public UIAtlas? Atlas;

    /// <summary>The size by which a panel decides whether this widget is visible.</summary>
    public Vector2 ClippingSize = Vector2.One;

    /// <summary>Whether quads are sorted by their order. Otherwise they are drawn in the order in which they were added.</summary>
    public bool IsSorting;

    /// <summary>The highest number of quads that can be drawn.</summary>
    public int RectangleMaxNum;

    BetterList<UIBatchSprite.IBatchSpritable>? order;

    public override Material? material
    {
        get
        {
            if (base.material is null && Atlas.Live()?.spriteMaterial is { } own)
                base.material = own;

            return base.material;
        }
    }

    public override Vector2 relativeSize => ClippingSize;

    public void BeginUpdate()
    {
        if (order is not { size: > 0 })
            return;

        order.Clear();
        isChanged = true;
    }

    /// <summary>Returns the list to which the batches add their quads.</summary>
    public BetterList<UIBatchSprite.IBatchSpritable> UpdateRenderingOrder()
    {
        isChanged = true;
        return order ??= new BetterList<UIBatchSprite.IBatchSpritable>(RectangleMaxNum);
    }

    public void EndUpdate()
    {
        if (IsSorting && order is { size: > 1 })
            order.buffer.AsSpan(0, order.size).Sort(byOrder);
    }

    protected override void OnStart()
    {
        if (Atlas is null)
            TellMissing("atlas");

        Transform.LocalScale = Vector3.One;
        order ??= new BetterList<UIBatchSprite.IBatchSpritable>(RectangleMaxNum);
    }

    protected override int CalcVertexCapacity() => RectangleMaxNum * 4;

    // The corners are already in this widget's units.
    protected override void OnApplyTransform(in Affine worldToPanel, bool generateNormals) => PlaceGeometry(worldToPanel, generateNormals);

    protected override void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols)
    {
        if (order is not { size: > 0 })
            return;

        if (mainTexture is null)
        {
            TellMissing("texture");
            return;
        }

        foreach (UIBatchSprite.IBatchSpritable shape in order.Items)
        {
            for (int corner = shape.Start * 4; corner < shape.Count * 4; corner++)
            {
                verts.Add(new Vector3(shape.GetPosition(corner), 0));
                uvs.Add(shape.GetUV(corner));
                cols.Add(shape.GetColor(corner));
            }
        }
    }
}
