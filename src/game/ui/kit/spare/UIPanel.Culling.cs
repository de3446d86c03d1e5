/*
 * Gives a panel one UIRectCulling component, created on first demand and cached here, and passes
 * groups of widgets to it, which it then shows or hides in its LateFrame.
 */
namespace Glimmerix.Ui.Kit;

/// <summary>Groups of widgets that are deactivated while they aren't visible.</summary>
public sealed partial class UIPanel
{
    UIRectCulling? culling;

    public UIRectCulling? rectCulling { get => culling = culling.Live() ?? Get<UIRectCulling>(); set => culling = value; }

    /// <summary>
    /// Panel is set before any group arrives, since Add ignores groups without it.
    /// </summary>
    public UIRectCulling OpenRectCulling() => rectCulling ??= Object.Add(new UIRectCulling { Panel = this });

    public void CloseRectCulling()
    {
        rectCulling?.Remove();
        culling = null;
    }

    public void ResetRectCulling() => OpenRectCulling().Clear();

    public void AddCullingObject(SceneObject go, bool includeInactive) => OpenRectCulling().Add(go, includeInactive);

    public void AddCullingObjects(IEnumerable<SceneObject> gos, bool includeInactive)
    {
        foreach (SceneObject go in gos)
            AddCullingObject(go, includeInactive);
    }
}
