namespace Glimmerix.Engine;

/// <summary>
/// What can be made by name: popups, cells and scenes, each a function that builds its tree. A template's class registers it
/// when the program loads:
/// <code>[ModuleInitializer] internal static void Register() => Templates.Add("Prefabs/Popup/System/Popup_Full_Image", Build);</code>
/// </summary>
public static class Templates
{
    static readonly Dictionary<string, Func<SceneObject>> builders = [];

    public static IReadOnlyCollection<string> Paths => builders.Keys;

    public static void Add(string path, Func<SceneObject> builder)
    {
        if (!builders.TryAdd(path, builder))
            throw new InvalidOperationException($"Two templates are named \"{path}\"");
    }

    public static bool Has(string path) => builders.ContainsKey(path);

    public static Func<SceneObject>? Find(string path) => builders.GetValueOrDefault(path);

    /// <summary>Makes what is registered under the path; null when nothing is.</summary>
    public static SceneObject? Make(string path, Transform? parent = null) =>
        Find(path) is { } builder ? Make(builder, parent) : null;

    /// <summary>
    /// Runs a builder. Nothing in the new tree wakes before it is complete and stands below its parent, on the parent's layer.
    /// </summary>
    public static SceneObject Make(Func<SceneObject> builder, Transform? parent = null)
    {
        SceneObject made = Awakening.Held(() =>
        {
            SceneObject made = builder();
            made.Builder = builder;
            if (parent != null)
            {
                made.SetLayerOfTree(parent.Object.Layer);
                made.Transform.SetParent(parent, keepWorld: false);
            }

            return made;
        });
        Awakening.Refresh(made);
        return made;
    }
}
