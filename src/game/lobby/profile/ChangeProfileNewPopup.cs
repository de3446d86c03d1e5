/*
 * Shows a group's pictures as one tile per member and, as a second step, a list of backgrounds.
 * OnBuild works out the tile size from the number of members, fills both grids and starts in the
 * first step; SetState switches between the two. Clicks go to the callbacks in Params, which
 * decide what follows, so a click alone selects nothing: the owner calls SetSelectedIndex.
 * ChangeBgItem draws one background and releases large pictures when it is destroyed.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>A group's pictures, member by member; as a second step, the backgrounds that every player has.</summary>
public sealed class ChangeProfileNewPopup : Popup<ChangeProfileNewPopup.Params>
{
    const float RowWidth = 924, Margin = 12, Gap = 8, NameHeight = 52, LeastStage = 340;
    const int LeastColumns = 5, MostColumns = 7;

    public enum TYPE { ProfileSelect, BGSelect }

    public new sealed class Params : Popup.Params
    {
        public List<ProfileControl.Data> pictures = [];
        public List<LobbyBgDataControl.Data> backgrounds = [];
        public int selectedIndex = -1;
        public string? bgSelectText, bgTitle;
        public Action<int>? profileClickedCallback, bgClickedCallback;
    }

    /// <summary>
    /// Numbered member by member across the tiles. These numbers go to the callbacks as indexes
    /// into Params.pictures, so a member's pictures must stand next to each other in that list.
    /// </summary>
    readonly List<Profile> profileItems = [];

    public TileGrid itemBase = null!, bgItemBase = null!;
    SceneObject stage = null!;
    public int selectedProfileIndex { get; private set; } = -1;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<ChangeProfileNewPopup>(
        "Custom/Popup_Info_ChangeProfileNew", PopupWidth.Large, static (frame, popup) =>
    {
        // The size of 1 by 1 is provisional: OnBuild sets the real cell size and the columns
        // before it fills the grid.
        popup.itemBase = TileGrid.Make(static () => Pieces.Box("Member"), Vector2.One, RowWidth, mostHeight: 440);
        popup.bgItemBase = TileGrid.Make(Background, new Vector2(304, 212), frame.InnerWidth);
        popup.WithMessage(frame, remarks: 0);
        frame.Buttons.Active = false;
        popup.stage = Spotlight.Stage(frame.InnerWidth, LeastStage, Spotlight.Light(340), popup.itemBase);
        frame.Insert(popup.stage, popup.bgItemBase.Object);

        static SceneObject Background()
        {
            // The picture is 280 wide and so 158 high. It spans 12 to 170 from the top, and the
            // name below it 172 to 208 of the 212.
            SceneObject tile = Tickets.Tile("Background", 304, 212,
                ChangeBgItem.Make(280).At(0.5f, 1, 0, -Margin),
                Text.Row(align: TextAlign.Center).Named("Name").Sized(280, 36).At(0.5f, 0, 0, 4));
            tile.Get<Image>()!.Touchable = true;
            return tile.Add(new Button { TargetGraphic = tile.Get<Image>() }).Object;
        }
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        // Indexes are taken from the length of this list, so it has to be empty before the first
        // tile is filled.
        profileItems.Clear();
        IGrouping<int, ProfileControl.Data>[] members = [.. Shown.pictures.GroupBy(static picture => picture.ArtistCode)];
        // Fewer than five members still get tiles sized for five columns; with more than seven,
        // the columns stay at seven.
        int columns = Math.Clamp(members.Length, LeastColumns, MostColumns);
        // Rounds the column pitch down to a multiple of 4, which keeps SmallSize whole. Five
        // columns: 936 / 5 = 187.2, down to 184, less the margin 172. Seven columns give 120.
        float width = MathF.Floor((RowWidth + Margin) / columns / 4) * 4 - Margin;
        // Cells are as high as the member with the most pictures needs. At width 172, three
        // pictures take 172 - 12 + 52 + 1 * (70 + 8) + 8 = 298. DefaultIfEmpty keeps Max from
        // throwing when there are no pictures.
        float height = TileHeight(width, members.Select(Enumerable.Count).DefaultIfEmpty(1).Max());
        itemBase.itemBase.CellSize = new Vector2(width, height);
        itemBase.itemBase.Columns = columns;
        itemBase.Fill(members.Length, (i, cell) => FillMember(cell, members[i], width));
        // Read after Fill, so that the stage follows the height of the filled grid but never drops
        // below LeastStage.
        stage.High(Math.Max(LeastStage, itemBase.Object.Rect!.Size.Y + 2 * Margin));
        bgItemBase.Fill(Shown.backgrounds.Count, (i, tile) =>
        {
            tile.GetInTree<ChangeBgItem>()!.UpdateBG(Shown.backgrounds[i].BgImageSmall);
            tile.FindComponent<Label>("Name")!.Text = Shown.backgrounds[i].BgName;
            tile.Get<Button>()!.Clicked = () => Clicked(Shown.bgClickedCallback, i);
        });

        // SetSelectedIndex returns early when the index is unchanged. Without this reset, an index
        // kept from an earlier opening could leave the new items without a highlight.
        selectedProfileIndex = -1;
        SetSelectedIndex(Shown.selectedIndex, sound: false);

        // The X is the only way back for a mouse, which has no back key.
        BtnXVisible = !Shown.backBtnLock;
        SetState(TYPE.ProfileSelect);
    }

    /// <summary>A member's first picture is large, with the name below it. The others follow in pairs.</summary>
    static float TileHeight(float width, int pictures) => width - Margin + NameHeight + pictures / 2 * (SmallSize(width) + Gap) + Gap;

    /// <summary>
    /// Two small pictures, the gap between them and both margins fill the tile: at width 172, (172
    /// - 24 - 8) / 2 = 70.
    /// </summary>
    static float SmallSize(float width) => (width - 2 * Margin - Gap) / 2;

    void FillMember(SceneObject cell, IGrouping<int, ProfileControl.Data> pictures, float width)
    {
        cell.Name = $"EachArtist{profileItems.Count}";
        // The tile gets the height for its own pictures, which can be less than that of the cell
        // around it.
        SceneObject tile = Templates.Make(() => Tile(width, TileHeight(width, pictures.Count())), cell.Transform);
        ArtistControl.Data? artist = pictures.First().artistData;
        EachArtist header = tile.Get<EachArtist>()!;
        header.UpdateArtistName(artist?.Name ?? "");
        // Dashes become dots and one more dot is added, so "a-b" reads "a.b."; a missing artist
        // leaves the name and date empty.
        header.UpdateGroupDate(artist == null ? "" : $"{artist.Birthday.Replace('-', '.')}.");

        foreach ((int place, ProfileControl.Data picture) in pictures.Index())
        {
            // Taken before the item is added, so it equals the item's place in profileItems. Each
            // handler captures its own copy.
            int index = profileItems.Count;
            float size = place == 0 ? width - 2 * Margin : SmallSize(width), step = size + Gap;
            Profile item = Templates.Make(() => Faces.Profile(size).Object, tile.Transform).Get<Profile>()!.Named($"{index}");
            (int row, int column) = Math.DivRem(place - 1, 2);
            // Place 0 is centred at the top and ignores row and column. At width 172 the step is
            // 78, so places 1 and 2 start at x 12 and 90 with y -212, and place 3 at x 12 with y
            // -290.
            _ = place == 0 ? item.At(0.5f, 1, 0, -Margin) : item.At(0, 1, Margin + column * step, Margin - width - NameHeight - row * step);
            item.UpdateFace(picture.ProfileImagePath);
            // Event pictures and sale items are locked until the player owns them.
            item.UpdateLocking((picture.EventType > 0 || picture.SaleItem == 1) && !UserControl.IsOwnProfile(picture.Code));
            item.UpdateNew(picture.ProfileType == 1);

            // The first picture's button is the whole tile.
            SceneObject area = place == 0 ? tile : item.Object;
            // Tile has made the whole tile touchable for the first picture; the small ones need an
            // area of their own.
            if (place > 0)
                area.Add<TouchArea>();
            // The comparison is made at the time of the click. Clicking the current choice makes
            // the sound but calls nothing.
            area.Add(new Button
            {
                TargetGraphic = item.face,
                Clicked = () => Clicked(index == selectedProfileIndex ? null : Shown.profileClickedCallback, index),
            });
            profileItems.Add(item);
        }
    }

    static SceneObject Tile(float width, float height)
    {
        Label name = Text.Button().AsName().Named("Name").Sized(width - Margin, 26).At(0.5f, 1, 0, Margin - width - 6);
        Label birthday = Text.Caption(align: TextAlign.Center).Named("Date").Sized(width - Margin, 16).At(0.5f, 1, 0, Margin - width - 32);
        SceneObject tile = Tickets.Tile("Tile", width, height, name, birthday).At(0.5f, 1);
        tile.Get<Image>()!.Touchable = true;
        return tile.Add(new EachArtist { artistName = name, groupDate = birthday }).Object;
    }

    static void Clicked(Action<int>? flow, int index)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        flow?.Invoke(index);
    }

    /// <summary>Leads back to the groups. The X closes them, too.</summary>
    public override void OnBack()
    {
        if (Shown.backBtnLock)
            return;

        SoundFx.Play(AssetControl.SOUND_CANCEL);
        Close();
    }

    /// <summary>
    /// Changes the visible step and its texts but not the selection. The message belongs to the
    /// background step, so it is emptied and hidden in the first.
    /// </summary>
    public void SetState(TYPE type)
    {
        Pointer.Main.Rest();
        TurnPage();
        bool isFirst = type == TYPE.ProfileSelect;
        (stage.Active, bgItemBase.Object.Active) = (isFirst, !isFirst);
        TitleString = (isFirst ? Shown.title : Shown.bgTitle) ?? "";
        MessageString = (isFirst ? "" : Shown.bgSelectText) ?? "";
        MessageVisible = !isFirst;
    }

    /// <summary>An index outside the list clears the choice.</summary>
    public void SetSelectedIndex(int value, bool sound)
    {
        if (value == selectedProfileIndex)
            return;

        if (sound)
            SoundFx.Play(AssetControl.SOUND_SELECT);
        // Both lookups give null for -1, so the first choice has no old highlight to remove and a
        // cleared one sets none. With three items, 7 becomes -1.
        profileItems.ElementAtOrDefault(selectedProfileIndex)?.UpdateTier(Profile.NormalTier);
        selectedProfileIndex = value >= 0 && value < profileItems.Count ? value : -1;
        profileItems.ElementAtOrDefault(selectedProfileIndex)?.UpdateTier(Profile.SelectedTier);
    }

    /// <summary>
    /// Reads the lock from the item itself, so what LockProfile sets is what the next click sees.
    /// The index must be within the list.
    /// </summary>
    public bool IsLocked(int index) => profileItems[index].IsLocking();
    public void LockProfile(int index, bool locking) => profileItems[index].UpdateLocking(locking);
}

/// <summary>A background's picture on a ticket, in 16:9.</summary>
public sealed class ChangeBgItem : View
{
    /// <summary>Which part of a large picture's width and height the lobby shows. The rest is for windows of other shapes.</summary>
    public const float FramePart = 0.75f;

    public required RawImage image;

    bool isOfLarge;
    /// <summary>
    /// Kept for Destroying, which needs the address to take the picture out of the cache.
    /// </summary>
    WWWFile.DownloadPath? shown;

    /// <param name="ofLarge">Whether it gets large pictures. Then it shows the same part of them as the lobby.</param>
    public static ChangeBgItem Make(float width, bool ofLarge = false)
    {
        RawImage image = SceneObject.WithRect("Image").Filling().Add(new RawImage { Touchable = false, Enabled = false });
        // Cuts an equal border from all sides: (1 - 0.75) / 2 = 0.125, so the part from 0.125 to
        // 0.875 shows in both directions.
        if (ofLarge)
            image.Uv = new Rect((1 - FramePart) / 2, (1 - FramePart) / 2, FramePart, FramePart);

        SceneObject window =
            Pieces.Shape("Bg", Shapes.Ticket(Bite.Small), Palette.Surface).Sized(width, MathF.Round(width * 9 / 16)).Object;
        window.Add<ShapeMask>();
        return window.With(image).Add(new ChangeBgItem { image = image, isOfLarge = ofLarge });
    }

    public void UpdateBG(WWWFile.DownloadPath? path)
    {
        // A null path changes nothing, so an earlier picture stays.
        if (path != null)
            URLsControl.SetCdnTexture(image, shown = path, autoEnabled: true);
    }

    protected override void Destroying()
    {
        Texture? picture = image.Texture;
        // Cleared before the search below, or this image would itself count as another user of the
        // picture.
        image.Texture = null;

        // A large picture takes half of the memory cache, where it would otherwise stay for two collections.
        if (isOfLarge && picture != null && !World.FindAll<RawImage>(includeInactive: true).Exists(other => other.Texture == picture))
        {
            // Taken out of the cache first, so that the cache no longer holds the picture when it
            // is shelved. The search above includes inactive images, so a picture that a hidden
            // view still uses is kept.
            WWWFile.RemoveRamCache(shown!.Url);
            picture.Shelve();
        }
    }
}
