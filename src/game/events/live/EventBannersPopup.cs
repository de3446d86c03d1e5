/*
 * Shows the banners in two grids that scroll together, events first and notices below, with a
 * clock in the header. Register builds the frame with empty grids, and OnRefresh fills them from
 * NewsControl.BannerDisplayList and stacks them by the heights that Fill returns. EachFrame moves
 * the clock and closes the popup when the scene is no longer the one that OnBuild noted. Clicks on
 * banners go to onNewsItem in Params.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Messages;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>The banners of events above those of notices, below the server's clock.</summary>
public sealed class EventBannersPopup : Popup<EventBannersPopup.Params>, IEachFrame
{
    const int Columns = 3;
    const float WindowHeight = 432, Gap = 16, EmptyHeight = 72;

    public new sealed class Params : Popup.Params
    {
        public required Action<EventBannersPopup, NewsControl.Data> onNewsItem;
    }

    /// <summary>The banners of one kind, or a line that there are none.</summary>
    public sealed record EventBannersAreaView(NewsControl.BANNER_AREA_TYPE Kind, SceneObject Grid, Label Nothing)
    {
        public List<EventBannersItem> Items { get; } = [];
    }

    public Label timeInfoLabel = null!, timeLabel = null!;
    public ScrollBox scrollRect = null!;
    public SceneObject fold = null!;
    public EventBannersAreaView[] areas = [];

    ShownSecond shownSecond;
    SceneControl.SCENE_TYPE scene;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<EventBannersPopup>(
        "Custom/Popup_EventBanners", PopupWidth.Large, static (frame, popup) =>
    {
        popup.timeInfoLabel = Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Right)
            .Named("Now").Sized(220, 18).At(1, 0.5f, -52, 11);
        popup.timeLabel = Text.Small(color: Palette.Paper, align: TextAlign.Right).Named("Time").Sized(220, 22).At(1, 0.5f, -52, -9);
        frame.Header.With(popup.timeInfoLabel, popup.timeLabel);
        // Keeps 280 free at the sides, enough for the clock, which is 220 wide and stands 52 from
        // the right edge.
        frame.Title.Filling(280, 4, 280, 4);

        // OnRefresh takes index 0 as the upper area and index 1 as the lower one.
        popup.areas = [MakeArea(NewsControl.BANNER_AREA_TYPE.EVENT), MakeArea(NewsControl.BANNER_AREA_TYPE.NOTICE)];
        popup.fold = Marks.FoldAcross(frame.InnerWidth - 40, Palette.InkQuiet).Object;
        SceneObject content = Pieces.Box("Areas", popup.areas[0].Grid, popup.fold, popup.areas[1].Grid);
        SceneObject window = Pieces.Box("Window", content).Filling();
        window.AsWindow();
        ScrollBar bar = FilledList.Bar().Filling(frame.InnerWidth + 4, 0, -10);
        popup.scrollRect = window.Add(new ScrollBox { Content = content.Rect, VerticalBar = bar });
        frame.AddPage(WindowHeight, window, bar);

        static EventBannersAreaView MakeArea(NewsControl.BANNER_AREA_TYPE kind)
        {
            Label nothing = Text.Body(color: Palette.InkQuiet).Named("Nothing").Filling().Unlined();
            var cell = new Vector2(EventBannersItem.Width, EventBannersItem.Height);
            return new EventBannersAreaView(kind, GiftPages.Grid($"{kind}", Columns, cell, Gap).With(nothing), nothing);
        }
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        timeInfoLabel.Text = Say(EVENT_BANNER_POPUP_NOW_TIMEINFO_TEXT);
        shownSecond = default;
        scene = SceneControl.SceneId;
        // Writes the time at once if the popup already counts as opened, instead of leaving the
        // label as it was until the next frame.
        EachFrame();
    }

    /// <summary>
    /// Four events and no notices give heights of 264 and 72. The fold is then 280 below the top
    /// and the notices 296. The content would be 368 high, and is raised to the window's 432.
    /// </summary>
    protected override void OnRefresh()
    {
        const float Width = Columns * (EventBannersItem.Width + Gap) - Gap;
        float events = Fill(areas[0]), notices = Fill(areas[1]);
        areas[0].Grid.Sized(Width, events).At(0.5f, 1);
        fold.At(0.5f, 1, 0, -events - Gap);
        areas[1].Grid.Sized(Width, notices).At(0.5f, 1, 0, -events - 2 * Gap);
        scrollRect.Content!.Object.Sized(Width, Math.Max(WindowHeight, events + notices + 2 * Gap)).At(0.5f, 1);
        // Goes back to the top, as the banners may have changed.
        scrollRect.VerticalPosition = 1;
    }

    /// <summary>Fills an area with its banners, and returns its height.</summary>
    float Fill(EventBannersAreaView area)
    {
        List<NewsControl.Data> banners = NewsControl.BannerDisplayList.FindAll(news => news.BannerPosition == area.Kind);
        // Items are only added, never removed. Those that are not needed now are hidden below and
        // used again when there are more banners.
        while (area.Items.Count < banners.Count)
            area.Items.Add(Templates.Make(static () => EventBannersItem.Make().Object, area.Grid.Transform).Get<EventBannersItem>()!);
        foreach ((int index, EventBannersItem item) in area.Items.Index())
        {
            item.Object.Active = index < banners.Count;
            // The click looks into the list made by this call, so it keeps its news even if the
            // display list changes later.
            if (item.Object.Active)
                item.SetItem(banners[index], ViewPieces.Pressing(() => Shown.onNewsItem(this, banners[index])));
        }

        area.Nothing.Text = banners.Count > 0 ? "" : Say(EVENT_BANNER_POPUP_ITEM_NOTTING_TEXT);
        // Rounds up to full rows: 3 banners take one row and 124, 4 take two rows and 264. Without
        // banners the sum is -16, and EmptyHeight leaves room for the line that says so.
        return Math.Max(EmptyHeight, (banners.Count + Columns - 1) / Columns * (EventBannersItem.Height + Gap) - Gap);
    }

    protected override void OnClose() => BroadcastTunnel<string, object[]>.Notify(BroadcastKey.NewsUpdate);

    public void EachFrame()
    {
        // The clock is written only when the shown second changes. The test of the scene below
        // does not depend on IsOpened.
        if (IsOpened && shownSecond.MovesTo(TimeControl.CurrentTime))
            timeLabel.Text = TimeControl.Write(TimeControl.CurrentTime, EVENT_BANNER_POPUP_NOW_TIMEINFO_FORMAT);

        // A banner's page may have led to another scene.
        if (SceneControl.SceneId != scene)
            Close();
    }
}
