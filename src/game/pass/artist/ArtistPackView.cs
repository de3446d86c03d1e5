/*
 * Lists the packs of a store menu, filtered by group and by ownership, and keeps them current
 * while they are visible. SetArtistPackStore only stores the packs; they appear with the next
 * Refresh, which the regular check from EachFrame also brings about. Listed works out what should
 * be visible and shown holds what the rows were filled from. If the two differ, the list is filled
 * again; otherwise only the tiles' changing parts are updated.
 */
using Glimmerix.App;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;
using static Glimmerix.Lobby.MyLobbyControl;
using static Glimmerix.Stores.StoreTopView;

namespace Glimmerix.Pass;

/// <summary>
/// The store's shelf of artist packs, two in a row. Countdowns change in place; the list starts over only when its packs change.
/// </summary>
public sealed class ArtistPackView : View, IEachFrame
{
    const int Columns = 2;
    const float Gap = 10;

    /// <summary>
    /// The rows look up their packs in shown by index, so it is replaced only in Refresh, together
    /// with the rows.
    /// </summary>
    List<ArtistPackItem.Params> paramList = [], shown = [];
    StoreTopView topAreaView = null!;
    SelectHaveSortType sortEvent;
    FilledList list = null!;
    Label noItemText = null!;
    int selectGroupCode = AllGroups;
    ShownSecond shownSecond;

    sealed class ArtistPackStoreCellView : Component
    {
        public required ArtistPackItem[] itemList;
    }

    public static ArtistPackView Make(StorePopup store, float width, float height)
    {
        var view = new ArtistPackView
        {
            list = FilledList.Make("Packs", width, height - StoreTopView.Height, MakeRow, Gap),
            noItemText = Text.Body(Say(LocaleCodes.MYLOBBY_NOITEM_TITLE), color: Palette.InkQuiet).Sized(width, 60),
        };
        view.list.Scroller.Object.Add<ListGlide>();
        // Made after the view itself, since the handlers below need it.
        view.topAreaView = StoreTopView.Make(width, LocaleCodes.COMMON_ALL);
        view.topAreaView.On(StoreTopView.EVENT.Group, () => view.SelectGroupSort(store));
        view.topAreaView.On(StoreTopView.EVENT.Have, (SelectHaveSortType type) => view.SortHaveItem(type));
        view.topAreaView.SettingTopView();
        return Pieces.Box("ArtistPacks", view.list.At(0.5f, 0), view.noItemText.MiddleAt(0.5f, 0.5f), view.topAreaView.At(0, 1))
            .Sized(width, height).Add(view);
    }

    public void SetArtistPackStore(List<ArtistPackItem.Params> items) => paramList = items;

    public override void Refresh()
    {
        shown = Listed();
        noItemText.Object.Active = shown.Count == 0;
        // Rounds up, so an odd pack gets a row of its own: 5 packs give (5 + 2 - 1) / 2 = 3 rows,
        // and 4 give 5 / 2 = 2.
        list.Show<ArtistPackStoreCellView>((shown.Count + Columns - 1) / Columns, (row, index) =>
        {
            foreach ((int column, ArtistPackItem item) in row.itemList.Index())
            {
                // With 5 packs, the second tile of the last row asks for index 2 * 2 + 1 = 5,
                // which is past the end. It gets null and is hidden, and is shown again when the
                // row is reused for a full pair.
                ArtistPackItem.Params? p = shown.ElementAtOrDefault(index * Columns + column);
                item.Object.Active = p != null;
                if (p != null)
                    item.Refresh(p);
            }
        });
    }

    public void RefreshActiveCellViews()
    {
        // Compares the Params by reference and in order. A sale that begins, or a purchase under a
        // filter, changes the list; a countdown doesn't, and so the rows stay.
        if (!Listed().SequenceEqual(shown))
            Refresh();
        foreach (ArtistPackItem item in list.Object.GetAllInTree<ArtistPackItem>())
            if (item.paramBuffer != null)
                item.RefreshUseState();
    }

    public void EachFrame()
    {
        // Runs the check when the time moves on to another second, not at each frame, as the
        // countdowns need no more.
        if (shownSecond.MovesTo(TimeControl.CurrentTime))
            RefreshActiveCellViews();
    }

    static SceneObject MakeRow()
    {
        // The column is also the horizontal anchor, 0 for the left edge and 1 for the right, and
        // the box below takes two items by name. Both must change if Columns does. The row is 2 *
        // 379 + 10 = 768 wide.
        ArtistPackItem[] items =
            [.. Enumerable.Range(0, Columns).Select(static column => ArtistPackItem.Make(ArtistPackItem.TYPE.StorePopup).At(column, 1))];
        return Pieces.Box("Row", items[0], items[1]).Sized(Columns * ArtistPackItem.Width + Gap, ArtistPackItem.Height)
            .Add(new ArtistPackStoreCellView { itemList = items }).Object;
    }

    /// <summary>
    /// The second condition names the filter that would drop a pack: SortNotHave for an owned one,
    /// SortHave for the others; any other value keeps both. Packs whose sale has ended stay listed,
    /// but locked. The sorting is stable, so packs with equal keys keep the order of paramList.
    /// </summary>
    List<ArtistPackItem.Params> Listed() =>
    [
        .. paramList.Where(p => p.HasBegun && (selectGroupCode == AllGroups || p.Row.Group == selectGroupCode))
            .Where(p => sortEvent != (p.purchased ? SelectHaveSortType.SortNotHave : SelectHaveSortType.SortHave))
            .OrderBy(p => selectGroupCode == AllGroups ? p.Row.Index : p.groupOrderIndex),
    ];

    void SortHaveItem(SelectHaveSortType type)
    {
        sortEvent = type;
        Refresh();
    }

    void SelectGroupSort(StorePopup store)
    {
        store.Hide();
        // Takes the groups from the store's whole table and not from this menu, so a group without
        // packs here can be chosen; the text for an empty list appears then.
        IEnumerable<int> groups = ArtistStoreDataControl.Map.Values.Select(static row => row.Group).Distinct().Order();
        ChangeGroupAssist.Open(isAll: true, selectGroupCode, groups, (isOk, code) =>
        {
            // A cancelled choice keeps the group. The rows are not refilled here; at the latest,
            // the check in RefreshActiveCellViews notices that the selection has changed.
            selectGroupCode = isOk ? code : selectGroupCode;
            topAreaView.ShowGroup(selectGroupCode == AllGroups ? null : InventoryControl.FindToGroupItem(selectGroupCode));
            store.Return();
        });
    }
}
