using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>How a widget finds its panel, and what the panel needs from it.</summary>
public abstract partial class UIWidget
{
    readonly UIGeometry geometry = new();
    UIPanel? ownPanel;
    bool isFixed, wasVisible;
    Affine lastPlace;
    double lastZ = double.MaxValue;

    /// <summary>The number of corners for which the panel reserves memory.</summary>
    public int vertexCapacity
    {
        get
        {
            int capacity = Math.Max(CalcVertexCapacity(), geometry.verts.Capacity);
            geometry.Reserve(capacity);
            return capacity;
        }
    }

    /// <summary>Adds the widget to the nearest panel above it, if it has a material.</summary>
    public void CreatePanel()
    {
        if (ownPanel != null || (!isFixed && !IsLive) || material is null
            || UIPanel.Find(Transform, createIfMissing: false) is not { } found)
            return;

        if (isFixed && !IsLive && !found.fixedRendering)
        {
            isFixed = false;
            return;
        }

        Join(found, found.fixedRendering);
    }

    /// <summary>Adds the widget to a panel with fixed rendering, even if the widget is inactive.</summary>
    public void ForceSetFixedRenderPanel(UIPanel panel)
    {
        if (ownPanel is null)
            Join(panel, isFixed: true);
    }

    void Join(UIPanel panel, bool isFixed)
    {
        ownPanel = panel;
        this.isFixed = isFixed;
        isChanged = true;
        CheckLayer();
        panel.AddWidget(this);
    }

    void LeavePanel()
    {
        ownPanel?.RemoveWidget(this, index: -1, isUnregistRenderSet: true);
        ownPanel = null;
    }

    internal void ClearPanel_Internal() => ownPanel = null;

    /// <summary>Moves the widget to the layer of its panel. Otherwise a camera could show one without the other.</summary>
    public void CheckLayer()
    {
        if (ownPanel is null || ownPanel.Object.Layer == Object.Layer)
            return;

        Log.Warning("You can't place widgets on a layer different than the UIPanel that manages them.\n"
            + "If you want to move widgets to a different layer, parent them to a new panel instead.");
        Log.Warning(
            $"{Object.Name}, panel:{ownPanel.Object.Name}, {Object.Name}.layer:{Object.Layer}, panel.layer:{ownPanel.Object.Layer}");
        Object.Layer = ownPanel.Object.Layer;
    }

    /// <summary>Checks whether the widget was shown, hidden or moved since the last update.</summary>
    internal void UpdateChanged()
    {
        bool isVisible = visible;
        if (isVisible == wasVisible && (!isVisible || IsSame(lastPlace, Transform.Placement)))
            return;

        wasVisible = isVisible;
        lastPlace = Transform.Placement;
        isChanged = true;

        static bool IsSame(in Affine a, in Affine b) => a.X == b.X && a.Y == b.Y && a.Z == b.Z && a.Origin == b.Origin;
    }

    /// <summary>Makes the corners again if something has changed, and places them in the panel.</summary>
    public void UpdateGeometry(in Affine worldToPanel, bool generateNormals)
    {
        if (material is null || (!OnUpdate() && !isChanged))
            return;

        isChanged = false;
        geometry.Clear();
        OnFill(geometry.verts, geometry.uvs, geometry.cols);
        if (geometry.hasVertices)
            OnApplyTransform(worldToPanel, generateNormals);

        SetZ(Transform.Placement.Origin.Z);
    }

    public void UpdateGeometryForce(in Affine worldToPanel, bool generateNormals)
    {
        isChanged = true;
        UpdateGeometry(worldToPanel, generateNormals);
    }

    protected virtual void OnApplyTransform(in Affine worldToPanel, bool generateNormals)
    {
        geometry.ApplyOffset(new Vector3(pivotOffset * relativeSize, 0));
        PlaceGeometry(worldToPanel, generateNormals);
    }

    private protected void PlaceGeometry(in Affine worldToPanel, bool generateNormals) =>
        geometry.ApplyTransform(worldToPanel.Apply(Transform.Placement), generateNormals);

    public void SetZ(double z)
    {
        if (lastZ == z)
            return;

        lastZ = z;
        if (geometry.hasVertices)
            ownPanel?.MarkMaterialAsChanged(material, sort: true);
    }

    public void WriteToBuffers(
        BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols, BetterList<Vector3>? norms,
        BetterList<Vector4>? tans) =>
        geometry.WriteToBuffers(verts, uvs, cols, norms, tans);

    /// <summary>The rectangle around the widget in the units of another object.</summary>
    internal Rect AreaIn(in Affine worldToOther)
    {
        Affine to = worldToOther.Apply(Transform.Placement);
        Vector2 size = relativeSize, corner = pivotOffset * size;
        Vector3 start = (Vector3)to.Point(corner), right = to.X * size.X, down = to.Y * -size.Y;
        Vector3 min = start + Vector3.Min(right, Vector3.Zero) + Vector3.Min(down, Vector3.Zero);
        Vector3 max = start + Vector3.Max(right, Vector3.Zero) + Vector3.Max(down, Vector3.Zero);
        return Rect.FromEdges(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>Compares the order of drawing: farther widgets come first, then those with a lower depth.</summary>
    public static int CompareFunc(UIWidget left, UIWidget right) =>
        left.lastZ > right.lastZ ? -1 : left.lastZ < right.lastZ ? 1 : left.depth.CompareTo(right.depth);
}
