namespace Glimmerix.Util;

/// <summary>A place in a <see cref="CachedPool{T}"/>. Free ones have no neighbours.</summary>
public sealed partial class CachedNode<T>
{
    internal readonly CachedPool<T> Owner;
    internal bool IsInUse;
    internal CachedNode<T>? NextFree;
    internal CachedNode<T>? next, previous;

    internal CachedNode(CachedPool<T> owner, T value)
    {
        Owner = owner;
        Value = value;
    }

    public T Value { get; set; }
    public CachedNode<T>? Next => next;
}
