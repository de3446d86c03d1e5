using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>
/// The ticker and the missions' banners. They stand before scenes and popups and let every touch through, so they keep out of the way:
/// the ticker above every title, the banners in the corner that has the player's own name.
/// </summary>
static class NoticeTemplates
{
    const float TickerWidth = 600, TickerHeight = 22, TickerTime = 7;
    const float BannerWidth = 320, BannerHeight = 48, Gap = 8;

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
        Label title = Text.Caption(color: Palette.Marigold).AsName().Named("Title").Filling(48, 26, 8, 4);
        Label mission = Text.Small(color: Palette.Paper).AsName().Named("Mission").Filling(48, 3, 8, 21);
        SceneObject banner = Pieces.Box($"{row}",
            Pieces.Shape("Shadow", Shapes.Ticket(Bite.Small), Palette.Shadow).Filling(0, -4, 0, 4),
            Pieces.Shape("Ground", Shapes.Ticket(Bite.Small), Palette.SurfaceRaised).Filling(),
            Pieces.Shape("Disc", Shapes.Pill, Palette.Marigold).Sized(32, 32).MiddleAt(0, 0.5f, 25).Object.With(Pieces.Icon("i-mission", size: 20)),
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
            (float start, float y) = (0.12f * row, -2 * Gap - row * (BannerHeight + Gap));
            clip.Move($"Banners/{row}", (start, new Vector2(-48, y), Easing.Out), (start + 0.3f, new Vector2(Gap, y)))
                .FadeAll($"Banners/{row}", (start, 0, Easing.Out), (start + 0.2f, 1), (end - 0.3f, 1, Easing.In), (end, 0));
        }

        return clip;
    }
}
