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
}
