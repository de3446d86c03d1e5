using System.Collections;
using Glimmerix.Ui.Kit;

namespace Glimmerix.App;

/// <summary>The base of views that are built with the batched widget kit. It works as <see cref="View"/> does.</summary>
public class NView : Component, IEnumerable, IViewNode<NView>
{
    Dictionary<int, Action<int, SceneObject?>>? events;

    public Transform CachedTransform => Transform;

    public OrderedDictionary<string, List<NView>>? ViewMap { get; set; }

    /// <inheritdoc cref="View.IsDoneHierarchy"/>
    public bool IsDoneHierarchy => ViewTree.IsDone(this);

    public virtual IEnumerator GetEnumerator() => Views(false).GetEnumerator();

    public IEnumerable<object> Views(bool withHierarchy) => ViewTree.Walk<NView, object>(this, withHierarchy);
    public IEnumerable<T> Views<T>(bool withHierarchy) where T : class => ViewTree.Walk<NView, T>(this, withHierarchy);
    public IEnumerable<NView> ViewsByTag(string tag, bool withHierarchy) => ViewTree.WalkTag<NView, NView>(this, tag, withHierarchy);
    public IEnumerable<T> ViewsByTag<T>(string tag, bool withHierarchy) where T : class =>
        ViewTree.WalkTag<NView, T>(this, tag, withHierarchy);

    public List<NView> OpenList(string tag) => ViewTree.OpenList(this, tag);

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

    public void AddEvent(int key, Action<int, SceneObject?> handler) => EventTable.Bind(ref events, key, handler);
    public void DoEvent(int key, SceneObject? go) => EventTable.Do(events, key, go);
    public Action<int, SceneObject?>? FindEvent(int key) => events?.GetValueOrDefault(key);
    public bool RemoveEvent(int key) => EventTable.Remove(ref events, key);
}

/// <summary>The root view of a scene that is built with the widget kit.</summary>
public class MainView : NView
{
    public void ShowPanels() => SwitchPanels(true);

    /// <summary>What the panels draw is gone; the objects stay where they are.</summary>
    public void HidePanels() => SwitchPanels(false);

    void SwitchPanels(bool visible)
    {
        foreach (UIPanel panel in Object.GetAllInTree<UIPanel>())
            panel.Enabled = visible;
    }
}
