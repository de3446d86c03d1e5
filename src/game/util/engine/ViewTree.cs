namespace Glimmerix.Util;

/// <summary>A view whose child views stand in lists under tags.</summary>
public interface IViewNode<TView> where TView : Component, IViewNode<TView>
{
    /// <summary>Null while there are no children. Tags keep the order in which they came.</summary>
    OrderedDictionary<string, List<TView>>? ViewMap { get; set; }
}

/// <summary>Something that is complete only after a while, such as a view that loads its picture.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>
/// Goes through the children of views and changes them, for both kinds of views. Destroyed children are skipped until they are removed. A
/// view's children must not change meanwhile.
/// </summary>
static partial class ViewTree
{
    /// <summary>
    /// The children of this type. With the whole hierarchy, each child is followed by those below it, even if it isn't of this type itself.
    /// </summary>
    public static IEnumerable<T> Walk<TView, T>(TView view, bool withHierarchy) where TView : Component, IViewNode<TView> where T : class
    {
        if (view.ViewMap is not { } map)
            yield break;

        foreach (List<TView> children in map.Values)
        {
            foreach (TView child in children)
            {
                if (child.IsDestroyed)
                    continue;

                if (child is T match)
                    yield return match;

                if (!withHierarchy)
                    continue;

                foreach (T below in Walk<TView, T>(child, withHierarchy: true))
                    yield return below;
            }
        }
    }

    public static bool IsDone<TView>(TView view) where TView : Component, IViewNode<TView>
    {
        foreach (IWaitable waitable in Walk<TView, IWaitable>(view, withHierarchy: true))
            if (!waitable.IsDone)
                return false;

        return true;
    }

    public static List<TView> OpenList<TView>(TView view, string tag) where TView : Component, IViewNode<TView>
    {
        OrderedDictionary<string, List<TView>> map = view.ViewMap ??= [];
        if (!map.TryGetValue(tag, out List<TView>? children))
            map.Add(tag, children = []);

        return children;
    }

    public static void Add<TView>(TView view, string tag, IEnumerable<TView?> added) where TView : Component, IViewNode<TView>
    {
        List<TView> children = OpenList(view, tag);
        foreach (TView? child in added)
            if (child.IsAlive())
                children.Add(child);
    }
}
