using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>A picture or video that the server names by a code. The address's query is the version.</summary>
public sealed class ExtraResourceData : IAsset
{
    public string? url { get; set; }
}
