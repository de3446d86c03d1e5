/*
 * Shows the news as pages in a recycling list, with LobbyNewsView as the list's source. SetNews
 * stores the paths and starts the page turning; the list then asks GetCellView for each cell,
 * which is an ordinary page or, at bannerParam.newsIndex, the event page. That index therefore has
 * to be set before the list asks for its cells. A press travels from the cell's button through
 * OnItem to the view's Item event.
 */
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>One page of the news.</summary>
public class LobbyNewsCellView : ListCell
{
    public required Button button;
    public required RawImage image;

    public void SetItem(WWWFile.DownloadPath? path, Action<SceneObject>? callback)
    {
        URLsControl.SetCdnTexture(image, path);
        // Assigned and not added, so a cell that is used again drops the handler of its former
        // page.
        button.Clicked = () => callback?.Invoke(Object);
    }

    protected override void Destroying() => image.Texture = null;
}

/// <summary>The page that opens the event banners. It has a text and an arrow for that, in a colour of their own.</summary>
public sealed class LobbyNewsEventCellView : LobbyNewsCellView
{
    public sealed class Param
    {
        /// <summary>
        /// Page indices start at 0, so -1 matches none and every page is an ordinary one.
        /// </summary>
        public int newsIndex = -1;
        public WWWFile.DownloadPath? productPath;
        public Color pointColor = Color.White;
        public Action<SceneObject>? callback;

        /// <summary>
        /// Only puts the defaults back; the same object can be filled and used again.
        /// </summary>
        public void Dispose()
        {
            newsIndex = -1;
            productPath = null;
            pointColor = Color.White;
            callback = null;
        }
    }

    public required Label button_Go_label;
    public required Image button_Go_Img;

    public void SetItem(Param param)
    {
        button_Go_label.Color = button_Go_Img.Color = param.pointColor;
        SetItem(param.productPath, param.callback);
    }
}

/// <summary>The pages of the news. They change by themselves, unless the player holds them or a popup is open.</summary>
public sealed partial class LobbyNewsView : View, IListSource, IEachFrame
{
    public enum EVENT { Item }

    List<WWWFile.DownloadPath?> dataList = [];
    TurningPages pages = null!;

    public required RecyclingList scroller;
    public required LobbyNewsCellView cellViewPrefab;
    public required LobbyNewsEventCellView eventCellViewPrefab;
    public required PageDots pageIndicator;
    public readonly LobbyNewsEventCellView.Param bannerParam = new();

    /// <summary>Called with the page to which the player has turned.</summary>
    public Action<int>? PageJumpComplete { get; set; }

    protected override void WakeUp()
    {
        scroller.Source = this;
        // PageJumpComplete is looked up at each swipe, so it may be set or replaced after the view
        // wakes up.
        pages = new TurningPages(scroller, pageIndicator) { Swiped = page => PageJumpComplete?.Invoke(page) };
    }

    public void SetNews(List<WWWFile.DownloadPath?> paths, float refreshTime)
    {
        // A copy, so that later changes to the caller's list can't disagree with the cell count.
        // It is in place before the pages begin.
        dataList = [.. paths];
        scroller.Object.Active = paths.Count > 0;
        // A single page has nowhere to go, so it is clamped and doesn't stretch when dragged.
        scroller.Movement = paths.Count > 1 ? ScrollMovement.Elastic : ScrollMovement.Clamped;
        pages.Begin(paths.Count, refreshTime);
    }

    public void EachFrame()
    {
        if (Popup.OpenCount == 0)
            pages.EachFrame();
    }

    public int GetNumberOfCells(RecyclingList list) => dataList.Count;
    /// <summary>
    /// Each page is as wide as the list, so one page fills it.
    /// </summary>
    public float GetCellViewSize(RecyclingList list, int dataIndex) => list.Object.Rect!.Size.X;

    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        LobbyNewsCellView cell;
        // The event page takes its picture from bannerParam and not from dataList, but its index
        // still needs an entry there to be counted.
        if (dataIndex == bannerParam.newsIndex)
        {
            LobbyNewsEventCellView highlighted = list.Take(eventCellViewPrefab);
            // Set each time before SetItem passes it on, since Dispose clears it.
            bannerParam.callback = OnItem;
            highlighted.SetItem(bannerParam);
            cell = highlighted;
        }
        else
        {
            cell = list.Take(cellViewPrefab);
            cell.SetItem(dataList[dataIndex], OnItem);
        }

        // The name carries the page's index, so whoever receives the pressed object can tell which
        // page it was.
        cell.Object.Name = $"{dataIndex}";
        return cell;
    }

    void OnItem(SceneObject pressed) => DoEvent(EVENT.Item, pressed);
}
