namespace Glimmerix.Util;

/// <summary>One item of a <see cref="Util.Pool"/>.</summary>
public class PoolCache : ManagedComponent
{
    static long uniqueKeyCounter;

    public int Index { get; private set; } = -1;
    public Pool? Pool { get; private set; }
    public bool Use { get; private set; }

    /// <summary>A new one each time the item comes into use.</summary>
    public long UniqueKey { get; private set; }

    internal void Join(Pool pool, int index) => (Pool, Index) = (pool, index);

    internal void InternalSetUse(bool value)
    {
        if (value && !Use)
            UniqueKey = ++uniqueKeyCounter;
        Use = value;
    }

    public override void Show() => Active();
    public override void Hide() => Inactive();

    public override string ToString() => $"{{Type:{GetType().Name}, Index:{Index}, UniqueKey:{UniqueKey}, Used:{Use}}}";
}
