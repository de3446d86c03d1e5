/*
 * Fills the card list for the current state and interprets taps on it. UpdateDisplayCardList
 * filters and arranges the cards into DisplayCardList, and the view then asks GetCellData for
 * cells by index. A tap returns such an index to OnCardItem, where the state decides what it
 * means. Sorting and the switches change CardOrder and re-enter the state, which rebuilds the
 * list.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Storage;
using static Glimmerix.Cards.InventoryControl;

namespace Glimmerix.Cards;

/// <summary>The list of cards along the lower edge.</summary>
public sealed partial class InventoryScene
{
    enum EXTRACT_TYPE { All, Artist, Material }

    public List<CardItem> DisplayCardList { get; private set; } = [];

    /// <summary>
    /// Remembers the last filter, so that a refresh or a change in the inventory can rebuild the
    /// same kind of list.
    /// </summary>
    EXTRACT_TYPE extractType;

    /// <summary>The switch that limits the list to the chosen group. For upgrades there is a separate one.</summary>
    CardOrder.Switch GroupSwitch => Now == STATE.Intensify ? CardOrder.IsSortIntensify : CardOrder.IsSortGroup;

    void BindList()
    {
        InvenSortView sorting = sceneView.SortView;
        sorting.Close(CardOrder.SortType);
        On(sorting, InvenSortView.EVENT.Open, ShowSorting, AssetControl.SOUND_SELECT);
        On(sorting, InvenSortView.EVENT.Close, () => sorting.Close(CardOrder.SortType), AssetControl.SOUND_SELECT);
        On(sorting, InvenSortView.EVENT.Sort, (CardOrder.SORT_TYPE type) =>
        {
            sorting.Close(CardOrder.SortType = type);
            ReenterState();
        }, AssetControl.SOUND_SELECT);
        // The view reports a position in Switches: 0 for the group, 1 for materials, 2 for locks.
        // The array is built on each use because the group switch depends on the state. Sorting is
        // opened again afterwards to show the new settings.
        On(sorting, InvenSortView.EVENT.Switch, (int index) =>
        {
            Switches()[index].IsOn ^= true;
            ReenterState();
            ShowSorting();
        }, AssetControl.SOUND_SELECT);
        On<InvenCardView.EVENT, int>(sceneView.CardView, InvenCardView.EVENT.Item, OnCardItem);

        void ShowSorting() => sorting.Open(CardOrder.SortType, Array.ConvertAll(Switches(), static one => one.IsOn));
        CardOrder.Switch[] Switches() => [GroupSwitch, CardOrder.IsSortMaterial, CardOrder.IsSortLock];
    }

    /// <param name="isReload">Whether the list goes back to its start.</param>
    void UpdateDisplayCardList(EXTRACT_TYPE type, bool isReload)
    {
        extractType = type;
        // The Artist list leaves out the selected card, which the panel already shows; with none
        // selected, nothing is left out. The Material list is empty without a selected card.
        DisplayCardList = CardOrder.Arrange(
            CardMap.Values.Where(card => type switch
            {
                EXTRACT_TYPE.Artist => card.Card.ArtistCode == panels?.Artist.Code && card.ObjectID != panels.Selected?.ObjectID,
                EXTRACT_TYPE.Material => panels?.Selected is { } target && IntensifyPlan.CanBeSpent(card, target),
                _ => true,
            }),
            GroupSwitch.IsOn ? SelectedGroupCode : null);
        // The type is tested first because Plan needs a selected card, which the other lists do
        // not guarantee.
        sceneView.CardView.Empty = Say(type == EXTRACT_TYPE.Material && Plan.RaisesGrade
            ? LocaleCodes.INVENTORY_LIST_TEXT_NO_TWIN : LocaleCodes.INVENTORY_LIST_TEXT_EMPTY);
        sceneView.CardView.SetData(DisplayCardList.Count, lightsMaterials: Now != STATE.Intensify, GetCellData, isReload);
    }

    /// <summary>
    /// Runs when the view asks for a cell and reads the list as it is then, so a new
    /// DisplayCardList must be followed by SetData.
    /// </summary>
    CardSmallView.Params GetCellData(int index)
    {
        CardSmallView.Params p = ViewControl.GetSmallCardViewData(DisplayCardList[index], artistData: null, isStencil: true);
        p.isLeader = DisplayCardList[index].IsLeader;
        return p;
    }

    void OnUpdateCardCount(object[] _) =>
        sceneView.CardView.Count = LocaleText.Fill(LocaleCodes.INVENTORY_TEXT_CARD_COUNT, CardMapCount, UserControl.CardInvenMaxCount);

    /// <summary>
    /// While upgrading, a tap chooses a material, and OnCandidateMaterial plays its own sound.
    /// During a comparison a tap plays the sound and changes nothing.
    /// </summary>
    void OnCardItem(int index)
    {
        CardItem card = DisplayCardList[index];
        if (Now == STATE.Intensify)
        {
            OnCandidateMaterial(card);
            return;
        }

        SoundFx.Play(AssetControl.SOUND_CARDSELECT);
        if (Now == STATE.Default && card is { IsMaterialCard: false, Card.Artist: { } artist })
        {
            // The selected group follows the card, so going back shows that card's deck. A card of
            // the unavailable group leads to the first group instead.
            SelectedGroupCode = card.Card.GroupCode == NotAvailableGroupCode ? GroupControl.GetFirstGroupCode() : card.Card.GroupCode;
            panels = new(artist, card);
            SetStateMain(isReload: true);
        }
        else if (Now == STATE.Main && panels!.Selected is null or { IsEquip: true })
        {
            // With the member's equipped card A selected, tapping B compares A with B. With no
            // card selected, B is compared with an empty place.
            panels = new(panels!.Artist, panels.Selected, card);
            SetStateEquip();
        }
        else if (Now == STATE.Main)
        {
            // Another card now lies under the finger.
            Pointer.Main.Turn();
            // The selected card is not equipped, so the tapped one simply takes its place. The
            // copy keeps Comparison, and with it the way back.
            panels = panels! with { Selected = card };
            SetStateMain(isReload: true);
        }
    }
}
