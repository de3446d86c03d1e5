namespace Glimmerix.Util;

/// <summary>The list of values for code that runs every frame: adding, removing and clearing allocate nothing.</summary>
public partial class FastValueArray<T> : ReusedArray<T> where T : struct
{
    public FastValueArray() : base([], 0) { }
    public FastValueArray(int capacity) : base(capacity) { }
    public FastValueArray(int capacity, int count) : base(capacity) => Resize(count);
    public FastValueArray(int capacity, T[] items) : base(capacity) => AddRange(items, 0, items.Length);
    FastValueArray(T[] items) : base(items, items.Length) { }

    public static explicit operator FastValueArray<T>(T[] items) => new(items);

    public static FastValueArray<T> Copy(FastValueArray<T> src)
    {
        var copy = new FastValueArray<T>(src.Capacity);
        copy.AddRange(src.pool, 0, src.count);
        return copy;
    }

    public override FastValueArray<T> Clone() => Copy(this);
}
