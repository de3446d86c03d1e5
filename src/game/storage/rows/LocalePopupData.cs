using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>The locale codes of one stock popup's texts.</summary>
public sealed class LocalePopupData : IAsset32
{
    [LocaleCode] public int icon { get; set; }
    [LocaleCode] public int title { get; set; }
    [LocaleCode] public int[]? messages { get; set; }
    [LocaleCode] public int[]? buttons { get; set; }
}
