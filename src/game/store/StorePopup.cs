using Glimmerix.App;

namespace Glimmerix.Stores;

/// <summary>The store.</summary>
[Unbuilt]
public sealed class StorePopup : Popup
{
    /// <summary>The name of its music.</summary>
    public static string BGM_SHOP { get; set; } = "";

    public void SetCurrentItems(bool isAlign, int jumpIndex) { }
}
