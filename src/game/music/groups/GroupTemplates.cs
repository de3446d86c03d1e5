/*
 * Builds the looks of the group choosers and registers each under the template name by which it is
 * opened. The choosers for groups and for events share Fill and Tile and differ in tile size,
 * height and buttons. The chooser for subgroups has its own tiles, which are toggles in one group
 * instead of plain buttons. Both kinds of tile stand on the same ground, which catches the
 * touches.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The popups for choosing a group. Each group is a tile with its emblem.</summary>
public static class GroupTemplates
{
    const float Emblem = 108;
    static readonly Vector2 tileSize = new(164, 168), wideTile = new(183, 168);

    /// <summary>
    /// The runtime calls this by itself before other code of the module runs, so the templates are
    /// known before a popup is opened.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<ChangeGroupPopup>(
            GroupTiles.Chooser, PopupWidth.Large, static (frame, popup) => Fill(frame, popup, Tile, wideTile));
        Popup.AddTemplate<ChangeGroupPopup>(
            GroupTiles.NestedChooser, PopupWidth.Medium, static (frame, popup) => Fill(frame, popup, Tile, tileSize));
        Popup.AddTemplate<ChangeEventSelectGroupPopup>("Custom/Popup_Event_SelectGroup", PopupWidth.Large, ForEvent);
        Popup.AddTemplate<SelectSubGroupPopup>("Custom/Popup_Inventory_SelectSubGroup", PopupWidth.Medium, SubGroups);
    }

    /// <summary>Fills a popup with tiles to choose from.</summary>
    /// <param name="tile">Makes one tile, which needs a <see cref="Button"/>.</param>
    public static void Fill(PopupFrame frame, ChangeGroupPopup popup, Func<SceneObject> tile, Vector2 size, float mostHeight = 420)
    {
        // The popup uses both fields without a null check: it subscribes to helpButton when it
        // wakes and fills tiles when it is built. Every template for it must therefore set them.
        popup.tiles = TileGrid.Make(tile, size, frame.InnerWidth, mostHeight);
        popup.helpButton = Buttons.Round("Help", 48, rim: Palette.Blue).Named("BtnHelp").At(0, 1, -10, 18);
        frame.Insert(popup.tiles).Contents.With(popup.helpButton.Unlined());
        // Pressing a tile is the answer here, so the row of buttons at the bottom is hidden.
        frame.Buttons.Active = false;
    }

    static void ForEvent(PopupFrame frame, ChangeEventSelectGroupPopup popup)
    {
        Fill(frame, popup, Tile, wideTile, mostHeight: 300);
        popup.messageText = [frame.AddMessage()];
        popup.btnCancel = new ButtonCache(frame.AddButton("BtnLater", ButtonLook.Quiet).Object);
        // Fill has just hidden the row, so it must be shown again after that call, or the button
        // for choosing later would stay invisible.
        frame.Buttons.Active = true;
    }

    /// <summary>
    /// The button has to sit on the tile's outermost object, because ChangeGroupPopup asks each
    /// item itself for its Button.
    /// </summary>
    static SceneObject Tile()
    {
        Profile face = Faces.Profile(Emblem, Palette.Paper, Palette.Ink).MiddleAt(0.5f, 0.5f, 0, 14);
        Image ground = Ground().With(Pieces.Box("Profile", face).Filling()).Get<Image>()!;
        return ground.Object.Add(new Button { TargetGraphic = ground }).Object;
    }

    static void SubGroups(PopupFrame frame, SelectSubGroupPopup popup)
    {
        popup.tiles = TileGrid.Make(SubGroup, tileSize, frame.InnerWidth, mostHeight: 364);
        // The toggle group lives on the grid's object and is given to the popup as its choice.
        popup.choice = popup.tiles.Object.Add<ToggleGroup>();
        popup.WithButtons(frame.Insert(popup.tiles), hasCancel: false);
    }

    /// <summary>
    /// The ring and the tick are separate signs. The ring is the toggle's mark and follows the
    /// player's choice, while the tick is handed to SubGroupView as its selectedObject. The emblem
    /// starts disabled and takes no touches of its own.
    /// </summary>
    static SceneObject SubGroup()
    {
        RawImage emblem = SceneObject.WithRect("Emblem").Sized(Emblem, Emblem).Add(new RawImage { Touchable = false, Enabled = false });
        // The name gets the tile's width less 16, so 148 of 164, which leaves 8 free on either
        // side.
        Label name = Text.Small(align: TextAlign.Center).AsName().Sized(tileSize.X - 16, 20).At(0.5f, 0, 0, 16);
        Image ring = Pieces.Shape("On", Shapes.TicketRing(Bite.Medium), Palette.Blue).Filling();
        SceneObject current = Pieces.Shape("Selected", Shapes.Pill, Palette.Good).Sized(26, 26).At(1, 1, -14, -14).Object
            .With(Pieces.Icon("i-check", Color.White, 16));
        SceneObject tile = Ground().With(emblem.MiddleAt(0.5f, 0.5f, 0, 14), name, ring, current);
        tile.Add(new Toggle { Mark = ring });
        return tile.Add(new SubGroupView { groupImage = emblem, groupNameText = name, selectedObject = current }).Object;
    }

    static SceneObject Ground()
    {
        SceneObject tile = Tickets.Tile("Group", tileSize.X, tileSize.Y);
        // Without this, presses would have no surface to land on, as the button or toggle sits on
        // this same object.
        tile.Get<Image>()!.Touchable = true;
        return tile;
    }
}
