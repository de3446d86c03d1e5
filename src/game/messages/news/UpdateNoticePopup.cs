/*
 * Shows the news pages in a list that scrolls sideways and recycles its cells. OnAwake connects
 * the arrows, the switch and the TurningPages, which keeps the current page; OnBuild then fills in
 * the parameters of one showing and starts the turning, EachFrame drives it, and OnClose ends it.
 * The list asks the popup, as its IListSource, for the number, the size and the content of the
 * cells.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>One page of what is new.</summary>
public sealed class UpdateNoticeCellView : ListCell
{
    public sealed record Params(WWWFile.DownloadPath imagePath, string header, string description);

    public required RawImage image;
    public required Label header, description;

    public void SetItem(Params p)
    {
        URLsControl.SetCdnTexture(image, p.imagePath, autoEnabled: true);
        (header.Text, description.Text) = (p.header, p.description);
    }

    protected override void Destroying() => image.Texture = null;
}

/// <summary>Shows what is new, page by page. The pages turn by themselves unless the player holds one.</summary>
public sealed class UpdateNoticePopup : Popup<UpdateNoticePopup.Params>, IListSource, IEachFrame
{
    public new sealed class Params : Popup.Params
    {
        public required List<UpdateNoticeCellView.Params> cellParams;
        public required Action<int> pageJumpComplete;

        /// <summary>For how many seconds each page is shown.</summary>
        public float refreshTime;
        public bool todayCheckBoxActive;
        public required string todayCheckBoxLabel;
        public required Action closeToggle;
    }

    TurningPages turning = null!;

    public RecyclingList pages = null!;
    public UpdateNoticeCellView cellViewPrefab = null!;
    public PageDots pageIndicator = null!;
    public Button btnLeft = null!, btnRight = null!;
    public SceneObject arrows = null!, todayCheck = null!;
    public Toggle todayCheckBox = null!;
    public Label todayCheckBoxText = null!;

    public int PageIndex => turning.Page;

    /// <summary>A touch anywhere closes the popup, since there is nothing to do but read.</summary>
    public override Button? TouchedAnywhere => btnX?.button;

    protected override void OnAwake()
    {
        turning = new TurningPages(pages, pageIndicator)
        {
            Swiped = page => Shown.pageJumpComplete(page), Jumped = page => Shown.pageJumpComplete(page),
        };
        btnLeft.Clicked = () => turning.JumpTo(PageIndex - 1);
        btnRight.Clicked = () => turning.JumpTo(PageIndex + 1);
        todayCheckBox.Changed = _ => OnTodayCloseToggle();
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        int count = Shown.cellParams.Count;
        pages.Source = this;
        // A single page has nowhere to go, so the list doesn't give way to a drag and the arrows
        // are hidden.
        pages.Movement = count > 1 ? ScrollMovement.Elastic : ScrollMovement.Clamped;
        arrows.Active = count > 1;
        turning.Begin(count, Shown.refreshTime);
        todayCheck.Active = Shown.todayCheckBoxActive;
        todayCheckBoxText.Text = Shown.todayCheckBoxLabel;
        // A reported change would run OnTodayCloseToggle, which saves the day and closes the
        // popup, so the reset has to be quiet.
        todayCheckBox.SetQuietly(false);
    }

    protected override void OnClose() => turning.End();

    public void EachFrame() => turning.EachFrame();

    /// <summary>
    /// The switch is off after every build, so the first change means that it was turned on, and
    /// its value isn't read. The day is saved before the popup closes.
    /// </summary>
    void OnTodayCloseToggle()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        Shown.closeToggle();
        Close();
    }

    int IListSource.GetNumberOfCells(RecyclingList list) => Shown.cellParams.Count;

    /// <summary>
    /// A cell is as wide as the list, so one page fills the view.
    /// </summary>
    float IListSource.GetCellViewSize(RecyclingList list, int dataIndex) => list.Object.Rect!.Size.X;

    ListCell IListSource.GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        UpdateNoticeCellView cell = list.Take(cellViewPrefab);
        // The prefab is kept inactive, so a cell made from it would stay hidden without this.
        cell.Object.Active = true;
        cell.SetItem(Shown.cellParams[dataIndex]);
        return cell;
    }
}
