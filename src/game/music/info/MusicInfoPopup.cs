/*
 * Shows a row of tabs, of which the last has the facts and the others share one recycled list.
 * OnBuild makes the tabs and reports a press through onTabChanged, but doesn't change the page
 * itself: the opener answers with ChangeState and RefreshScroller. RefreshScroller cuts the slots
 * into rows, and the popup serves them to the list as its source.
 */
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>A song's photos and videos, tab by tab; the last tab has its facts.</summary>
public sealed class MusicInfoPopup : MusicInfoOldPopup, IListSource
{
    public new sealed class Params : MusicInfoOldPopup.Params
    {
        public required List<(string Name, bool IsShown)> tabList;
        public required Action<int> onTabChanged;
    }

    public SceneObject tabArea = null!, contentsPart = null!;
    public Func<TicketTab> makeTab = null!;
    public Label collectCount = null!;
    public RecyclingList grid = null!;
    public MusicInfoContentsCellView cellViewPrefab = null!;
    public float cellSpace;

    readonly List<TicketTab> tabs = [];
    MusicInfoContentsItemView.Params[][] rows = [];

    protected override void OnBuild()
    {
        base.OnBuild();
        // Shown has the type of the base popup's parameters, so the opener has to pass this
        // class's own Params.
        var p = (Params)Shown;
        // Tabs of an earlier build would shift the indexes that ChangeState relies on.
        tabs.ForEach(static old => old.Object.DestroyNow());
        tabs.Clear();
        foreach ((int index, (string name, bool isShown)) in p.tabList.Index())
        {
            TicketTab tab = Templates.Make(() => makeTab().Object, tabArea.Transform).Get<TicketTab>()!;
            tab.Object.Name = $"{index}";
            tab.Object.FindComponent<Label>("Text")!.Text = name;
            tab.Object.Active = isShown;
            tab.Changed += isOn =>
            {
                // A press on the tab that is already on switches it off. It is put back on
                // quietly, so that one tab stays lit and nothing is reported.
                if (isOn)
                    p.onTabChanged(index);
                else
                    tab.SetQuietly(true);
            };
            tabs.Add(tab);
        }
    }

    public void ChangeState(int tabIndex)
    {
        // Set quietly, because a reported change would call onTabChanged, which leads back here.
        for (int i = 0; i < tabs.Count; i++)
            tabs[i].SetQuietly(i == tabIndex);
        facts.Object.Active = tabIndex == tabs.Count - 1;
        contentsPart.Active = !facts.Object.Active;
    }

    public void RefreshScroller(IEnumerable<MusicInfoContentsItemView.Params> slots)
    {
        // With 5 items in a row, 12 slots give rows of 5, 5 and 2. The length comes from the model
        // row, so the two can't differ.
        rows = [.. slots.Chunk(cellViewPrefab.items.Length)];
        // Reload works with the source's rows, so both rows and Source are set before it.
        grid.Source = this;
        grid.Reload(0);
    }

    public int GetNumberOfCells(RecyclingList list) => rows.Length;
    public float GetCellViewSize(RecyclingList list, int dataIndex) => cellSpace;

    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        MusicInfoContentsCellView row = list.Take(cellViewPrefab);
        row.Refresh(rows[dataIndex]);
        return row;
    }
}
