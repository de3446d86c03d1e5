using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>A language's own name. The code is its <see cref="Language"/>.</summary>
public sealed class LanguageData : IAsset
{
    public string? value { get; set; }
}
