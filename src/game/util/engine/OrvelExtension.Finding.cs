namespace Glimmerix.Util;

/// <summary>
/// Finds objects and components below others. A path is the names of successive children joined by "/"; an empty one means the
/// object itself. From an object that is gone nothing is found.
/// </summary>
public static partial class OrvelExtension
{
    public static Transform? FindTransform(this SceneObject? thiz, string? path) =>
        !thiz.IsAlive() ? null : string.IsNullOrEmpty(path) ? thiz.Transform : thiz.Transform.Find(path);

    public static SceneObject? FindObject(this SceneObject? thiz, string? path) => FindTransform(thiz, path)?.Object;

    public static T? FindComponent<T>(this SceneObject? thiz, string? path) where T : class => FindObject(thiz, path)?.Get<T>();

    /// <summary>On the object at the path or below it.</summary>
    public static T? FindComponentInChildren<T>(this SceneObject? thiz, string? path) where T : class =>
        FindObject(thiz, path)?.GetInTree<T>();

    public static Transform? FindTransform(this Component? thiz, string? path) => FindTransform(ObjectOf(thiz), path);
    public static SceneObject? FindObject(this Component? thiz, string? path) => FindObject(ObjectOf(thiz), path);
    public static T? FindComponent<T>(this Component? thiz, string? path) where T : class => FindComponent<T>(ObjectOf(thiz), path);
    public static T? FindComponentInChildren<T>(this Component? thiz, string? path) where T : class =>
        FindComponentInChildren<T>(ObjectOf(thiz), path);

    static SceneObject? ObjectOf(Component? component) => component.IsAlive() ? component.Object : null;

    /// <summary>The one nearest to the root, on the object itself or above it.</summary>
    public static T? GetComponentInParentRoot<T>(this SceneObject? target) where T : class
    {
        T? found = null;
        for (Transform? place = target.Live()?.Transform; place != null; place = place.Parent)
            found = place.Object.Get<T>() ?? found;
        return found;
    }

    public static T? GetComponentInParentRoot<T>(this Component? target) where T : class => GetComponentInParentRoot<T>(ObjectOf(target));

    /// <summary>The first one on each branch; what lies below it is not searched.</summary>
    public static T[] GetComponentsInFirstChildren<T>(this SceneObject? target, bool childrenOnly, bool includeInactive) where T : class
    {
        var found = new List<T>();
        if (target.IsAlive())
        {
            if (childrenOnly)
                VisitChildren(target);
            else
                Visit(target);
        }

        return [.. found];

        void Visit(SceneObject place)
        {
            if (!includeInactive && !place.Active)
                return;

            if (place.Get<T>() is { } component)
                found.Add(component);
            else
                VisitChildren(place);
        }

        void VisitChildren(SceneObject place)
        {
            foreach (Transform child in place.Transform)
                Visit(child.Object);
        }
    }

    public static T[] GetComponentsInFirstChildren<T>(this Component? target, bool childrenOnly, bool includeInactive) where T : class =>
        GetComponentsInFirstChildren<T>(ObjectOf(target), childrenOnly, includeInactive);

    /// <summary>Looks at the children first, then searches each child in turn.</summary>
    public static Transform? Search(this Transform? target, string name) => Search(target, name, isPartial: false);

    /// <summary>The first object here or below whose name contains a text.</summary>
    public static Transform? SearchPartial(this Transform? target, string name) => Search(target, name, isPartial: true);

    static Transform? Search(Transform? target, string name, bool isPartial)
    {
        if (!target.IsAlive())
            return null;

        foreach (Transform child in target)
        {
            if (IsNamed(child, name, isPartial))
                return child;
        }

        foreach (Transform child in target)
        {
            if (Search(child, name, isPartial) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>All children with this name.</summary>
    public static Transform[] FindAll(this Transform? target, string name) => Collect(target, name, isPartial: false, isDeep: false);
    public static Transform[] FindPartialAll(this Transform? target, string name) => Collect(target, name, isPartial: true, isDeep: false);

    /// <summary>All with this name at any depth: the children first, then those of each child in turn.</summary>
    public static Transform[] SearchAll(this Transform? target, string name) => Collect(target, name, isPartial: false, isDeep: true);
    public static Transform[] SearchPartialAll(this Transform? target, string name) => Collect(target, name, isPartial: true, isDeep: true);

    static Transform[] Collect(Transform? target, string name, bool isPartial, bool isDeep)
    {
        var found = new List<Transform>();
        if (target.IsAlive())
            Visit(target);
        return [.. found];

        void Visit(Transform place)
        {
            foreach (Transform child in place)
            {
                if (IsNamed(child, name, isPartial))
                    found.Add(child);
            }

            if (!isDeep)
                return;

            foreach (Transform child in place)
                Visit(child);
        }
    }

    static bool IsNamed(Transform place, string name, bool isPartial) =>
        isPartial ? place.Object.Name.Contains(name, StringComparison.Ordinal) : place.Object.Name == name;

    /// <summary>The names from the root down, joined by "/", without the first <paramref name="skipParent"/> ancestors.</summary>
    public static string GetHirarchyPath(this Transform thiz, int skipParent = 0)
    {
        var names = new List<string>();
        for (Transform? place = thiz; place != null; place = place.Parent)
            names.Add(place.Object.Name);

        names.Reverse();
        return string.Join('/', names[Math.Clamp(skipParent, 0, names.Count - 1)..]);
    }

    public static string GetHirarchyPath(this SceneObject thiz, int skipParent = 0) => GetHirarchyPath(thiz.Transform, skipParent);
}
