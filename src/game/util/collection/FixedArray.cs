namespace Glimmerix.Util;

/// <summary>A <see cref="FastArray{T}"/> that raises an overflow error instead of growing.</summary>
public sealed class FixedArray<T> : FastArray<T> where T : class?
{
    public FixedArray(int capacity) : base(capacity) => fix = true;
    public FixedArray(int capacity, int count) : base(capacity, count) => fix = true;
}

/// <summary>A <see cref="FastValueArray{T}"/> that raises an overflow error instead of growing.</summary>
public sealed class FixedValueArray<T> : FastValueArray<T> where T : struct
{
    public FixedValueArray(int capacity) : base(capacity) => fix = true;
    public FixedValueArray(int capacity, int count) : base(capacity, count) => fix = true;
}
