using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// What a panel draws together with its other widgets. It is one unit large: its object's scale is its size. It doesn't draw itself:
/// it fills in its corners, and only when something changed.
/// </summary>
public abstract partial class UIWidget : Component, ILateFrame
{
    public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

    /// <summary>How many things others can keep at a widget.</summary>
    public const int TAG_CAPACITY = 4;

    public readonly object?[] uiTag = new object?[TAG_CAPACITY];

    Material? ownMaterial;
    Texture? ownTexture;
    Color ownColor = Color.White;
    Pivot ownPivot = Pivot.Center;
    int ownDepth;
    bool hasToldMissing;
    bool isRootKnown;

    /// <summary>Widgets of one panel that share it are drawn together.</summary>
    public virtual Material? material
    {
        get => ownMaterial;
        set
        {
            if (ownMaterial == value)
                return;

            LeavePanel();
            (ownMaterial, ownTexture, isChanged) = (value, null, true);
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

    /// <summary>The point of it that stands on its object's position.</summary>
    public Pivot pivot
    {
        get => ownPivot;
        set
        {
            if (ownPivot != value)
                (ownPivot, isChanged) = (value, true);
        }
    }

    /// <summary>Among widgets of one material at the same distance, a higher one is drawn later.</summary>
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

    /// <summary>Whether its corners have to be filled in anew.</summary>
    public bool isChanged { get; set; } = true;

    /// <summary>What its panel last found: -1 nothing yet, 0 hidden, 1 seen.</summary>
    public int visibleFlag { get; set; } = -1;

    /// <summary>From the upper left corner to where the pivot is, in parts of its size.</summary>
    public virtual Vector2 pivotOffset => OffsetOf(ownPivot);

    /// <summary>How large it is before its object's scale.</summary>
    public virtual Vector2 relativeSize => Vector2.One;

    /// <summary>Once, when it is first active.</summary>
    protected virtual void OnAwake() { }

    /// <summary>Once, before its first frame.</summary>
    protected virtual void OnStart() { }

    /// <summary>Before its corners are placed. Answers whether something changed that nobody marked.</summary>
    protected virtual bool OnUpdate() => false;

    /// <summary>
    /// Adds its corners, four a quad, each with its place on the texture and its colour. It spans x from 0 to 1 and y from 0 to -1.
    /// </summary>
    protected virtual void OnFill(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols) { }

    /// <summary>How many corners it may have.</summary>
    protected virtual int CalcVertexCapacity() => 4;

    protected virtual void OnLateUpdate() { }

    /// <summary>Moves it to whole units and gives it a whole size, so that its picture isn't blurred.</summary>
    public virtual void MakePixelPerfect()
    {
        Vector3 scale = Transform.LocalScale;
        float width = MathF.Round(scale.X), height = MathF.Round(scale.Y);
        SnapPosition(width, height);
        Transform.LocalScale = new Vector3(width, height, 1);
    }

    /// <summary>Moves it so that its edges lie on whole units.</summary>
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

    /// <summary>The one quad that most widgets are, showing a part of the texture.</summary>
    private protected void FillQuad(BetterList<Vector3> verts, BetterList<Vector2> uvs, BetterList<Color32> cols, Rect uv)
    {
        verts.AddRange([new(1, 0, 0), new(1, -1, 0), new(0, -1, 0), new(0, 0, 0)]);
        uvs.AddRange([uv.Max, new(uv.Right, uv.Bottom), uv.Min, new(uv.Left, uv.Top)]);
        Color32 shade = color;
        cols.AddRange([shade, shade, shade, shade]);
    }

    /// <summary>Says once that there is nothing to draw from.</summary>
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
