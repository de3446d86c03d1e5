/*
 * Shows the cards to be spent on an upgrade, the chance of success and the price, and reports
 * presses on the slots and the two buttons. Build creates a fixed row of slots, and Refresh then
 * only changes what they and the labels show. Nothing is worked out here: chance, price and
 * whether a try is allowed arrive ready in Params.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>The cards that are to be spent, with the chance and the price.</summary>
public sealed class InvenCardIntensifyView : View
{
    public enum EVENT
    {
        /// <summary>Sent with the slot's index.</summary>
        Material,
        Recommend, Try,
    }

    public sealed class Params
    {
        /// <summary>One for each slot.</summary>
        public required List<InvenMaterialView.Params> materialParams;
        /// <summary>
        /// Shown as they are, so the caller must format the chance itself; the price, by contrast,
        /// is formatted in Refresh.
        /// </summary>
        public required string probabilityHeader, probability;
        public int price;
        public bool isRCard, isLow, isTryDisable;
    }

    const float Margin = 22;

    readonly Label probabilityHeader = Text.Small(color: Palette.InkQuiet).Named("ChanceHeader");
    readonly Label probability = Text.Header(align: TextAlign.Left).Named("Chance");
    InvenMaterialView[] slots = [];
    ButtonCache btnTry = null!;

    public void Refresh(Params p)
    {
        // Zip stops at the shorter list, so a slot without an entry would keep what it showed
        // before. Pass InventoryControl.MaxMaterial entries, with one for each empty slot too.
        foreach ((InvenMaterialView slot, InvenMaterialView.Params shown) in slots.Zip(p.materialParams))
            slot.Refresh(shown);

        (probabilityHeader.Text, probability.Text) = (p.probabilityHeader, p.probability);
        probability.Style = probability.Style with { Color = p.isLow ? Palette.Warning : Palette.Good };
        btnTry.Price = p.price.ToCommaSeparatedStringI();
        btnTry.Interactable = !p.isTryDisable;
        btnTry.IsSweep = p.isRCard && !p.isTryDisable;
    }

    internal static InvenCardIntensifyView Build()
    {
        var view = new InvenCardIntensifyView();
        // The slots share what is left between the two margins, so the row still fits if
        // MaxMaterial changes.
        float width = (PanelWidth - 2 * Margin) / InventoryControl.MaxMaterial;
        view.slots = [.. Enumerable.Range(0, InventoryControl.MaxMaterial).Select(index =>
        {
            InvenMaterialView slot = InvenMaterialView.Build(width).Named($"Slot{index}").At(0, 1, Margin + index * width, -60);
            // The index goes with the event, since the slots share the one Material event.
            slot.Object.Pressable(null).Raising(view, EVENT.Material, index);
            return slot;
        })];

        TicketButton start = Buttons.Make(ButtonLook.Primary, Say(INVENTORY_MATERIAL_BTN_TRY), 256, 56, currency: "c-point")
            .Named("BtnTry");
        view.btnTry = new ButtonCache(start.Raising(view, EVENT.Try).At(1, 0, -Margin, 18));
        return PaperPanel("Materials").Sized(PanelWidth, PanelHeight).With(
        [
            Text.Row(Say(INVENTORY_MATERIAL_TEXT_HEADER)).Sized(300, 40).At(0, 1, Margin + 4, -10),
            TextButton("BtnRecommend", ButtonLook.Secondary, INVENTORY_MATERIAL_BTN_RECOMMEND, 140, 38, "AutoFix")
                .Raising(view, EVENT.Recommend).At(1, 1, -Margin, -10),
            .. view.slots,
            view.probabilityHeader.Sized(220, 22).At(0, 0, Margin + 4, 50), view.probability.Sized(220, 36).At(0, 0, Margin + 4, 14), start,
        ]).Add(view);
    }
}
