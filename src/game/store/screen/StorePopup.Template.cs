/*
 * Builds the popup's layout in code. Register runs when the module is loaded and hands AddTemplate
 * a builder, which fills the view fields of the store it is given; those fields are null until it
 * has run. The button handlers read store.Flow only when pressed, since it comes from the
 * parameters shown at that time. Balance makes the amounts in the header, and Side makes the
 * buttons at the foot.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

public sealed partial class StorePopup
{
    const float MenuWidth = 176, ShelfWidth = 782, Height = 466, FootHeight = 32;

    static readonly Vector2 bannerRoom = new(300, 36);

    StoreMenuListView storeMenuListView = null!;
    Label diamond = null!, rhythmPoint = null!, headphone = null!, hdRemainingTime = null!;
    RawImage bannerImg = null!;
    ButtonCache btnAd = null!, btnAdOfferwall = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<StorePopup>("Custom/Popup_Store", PopupWidth.Large, static (frame, store) =>
    {
        frame.Title.Style = frame.Title.Style with { Align = TextAlign.Left };
        frame.Title.Filling(72, 4, 620, 4);

        SceneObject phones = Balance("c-phones", 172, out store.headphone);
        store.hdRemainingTime = Text.Caption("", Palette.PaperQuiet, TextAlign.Right).Named("Refill").Filling(116, 0, 12);
        // Replaces the margins set by Balance to make room for the refill text: in the pill of
        // 172, the amount runs from 38 to 112 and the refill text from 116 to 160.
        store.headphone.Filling(38, 0, 60);
        frame.Header.With(Pieces.Row(
            "Balances", 10, Balance("c-diamond", 140, out store.diamond), Balance("c-point", 170, out store.rhythmPoint),
            phones.With(store.hdRemainingTime)).Sized(502, 36).At(1, 0.5f, -56));

        store.storeMenuListView = StoreMenuListView.Make(MenuWidth, Height).At(0, 1);
        // MiddleAt takes the centre, so half of bannerRoom, 150 and 18, is added: the banner
        // starts at the shelf's left edge and rests on the bottom of the page.
        store.bannerImg = StoreTiles.Picture("MenuBanner")
            .MiddleAt(0, 0, frame.InnerWidth - ShelfWidth + bannerRoom.X / 2, bannerRoom.Y / 2);

        // Where it is joined to another action with +, the sound runs first, before the handler's
        // work.
        Action sound = static () => SoundFx.Play(AssetControl.SOUND_SELECT);
        SceneObject advert = Side("BtnAd", ButtonLook.Free, ICON_AD_ENABLE, 104, sound + (() => store.Flow.OnClickedAd()));
        SceneObject offerwall = Side("BtnOfferwall", ButtonLook.Free, STORE_OFFERWALL, 124, () =>
        {
            // Read before the call, so that a menu change during it does not alter the answer. The
            // sound plays only if the call succeeds and FreeDiamond was not already selected.
            bool isThere = store.mType == TYPE.FreeDiamond;
            if (store.Flow.OnClickedAdOfferwall() && !isThere)
                sound();
        });
        (store.btnAd, store.btnAdOfferwall) = (new ButtonCache(advert), new ButtonCache(offerwall));
        SceneObject sides = Pieces.Row(
            "SideButtons", 6, advert, offerwall,
            Side("BtnPopupStore", ButtonLook.Quiet, STORE_POP_POPUP_STORE, 128, sound + (() => store.Flow.OnClickedPopupStore())),
            Side("BtnProbability", ButtonLook.Quiet, STORE_POP_PROBABILITY_DATAIL, 100, sound + (() => store.Flow.OnClickedProbability())));
        sides.Get<Row>()!.Align = new Vector2(1, 0.5f);

        frame.AddPage(
            Height, store.storeMenuListView, store.MakeShelves().At(1, 1), store.bannerImg, sides.Sized(476, FootHeight).At(1, 0, 0, 2));
    });

    static SceneObject Balance(string good, float width, out Label amount)
    {
        // The icon is 28 wide and centred at 20, so it ends at 34; the amount starts just after
        // it.
        amount = Text.Number(color: Palette.Paper).Named("Text").Filling(38, 0, 16);
        return Pieces.Shape("Balance", Shapes.Pill, Palette.Night.WithAlpha(0.45f)).Sized(width, 36).Object
            .With(Pieces.Good(good, 28).MiddleAt(0, 0.5f, 20), amount);
    }

    static SceneObject Side(string name, ButtonLook look, int text, float width, Action pressed)
    {
        TicketButton button = Buttons.Make(look, Say(text), width, FootHeight).Named(name);
        button.Clicked = pressed;
        return button.Object;
    }
}
