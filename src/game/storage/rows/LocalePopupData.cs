using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>The locale codes of one stock popup's texts.</summary>
public sealed class LocalePopupData : IAsset32
{
    public int icon { get; set; }
    public int title { get; set; }
    public int[]? messages { get; set; }
    public int[]? buttons { get; set; }
}
