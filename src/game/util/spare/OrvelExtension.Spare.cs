/*
 * Creates and destroys scene objects, finds objects and components by path, name or type, and
 * hides objects by shifting them sideways. The overloads for a Component pass through ObjectOf,
 * which turns a missing or destroyed one into null, and then call their SceneObject counterpart.
 * Name searches end in Search for a single hit or Collect for a list, and both leave the
 * comparison to IsNamed. The hiding methods keep no flag: whether an object is hidden is read from
 * its local X.
 */
using System.Numerics;

namespace Glimmerix.Util;

public static partial class OrvelExtension
{
    /// <summary>Makes an object with one component.</summary>
    public static T CreateObject<T>(
        string name, Transform? parent, Vec3 localPos, Vector3 localScale, Quaternion localRot) where T : Component, new()
    {
        // The parent is given first, because the three local values are relative to it.
        var made = new SceneObject(name, parent);
        made.Transform.LocalPosition = localPos;
        made.Transform.LocalScale = localScale;
        made.Transform.LocalRotation = localRot;
        // Added last, so that whatever runs while the component is added finds the object already
        // placed.
        return made.Add<T>();
    }

    /// <summary>
    /// The shorter overloads fill in one default after another until the full one is reached:
    /// position zero, scale one, no rotation.
    /// </summary>
    public static T CreateObject<T>(string name, Transform? parent = null) where T : Component, new() =>
        CreateObject<T>(name, parent, Vec3.Zero);

    public static T CreateObject<T>(string name, Transform? parent, Vec3 localPos) where T : Component, new() =>
        CreateObject<T>(name, parent, localPos, Vector3.One);

    public static T CreateObject<T>(string name, Transform? parent, Vec3 localPos, Vector3 localScale) where T : Component, new() =>
        CreateObject<T>(name, parent, localPos, localScale, Quaternion.Identity);

    public static T CreateObject<T>(string name, Transform? parent, Quaternion localRot) where T : Component, new() =>
        CreateObject<T>(name, parent, Vec3.Zero, Vector3.One, localRot);

    public static T CreateObject<T>(string name, Vec3 localPos) where T : Component, new() =>
        CreateObject<T>(name, parent: null, localPos);

    public static T CreateObject<T>(string name, Vec3 localPos, Vector3 localScale) where T : Component, new() =>
        CreateObject<T>(name, parent: null, localPos, localScale);

    public static T CreateObject<T>(string name, Quaternion localRot) where T : Component, new() =>
        CreateObject<T>(name, parent: null, localRot);

    /// <summary>
    /// Given an object, this destroys the object; given a component, the overload below only calls
    /// Remove on that component. The declared type of the argument decides. Null is ignored in
    /// both.
    /// </summary>
    public static void Destroy(SceneObject? go) => go?.Destroy();
    public static void Destroy(Component? obj) => obj?.Remove();

    /// <summary>Destroys the child at this path before it returns.</summary>
    public static void DestroyChild(this Transform? parent, string name) => parent.Live()?.Find(name)?.Object.DestroyNow();

    /// <summary>
    /// Needs an Unload on Texture itself, which C# prefers to this extension; without it, the call
    /// would come back here endlessly.
    /// </summary>
    public static void Unload(this Texture? asset) => asset?.Unload();

    /// <summary>Rounds down to so many decimals.</summary>
    public static float Floor(float f, int digits)
    {
        // Floor(2.378, 2) scales by 100 to 237.8, floors to 237 and returns 2.37. Negative values
        // move away from zero: -2.371 becomes -2.38. With -1 digits the scale is 0.1, so 27
        // becomes 20.
        float scale = MathF.Pow(10, digits);
        return MathF.Floor(f * scale) / scale;
    }

    public static void LogHuge(string text) => Log.Info(text);

    // There is no Java on a desktop, so the values stay as they are.

    public static T[] ArrayToJava<T>(T[] values) => values;

    /// <summary>
    /// The very same array comes back, not a copy, so later changes to it show on both sides.
    /// </summary>
    public static string[] StringArrayToJava(string[] values) => ArrayToJava(values);

    /// <summary>On the object at the path or below it.</summary>
    public static T? FindComponentInChildren<T>(this SceneObject? thiz, string? path) where T : class =>
        FindObject(thiz, path)?.GetInTree<T>();

