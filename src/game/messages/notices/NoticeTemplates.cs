using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>The ticker and the missions' banners. They stand before scenes and popups, and let every touch through.</summary>
static class NoticeTemplates
{
    const float TickerWidth = 600, TickerTop = -60, TickerTime = 7;

    /// <summary>Banners stand at the side: they come with the popups of a result, and leave those to be read.</summary>
    const float BannerWidth = 320, BannerHeight = 58, BannersLeft = 12, BannersTop = -100;

    static readonly Clip tickerPlays = new Clip("Show", TickerTime)
        .FadeAll("Ticker", (0, 0, Easing.Out), (0.3f, 1), (TickerTime - 0.6f, 1, Easing.In), (TickerTime - 0.3f, 0))
        .Move("Ticker", (0, new Vector2(0, TickerTop + 16), Easing.Overshoot), (0.4f, new Vector2(0, TickerTop)));

    public static SceneObject Ticker()
    {
        FlowTitle line = Widgets.Title(TickerWidth - 64, 28, Text.Small(color: Palette.Paper, align: TextAlign.Center)).At(0, 0.5f, 44);
        SceneObject ticker = Pieces.Shape("Ticker", Shapes.Pill, Palette.Night.WithAlpha(0.88f)).Sized(TickerWidth, 32).At(0.5f, 1).Object
            .With(Pieces.Icon("Bullhorn", Palette.Marigold, 20).MiddleAt(0, 0.5f, 24), line);
        ticker.Add<CanvasGroup>();
        ticker.Active = false;
        SceneObject root = Pieces.Box("ServerNotice", ticker).Filling();
        return root.Add(new ServerNotice { noticeObj = ticker, label = line, anim = root.Plays(tickerPlays, atOnce: false) }).Object;
    }

    public static SceneObject Banners()
    {
        LocalNoticeItemView[] rows = [.. Enumerable.Range(0, LocalNoticeControl.MostAtOnce).Select(Banner)];
        SceneObject banners = Pieces.Box("Banners", [.. rows.Select(static row => row.Object)]).Filling();
        banners.Active = false;
        SceneObject root = Pieces.Box("LocalNotice", banners).Filling();
        ClipPlayer player = root.Add(new ClipPlayer { IgnoresTimeScale = true });
        for (int count = 1; count <= rows.Length; count++)
            player.Add(BannersPass(count));

        return root.Add(new LocalNotice { noticeObj = banners, items = rows, anim = player }).Object;
    }

    static LocalNoticeItemView Banner(int row)
    {
        Label title = Text.Caption(color: Palette.Marigold).AsName().Named("Title").Filling(62, 32, 14, 8);
        Label mission = Text.Small(color: Palette.Paper).AsName().Named("Mission").Filling(62, 8, 14, 26);
        SceneObject banner = Pieces.Box($"{row}",
            Pieces.Shape("Shadow", Shapes.Ticket(Bite.Small), Palette.Shadow).Filling(0, -4, 0, 4),
            Pieces.Shape("Ground", Shapes.Ticket(Bite.Small), Palette.SurfaceRaised).Filling(),
            Pieces.Shape("Disc", Shapes.Pill, Palette.Marigold).Sized(38, 38).MiddleAt(0, 0.5f, 32).Object.With(Pieces.Icon("i-mission")),
            title, mission).Sized(BannerWidth, BannerHeight).At(0, 1);
        banner.Add<CanvasGroup>();
        return banner.Add(new LocalNoticeItemView { title = title, subTitle = mission });
    }

    /// <summary>One after the other they slide in, and the more they are, the longer they stay.</summary>
    static Clip BannersPass(int count)
    {
        float end = 2.4f + 0.6f * count;
        var clip = new Clip($"Rows{count}", end);
        for (int row = 0; row < count; row++)
        {
            (float start, float y) = (0.12f * row, BannersTop - row * (BannerHeight + 8));
            var place = new Vector2(BannersLeft, y);
            clip.Move($"Banners/{row}", (start, place - new Vector2(48, 0), Easing.Overshoot), (start + 0.3f, place))
                .FadeAll($"Banners/{row}", (start, 0, Easing.Out), (start + 0.2f, 1), (end - 0.3f, 1, Easing.In), (end, 0));
        }

        return clip;
    }
}
