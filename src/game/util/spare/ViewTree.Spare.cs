/*
 * Walks and prunes the tree that views form through their ViewMap, where each tag leads to a list
 * of children. Destroyed children can stay in these lists until RemoveDestroyed drops them, so the
 * walk skips them. When a removal empties a list, its tag goes too, and a map left without tags
 * becomes null.
 */
namespace Glimmerix.Util;

static partial class ViewTree
{
    /// <summary>
    /// The children of this type under one tag. With the whole hierarchy, also those that the views below have under the same tag.
    /// </summary>
    public static IEnumerable<T> WalkTag<TView, T>(TView view, string tag, bool withHierarchy)
        where TView : Component, IViewNode<TView> where T : class
    {
        if (view.ViewMap is not { } map)
            yield break;

        // The children under the tag come first, with all that is below them.
        List<TView>? tagged = Find(view, tag);
        // false sorts before true and the sort is stable, so the tagged list comes first and the
        // others keep the map's order.
        foreach (List<TView> children in map.Values.OrderBy(children => children != tagged))
        {
            // The walk is lazy, so a caller that adds or removes children of this list between two
            // results makes the loop throw.
            foreach (TView child in children)
            {
                if (child.IsDestroyed)
                    continue;

                if (children == tagged && child is T match)
                    yield return match;

                if (!withHierarchy)
                    continue;

                // Goes below children of other tags and types too, since a match may hang under
                // them.
                foreach (T below in WalkTag<TView, T>(child, tag, withHierarchy: true))
                    yield return below;
            }
        }
    }

    public static bool Remove<TView>(TView view, string tag, TView child) where TView : Component, IViewNode<TView>
    {
        if (Find(view, tag) is not { } children || !children.Remove(child))
            return false;

        if (children.Count == 0)
            RemoveTag(view, tag);

        return true;
    }

    public static bool RemoveTag<TView>(TView view, string tag) where TView : Component, IViewNode<TView>
    {
        if (view.ViewMap is not { } map || !map.Remove(tag))
            return false;

        if (map.Count == 0)
            view.ViewMap = null;

        return true;
    }

    public static List<TView>? Find<TView>(TView view, string tag) where TView : Component, IViewNode<TView> =>
        view.ViewMap?.GetValueOrDefault(tag);

    /// <summary>Removes destroyed children, and returns how many there were.</summary>
    public static int RemoveDestroyed<TView>(TView view, bool withHierarchy) where TView : Component, IViewNode<TView>
    {
        if (view.ViewMap is not { } map)
            return 0;

        int removed = 0;
        // Backwards, because RemoveAt moves later entries down: going forwards, removing entry 1
        // would skip the old entry 2.
        for (int i = map.Count - 1; i >= 0; i--)
        {
            List<TView> children = map.GetAt(i).Value;
            // Comes before the descent, so views below a destroyed child are neither visited nor
            // counted.
            int ofThisTag = children.RemoveAll(static child => child.IsDestroyed);
            removed += ofThisTag;
            if (withHierarchy)
                foreach (TView child in children)
                    removed += RemoveDestroyed(child, withHierarchy: true);

            if (ofThisTag > 0 && children.Count == 0)
                map.RemoveAt(i);
        }

        if (map.Count == 0)
            view.ViewMap = null;

        return removed;
    }
}
