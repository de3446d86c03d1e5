namespace Glimmerix.Util;

public partial class FastArray<T>
{
    /// <summary>Takes the array itself as the backing array.</summary>
    public static FastArray<T> Cast(T[] items) => new(items);

    /// <summary>Drops all items and takes a new backing array.</summary>
    public void Purge(int capacity)
    {
        if (capacity < 1)
            throw BadPurge(capacity);
        pool = new T[capacity];
        count = 0;
    }

    public void Purge(int capacity, int count)
    {
        Purge(capacity);
        Resize(count);
    }
}
