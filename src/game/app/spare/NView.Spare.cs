/*
 * Gives NView its access to the tree of views and to its table of events, and lets MainView switch
 * its panels. The tree methods pass the view itself to the shared ViewTree helpers, which do the
 * walking and the changes. Lists are kept by tag.
 */
using Glimmerix.Ui.Kit;

namespace Glimmerix.App;

public partial class NView
{
    public Transform CachedTransform => Transform;

    /// <inheritdoc cref="View.IsDoneHierarchy"/>
    public bool IsDoneHierarchy => ViewTree.IsDone(this);

    public IEnumerable<T> Views<T>(bool withHierarchy) where T : class => ViewTree.Walk<NView, T>(this, withHierarchy);
    public IEnumerable<NView> ViewsByTag(string tag, bool withHierarchy) => ViewTree.WalkTag<NView, NView>(this, tag, withHierarchy);

    public IEnumerable<T> ViewsByTag<T>(string tag, bool withHierarchy) where T : class =>
        ViewTree.WalkTag<NView, T>(this, tag, withHierarchy);

    public List<NView> OpenList(string tag) => ViewTree.OpenList(this, tag);

    /// <summary>
    /// A null or destroyed view is skipped before OpenList is called, so it doesn't cause a list to
    /// be opened for its tag.
    /// </summary>
    public void AddView(string tag, NView? view)
    {
        if (view.IsAlive())
            OpenList(tag).Add(view);
    }

    public void AddViews(string tag, IEnumerable<NView?> views) => ViewTree.Add(this, tag, views);
    public bool RemoveView(string tag, NView view) => ViewTree.Remove(this, tag, view);
    public bool RemoveViews(string tag) => ViewTree.RemoveTag(this, tag);
    public List<NView>? FindViews(string tag) => ViewTree.Find(this, tag);

    /// <inheritdoc cref="View.UpdateRemovedViews"/>
    public int UpdateRemovedViews(bool withHierarchy) => ViewTree.RemoveDestroyed(this, withHierarchy);

    /// <summary>
    /// Null if there is no table yet or the key isn't in it.
    /// </summary>
    public Action<int, SceneObject?>? FindEvent(int key) => events?.GetValueOrDefault(key);
    /// <summary>
    /// The table is passed by reference, so the helper can replace the field itself.
    /// </summary>
    public bool RemoveEvent(int key) => EventTable.Remove(ref events, key);
}

public partial class MainView
{
    public void ShowPanels() => SwitchPanels(true);

    /// <summary>Hides what the panels draw. Their objects stay active.</summary>
    public void HidePanels() => SwitchPanels(false);

    void SwitchPanels(bool visible)
    {
        // The panels are looked up on each call, so those added since the last one are included.
        foreach (UIPanel panel in Object.GetAllInTree<UIPanel>())
            panel.Enabled = visible;
    }
}
