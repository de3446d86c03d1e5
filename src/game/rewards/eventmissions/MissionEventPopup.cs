using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>The banners of the running events, side by side. The opener provides the banners.</summary>
public sealed class MissionEventPopup : Popup<MissionEventPopup.Params>, IListSource
{
    /// <summary>So wide that a third banner is half visible. This shows the player that they can scroll.</summary>
    const float BannerWidth = 372, Gap = 16;

    public new sealed class Params : Popup.Params
    {
        /// <summary>Called at every refresh. An empty list closes the popup. With null, it stays as it is.</summary>
        public required Func<Popup, List<MissionEventItem.Param>?> callbackGetParams;
    }

    public RecyclingList slotView = null!;
    public ListCell cellViewPrefab = null!;

    List<MissionEventItem.Param> itemParams = [];

    [ModuleInitializer]
    internal static void Register() => AddTemplate<MissionEventPopup>(
        "Custom/Popup_MissionEvent", PopupWidth.Large, static (frame, popup) =>
    {
        Vector2 size = MissionEventItem.SizeAt(BannerWidth);
        SceneObject window = SceneObject.WithRect("Banners").Sized(frame.InnerWidth, size.Y).High(size.Y);
        window.AsWindow(isAcross: true);
        popup.slotView = window.Add(new RecyclingList { Horizontal = true, Vertical = false, Spacing = Gap, Source = popup });
        window.Add<ListGlide>();
        popup.cellViewPrefab = Templates.Make(
            static () => MissionEventItem.Build(BannerWidth).Object.Add<ListCell>().Object, frame.Root.Transform).Get<ListCell>()!;
        popup.cellViewPrefab.Object.Active = frame.Buttons.Active = false;
        frame.Insert(window);
    });

    protected override void OnRefresh()
    {
        if (!IsOpened || Shown.callbackGetParams(this) is not { } banners)
            return;

        itemParams = banners;
        if (banners.Count == 0)
        {
            OnX();
            return;
        }

        float side = Math.Max(0, MathF.Floor((slotView.ViewSize - banners.Count * (BannerWidth + Gap) + Gap) / 2));
        slotView.Padding = new Margins(side, 0, side, 0);
        slotView.Reload();
    }

    public int GetNumberOfCells(RecyclingList list) => itemParams.Count;
    public float GetCellViewSize(RecyclingList list, int dataIndex) => BannerWidth;

    public ListCell GetCellView(RecyclingList list, int dataIndex, int cellIndex)
    {
        ListCell cell = list.Take(cellViewPrefab);
        cell.Object.Active = true;
        cell.Object.Get<MissionEventItem>()!.Refresh(itemParams[dataIndex]);
        return cell;
    }
}
