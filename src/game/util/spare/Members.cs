using System.Numerics;

namespace Glimmerix.Util;

// Members that nothing needs yet, of classes that are in use.

public sealed partial class CachedNode<T>
{
    public CachedNode<T>? Previous => previous;
}

public sealed partial class CancellableSignal
{
    /// <summary>Undoes a <see cref="Cancel"/>. The predicate still counts.</summary>
    public static void Reset(CancellableSignal? signal)
    {
        if (signal != null)
            signal.forceCancel = false;
    }
}

public sealed partial class CoroutineTaskManager
{
    public static void ClearTasks() => singleton?.StopRoutines();
}

public static partial class DebugX
{
    public static void Log(object? msg) => Engine.Log.Info(kTAG, msg);
    public static void Log(string msg, params object?[] args) => Engine.Log.Info(kTAG, string.Format(msg, args));

    public static void LogColor(object? msg, string color) => Log(string.Format("<color={0}>{1}</color>", color, msg));

    public static void Logs<T>(IList<T> list, Func<int, T, object?>? function)
    {
        for (int i = 0; function != null && i < list.Count; i++)
            Log(function(i, list[i]));
    }
}

public partial class FastValueArray<T>
{
    /// <summary>Takes the array itself as the backing array.</summary>
    public static FastValueArray<T> Cast(T[] items) => new(items);
}

public static partial class MakeFileUri
{
    public static string RebuildForWin32_fopen(string? text) => Rebuild(text, isRootSlash: false);
}

public partial class ManagedComponent
{
    public Transform CachedTransform => Transform;
}

public partial class Pool
{
    /// <summary>The item that has been in use the longest.</summary>
    public CachedNode<PoolCache>? VisibledFirstNode => visibledList?.First;
}

public sealed partial class PoolDictionary<TKey, TValue>
{
    public int UncommitCount => background.Count;

    public FLAG QueryState(TKey key) => TryGetValue(key, out _);
    public bool Contains(TKey key) => QueryState(key) != FLAG.Null;
    public bool IsCommitted(TKey key) => QueryState(key) == FLAG.Committed;
    public bool IsUncommitted(TKey key) => QueryState(key) == FLAG.Uncommitted;

    /// <summary>The number of holders, 0 for a released entry, -1 without one.</summary>
    public int GetReferenceCount(TKey key) => TryGetValue(key, out RefData? entry) == FLAG.Null ? -1 : entry!.RefCount;

    internal void ClearGarbages()
    {
        lock (garbageSync)
            garbageList.Clear();
    }
}

public partial class PoolDictionaryAutoObj<TKey, TValue>
{
    public int Generation => entry?.ForegroundGeneration ?? -1;

    /// <summary>The number of holders of the key's entry, 0 when it is released, -1 when it is gone, -2 without a cache.</summary>
    public int RefCount => Dictionary?.GetReferenceCount(entry!.Key) ?? -2;
}

public static partial class ScreenHelper
{
    public static readonly Vector2 MaxSize = new(1514, 852);

    /// <summary>Whether the screen has a known shape other than the design's.</summary>
    public static bool IsEnableResolution() => GetScreenRatio() is not (ScreenType.ratio_16v9 or ScreenType.Unkwoun);

    /// <summary>Gives a size another shape, keeping its width (0), its height (1) or something between.</summary>
    public static Vector2 CalcResolutionWithAspectRatio(Vector2 reference, float aspectRatio, float matchWidthOrHeight) => Vector2.Lerp(
        new Vector2(reference.X, reference.X * aspectRatio),
        new Vector2(reference.Y / aspectRatio, reference.Y),
        Math.Clamp(matchWidthOrHeight, 0, 1));

    /// <summary>Whether the second covers a larger area.</summary>
    public static bool IsGreat(Vector2 reference, Vector2 size) => size.X * size.Y > reference.X * reference.Y;
}

public partial class View
{
    protected ViewListener? viewListener { get; private set; }

    public void AddViewListener(ViewListener listener) => viewListener = listener;
    public IEnumerable<T> Views<T>(bool withHierarchy) where T : class => ViewTree.Walk<View, T>(this, withHierarchy);
    public IEnumerable<View> ViewsByTag(string tag, bool withHierarchy) => ViewTree.WalkTag<View, View>(this, tag, withHierarchy);

    public IEnumerable<T> ViewsByTag<T>(string tag, bool withHierarchy) where T : class =>
        ViewTree.WalkTag<View, T>(this, tag, withHierarchy);

    public bool RemoveView(string tag, View view) => ViewTree.Remove(this, tag, view);
    public bool RemoveViews(string tag) => ViewTree.RemoveTag(this, tag);
    public List<View>? FindViews(string tag) => ViewTree.Find(this, tag);

    /// <summary>Forgets destroyed children, and returns how many there were.</summary>
    public int UpdateRemovedViews(bool withHierarchy) => ViewTree.RemoveDestroyed(this, withHierarchy);

    public Action<int, object?>? FindEvent<T>(T key) where T : struct => events?.GetValueOrDefault(key.GetHashCode());
}
