using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Something that a panel draws together with its other widgets. A widget is one unit large, so its object's scale is its size. It only
/// makes its corners, and only when something has changed.
/// </summary>
public abstract partial class UIWidget : Component, ILateFrame
{
    public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

    /// <summary>How many objects other code can store in a widget.</summary>
    public const int TAG_CAPACITY = 4;

    public readonly object?[] uiTag = new object?[TAG_CAPACITY];

    Material? ownMaterial;
    Texture? ownTexture;
    Color ownColor = Color.White;
    Pivot ownPivot = Pivot.Center;
    int ownDepth;
    bool hasToldMissing;
    bool isRootKnown;

    /// <summary>The material. Widgets of a panel with the same one are drawn in one call.</summary>
    public virtual Material? material
    {
        get => ownMaterial;
        set
        {
            if (ownMaterial == value)
                return;

            LeavePanel();
            ownMaterial = value;
            ownTexture = null;
            isChanged = true;
            if (value != null)
                CreatePanel();
        }
    }

    public virtual Texture? mainTexture
    {
        get
        {
            if (material is not { } shown)
                return ownTexture;

            if (shown.MainTexture != null)
                ownTexture = shown.MainTexture;
            else
                shown.MainTexture = ownTexture;

            return ownTexture;
        }
        set
        {
            (ownTexture, isChanged) = (value, true);
            if (material is { } shown)
                shown.MainTexture = value;
        }
    }

    public Color color
    {
        get => ownColor;
        set
        {
            if (ownColor != value)
                (ownColor, isChanged) = (value, true);
        }
    }

    public float alpha { get => ownColor.A; set => color = ownColor.WithAlpha(value); }

    /// <summary>The point of the widget that is at its object's position.</summary>
    public Pivot pivot
    {
        get => ownPivot;
        set
        {
            if (ownPivot != value)
                (ownPivot, isChanged) = (value, true);
        }
    }

    /// <summary>If widgets have the same material and distance, those with a higher depth are drawn later.</summary>
    public int depth
    {
        get => ownDepth;
        set
        {
            if (ownDepth == value)
                return;

            ownDepth = value;
            ownPanel?.MarkMaterialAsChanged(material, sort: true);
        }
    }

    public bool visible => IsLive;

    /// <summary>Whether the corners have to be made again.</summary>
    public bool isChanged { get; set; } = true;

    /// <summary>The last result of the panel's check: -1 for none, 0 for hidden, 1 for visible.</summary>
    public int visibleFlag { get; set; } = -1;

    /// <summary>The way from the upper left corner to the pivot, as a part of the size.</summary>
    public virtual Vector2 pivotOffset => OffsetOf(ownPivot);

    /// <summary>The size before the object's scale is applied.</summary>
    public virtual Vector2 relativeSize => Vector2.One;

    /// <summary>Called once, when the widget is first active.</summary>
    protected virtual void OnAwake() { }

    /// <summary>Called once, before the first frame.</summary>
    protected virtual void OnStart() { }

    /// <summary>Called before the corners are placed. Returns whether something changed without <see cref="isChanged"/>.</summary>
    protected virtual bool OnUpdate() => false;

    /// <summary>
    /// Adds the corners, four for each quad, with texture places and colours. The widget spans x from 0 to 1 and y from 0 to -1.
    /// </summary>
    protected virtual void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols) { }

    /// <summary>The highest number of corners.</summary>
    protected virtual int CalcVertexCapacity() => 4;

    protected virtual void OnLateUpdate() { }

    /// <summary>Rounds the position and the size to whole units, so that the picture isn't blurred.</summary>
    public virtual void MakePixelPerfect()
    {
        Vector3 scale = Transform.LocalScale;
        float width = MathF.Round(scale.X), height = MathF.Round(scale.Y);
        SnapPosition(width, height);
        Transform.LocalScale = new Vector3(width, height, 1);
    }

    /// <summary>Moves the widget so that its edges are at whole units.</summary>
    private protected void SnapPosition(float width, float height)
    {
        Vec3 place = Transform.LocalPosition;
        bool isMiddleColumn = pivot is Pivot.Top or Pivot.Center or Pivot.Bottom,
            isMiddleRow = pivot is Pivot.Left or Pivot.Center or Pivot.Right;
        Transform.LocalPosition = new Vec3(
            isMiddleColumn && width % 2 != 0 ? Math.Floor(place.X) + 0.5 : Math.Round(place.X),
            isMiddleRow && height % 2 != 0 ? Math.Ceiling(place.Y) - 0.5 : Math.Round(place.Y),
            Math.Round(place.Z));
    }

    /// <summary>Adds a single quad that shows this part of the texture. Most widgets need no more.</summary>
    private protected void FillQuad(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols, Rect uv)
    {
        verts.AddRange([new(1, 0, 0), new(1, -1, 0), new(0, -1, 0), new(0, 0, 0)]);
        uvs.AddRange([uv.Max, new(uv.Right, uv.Bottom), uv.Min, new(uv.Left, uv.Top)]);
        Color32 shade = color;
        cols.AddRange([shade, shade, shade, shade]);
    }

    /// <summary>Logs a warning, once, that there is nothing to draw.</summary>
    private protected void TellMissing(string what)
    {
        if (hasToldMissing)
            return;

        hasToldMissing = true;
        Log.Warning($"{this} has no {what}: it draws nothing");
    }

    internal static Vector2 OffsetOf(Pivot pivot) => new(
        pivot switch
        {
            Pivot.Top or Pivot.Center or Pivot.Bottom => -0.5f,
            Pivot.TopRight or Pivot.Right or Pivot.BottomRight => -1,
            _ => 0,
        },
        pivot switch
        {
            Pivot.Left or Pivot.Center or Pivot.Right => 0.5f,
            Pivot.BottomLeft or Pivot.Bottom or Pivot.BottomRight => 1,
            _ => 0,
        });

    protected override void WakeUp() => OnAwake();

    protected override void Enabling() => (isRootKnown, isChanged) = (false, true);

    protected override void FirstFrame()
    {
        OnStart();
        CreatePanel();
    }

    protected override void Destroying()
    {
        LeavePanel();
        Array.Clear(uiTag);
    }

    public void LateFrame()
    {
        CheckLayer();
        if (ownPanel is null)
            CreatePanel();

        if (Transform.LocalScale.Z != 1)
            Transform.LocalScale = Transform.LocalScale with { Z = 1 };

        OnLateUpdate();
    }
}
