using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// The top of a tree of the kit. It scales the tree so that the screen is two units high in the world, and allows each panel below one
/// update in each frame.
/// </summary>
public sealed class UIRoot : Component, IEachFrame
{
    static readonly List<UIRoot> roots = [];

    /// <summary>Whether a unit is a pixel. Otherwise the screen is <see cref="manualHeight"/> units high.</summary>
    public bool automatic = true;

    public int manualHeight = 800;
    public int minimumHeight = 320;
    public int maximumHeight = 1080;

    /// <summary>All panels that are active.</summary>
    public static FastArray<UIPanel> Panels { get; } = new(16);

    internal static IReadOnlyList<UIRoot> Roots => roots;

    /// <summary>The height of the screen in units.</summary>
    public int activeHeight
    {
        get
        {
            int height = Math.Max(2, (int)Screen.Height);
            return height < minimumHeight ? minimumHeight : height > maximumHeight ? maximumHeight : automatic ? height : manualHeight;
        }
    }

    internal static void AddPanel(UIPanel panel)
    {
        if (FindPanelIndex(panel) < 0)
            Panels.Add(panel);

        UICamera.AddRaycastingPanel(panel);
    }

    internal static void RemovePanel(UIPanel panel)
    {
        UICamera.RemoveRaycastingPanel(panel);
        Panels.Remove(panel);
    }

    public static int FindPanelIndex(UIPanel panel) => Panels.IndexOf(panel);

    public void EachFrame()
    {
        float scale = 2f / activeHeight;
        if (float.IsFinite(scale))
            Transform.LocalScale = new Vector3(scale);

        for (int i = 0; i < Panels.Count; i++)
            if (Panels[i].root == this)
                Panels[i].updateState = UIPanel.UPDATE_STATE.Ready;
    }

    protected override void WakeUp() => roots.Add(this);
    protected override void Destroying() => roots.Remove(this);
}
