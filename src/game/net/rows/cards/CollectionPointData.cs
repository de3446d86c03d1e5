namespace Glimmerix.Net;

/// <summary>The collection points of one card grade.</summary>
public sealed class CollectionPointData : IAsset
{
    public short collectionPointType { get; set; }
    public short? cardGrade { get; set; }
    public int pointValue { get; set; }
}
