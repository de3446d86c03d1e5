/*
 * Shows the store's banners as a sideways list that snaps page by page and turns by itself. Make
 * builds the list, the dots and a hidden cell template; SetNews then hands over the banners and
 * makes this view the list's source, so that the list asks it for cells by index. EachFrame drives
 * the automatic turning. A press on a banner leaves as a MoveStore event with the linked menu's
 * code, which the view's owner has to handle.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Stores;

/// <summary>The banners on the store's first page. They change by themselves, unless the player touches them.</summary>
public sealed class StoreNewsView : View, IListSource, IEachFrame
{
    /// <summary>Sent when a banner is pressed. The argument is the code of the menu that it opens.</summary>
    public enum EVENT { MoveStore }

    const float PageSeconds = 5, BannerHeight = 390;

    RecyclingList scroller = null!;
    StoreNewCellView template = null!;
    TurningPages pages = null!;
    List<StoreNewsControl.Data> banners = [];

    public static StoreNewsView Make(float width, float height)
    {
        SceneObject window = Pieces.Box("Banners").Filling(0, height - BannerHeight);
        window.Add<RectMask>();
        window.Add<TouchArea>();

        PageDots dots = PageDots.Make(width).At(0.5f, 0, 0, (height - BannerHeight) / 2 - 4);
        var view = new StoreNewsView();
        Pieces.Box("News", window, dots).Sized(width, height).Add(view);
        view.scroller = window.Add(new RecyclingList { Horizontal = true, Vertical = false, Snaps = true, Spacing = 12 });
        view.pages = new TurningPages(view.scroller, dots) { Swiped = SoundTurn, Jumped = SoundTurn };
        view.template = Templates.Make(() =>
        {
            RawImage image = StoreTiles.Picture("Image").MiddleAt(0.5f, 0.5f);
            SceneObject page = Pieces.Box("Banner", image).Sized(width, BannerHeight);
            page.Add<TouchArea>();
            return page.Add(new StoreNewCellView { image = image, button = page.Add(new Button { TargetGraphic = image }) }).Object;
        }, view.Transform).Get<StoreNewCellView>()!;
        // Only a model for the cells, so it stays hidden; GetCellView switches on each cell that
        // it takes.
        view.template.Object.Active = false;
        return view;
    }

    /// <param name="keepsPlace">Whether the same banners stay as they are, instead of starting with the first one.</param>
    public void SetNews(List<StoreNewsControl.Data> news, bool keepsPlace)
    {
        // Lists are compared by reference: a new list with equal banners still starts again at the
        // first one.
        if (keepsPlace && banners == news)
            return;

        banners = news;
        scroller.Source = this;
        pages.Begin(banners.Count, PageSeconds);
        // With one banner or none there is nothing to turn to, so dragging is off; EachFrame does
        // not turn the pages then either.
        scroller.Horizontal = banners.Count > 1;
    }

    public void EachFrame()
    {
        // Without an Instance the left side is null, and null != false is true, so the pages wait
        // then too.
        if (StoreAssist.Instance?.IsAside != false)
            pages.Wait();
        else if (banners.Count > 1)
            pages.EachFrame();
    }

    static void SoundTurn(int page) => SoundFx.Play(AssetControl.SOUND_SLIDEGROUPLIST);

    int IListSource.GetNumberOfCells(RecyclingList scroller) => banners.Count;

    float IListSource.GetCellViewSize(RecyclingList scroller, int dataIndex) => GetRectTransform.Size.X;

    ListCell IListSource.GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        StoreNewCellView page = scroller.Take(template);
        StoreNewsControl.Data banner = banners[dataIndex];
        (page.Object.Active, page.Object.Name) = (true, $"Banner{banner.Code}");
        page.image.ShowFitted(banner.ProductImagePath, new Vector2(GetRectTransform.Size.X, BannerHeight));
        // Assigned rather than added, so a cell that is used again reports only the banner it
        // shows now.
        page.button.Clicked = () => DoEvent(EVENT.MoveStore, banner.LinkedStore);
        return page;
    }
}

public sealed class StoreNewCellView : ListCell
{
    public required RawImage image;
    public required Button button;
}
