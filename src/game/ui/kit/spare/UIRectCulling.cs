using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Switches off whole groups of a panel's widgets while they lie outside what the panel shows.</summary>
public sealed class UIRectCulling : Component, ILateFrame
{
    public UIPanel? Panel;
    public readonly List<CullingInfo> List = [];

    /// <summary>Added to the size of the panel's clip rectangle.</summary>
    public Vector2 Padding;

    /// <summary>Whether groups are measured in every frame, because they move or grow.</summary>
    public bool IsDynamicLayout;

    /// <summary>One group, and the rectangle around its widgets in the panel's units.</summary>
    public sealed class CullingInfo
    {
        readonly UIWidget[] widgets;

        public CullingInfo(UIPanel panel, SceneObject parent, UIWidget[] widgets)
        {
            (this.parent, this.widgets) = (parent, widgets);
            UpdateRectangle(panel);
        }

        public SceneObject parent { get; }
        public Rect rect { get; private set; }
        public bool IsActivate => parent.Active;

        public void UpdateRectangle(UIPanel panel) => rect = WidgetBounds.Of(widgets, panel.Transform);

        /// <summary>Activates the group if any part of it, even an edge, is within this area.</summary>
        public void Update(Rect area) =>
            parent.Active = rect.Left <= area.Right && rect.Right >= area.Left && rect.Bottom <= area.Top && rect.Top >= area.Bottom;
    }

    /// <summary>Adds an object with everything below it as a group. Widgets that are added later aren't measured.</summary>
    public void Add(SceneObject go, bool includeInactive)
    {
        if (Panel.IsAlive())
            List.Add(new CullingInfo(Panel, go, [.. go.GetAllInTree<UIWidget>(includeInactive)]));
    }

    /// <summary>Adds the widgets on an object and on those above it as a group.</summary>
    public void AddParents(SceneObject go, bool includeInactive)
    {
        var found = new List<UIWidget>();
        for (Transform? place = go.Transform; place != null; place = place.Parent)
            if ((includeInactive || place.Object.IsActiveInTree) && place.Object.Get<UIWidget>() is { } widget)
                found.Add(widget);

        if (Panel.IsAlive())
            List.Add(new CullingInfo(Panel, go, [.. found]));
    }

    /// <summary>Removes all groups. Their objects stay as they are.</summary>
    public void Clear() => List.Clear();

    public void UpdateRectangles()
    {
        if (!Panel.IsAlive())
            return;

        foreach (CullingInfo group in List)
            group.UpdateRectangle(Panel);
    }

    public void LateFrame()
    {
        if (IsDynamicLayout)
            UpdateRectangles();

        AutoActivation(Panel, List, Padding);
    }

    public static void AutoActivation(UIPanel? panel, List<CullingInfo> list, Vector2 padding)
    {
        if (!panel.IsAlive() || list.Count == 0)
            return;

        Vector2 middle = default, size = panel.ViewSize;
        if (panel.clipping != UIDrawCall.Clipping.None)
        {
            // If a size of the screen is used, the middle is also that of the screen.
            Vector4 clip = panel.clipRange;
            middle = new Vector2(clip.Z == 0 ? 0 : clip.X, clip.W == 0 ? 0 : clip.Y);
            size = panel.ClipSize + padding;
        }

        Vector2 corner = middle - size / 2;
        var area = new Rect(corner.X, corner.Y, size.X, size.Y);
        foreach (CullingInfo group in list)
            group.Update(area);
    }
}
