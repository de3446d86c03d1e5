using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>
/// The ticker and the banners about missions. They are in front of all scenes and popups and take no touches. So that they hide nothing,
/// the ticker is above every title, and the banners are below every button.
/// </summary>
static class NoticeTemplates
{
    const float TickerWidth = 600, TickerHeight = 22, TickerTime = 7;
    const float BannerHeight = 22, Gap = 8;

    static readonly Clip tickerPlays = new Clip("Show", TickerTime)
        .FadeAll("Ticker", (0, 0, Easing.Out), (0.3f, 1), (TickerTime - 0.6f, 1, Easing.In), (TickerTime - 0.3f, 0))
        .Move("Ticker", (0, new Vector2(0, TickerHeight), Easing.Out), (0.4f, Vector2.Zero));

    public static SceneObject Ticker()
    {
        FlowTitle line = Widgets.Title(TickerWidth - 64, TickerHeight, Text.Small(color: Palette.Paper, align: TextAlign.Center));
        SceneObject ticker = Pieces.Shape("Ticker", Shapes.Pill, Palette.SurfaceRaised).Sized(TickerWidth, TickerHeight).At(0.5f, 1).Object
            .With(Pieces.Icon("Bullhorn", Palette.Marigold, 16).MiddleAt(0, 0.5f, 24), line.At(0, 0.5f, 44));
        ticker.Add<CanvasGroup>();
        ticker.Active = false;
        SceneObject root = Pieces.Box("ServerNotice", ticker).Filling();
        return root.Add(new ServerNotice { noticeObj = ticker, label = line, anim = root.Plays(tickerPlays, atOnce: false) }).Object;
    }

    public static SceneObject Banners()
    {
        LocalNoticeItemView[] rows = [.. Enumerable.Range(0, LocalNoticeControl.MostAtOnce).Select(Banner)];
        SceneObject banners = Pieces.Row("Banners", Gap, [.. rows.Select(static row => row.Object)])
            .Sized(Canvas.DesignSize.X - 2 * Gap, BannerHeight).At(0.5f, 0);
        Row line = banners.Get<Row>()!;
        (line.Sizes, line.Align) = (Axes.X, Vector2.UnitX);
        banners.Active = false;

        // The banners rise from the window's lower edge, which moves with the scene's buttons.
        SceneObject window = Pieces.Box("Window", banners).Sized(Canvas.DesignSize.X, BannerHeight).At(0.5f, 0);
        window.Add<RectMask>();
        SceneObject root = Pieces.Box("LocalNotice", window).Filling();
        ClipPlayer player = root.Add(new ClipPlayer { IgnoresTimeScale = true });
        for (int count = 1; count <= rows.Length; count++)
            player.Add(BannersPass(count));

        return root.Add(new LocalNotice { window = window.Rect!, noticeObj = banners, items = rows, anim = player }).Object;
    }

    /// <summary>A small banner at the screen's lower edge, or above the buttons that are there.</summary>
    static LocalNoticeItemView Banner(int row)
    {
        Label title = Text.Caption(color: Palette.Ink).AsName().Named("Title"), mission = Text.Small().AsName().Named("Mission");
        title.Style = title.Style with { Weight = 500 };
        mission.Style = mission.Style with { Weight = 800 };
        SceneObject banner = Pieces.Row($"{row}", 6,
            Pieces.Shape("Ground", Shapes.Rounded, Palette.FocusOnNight).Filling(0, -BannerHeight).Unlined(),
            Pieces.Icon("i-mission", size: 18), title.Sized(0, BannerHeight), mission.Sized(0, BannerHeight));
        Row line = banner.Sized(0, BannerHeight).Get<Row>()!;
        (line.Sizes, line.Padding) = (Axes.X, new Margins(10, 0, 12, 0));
        banner.Add<CanvasGroup>();
        return banner.Add(new LocalNoticeItemView { title = title, subTitle = mission });
    }

    /// <summary>The banners rise together and appear one after the other. The more there are, the longer they stay.</summary>
    static Clip BannersPass(int count)
    {
        float end = 2.6f + 0.8f * count;
        var below = new Vector2(0, -BannerHeight);
        Clip clip = new Clip($"Rows{count}", end)
            .Move("Window/Banners", (0, below, Easing.Out), (0.3f, Vector2.Zero), (end - 0.3f, Vector2.Zero, Easing.In), (end, below));
        for (int row = 0; row < count; row++)
            clip.FadeAll($"Window/Banners/{row}", (0.12f * row, 0, Easing.Out), (0.12f * row + 0.2f, 1));

        return clip;
    }
}
