using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>
/// The pictures that <c>./test pictures</c> takes. Every gallery scene has one; a screen or popup adds what it needs to be seen:
/// <code>[ModuleInitializer] internal static void Register() => PictureBook.Add("popup-notice", () => ...);</code>
/// </summary>
static class PictureBook
{
    static readonly SortedDictionary<string, Action> stages = new(StringComparer.Ordinal);

    /// <summary>Adds a picture. The action puts everything on the stage, before an empty world.</summary>
    public static void Add(string name, Action stage) => stages.Add(name, stage);

    public static IEnumerable<(string Name, Action Stage)> All =>
        GalleryScene.Names.Select(name => ($"gallery-{name.ToLowerInvariant()}", (Action)(() => GalleryScene.Open(name))))
            .Concat(stages.Select(stage => (stage.Key, stage.Value)));
}
