/*
 * Registers how three popups are built, so that they can be opened later by type or template name.
 * The runtime calls Register by itself when the module is initialized, so no other code has to.
 * Advert assembles a complete object of its own, while FreePack and Countdown fill a frame that
 * they are given.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Platforms;

/// <summary>Builds the popups for an advert, for the question before a free pack, and for the time until the next one.</summary>
static class AdTemplates
{
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<AdvertPopup>("Custom/Popup_Advert", Advert);
        Popup.AddTemplate<Popup>("Custom/Popup_Video_1Btn", PopupWidth.Medium, FreePack);
        Popup.AddTemplate<AdTimePopup>("Custom/Popup_AdTime", PopupWidth.Medium, Countdown);
    }

    static SceneObject Advert()
    {
        Image night = Pieces.Picture("Blind", null, Palette.Night).Filling(-2000, -2000, -2000, -2000);
        night.Touchable = true;
        MediaPlayer player = MediaPlayer.Make(896, 504).InFrame(568, 284);
        // Has the player's size and position, so it can take the video's place. It stays disabled
        // until AdvertPopup has loaded a texture for it.
        RawImage picture = SceneObject.WithRect("Still").Add(new RawImage { Touchable = false, Enabled = false })
            .Sized(896, 504).InFrame(568, 284);
        Label hint = Text.Row(color: Palette.Paper).Named("Hint").Sized(610, 48).InFrame(473, 588);
        TicketButton take = Buttons.Primary(width: 214, height: 60).Named("BtnOk").InFrame(909, 588);
        Button close = Buttons.Close().InFrame(1066, 54);
        SceneObject contents = Pieces.Box("Contents",
            Pieces.Shape("Frame", Shapes.Ticket(Bite.Large), Palette.Surface).Sized(924, 532).InFrame(568, 284), player, picture,
            Pieces.Good("c-gift", 36).InFrame(138, 588), hint, take, close).Filling();

        SceneObject root = Pieces.Box("Popup_Advert", night, contents).Filling();
        root.Add<CanvasGroup>();
        // The initializer fills these fields before Add receives the popup. Keep that order,
        // because AdvertPopup.OnAwake subscribes to the player's events.
        return root.Add(new AdvertPopup
        {
            contentsBase = new UICache(contents), player = player, picture = picture, hint = hint,
            btnOk = new ButtonCache(take.Object), btnX = new ButtonCache(close.Object),
        }).Object;
    }

    static void FreePack(PopupFrame frame, Popup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        frame.InsertFirst(Spotlight.Showing("c-premium", frame.InnerWidth, 200));
    }

    static void Countdown(PopupFrame frame, AdTimePopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: false);
        // AdTimeAssist writes the remaining time into this label on every frame while the popup is
        // open, so it must exist by then.
        popup.time = Text.Number(size: 40, color: Palette.Blue, align: TextAlign.Center).Named("Time").Sized(frame.InnerWidth, 52);
        frame.Insert(popup.time.Object.High(52));
        frame.InsertFirst(Spotlight.Showing("c-gift", frame.InnerWidth, 180));
    }
}
