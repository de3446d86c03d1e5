using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>Characters that may be typed: the first and last UTF-16 code unit of a range, in hexadecimal.</summary>
public sealed class InputCharRangeData : IAsset
{
    public string? min { get; set; }
    public string? max { get; set; }
}
