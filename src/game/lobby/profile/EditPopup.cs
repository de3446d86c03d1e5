/*
 * Builds the popup with the six edit tiles as a two-column grid, and fills in the player's name
 * and picture. The template creates the objects and stores those that change later in the popup;
 * OnBuild then gives them their texts and picture. Presses are only raised as events here, and
 * EditAssist decides what each one does.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>Six tiles: name and picture as they are now, motto, colours, background, cards.</summary>
public sealed class EditPopup : Popup<EditPopup.Params>
{
    const float Gap = 12, TileHeight = 84;

    public enum EVENT { NicknameEdit, ProfileEdit, StatusEdit, ColorEdit, BGEdit, CardAndThemeEdit }

    public new sealed class Params : Popup.Params
    {
        public string nickname = "";
        public WWWFile.DownloadPath? profilePath;
    }

    /// <summary>
    /// Filled by Tile in the order of its calls while the template is built, and read by OnBuild,
    /// which sets the texts.
    /// </summary>
    readonly List<(Label Label, int Text)> titles = [];

    public Label textNickname = null!;
    public Profile profile = null!;

    /// <summary>
    /// Runs when the module is loaded, so the template is known before anyone opens the popup. The
    /// builder is static and captures nothing: what it makes has to be stored in the popup that it
    /// is given.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<EditPopup>("Custom/Popup_Info_Edit", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.WithMessage(frame, remarks: 0);
        frame.Buttons.Active = false;
        float width = (frame.InnerWidth - Gap) / 2;

        popup.textNickname = Text.Small(color: Palette.InkQuiet).AsName().Filling(84, 14, 12, 48);
        popup.profile = Faces.Profile(56, Palette.Marigold);
        SceneObject name =
            Tile(EVENT.NicknameEdit, EDIT_INFO_POP_BTN_NICKNAME, Disc("RenameOutline", Palette.Marigold)).With(popup.textNickname);
        // Index 0 is the nickname tile only because that tile is built before the others. It also
        // holds the name, so its title gets narrower margins: within the height of 84 the name
        // takes 14 to 36 and the title 36 to 70, and they meet without overlapping.
        popup.titles[0].Label.Filling(84, 36, 12, 14);
        SceneObject tiles = Pieces.Box("Tiles", name,
            Tile(EVENT.ProfileEdit, EDIT_INFO_POP_BTN_PROFILE, popup.profile.Object),
            Tile(EVENT.StatusEdit, NEW_INFO_POP_CHANGE_STATE_MESSAGE, Disc("MessageOutline", Palette.Mint)),
            Tile(EVENT.ColorEdit, NEW_INFO_POP_CHANGE_POPUP_COLOR, Disc("PaletteOutline", Palette.Coral)),
            Tile(EVENT.BGEdit, NEW_INFO_POP_CHANGE_REPRESENT_BG, Disc("ImageOutline", Palette.Sky)),
            Tile(EVENT.CardAndThemeEdit, NEW_INFO_POP_CHANGE_CARD_THEME, Disc("i-cards", Palette.Marigold)));
        tiles.Add(new Grid { Columns = 2, CellSize = new Vector2(width, TileHeight), Spacing = new Vector2(Gap) });
        // Six tiles in two columns make three rows with two gaps: 3 * 84 + 2 * 12 = 276. A further
        // row has to be counted here too.
        frame.Insert(tiles.Sized(frame.InnerWidth, 0).High(3 * TileHeight + 2 * Gap));

        SceneObject Tile(EVENT raised, int text, SceneObject picture)
        {
            Label title = Text.Row().Filling(84, 8, 12, 8);
            popup.titles.Add((title, text));
            SceneObject tile = Tickets.Tile("Btn" + raised, width, TileHeight, picture.MiddleAt(0, 0.5f, 44), title);
            tile.Get<Image>()!.Touchable = true;
            return tile.Add(new Button { TargetGraphic = tile.Get<Image>() }).Raising(popup, raised);
        }

        static SceneObject Disc(string icon, Color color) =>
            Pieces.Shape("Disc", Shapes.Pill, color).Sized(52, 52).Object.With(Pieces.Icon(icon, size: 28));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        foreach ((Label label, int text) in titles)
            label.Text = Say(text);
        RefreshNickname(Shown.nickname);
        RefreshProfile(Shown.profilePath);
    }

    /// <summary>
    /// EditAssist calls this as well when a flow comes back, so the tile changes while the popup
    /// stays in use.
    /// </summary>
    public void RefreshNickname(string nickname) => textNickname.Text = nickname;
    public void RefreshProfile(WWWFile.DownloadPath? profilePath) => profile.UpdateFace(profilePath);
}
