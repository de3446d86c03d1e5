using System.Numerics;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>An event's banner, with the time that is left and a button for its help.</summary>
public sealed class MissionEventItem : View, IEachFrame
{
    const float FootHeight = 56;

    public sealed class Param
    {
        /// <summary>Shown if the picture can't be loaded.</summary>
        public string title = "";
        public WWWFile.DownloadPath? bannerPath;
        public bool isNew;

        /// <summary>Null for an event without an end.</summary>
        public DateTime? endTime;
        public required Action clickedEventCallback, clickedEventDetailCallback;

        /// <summary>
        /// Called in every frame once the event is over or the day has changed, until the banner is shown anew or removed.
        /// </summary>
        public required Action outdatedCallback;
    }

    public required RawImage bannerImage;
    public required Label title;
    public required EventCountdown countdown;
    public required Image newIcon;
    public required Button btnBanner, btnDetail;

    Param? shown;
    DateTime shownDay;

    /// <summary>The pictures are twice as wide as they are high.</summary>
    public static Vector2 SizeAt(float width) => new(width, width / 2 + FootHeight);

    public static MissionEventItem Build(float width)
    {
        Label title = Text.Header(color: Palette.Paper).Filling(24, FootHeight, 24);
        RawImage picture = SceneObject.WithRect("Picture").Add(new RawImage { Touchable = false }).Filling(0, FootHeight);
        Label remained = Text.Small(color: Palette.Paper).Named("Remained").Sized(width - 132, 22).At(0, 0, 56, 26);
        Label end = Text.Caption(color: Palette.PaperQuiet).Named("End").Sized(width - 132, 18).At(0, 0, 56, 8);

        Image banner = Pieces.Shape("BtnBanner", Shapes.Ticket(Bite.Large), Palette.Surface).Filling();
        banner.Touchable = true;
        banner.Object.With(title, picture, Pieces.Icon("i-clock", Palette.Marigold).MiddleAt(0, 0, 34, FootHeight / 2), remained, end)
            .Add<ShapeMask>();
        Button detail = Buttons.Round("Help", 36, iconSize: 20).Named("BtnDetail").MiddleAt(1, 0, -40, FootHeight / 2);
        Image isNew = Marks.Dot().MiddleAt(1, 1, -28, -22);
        banner.Object.With(detail, isNew);
        return Pieces.Box("Event", banner).Sized(width, SizeAt(width).Y).Add(new MissionEventItem
        {
            bannerImage = picture, title = title, newIcon = isNew, btnDetail = detail,
            btnBanner = banner.Object.Add(new Button { TargetGraphic = picture }),
            countdown = banner.Object.Add(new EventCountdown { remainedText = remained, endText = end }),
        });
    }

    protected override void WakeUp()
    {
        btnBanner.Clicked += () => Click(shown?.clickedEventCallback);
        btnDetail.Clicked += () => Click(shown?.clickedEventDetailCallback);

        static void Click(Action? action)
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            action?.Invoke();
        }
    }

    public void Refresh(Param p)
    {
        (shown, shownDay) = (p, TimeControl.CurrentTime.Date);
        title.Text = p.title;
        title.Object.Active = true;
        newIcon.Object.Active = p.isNew;
        countdown.Show(p.endTime);
        bannerImage.Object.Active = false;
        URLsControl.SetCdnTexture(bannerImage, p.bannerPath, handleResult: (isLoaded, _) =>
            (bannerImage.Object.Active, title.Object.Active) = (isLoaded, !isLoaded));
    }

    public void EachFrame()
    {
        if (shown is { endTime: not null } && (countdown.IsOver || TimeControl.CurrentTime.Date != shownDay))
            shown.outdatedCallback();
    }
}
