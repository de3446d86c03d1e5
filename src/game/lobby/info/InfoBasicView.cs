/*
 * Builds the front of the info card once and fills it from a Params object as often as needed.
 * Make lets Top and Bottom create the pieces and store them in the fields, and Refresh then writes
 * each of them. A Section switches between its empty places and the player's choice, which lie at
 * the same spot. The same view serves the owner and other players, with isEditVisible telling them
 * apart. RefreshTopColor, RefreshBottomColor and LeaveOutTheme change a card that Refresh has
 * already filled.
 */
using System.Numerics;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.League;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>The front of a player's info card: who it is in the top half; favourite card, background and theme in the bottom one.</summary>
public sealed class InfoBasicView : View
{
    /// <summary>
    /// The bottom half gets what TopHeight leaves: 404 - 124 = 280.
    /// </summary>
    public const float Width = 560, Height = 404, ThemeHeight = 96;
    /// <summary>
    /// Refresh draws the tints with the resting value. The chosen one applies after RefreshTopColor
    /// or RefreshBottomColor, until the next Refresh.
    /// </summary>
    const float TopHeight = 124, Margin = 20, RestingAlpha = 0.8f, ChosenAlpha = 0.9f;
    /// <summary>
    /// Only five empty places are drawn, because the text about a missing theme takes the right
    /// half of the row.
    /// </summary>
    const int ThemeSlots = 10, EmptyThemeSlots = 5;

    public enum EVENT { Edit }

    public sealed class Params
    {
        public WWWFile.DownloadPath? profilePath;
        public short specialUserCode;
        public string nickname = "", className = "", statusDesc = "", mainCardThemeName = "", mainCardArtistName = "";
        public bool isEditVisible, isLeagueVisible, useTrophyLight;

        /// <summary>The league's class; -1 for none.</summary>
        public int trophyIndex = -1;
        /// <summary>
        /// Null marks the section as empty, just as a null mainBgImg or an empty mainThemeCardList
        /// does for theirs.
        /// </summary>
        public CardSmallView.Params? mainCardParams;
        public WWWFile.DownloadPath? mainBgImg;
        public List<CardSmallView.Params> mainThemeCardList = [];
        public Color topInfoColor = Color.Black, bottomInfoColor = Color.Black;

        /// <summary>A copy without the parts that only the card's owner sees.</summary>
        public Params ForOthers()
        {
            // A shallow copy: the theme list and the card parameters are shared with the owner's
            // object, so changing their contents would change both. The flag is a value and can
            // differ.
            var copy = (Params)MemberwiseClone();
            copy.isEditVisible = false;
            return copy;
        }
    }

    /// <summary>A heading. While the player has chosen nothing for it, empty places are shown below, and to the player a text.</summary>
    sealed record Section(Label Title, Label Default, int TitleText, int DefaultText, int TipText, SceneObject[] Places)
    {
        /// <param name="isOwn">Whether this is the player's own card. The text says how to fill it.</param>
        public void Show(bool isEmpty, bool isOwn)
        {
            // The section keeps text numbers and looks them up on each call, so this also brings
            // back a heading that LeaveOutTheme has emptied.
            Title.Text = Say(TitleText);
            Array.ForEach(Places, place => place.Active = isEmpty);
            Default.Text = isEmpty && isOwn ? $"{Say(DefaultText)}\n{Say(TipText)}" : "";
        }
    }

    Profile profile = null!;
    NickName nickname = null!;
    LeagueClassView leagueClass = null!;
    Button btnEdit = null!;
    Label objectId = null!, statusDesc = null!, mainCardThemeName = null!, mainCardArtistName = null!;
    Section status = null!, card = null!, background = null!, theme = null!;
    CardSmallView mainCard = null!;
    ChangeBgItem mainBgImg = null!;
    CardSmallView[] mainThemeCardList = [];
    Image topInfoBg = null!, bottomInfoBg = null!;
    /// <summary>
    /// Kept because LeaveOutTheme has to resize it.
    /// </summary>
    SceneObject bottom = null!;

    /// <summary>
    /// The button's own active flag is the only place where this is stored.
    /// </summary>
    public bool EditVisible { get => btnEdit.Object.Active; set => btnEdit.Object.Active = value; }

    public static InfoBasicView Make()
    {
        var view = new InfoBasicView();
        return Pieces.Box("InfoBasic", view.Top(), view.Bottom()).Sized(Width, Height).Add(view);
    }

