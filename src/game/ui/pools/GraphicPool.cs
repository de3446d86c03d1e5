namespace Glimmerix.Ui;

/// <summary>A fixed set of pictures that are shown and hidden in place of being made.</summary>
public partial class GraphicPool : Pool
{
    public new GraphicCache? this[int index] => base[index] as GraphicCache;
}

/// <summary>One picture of a <see cref="GraphicPool"/>.</summary>
public partial class GraphicCache : PoolCache
{
    public Graphic? graphic;

    public Graphic? Graphic => graphic.Live();
}
