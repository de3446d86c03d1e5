using Glimmerix.App;

namespace Glimmerix.Stores;

public sealed partial class StoreAssist
{
    /// <summary>After a package was bought, which may have filled a gauge. Ends with the store's return.</summary>
    [Unbuilt]
    void CheckPoints(RecommendStoreControl.Data package) => storePopup.Return();

    [Unbuilt]
    public static void OpenPointRewardSelectPopup(bool isOpenFromStore, Action? callback) => callback?.Invoke();

    public static void OpenEventSelectCard(int selectcode, Action? callback) => ViewControl.ConfirmEventSelectCardPopup(selectcode, callback);
}
