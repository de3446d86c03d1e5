/*
 * Numbers the store's pages and takes requests to change the page, items or background.
 */
using Glimmerix.App;

namespace Glimmerix.Stores;

/// <summary>The store.</summary>
[Unbuilt]
public sealed class StorePopup : Popup
{
    /// <summary>
    /// The values are explicit and have gaps, so insert a member only with its own number.
    /// </summary>
    public enum TYPE { NewBanner = 0, Diamond = 2, CardPack = 3, RhythmPoint = 4, Headphone = 5, InvenExpand = 6, Special = 7, FreeDiamond = 14, BGStore = 15 }

    /// <summary>The name of its music.</summary>
    public static string BGM_SHOP { get; set; } = "";

    public void SetCurrentItems(bool isAlign, int jumpIndex) { }
    public void RefreshBG_OnlyScroll() { }
    public void SetState(TYPE type) { }
}
