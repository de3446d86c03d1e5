namespace Glimmerix.Stores;

public sealed partial class StorePopup
{
    /// <summary>Puts the personal shop on <see cref="shelf"/>, while the template is built.</summary>
    [Unbuilt]
    void AddMyStore() { }

    [Unbuilt]
    void HideMyStore() { }

    [Unbuilt]
    void MyStoreRefresh() { }

    /// <summary>Ten times a second, while another shelf is shown.</summary>
    [Unbuilt]
    void OnMyStoreUpdate() { }
}
