/*
 * Shows one player's half of the battle's loading screen. Refresh fills in the texts, deals the
 * cards to one or two rows and scales them to the room they have. SetProgressSlider then moves the
 * bar, using the format that Refresh has stored, so Refresh has to come first. The scene polls
 * CheckCardVisible to learn when the cards can slide in.
 */
using System.Numerics;
using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>One player on a battle's loading screen: name, season record, deck, and how far they have loaded.</summary>
public sealed class MusicBattleLoadingUserInfoView : View
{
    public sealed class Params
    {
        public WWWFile.DownloadPath? profilePath;
        public string nickname = "";
        public short specialUserCode;
        public string rank = "", rankPercentage = "";
        public string winText = "", winCount = "", drawText = "", drawCount = "", loseText = "", loseCount = "";

        /// <summary>The format of the percentage.</summary>
        public string progressValue = "";

        public string cardTitleText = "";
        public List<CardSmallView.Params> cardList = [];
    }

    /// <summary>
    /// The deck gets a second row from the seventh card on.
    /// </summary>
    public const int CardsInARow = 6;
    public const float CardGap = 8;

    public Profile profile = null!;
    public NickName nickname = null!;
    public Label rank = null!, rankPercentage = null!, progressValue = null!, cardTitleText = null!;
    public Label winText = null!, winCount = null!, drawText = null!, drawCount = null!, loseText = null!, loseCount = null!;
    public FillBar progressSlider = null!;
    public ClipPlayer cardSlideInAnim = null!;

    /// <summary>The size of the area that the two rows of cards have to fit into.</summary>
    public Vector2 cardRoom;

    public SceneObject cardRows = null!, cardListBottomObj = null!;
    /// <summary>
    /// The rows are paired by index, so a card without a partner in the other row is missing from
    /// cardList, and Refresh wouldn't hide it.
    /// </summary>
    public CardSmallView[] cardListTop = [], cardListBottom = [];

    string progressTextFormat = "";

    /// <summary>All cards, taken in turn from the top and the bottom row.</summary>
    IEnumerable<CardSmallView> cardList => cardListTop.Zip(cardListBottom).SelectMany(static pair => new[] { pair.First, pair.Second });

    public void Refresh(Params p)
    {
        profile.UpdateFace(p.profilePath);
        nickname.SetNickName(SpecialUserControl.GetNickNameParam(p.nickname, p.specialUserCode));
        rank.Text = p.rank;
        rankPercentage.Text = p.rankPercentage;
        cardTitleText.Text = p.cardTitleText;
        winText.Text = p.winText;
        drawText.Text = p.drawText;
        loseText.Text = p.loseText;
        winCount.Text = p.winCount;
        drawCount.Text = p.drawCount;
        loseCount.Text = p.loseCount;
        progressTextFormat = p.progressValue;

        // All slots are hidden first, because an earlier call may have shown more cards.
        foreach (CardSmallView card in cardList)
            SlotOf(card).Active = false;
        bool hasTwoRows = cardListBottomObj.Active = p.cardList.Count > CardsInARow;
        // With two rows the cards alternate: of seven, the top row gets the 1st, 3rd, 5th and 7th
        // and the bottom row the others. Cards beyond the last slot are dropped.
        foreach ((CardSmallView card, CardSmallView.Params shown) in (hasTwoRows ? cardList : cardListTop).Zip(p.cardList))
        {
            SlotOf(card).Active = true;
            card.Refresh(shown);
        }

        // The fewer cards, the larger they are shown.
        var grid = new Vector2(Math.Max(1, cardListTop.Count(static card => SlotOf(card).Active)), hasTwoRows ? 2 : 1);
        // Compares the room with what the grid needs at full size, for seven cards 4 by 2. The
        // minimum of one column above avoids a division by zero when there are no cards.
        Vector2 fits = cardRoom / (grid * (CardPieces.SmallSize + new Vector2(CardGap)));
        // The tighter direction decides: fits of 1.4 across and 0.9 down give 0.9. The cap of 1.15
        // keeps a few cards from growing too large.
        cardRows.Transform.LocalScale = new Vector3(new Vector2(Math.Min(1.15f, Math.Min(fits.X, fits.Y))), 1);
    }

    public void SetProgressSlider(float value)
    {
        progressSlider.Part = value = Math.Clamp(value, 0, 1);
        // The percentage is cut, not rounded: 0.999 shows 99, and 100 appears only at 1.
        progressValue.Text = Fill(progressTextFormat, (int)(value * 100));
    }

    /// <summary>
    /// Hidden slots don't count, so a player without cards passes at once.
    /// </summary>
    public bool CheckCardVisible() =>
        cardList.All(static card => !SlotOf(card).Active || card is { PhotoVisible: true, TierVisible: true });

    /// <summary>
    /// Each card needs a parent of its own, since showing and hiding switches the parent and not
    /// the card.
    /// </summary>
    static SceneObject SlotOf(CardSmallView card) => card.Transform.Parent!.Object;
}
