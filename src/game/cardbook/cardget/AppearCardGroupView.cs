/*
 * Plays a page of cards as a timed sequence driven by EachFrame. Refresh places the cards and
 * resets the counters, and Open sets the clocks, the texts and the buttons. EachFrame then starts
 * one card per interval, waits until all have appeared, starts their loops and unlocks the
 * buttons. IsDone tells that this point is reached. Refresh and Open both have to run for a page,
 * since the frames use the state of both.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.CardBooks;

/// <summary>A page of cards that appear one after the other. After the last one, its buttons appear.</summary>
public class AppearCardGroupView : View, IEachFrame
{
    const int RowLength = 5;
    const float Gap = 24, AppearTimeInterval = 0.2f;

    public AppearCardUnitView[] unitCards = [];
    public ButtonCache btnOk = null!, btnEquip = null!;

    /// <summary>Shown on the last page, when there was time for all of its places.</summary>
    public Label messageText = null!;

    /// <summary>
    /// The number of cards started so far is also the index of the next one to start.
    /// </summary>
    int cardCount, started;
    double lastStart, messageStart;
    bool isSelect;

    public CardGetPopup? ParentPopup { get; set; }
    public bool IsDone { get; private set; }

    /// <summary>Puts the cards in rows of five. Each row is centred.</summary>
    public void Refresh(List<CardLargeView.Params> cards)
    {
        cardCount = cards.Count;
        started = 0;
        IsDone = false;
        // Rounds up, so 7 cards give (7 + 4) / 5 = 2 rows.
        int rows = (cardCount + RowLength - 1) / RowLength;
        foreach ((int index, AppearCardUnitView unit) in unitCards.Index())
        {
            (int row, int column) = Math.DivRem(index, RowLength);
            // The last row may be shorter. Of 7 cards it holds 2, and their columns lie half a
            // step left and right of the middle.
            int inRow = Math.Min(RowLength, cardCount - row * RowLength);
            float x = (column - (inRow - 1) / 2f) * (unit.GetRectTransform.Size.X + Gap);
            float y = ((rows - 1) / 2f - row) * (unit.GetRectTransform.Size.Y + Gap);
            unit.MiddleAt(0.5f, 0.5f, x, y).light.MiddleAt(0.5f, 0.5f, x, y);
            // A place without a card gets null.
            unit.Refresh(cards.ElementAtOrDefault(index));
        }
    }

    /// <param name="isNext">Whether more pages follow.</param>
    public virtual void Open(CardGetPopup.Params p, bool isNext)
    {
        Active();
        // Counts the places of the page and not its cards, so a larger page with one card on it is
        // not a selection.
        isSelect = p.isSelect && unitCards.Length == 1;
        // Set back by one interval, so that the first card starts at the first frame and not 0.2
        // seconds later.
        lastStart = Clock.Time - AppearTimeInterval;
        // Also counts places: with 10 of them the message comes after 0.2 × 11 = 2.2 seconds,
        // however few cards there are.
        messageStart = Clock.Time + AppearTimeInterval * (unitCards.Length + 1);
        (messageText.Object.Active, messageText.Text) = (false, isNext ? "" : p.message ?? "");
        btnOk.Text = Say(isNext ? LocaleCodes.OPEN_CARD_POP_BTN2 : LocaleCodes.OPEN_CARD_POP_BTN1);
        btnEquip.Text = Say(LocaleCodes.OPEN_CARD_POP_BTN3);
        btnEquip.SetActive(!isNext && !p.preEquip && !p.isMaterialCard);
        btnOk.Interactable = btnEquip.Interactable = false;
    }

    public void EachFrame()
    {
        // Stands before the return below, because the message can be due after the cards are done.
        messageText.Object.Active = Clock.Time >= messageStart;
        if (IsDone)
            return;

        if (started < cardCount && Clock.Time - lastStart >= AppearTimeInterval)
        {
            lastStart = Clock.Time;
            SoundFx.Play(AssetControl.SOUND_CARDRECIEVE);
            unitCards[started++].StartAppear();
        }

        // One unfinished card holds back the loops and the buttons for the whole page. With no
        // cards the page is done at once.
        for (int i = 0; i < cardCount; i++)
        {
            if (!unitCards[i].IsAppearComplete)
                return;
        }

        for (int i = 0; i < cardCount; i++)
            unitCards[i].StartLoop(isSelect);
        IsDone = btnOk.Interactable = btnEquip.Interactable = true;
    }
}
