/*
 * Lays out a page of offers and, if it has opened by itself, a button that hides it for today.
 * Register gives the template that builds the pieces, and OnBuild then fills them from the
 * parameters. The popup knows nothing of the offers themselves: the opener passes ready items and
 * two callbacks, and calls SetItems whenever the list changes. While the page is in view,
 * EachFrame calls updateCallback so that the opener can look for changes.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>A page with the offers that open by themselves.</summary>
public sealed class PopupListStorePopup : ShopPopup<PopupListStorePopup.Params>, IEachFrame
{
    public new sealed class Params : Popup.Params
    {
        public List<StoreItem.Param> itemParam = [];

        /// <summary>Hides the page for today. If this is null, there is no button for it.</summary>
        public Action? closeToggle;

        public Action? updateCallback;
    }

    const float StageHeight = StoreTiles.Height + 24;

    StoreSlotView slotView = null!;
    TicketButton todayCheckBox = null!;
    SceneObject foot = null!, soldOut = null!;

    /// <summary>Whether the page has opened by itself. Only such a page can be hidden for today.</summary>
    public override bool IsOffer => foot.Active;

    public void SetItems(List<StoreItem.Param> items)
    {
        // An empty list is allowed and shows the sold-out picture instead of the slots.
        soldOut.Active = items.Count == 0;
        slotView.SetSlot(items, keepsPlace: true);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        Params p = Shown;
        // The callback alone decides whether the button is there. IsOffer reads this same state,
        // so the two can't differ.
        foot.Active = p.closeToggle != null;
        todayCheckBox.Clicked = () =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            p.closeToggle?.Invoke();
            Close();
        };
        soldOut.GetAllInTree<Label>().First().Text = LocalePopupControl.Find(PopupCodes.POPUPSTORE_NO_ITEM)?.GetMessage(0) ?? "";
        SetItems(p.itemParam);
    }

    public void EachFrame()
    {
        // No update runs while the page is hidden behind another popup or while something loads,
        // so a fetch isn't started from here in the middle of a purchase.
        if (IsOpened && !IsHidden && !LoadingIndicator.IsActive)
            Shown.updateCallback?.Invoke();
    }

    /// <summary>
    /// The runtime calls this when the module is loaded, so the template is known before the popup
    /// is first opened.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<PopupListStorePopup>(
        "Custom/Popup_PopupListStore", PopupWidth.Large, static (frame, popup) =>
    {
        // The view is centred and 24 narrower than the frame, which leaves 12 at each side, as
        // much as the gap above it.
        popup.slotView = StoreSlotView.Make(frame.InnerWidth - 24);
        popup.todayCheckBox = Buttons.Make(ButtonLook.Quiet, Say(NOT_SEE_TODAY), 260, 40, "i-check").Named("BtnToday");
        popup.foot = Pieces.Box("Foot", popup.todayCheckBox.At(0.5f, 0, 0, -12)).Sized(frame.InnerWidth, 16).High(16);
        popup.soldOut = Pieces.Box(
            "SoldOut", Pieces.Good("c-gift", 180).MiddleAt(0.5f, 0.5f, 0, 30),
            Text.Header(color: Palette.Ink).Sized(frame.InnerWidth - 80, 48).At(0.5f, 0, 0, 56)).Filling();

        SceneObject rays = Pieces.Picture("Rays", CardArt.Rays, Palette.Paper).Sized(1500, 1500).Object;
        rays.Plays(Moves.RaysTurn);
        SceneObject stage =
            Pieces.Shape("Stage", Shapes.Ticket(Bite.Large), Color.Parse("FFD98A")).Sized(frame.InnerWidth, StageHeight).Object;
        stage.Add<ShapeMask>();
        stage.With(rays, popup.soldOut, popup.slotView.At(0.5f, 1, 0, -12));
        frame.Insert(stage.High(StageHeight), popup.foot).Buttons.Active = false;
    });
}
