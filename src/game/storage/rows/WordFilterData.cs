using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>A word that players must not write.</summary>
public sealed class WordFilterData : IAsset
{
    public string? keyword { get; set; }
}
