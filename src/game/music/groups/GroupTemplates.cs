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

    [ModuleInitializer]
    internal static void Register()
    {
        Add(GroupTiles.Chooser, static () => Chooser(new ChangeGroupPopup(), PopupWidth.Large, Tile, wideTile).Root);
        Add(GroupTiles.NestedChooser, static () => Chooser(new ChangeGroupPopup(), PopupWidth.Medium, Tile, tileSize).Root);
        Add("Custom/Popup_Event_SelectGroup", ForEvent);
        Add("Custom/Popup_Inventory_SelectSubGroup", SubGroups);

        static void Add(string name, Func<SceneObject> build) => Templates.Add("Prefabs/Popup/" + name, build);
    }

    /// <summary>Builds a popup with tiles to choose from.</summary>
    /// <param name="tile">Makes one tile, which needs a <see cref="Button"/>.</param>
    public static PopupFrame Chooser(ChangeGroupPopup popup, PopupWidth width, Func<SceneObject> tile, Vector2 size, float mostHeight = 420)
    {
        var frame = new PopupFrame("Popup_ChangeGroup", width);
        popup.tiles = TileGrid.Make(tile, size, frame.InnerWidth, mostHeight);
        popup.helpButton = Buttons.Round("Help", 48, rim: Palette.Blue).Named("BtnHelp").At(0, 1, -10, 18);
        frame.Insert(popup.tiles).Contents.With(popup.helpButton.Unlined());
        frame.Buttons.Active = false;
        frame.Serve(popup);
        return frame;
    }

    static SceneObject ForEvent()
    {
        var popup = new ChangeEventSelectGroupPopup();
        PopupFrame frame = Chooser(popup, PopupWidth.Large, Tile, wideTile, mostHeight: 300);
        popup.messageText = [frame.AddMessage()];
        popup.btnCancel = new ButtonCache(frame.AddButton("BtnLater", ButtonLook.Quiet).Object);
        frame.Buttons.Active = true;
        return frame.Root;
    }

    static SceneObject Tile()
    {
        Profile face = Faces.Profile(Emblem, Palette.Paper, Palette.Ink).MiddleAt(0.5f, 0.5f, 0, 14);
        Image ground = Ground().With(Pieces.Box("Profile", face).Filling()).Get<Image>()!;
        return ground.Object.Add(new Button { TargetGraphic = ground }).Object;
    }

    static SceneObject SubGroups()
    {
        var frame = new PopupFrame("Popup_Inventory_SelectSubGroup", PopupWidth.Medium);
        var tiles = TileGrid.Make(SubGroup, tileSize, frame.InnerWidth, mostHeight: 364);
        return frame.Insert(tiles).Serve(new SelectSubGroupPopup { tiles = tiles, choice = tiles.Object.Add<ToggleGroup>() })
            .WithButtons(frame, hasCancel: false).Object;
    }

    static SceneObject SubGroup()
    {
        RawImage emblem = SceneObject.WithRect("Emblem").Sized(Emblem, Emblem).Add(new RawImage { Touchable = false, Enabled = false });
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
        tile.Get<Image>()!.Touchable = true;
        return tile;
    }
}
