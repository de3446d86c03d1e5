using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>
/// Deactivates elements that are outside a window around the middle of the world. So a long list costs no more than its visible part.
/// </summary>
public sealed partial class RectCulling : ManagedComponent, ILateFrame
{
    public enum TYPE
    {
        Fixed,

        /// <summary>The window is enlarged to the screen's shape, downwards and to both sides.</summary>
        Expand,
    }

    public TYPE type;

    /// <summary>Its size is that of the window. Its position doesn't matter.</summary>
    public RectTransform? cullRectTrans;

    public readonly List<CullData> list = [];

    /// <summary>Whether other code activates the elements. Then only their rectangles are updated.</summary>
    public bool isScriptable;

    public TYPE Type { get => type; set => type = value; }
    public RectTransform? CullRectTrans => cullRectTrans.Live();
    public List<CullData> List => list;
    public bool IsScriptable => isScriptable;

    public void Clear() => list.Clear();
    public void Add(RectTransform target) => list.Add(new CullData(target));
    public int IndexOf(RectTransform target) => list.FindIndex(data => data.Target == target);
    public CullData? Find(RectTransform target) => GetAt(IndexOf(target));
    public bool Contains(RectTransform target) => IndexOf(target) >= 0;
    public CullData? GetAt(int index) => (uint)index < (uint)list.Count ? list[index] : null;

    /// <summary>From now on, only elements that are active at this moment are activated and deactivated.</summary>
    public void UpdateEnables() => list.ForEach(static data => data.UpdateEnable());

    public void SetEnableAll(bool value) => list.ForEach(data => data.IsEnabled = value);
    public void SetEnableAndActivateAll(bool value) => list.ForEach(data => data.SetEnableAndActivate(value));

    /// <summary>Applies changes of sizes and scales. Positions are always up to date.</summary>
    public void UpdateTransforms() => list.ForEach(static data => data.UpdateTransform());

    protected override void Enabling() => UpdateTransforms();

    public void LateFrame()
    {
        if (isScriptable)
            UpdateRectangles();
        else
            UpdateVisibles();
    }

    public void UpdateRectangles()
    {
        for (int i = 0; i < list.Count; i++)
            if (list[i].IsCulled)
                list[i].Update();
    }

    public void UpdateVisibles()
    {
        Rect window = Window;
        for (int i = 0; i < list.Count; i++)
        {
            CullData data = list[i];
            if (!data.IsCulled)
                continue;

            data.Update();
            data.Target!.Object.Active = data.Rect.Overlaps(window);
        }
    }

    Rect Window
    {
        get
        {
            if (CullRectTrans is not { } shape)
                return default;

            Rect window = shape.Bounds;
            if (type == TYPE.Expand)
            {
                Vector2 size = OrvelExtension.CalcExpandAspectSize(window.Size);
                window = new Rect(window.X - (size.X - window.Width) / 2, window.Top - size.Y, size.X, size.Y);
            }

            Vector2 toMiddle = ToMiddle(shape, window.Size);
            return window with { X = window.X - toMiddle.X, Y = window.Y - toMiddle.Y };
        }
    }

    /// <summary>The way from a rectangle's pivot to its middle.</summary>
    static Vector2 ToMiddle(RectTransform shape, Vector2 size) =>
        (new Vector2(0.5f) - Vector2.Clamp(shape.Pivot, Vector2.Zero, Vector2.One)) * size;
}
