using Glimmerix.App;

namespace Glimmerix.Stores;

/// <summary>The store.</summary>
[Unbuilt]
public sealed class StorePopup : Popup
{
    public enum TYPE { None = -1, NewBanner, Recommend, Diamond, CardPack, RhythmPoint, Headphone, InvenExpand, Special, MyStore, BGStore, ArtistPack, PopupStore, SelectCard, FreeDiamond = 14 }

    /// <summary>The name of its music.</summary>
    public static string BGM_SHOP { get; set; } = "";

    public void SetCurrentItems(bool isAlign, int jumpIndex) { }
    public void RefreshBG_OnlyScroll() { }
    public void SetState(TYPE type) { }
}
