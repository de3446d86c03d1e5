/*
 * Shows the card slots in use as a text and as a bar on a decorated panel. Make builds the panel,
 * and Refresh writes the current numbers into it, so it has to be called after Make and again when
 * the counts change.
 */
using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Stores;

/// <summary>Shows how many card slots the player uses. It stands beside the next step of slots.</summary>
public sealed class StoreRoomView : View
{
    FillBar bar = null!;
    Label count = null!;

    public static StoreRoomView Make(float width)
    {
        var view = new StoreRoomView
        {
            bar = Bars.Progress(width - 120, 20).At(0.5f, 0, 0, 48),
            count = Text.Number(size: 36, align: TextAlign.Center).Sized(width - 40, 48).At(0.5f, 0, 0, 80),
        };
        SceneObject panel = Tickets.Tile(
            "Room", width, StoreTiles.Height, Scenery.SplitDisc(112, Palette.Sky, Palette.Mint).MiddleAt(0.5f, 1, 0, -135));
        // Fans out three cards: side gives x offsets of -62, 0 and 62 and angles of 16, 0 and -16,
        // with the outer two 12 lower.
        for (int side = -1; side <= 1; side++)
        {
            Image card = Pieces.Good("c-card", 140).MiddleAt(0.5f, 1, side * 62, -135 - Math.Abs(side) * 12);
            card.Transform.LocalAngle = side * -16;
            panel.With(card);
        }
        Label title = Text.Row(Say(STORE_POP_MENU_INVEN_EXPAND), Palette.InkQuiet, TextAlign.Center);
        return panel.With(title.Sized(width - 40, 28).At(0.5f, 0, 0, 128), view.count, view.bar).Add(view);
    }

    public override void Refresh()
    {
        count.Text = $"{InventoryControl.CardMapCount} / {UserControl.CardInvenMaxCount}";
        // The cast keeps the fraction: 30 of 120 slots gives 0.25, where dividing whole numbers
        // would give 0.
        bar.Part = (float)InventoryControl.CardMapCount / UserControl.CardInvenMaxCount;
    }
}
