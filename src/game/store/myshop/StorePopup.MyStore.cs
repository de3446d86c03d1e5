/*
 * Puts one view on the popup's shelf and leaves its content to MyStoreAssist; AddMyStore must run
 * before HideMyStore and MyStoreRefresh.
 */
using Glimmerix.Ui;

namespace Glimmerix.Stores;

public sealed partial class StorePopup
{
    MyStoreView myStoreView = null!;

    void AddMyStore() => shelf.With(myStoreView = MyStoreView.Make(ShelfWidth).At(1, 1));

    void HideMyStore() => myStoreView.Object.Active = false;

    void MyStoreRefresh() => MyStoreAssist.Show(this, myStoreView);

    static void OnMyStoreUpdate() => MyStoreAssist.KeepCurrent();
}