    /// <summary>
    /// ObjectOf returns a SceneObject, so the call goes to the overload for objects and not back to
    /// this one.
    /// </summary>
    public static Transform? FindTransform(this Component? thiz, string? path) => FindTransform(ObjectOf(thiz), path);
    public static SceneObject? FindObject(this Component? thiz, string? path) => FindObject(ObjectOf(thiz), path);
    public static T? FindComponent<T>(this Component? thiz, string? path) where T : class => FindComponent<T>(ObjectOf(thiz), path);

    public static T? FindComponentInChildren<T>(this Component? thiz, string? path) where T : class =>
        FindComponentInChildren<T>(ObjectOf(thiz), path);

    /// <summary>
    /// Object is read only from a live component; null and destroyed ones both give null.
    /// </summary>
    static SceneObject? ObjectOf(Component? component) => component.IsAlive() ? component.Object : null;

    /// <summary>The one nearest to the root, on the object itself or above it.</summary>
    public static T? GetComponentInParentRoot<T>(this SceneObject? target) where T : class
    {
        T? found = null;
        // Climbs to the root without stopping at a hit, and each later hit replaces the earlier
        // one. With T on the target and on its parent but not on the root, the target's is found
        // first, then the parent's, and the root leaves that in place.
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
            // With childrenOnly, the target is neither asked for its component nor tested for
            // being active, so an inactive target still has its children searched.
            if (childrenOnly)
                VisitChildren(target);
            else
                Visit(target);
        }

        return [.. found];

        void Visit(SceneObject place)
        {
            // An inactive object closes its whole branch; active objects below it are not reached.
            if (!includeInactive && !place.Active)
                return;

            // A hit ends the branch. If B has T and its child C has T too, only B's is listed.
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

        // The target itself is not compared, only what lies below it.
        foreach (Transform child in target)
        {
            if (IsNamed(child, name, isPartial))
                return child;
        }

        // Each child's whole branch is searched before the next child's, so this is not a search
        // by depth: with A/P/X and B/X, the result is A/P/X, although B/X lies higher.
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

    /// <summary>
    /// Follows the same order as Search, so the first entry of a deep collection is what Search
    /// would return. A missing or destroyed target gives an empty array.
    /// </summary>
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

            // Matching children are entered as well, so a match below another match is also
            // listed.
            foreach (Transform child in place)
                Visit(child);
        }
    }

    /// <summary>
    /// Both ways are case-sensitive: the partial text Btn fits BtnOk but not btnOk.
    /// </summary>
    static bool IsNamed(Transform place, string name, bool isPartial) =>
        isPartial ? place.Object.Name.Contains(name, StringComparison.Ordinal) : place.Object.Name == name;

    /// <summary>The names from the root down, joined by "/", without the first <paramref name="skipParent"/> ancestors.</summary>
    public static string GetHirarchyPath(this Transform thiz, int skipParent = 0)
    {
        var names = new List<string>();
        for (Transform? place = thiz; place != null; place = place.Parent)
            names.Add(place.Object.Name);

        // The names were gathered from the object upwards, so they are turned round to start at
        // the root.
        names.Reverse();
        // The clamp always leaves the object's own name. For root/menu/button, skipping 1 gives
        // menu/button, skipping 5 gives button, and a negative number gives the full path.
        return string.Join('/', names[Math.Clamp(skipParent, 0, names.Count - 1)..]);
    }

    public static string GetHirarchyPath(this SceneObject thiz, int skipParent = 0) => GetHirarchyPath(thiz.Transform, skipParent);

    // These hide an object by moving it sideways instead of upwards.

    public static void HideTransformVer2(this Transform? trans)
    {
        // A missing or destroyed transform counts as hidden, so past this test it is alive. The
        // test also prevents a second shift, as long as kWAY carries X to kHIDDEN or beyond.
        if (!IsHideTransformVer2(trans))
            trans!.LocalPosition += new Vec3(kWAY, 0);
    }

    public static void ShowTransformVer2(this Transform? trans)
    {
        // The separate check for life is needed because IsHideTransformVer2 is also true for a
        // dead transform. Subtracting the shift, rather than restoring a stored place, keeps moves
        // made while hidden.
        if (trans.IsAlive() && IsHideTransformVer2(trans))
            trans.LocalPosition -= new Vec3(kWAY, 0);
    }

    /// <summary>
    /// Judged by position alone, so objects on show must stay below kHIDDEN in X.
    /// </summary>
    public static bool IsHideTransformVer2(this Transform? trans) => !trans.IsAlive() || trans.LocalPosition.X >= kHIDDEN;

    public static void SetLocalPositionX(this RectTransform t, double x) => SetAnchoredPositionX(t, x);
}
