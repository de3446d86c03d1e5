namespace Glimmerix.Engine;

/// <summary>Everything that exists: the roots of the tree, and what is to be destroyed.</summary>
public static class World
{
    static readonly List<(SceneObject Target, double Time)> doomed = [];

    internal static List<Transform> RootList { get; } = [];

    public static IReadOnlyList<Transform> Roots => RootList;

    /// <summary>How many objects exist, destroyed ones left out.</summary>
    public static int Count { get; internal set; }

    /// <summary>Changes whenever objects are added, removed, switched or reordered. The drawing order is kept until then.</summary>
    public static int StructureVersion { get; private set; }

    internal static void StructureChanged(Transform place)
    {
        StructureVersion++;
        Layout.Changed(place);
    }

    internal static void AddRoot(Transform root)
    {
        RootList.Add(root);
        StructureVersion++;
    }

    /// <summary>The object at the root with this name.</summary>
    public static SceneObject? FindRoot(string name)
    {
        foreach (Transform root in RootList)
            if (root.Object.Name == name)
                return root.Object;

        return null;
    }

    /// <summary>All components of a type, depth first.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (Transform root in RootList.ToArray())
            found.AddRange(root.Object.GetAllInTree<T>(includeInactive));

        return found;
    }

    internal static void DestroyLater(SceneObject target, double delay) =>
        doomed.Add((target, delay > 0 ? Clock.Time + delay : 0));

    /// <summary>Destroys the objects that were marked for it during the frame, and those that are marked while this happens.</summary>
    internal static void Bury()
    {
        int kept = 0;
        for (int i = 0; i < doomed.Count; i++)
        {
            if (doomed[i].Time > Clock.Time)
                doomed[kept++] = doomed[i];
            else
                doomed[i].Target.DestroyNow();
        }

        doomed.RemoveRange(kept, doomed.Count - kept);
    }

    /// <summary>Destroys everything and resets clock, routines, input and language. Each test begins with this.</summary>
    public static void Reset()
    {
        while (RootList.Count > 0)
            RootList[^1].Object.DestroyNow();

        doomed.Clear();
        Routines.Reset();
        Scenes.Reset();
        Frame.Reset();
        Clock.Reset();
        Input.Reset();
        Pointer.Main.Reset();
        Layout.Reset();
        TintFades.Reset();
        GroupFades.Reset();
        Fonts.Language = "en";
    }
}
