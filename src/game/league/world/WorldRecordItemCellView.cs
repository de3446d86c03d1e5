/*
 * Fills one row of the ranking list from a Param and tells how much higher than usual that row is.
 * Build makes the parts, and RefreshCellView sets them for a place, held or empty. The row doesn't
 * unfold itself: its button calls openCardList, and the cards appear when it is refreshed with
 * onCardListBtn set. ExtraHeight has to be asked with the same Param and place, or height and
 * content don't agree.
 */
using System.Globalization;
using Glimmerix.CardBooks;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>A place among a song's world records. It unfolds to the cards that the score was made with.</summary>
public sealed class WorldRecordItemCellView : ListCell
{
    const float Height = 56, FirstExtra = 24, CardsHeight = 120, CardPitch = 60;
    const int MostCards = 10;

    /// <summary>Without changes this is an empty place.</summary>
    public sealed class Param
    {
        /// <summary>
        /// A negative ID marks an empty place, while 0 counts as held.
        /// </summary>
        public long objectID = -1, score, updatedAt;
        public WWWFile.DownloadPath? profilePath;
        public short specialUserCode;
        public string nickname = "";

        /// <summary>Whether this is the player's place.</summary>
        public bool isSelect;

        /// <summary>Whether the cards are shown.</summary>
        public bool onCardListBtn;

        public List<CardSmallView.Params> cardSmallViewParams = [];

        public string updateAt => objectID < 0 ? "" : TimeExtension.MsToDateTime(updatedAt)
            .ToString(Say(LocaleCodes.WORLD_RECORD_TIME_FORM), CultureInfo.InvariantCulture);
    }

    readonly Image ground = Shape("Ground", Shapes.Ticket(Bite.Small), Palette.PaperInset), medal = Picture("Medal", LeagueArt.Medal(0));
    readonly Label rank = Text.Number(size: 20, align: TextAlign.Center), cardListTitle = Text.Caption();
    readonly SceneObject light = LeaguePieces.Light(92),
        emptyMark = Shape("Empty", Shapes.TicketRing(Bite.Small), Palette.PaperEmpty).Object;
    readonly Button cardListButton = Buttons.Round("CardsOutline", 36, Palette.Paper, iconSize: 22).Named("BtnCards");
    CardSmallView[] cards = [];
    NewWorldRecordItemView holder = null!;
    SceneObject head = null!, cardList = null!;

    /// <summary>
    /// The first place, unfolded, gets 24 + 120 and is 200 high; a folded second place stays at 56.
    /// </summary>
    public static float ExtraHeight(Param p, int place) => (place == 0 ? FirstExtra : 0) + (p.onCardListBtn ? CardsHeight : 0);

    public static SceneObject Build(float width)
    {
        // The holder leaves 68 in front for the medal and 52 behind it, where the button of 36 is
        // centred 28 from the edge.
        var cell = new WorldRecordItemCellView { holder = NewWorldRecordItemView.Make(width - 120, Height).At(0, 0.5f, 68) };
        cell.head = Box(
            "Head", cell.light.MiddleAt(0, 0.5f, 36), cell.medal.MiddleAt(0, 0.5f, 36), cell.rank.Sized(60, 30).MiddleAt(0, 0.5f, 36),
            cell.holder, cell.cardListButton.MiddleAt(1, 0.5f, -28)).Sized(width, Height)
                .At(0, 1);
        cell.cardList = Box("Cards", Marks.FoldAcross(width - 32, Palette.Ink.WithAlpha(0.25f)).MiddleAt(0.5f, 1),
            cell.cardListTitle.Sized(300, 18).At(0, 1, 18, -6)).Sized(width, CardsHeight).At(0, 0);
        return Box("WorldRecord", cell.ground.Filling(), cell.emptyMark.Filling(), cell.head, cell.cardList).Sized(width, Height).Add(cell)
            .Object;
    }

    public void RefreshCellView(Param p, int place, Action<long> showUserInfo, Action openCardList)
    {
        bool isHeld = p.objectID >= 0;
        Object.Name = $"Place{place}";
        // The head keeps to the top and the cards to the lowest 120, so it grows for the first
        // place but not for the cards. Other places set it back to 56, in case the cell showed the
        // first one before.
        head.Rect!.Resize(head.Rect.Size.X, Height + (place == 0 ? FirstExtra : 0));
        ground.Object.Active = isHeld;
        ground.Color = p.isSelect ? LeaguePieces.Own : Palette.PaperInset;
        emptyMark.Active = !isHeld;
        LeaguePieces.ShowPlace(medal, rank, place);
        light.Active = isHeld && place == 0;
        holder.Refresh(new NewWorldRecordItemView.Params(p.objectID, p.profilePath, p.specialUserCode,
            isHeld ? p.nickname : Say(LocaleCodes.WORLD_RECORD_NONE_TEXT), p.score, p.updateAt, showUserInfo));
        // An empty place has a holder too, with a text instead of a name, but it can't be pressed.
        holder.Object.Get<Button>()!.Interactable = isHeld;

        // The button is hidden while the cards are shown, so it can't be used to fold the row
        // again.
        cardListButton.Object.Active = !p.onCardListBtn;
        cardListButton.Interactable = isHeld;
        // Assigned and not added, so that no action of a row shown earlier remains.
        cardListButton.Clicked = openCardList;
        cardList.Active = p.onCardListBtn;
        if (!cardList.Active)
            return;

        // The card views are made at the cell's first unfolding and used again for later ones.
        if (cards is [])
            AddCards();

        cardListTitle.Text = Say(LocaleCodes.WORLDRECORD_CARDLIST_TITLE);
        // Cards with isUnExpose are taken out first, so that the others close up without gaps.
        // After the tenth, the rest aren't shown.
        List<CardSmallView.Params> shown = p.cardSmallViewParams.FindAll(static card => !card.isUnExpose);
        foreach ((int index, CardSmallView card) in cards.Index())
        {
            card.Object.Active = index < shown.Count;
            if (card.Object.Active)
                card.Refresh(shown[index]);
        }
    }

    /// <summary>Few rows are ever unfolded, and ten cards are most of what a row consists of.</summary>
    void AddCards()
    {
        cards = [.. Enumerable.Range(0, MostCards).Select(static _ => CardPieces.Small(0.6f))];
        // The centres lie at 46, 106 and so on up to 586 for the tenth card, so a change of
        // MostCards or CardPitch has to be checked against the row's width.
        cardList.With([.. cards.Select(static (card, index) => card.MiddleAt(0, 0, 46 + index * CardPitch, 47).Object)]);
    }
}
