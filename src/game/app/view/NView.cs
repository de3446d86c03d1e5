using System.Collections;

namespace Glimmerix.App;

/// <summary>The base of views that are built with the batched widget kit. It works as <see cref="View"/> does.</summary>
public partial class NView : Component, IEnumerable, IViewNode<NView>
{
    Dictionary<int, Action<int, SceneObject?>>? events;

    public OrderedDictionary<string, List<NView>>? ViewMap { get; set; }

    public virtual IEnumerator GetEnumerator() => Views(withHierarchy: false).GetEnumerator();

    public IEnumerable<object> Views(bool withHierarchy) => ViewTree.Walk<NView, object>(this, withHierarchy);

    public void AddEvent(int key, Action<int, SceneObject?> handler) => EventTable.Bind(ref events, key, handler);
    public void DoEvent(int key, SceneObject? go) => EventTable.Do(events, key, go);
}

/// <summary>The root view of a scene that is built with the widget kit.</summary>
public partial class MainView : NView;
