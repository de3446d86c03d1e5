/*
 * Fills a grid with one tile for each star pass event whose pass has display data, and hands
 * presses to the callbacks in Params. StarPassAssist supplies those callbacks and updates the
 * event list before it opens the popup. Each refresh selects the events anew and gives every tile
 * its pass, picture, mark, countdown and handlers.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Pass;

/// <summary>A banner for each running pass. One that ends meanwhile keeps its banner until the player presses it.</summary>
public sealed class StarPassBannerPopup : PassPopup<StarPassBannerPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>
        /// Both get the popup itself, because the handlers hide it first and later show or close
        /// it.
        /// </summary>
        public required Action<Popup, StarPassControl.AssetData> clickedEventCallback, clickedEventDetailCallback;
    }

    public TileGrid itemBase = null!;

    /// <summary>
    /// Runs when the module loads, so the template is known before the popup can be opened.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<StarPassBannerPopup>(
        "Custom/Popup_Starpass_banner", PopupWidth.Large, static (frame, popup) =>
    {
        popup.itemBase = TileGrid.Make(static () => StarPassBannerItem.Make().Object, StarPassBannerItem.Size, frame.InnerWidth);
        frame.MessageBase.Active = frame.Buttons.Active = false;
        frame.Insert(popup.itemBase.Object);
    });

    protected override void OnRefresh()
    {
        base.OnRefresh();
        Params p = Shown;
        // An event's code is the ID of its pass. Events whose pass has no display data are dropped
        // here, which is what lets the fill below use the result of GetDisplayData without a null
        // check.
        EventManagementControl.Data[] events = [.. EventManagementControl.DisplayList.Where(static running =>
            running.EventType == EventManagementType.STARPASS && StarPassControl.GetDisplayData(running.EventCode) != null)];
        itemBase.Fill(events.Length, (i, tile) =>
        {
            StarPassControl.AssetData pass = StarPassControl.GetDisplayData(events[i].EventCode)!.Row;
            tile.Get<StarPassBannerItem>()!.Refresh(
                pass, events[i].EventMainPath, () => p.clickedEventCallback(this, pass), () => p.clickedEventDetailCallback(this, pass));
        });
    }
}

/// <summary>A pass's picture above its period and the time that is left.</summary>
public sealed class StarPassBannerItem : View
{
    /// <summary>
    /// Height of the strip below the picture, which makes a banner 236 + 60 = 296 high. The lower
    /// text covers 8 to 28 and the upper one 28 to 52, so both fit in it.
    /// </summary>
    const float Foot = 60;

    public static readonly Vector2 Size = new(472, 236 + Foot);

    public required RawImage bannerImage;
    public required SceneObject newIcon;
    public required EventCountdown countdown;
    public required Button btnDetail;

    public static StarPassBannerItem Make()
    {
        Image ground = Pieces.Shape("Banner", Shapes.Ticket(Bite.Large), Palette.Surface).Sized(Size.X, Size.Y);
        // The picture takes no touches, so the ground below has to take them for the whole banner.
        ground.Touchable = true;
        ground.Object.Add<ShapeMask>();
        var item = new StarPassBannerItem
        {
            bannerImage = SceneObject.WithRect("Picture").Filling(0, Foot).Add(new RawImage { Touchable = false, Enabled = false }),
            newIcon = Marks.Dot().At(1, 1, -24, -20).Object, btnDetail = Buttons.Round("Help", 36).Named("BtnDetail").At(1, 0, -24, 12),
            countdown = ground.Object.Add(new EventCountdown
            {
                remainedText = Text.Small(color: Palette.Paper).Sized(380, 24).At(0, 0, 28, 28),
                endText = Text.Caption(color: Palette.PaperQuiet).Sized(380, 20).At(0, 0, 28, 8),
            }),
        };
        // Sits on the ground's object, where Refresh finds it again through Object.Get.
        ground.Object.Add(new Button { TargetGraphic = item.bannerImage });
        return ground.Object
            .With(item.bannerImage, item.countdown.remainedText, item.countdown.endText, item.btnDetail, item.newIcon).Add(item);
    }

    public void Refresh(StarPassControl.AssetData pass, WWWFile.DownloadPath? bannerPath, Action clicked, Action clickedDetail)
    {
        // Without a path nothing is loaded, and the picture of a new tile stays disabled.
        if (bannerPath != null)
            URLsControl.SetCdnTexture(bannerImage, bannerPath, autoEnabled: true);
        newIcon.Active = StarPassControl.IsTotalNewMark(pass.StarPassID);
        countdown.Show(pass.End);
        countdown.endText.Text = TimeControl.PeriodText(pass.Start, pass.End);

        // Assigned, not added, so a tile that is refreshed for another pass drops its old handler.
        Object.Get<Button>()!.Clicked = ViewPieces.Pressing(clicked);
        btnDetail.Clicked = ViewPieces.Pressing(clickedDetail);
    }
}