    SceneObject Top()
    {
        SceneObject top = Ticket("Top", TopHeight, Color.Parse("6478FF"), out topInfoBg).At(0.5f, 1);
        // The picture ends at 20 + 92 = 112. The name and status start at 128, which leaves a gap
        // of 16.
        profile = Faces.Profile(92, Palette.Marigold).At(0, 0.5f, Margin);
        nickname = Faces.NickName(272, 32, static () => Text.Header(color: Palette.Paper, align: TextAlign.Left)).At(0, 1, 128, -14);
        // This section has no empty places. Its text shares the spot of statusDesc, which is empty
        // whenever the text is shown.
        status = AddSection(top, 128, 50, NEW_INFO_POP_STATUS_MESSAGE, NEW_INFO_POP_STATUS_MESSAGE_DESC, NEW_INFO_POP_STATUS_MESSAGE_TIP,
            new Rect(128, 70, 300, 52));
        statusDesc = Text.Small(color: Palette.Paper).Named("Status").Sized(300, 40).At(0, 1, 128, -70);
        // The player writes this text, so tags in it are shown as plain characters, and what
        // doesn't fit is cut with an ellipsis.
        statusDesc.Style = statusDesc.Style with { Tags = false, Ellipsis = true };
        leagueClass = LeaguePieces.Trophy(68, Palette.Paper).MiddleAt(1, 0.5f, -72, 14);
        objectId = Text.Number(size: 12, color: Palette.PaperQuiet, align: TextAlign.Center).Named("ObjectId").Sized(136, 16)
            .MiddleAt(1, 1, -72, -14);
        btnEdit = Buttons.Round("PencilOutline", 36, Palette.Marigold, iconSize: 20).Named("BtnEdit").MiddleAt(0, 0, 102, 28);
        return top.With(profile, nickname, statusDesc, objectId, leagueClass, btnEdit.Raising(this, EVENT.Edit));
    }

    SceneObject Bottom()
    {
        // Left edge of the right column. With its width of 236 it ends at 540, which keeps the
        // margin of 20.
        const float Right = 304;
        bottom = Ticket("Bottom", Height - TopHeight, Color.Parse("3C50FF"), out bottomInfoBg).At(0.5f, 0);
        card = AddSection(bottom, Margin, 12, NEW_INFO_POP_FAVORITE_CARD, NEW_INFO_POP_FAVORITE_CARD_DESC, NEW_INFO_POP_FAVORITE_CARD_TIP,
            new Rect(132, 38, 160, 130), Place(CardPieces.SmallSize, "i-cards").At(0, 1, Margin + 4, -38));
        // Same position as the empty place in the section above, so the card appears exactly where
        // the place was. The background picture below follows the same rule.
        mainCard = CardPieces.Small().At(0, 1, Margin + 4, -38);
        mainCardArtistName = Text.Row(color: Palette.Paper).AsName().Sized(160, 26).At(0, 1, 132, -76);
        mainCardThemeName = Text.Small(color: Palette.PaperQuiet).Sized(160, 36).At(0, 1, 132, -102);
        background = AddSection(bottom, Right, 12,
            NEW_INFO_POP_FAVORITE_BG_IMAGE, NEW_INFO_POP_FAVORITE_BG_IMAGE_DESC, NEW_INFO_POP_FAVORITE_BG_IMAGE_TIP,
            new Rect(Right + 14, 36, 208, 133), Place(new Vector2(236, 133)).At(0, 1, Right, -36));
        mainBgImg = ChangeBgItem.Make(236, ofLarge: true).At(0, 1, Right, -36);
        // The centres of the empty places are 52 apart, at 46, 98, 150, 202 and 254, so they end
        // before the text at 304.
        theme = AddSection(
            bottom, Margin, 176, NEW_INFO_POP_FAVORITE_THEME, NEW_INFO_POP_FAVORITE_THEME_DESC, NEW_INFO_POP_FAVORITE_THEME_TIP,
            new Rect(Right, 197, 236, 74),
            [.. Enumerable.Range(0, EmptyThemeSlots).Select(static i =>
                Place(CardPieces.SmallSize / 2).MiddleAt(0, 0, Margin + 26 + i * 52, 46))]);
        mainThemeCardList = new CardSmallView[ThemeSlots];
        // The same spacing as the empty places, so the first five cards fall on them. The tenth
        // has its centre at 46 + 9 * 52 = 514.
        for (int i = 0; i < ThemeSlots; i++)
            bottom.With(mainThemeCardList[i] = CardPieces.Small(0.5f).MiddleAt(0, 0, Margin + 26 + i * 52, 46));

        return bottom.With(Marks.FoldAcross(Width - 40, Palette.Paper.WithAlpha(0.4f)).MiddleAt(0.5f, 1),
            mainCard, mainCardArtistName, mainCardThemeName, mainBgImg);
    }

    /// <summary>The player's colour is a little transparent. The lighter colour below it turns black into dark blue.</summary>
    static SceneObject Ticket(string name, float height, Color under, out Image tint) =>
        Pieces.Shape(name, Shapes.Ticket(Bite.Large), under).Sized(Width, height).Object
            .With(tint = Pieces.Shape("Tint", Shapes.Ticket(Bite.Large), Color.Black).Filling());

