namespace Glimmerix.Util;

/// <summary>The list of objects for code that runs every frame: adding, removing and clearing allocate nothing.</summary>
public partial class FastArray<T> : ReusedArray<T> where T : class?
{
    public FastArray() : base([], 0) { }
    public FastArray(int capacity) : base(capacity) { }
    public FastArray(int capacity, int count) : base(capacity) => Resize(count);
    public FastArray(int capacity, T[] items) : base(capacity) => AddRange(items, 0, items.Length);
    FastArray(T[] items) : base(items, items.Length) { }

    public static explicit operator FastArray<T>(T[] items) => new(items);

    public static FastArray<T> Copy(FastArray<T> src)
    {
        var copy = new FastArray<T>(src.Capacity);
        copy.AddRange(src.pool, 0, src.count);
        return copy;
    }

    public override FastArray<T> Clone() => Copy(this);
}
