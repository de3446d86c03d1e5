/*
 * Lays out the actions for the selected card as three tiles above a wide upgrade button, and turns
 * presses into view events. Build makes the view and its counter label first, since the tiles
 * raise events on the view and one of them holds the label. Refresh then switches between two
 * equip tiles and updates the counter.
 */
using System.Numerics;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>What can be done with the selected card: three tiles, and the upgrade below them.</summary>
public sealed class InvenCardMainView : View
{
    public enum EVENT { Info, Change, Intensify, ExchangeTheme }

    /// <param name="exchangeCount">How many theme changers the player has.</param>
    public sealed record Params(bool isEquip, int exchangeCount, ButtonEvent.Params intensify);

    /// <summary>
    /// The 24 taken off is two gaps of 12 between the three tiles.
    /// </summary>
    const float Margin = 24, TileWidth = (PanelWidth - 2 * Margin - 24) / 3, TileHeight = 132;

    readonly ButtonEvent btnIntensify = ButtonEvent.Build(ButtonLook.Primary, PanelWidth - 2 * Margin, 76);
    SceneObject btnEquip = null!, btnUnequip = null!;
    Label exchangeCount = null!;

    public void Refresh(Params p)
    {
        btnIntensify.Refresh(p.intensify);
        // The two tiles lie in the same place and both raise Change, so just one may be active at
        // a time. The receiver has to know from its own state which of them was pressed.
        btnEquip.Active = !p.isEquip;
        btnUnequip.Active = p.isEquip;
        exchangeCount.Text = $"{p.exchangeCount}";
    }

    internal static InvenCardMainView Build()
    {
        var view = new InvenCardMainView { exchangeCount = Text.Number(size: 14, color: Palette.Paper, align: TextAlign.Center).Filling() };
        view.btnIntensify.Button.Raising(view, EVENT.Intensify);
        view.btnEquip = Tile("BtnEquip", INVENTORY_MAIN_BTN_EQUIP, "AccountCheckOutline", EVENT.Change).At(0, 1, Margin, -Margin + 4);
        view.btnUnequip = Tile("BtnUnequip", INVENTORY_MAIN_BTN_UNEQUIP, "AccountMinusOutline", EVENT.Change).At(0, 1, Margin, -Margin + 4);
        return NightPanel("Actions").Sized(PanelWidth, PanelHeight).With(
            view.btnEquip, view.btnUnequip,
            Tile("BtnExchange", INVENTORY_MAIN_BTN_EXCHANGE, "Hanger", EVENT.ExchangeTheme).At(0.5f, 1, 0, -Margin + 4)
                .With(Shape("Changers", Shapes.Pill, Palette.BlueLip).Sized(52, 24).At(1, 1, -8, -12).Object.With(view.exchangeCount)),
            Tile("BtnInfo", INVENTORY_MAIN_BTN_INFO, "CardAccountDetailsOutline", EVENT.Info).At(1, 1, -Margin, -Margin + 4),
            view.btnIntensify.At(0.5f, 0, 0, Margin)).Add(view);

        SceneObject Tile(string name, int text, string icon, EVENT what)
        {
            TicketButton tile = TextButton(name, ButtonLook.Secondary.OnNight, text, TileWidth, TileHeight);
            // Relies on the button's first inked piece being its text; the cast throws if it is
            // anything else.
            var label = (Label)tile.Inked[0];
            label.Style = label.Style with { Size = 17, MinSize = 13, VerticalAlign = VerticalAlign.Bottom };
            // A shorter label rect, with the text at its bottom, keeps the text clear of the icon
            // that is added next.
            label.Object.Rect!.SizeDelta -= new Vector2(0, 28);
            tile.Face.Object.With(Icon(icon, Palette.Paper, 52).MiddleAt(0.5f, 0.5f, 0, 12));
            return tile.Raising(view, what);
        }
    }
}