    /// <param name="room">The place of the text, from the upper left.</param>
    static Section AddSection(
        SceneObject half, float x, float y, int title, int missing, int tip, Rect room, params SceneObject[] places)
    {
        // Positions are given downwards from the upper left, but the layout counts upwards, hence
        // the minus signs.
        Label heading = Text.Caption(color: Palette.Marigold).Sized(236, 20).At(0, 1, x, -y);
        Label empty = Text.Body(lines: 6, color: Palette.PaperQuiet, align: TextAlign.Left)
            .Sized(room.Width, room.Height).At(0, 1, room.X, -room.Y);
        empty.Style = empty.Style with { Size = 14, MinSize = 11, LineSpacing = 1.1f };
        half.With(places).With(heading, empty);
        return new Section(heading, empty, title, missing, tip, places);
    }

    /// <summary>An empty place for a card or a picture.</summary>
    static SceneObject Place(Vector2 size, string? icon = null)
    {
        SceneObject place = Pieces.Shape("Place", Shapes.Ticket(Bite.Small), Palette.Paper.WithAlpha(0.12f)).Sized(size.X, size.Y).Object;
        return icon == null ? place : place.With(Pieces.Icon(icon, Palette.Paper.WithAlpha(0.4f), 32));
    }

    /// <summary>
    /// Null leaves the card as it was. Otherwise each part is written, including the empty ones, so
    /// nothing remains from the player shown before.
    /// </summary>
    public void Refresh(Params? p)
    {
        if (p is null)
            return;

        profile.UpdateFace(p.profilePath);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(p.nickname, p.specialUserCode));
        EditVisible = p.isEditVisible;

        // Only the owner needs the number, to name it to the support.
        objectId.Text = p.isEditVisible ? $"OID: {UserControl.ObjectID}" : "";
        leagueClass.Object.Active = p.isLeagueVisible;
        // Class 0 is a real class, so the test is for 0 or more. With -1 there is no light and the
        // name is a dash.
        leagueClass.ShowClass(p.trophyIndex, p.trophyIndex >= 0 && p.useTrophyLight, p.trophyIndex >= 0 ? p.className : "-");

        status.Show(p.statusDesc.Length == 0, p.isEditVisible);
        statusDesc.Text = p.statusDesc;

        card.Show(p.mainCardParams is null, p.isEditVisible);
        mainCardArtistName.Text = p.mainCardArtistName;
        mainCardThemeName.Text = p.mainCardThemeName;
        ShowCard(mainCard, p.mainCardParams);

        background.Show(p.mainBgImg is null, p.isEditVisible);
        // Unlike the other sections, this one loses its heading once there is a picture.
        background.Title.Object.Active = p.mainBgImg is null;
        mainBgImg.Object.Active = p.mainBgImg != null;
        mainBgImg.UpdateBG(p.mainBgImg);

        theme.Show(p.mainThemeCardList.Count == 0, p.isEditVisible);
        // Goes through the slots and not the cards. With three cards, slots 0 to 2 are filled and
        // 3 to 9 hidden; an eleventh card would not appear.
        for (int i = 0; i < mainThemeCardList.Length; i++)
            ShowCard(mainThemeCardList[i], p.mainThemeCardList.ElementAtOrDefault(i));

        (topInfoBg.Color, bottomInfoBg.Color) = (p.topInfoColor.WithAlpha(RestingAlpha), p.bottomInfoColor.WithAlpha(RestingAlpha));
    }

    /// <summary>Removes the section of the favourite theme, for a player who hasn't chosen one.</summary>
    public void LeaveOutTheme()
    {
        // Call this after Refresh, which writes the heading and the places again. The theme cards
        // aren't touched here, so the list given to Refresh must have been empty.
        theme.Title.Text = theme.Default.Text = "";
        Array.ForEach(theme.Places, static place => place.Active = false);
        // The card shrinks from 404 to 308 and its bottom half from 280 to 184, so the top half
        // keeps its height.
        this.Sized(Width, Height - ThemeHeight);
        bottom.Sized(Width, Height - TopHeight - ThemeHeight);
    }

    static void ShowCard(CardSmallView view, CardSmallView.Params? card)
    {
        // A hidden slot keeps its last card until it is filled again.
        view.Object.Active = card != null;
        if (card != null)
            view.Refresh(card);
    }

    /// <summary>
    /// Shows a colour directly, without storing it in a Params object. The next Refresh replaces
    /// it.
    /// </summary>
    public void RefreshTopColor(Color color) => topInfoBg.Color = color.WithAlpha(ChosenAlpha);
    public void RefreshBottomColor(Color color) => bottomInfoBg.Color = color.WithAlpha(ChosenAlpha);
}
