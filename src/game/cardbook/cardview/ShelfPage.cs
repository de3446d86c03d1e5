using Glimmerix.Cards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.CardBooks;

/// <summary>The layout of large popups with card lists. The list is at the right, and a tile about its owner at the left.</summary>
static class ShelfPage
{
    public const float ListWidth = 690, Height = 468, Inner = Side - 40;

    const float Side = 258;

    /// <param name="side">The pieces on the tile.</param>
    /// <param name="right">The pieces beside it, in an area as wide as a list.</param>
    public static void Fill(PopupFrame frame, SceneObject[] side, params ReadOnlySpan<SceneObject> right)
    {
        frame.MessageBase.Active = false;
        frame.AddPage(
            Height, Tickets.Tile("Side", Side, Height, side).At(0, 0.5f), Box("Shelves", right).Sized(ListWidth, Height).At(1, 0.5f));
    }

    /// <summary>A button as wide as the tile allows.</summary>
    public static SceneObject Key(string name, ButtonLook look, int text, float height, Action act)
    {
        TicketButton button = InvenPieces.TextButton(name, look, text, Inner, height);
        button.Clicked = act;
        return button;
    }
}
