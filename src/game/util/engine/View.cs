using System.Collections;

namespace Glimmerix.Util;

/// <summary>Takes messages that clips send by name.</summary>
public interface IAnimationEventListener
{
    void OnEventAnimation(string? param);
}

/// <summary>
/// The base of all parts of a screen. A view knows its child views by tag. It reports what the player does through events, without knowing
/// who handles them.
/// </summary>
public partial class View : ManagedComponent, IEnumerable<View>, IAnimationEventListener, IViewNode<View>
{
    Dictionary<int, Action<int, object?>>? events;

    public OrderedDictionary<string, List<View>>? ViewMap { get; set; }
    public Dictionary<int, Action<int, object?>>? Events { get => events; set => events = value; }

    /// <summary>Whether everything below has finished loading.</summary>
    public bool IsDoneHierarchy => ViewTree.IsDone(this);

    public virtual IEnumerator<View> GetEnumerator() => Views(withHierarchy: false).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Shows the view's data anew.</summary>
    public virtual void Refresh() { }

    public virtual void OnEventAnimation(string? param) { }

    protected override bool Take(string message, object? argument)
    {
        if (message != nameof(OnEventAnimation))
            return false;

        OnEventAnimation(argument as string);
        return true;
    }

    public IEnumerable<View> Views(bool withHierarchy) => ViewTree.Walk<View, View>(this, withHierarchy);

    public List<View> OpenList(string tag) => ViewTree.OpenList(this, tag);

    public void AddView(string tag, View? view)
    {
        if (view.IsAlive())
            OpenList(tag).Add(view);
    }

    public void AddViews(string tag, IEnumerable<View?> views) => ViewTree.Add(this, tag, views);

    /// <summary>Keys are numbers or values of an enumeration. Fails if the key has a handler already.</summary>
    public void BindEvent<T>(T key, Action<int, object?> action) where T : struct => EventTable.Bind(ref events, key.GetHashCode(), action);
    public void DoEvent<T>(T key, object? sender) where T : struct => EventTable.Do(events, key.GetHashCode(), sender);
    public bool RemoveEvent<T>(T key) where T : struct => EventTable.Remove(ref events, key.GetHashCode());
}
