using Glimmerix.CardBooks;

namespace Glimmerix.Music;

/// <summary>The cards with which the song will be played, and their bonuses. A press opens the inventory.</summary>
public sealed class SelectMusicInfoView : View
{
    /// <param name="gradeBonusValue">Null if the grades give no bonus.</param>
    public sealed record Params(List<CardSmallView.Params> cardParams, int? gradeBonusValue, string? themeText);

    const string NoBonus = "-";

    public required Button button;
    public required SceneObject cardListBase, barBase, gradeLight;
    public required Func<CardView> makeCard;
    public required Label grade, theme;

    /// <summary>The usual distance between two cards, and the room for all of them, within which many cards move closer together.</summary>
    public required float cardInterval, cardArea;

    readonly List<CardView> cardList = [];

    public void Refresh(Params? p)
    {
        button.Interactable = cardListBase.Active = barBase.Active = p != null;
        if (p is null)
            return;

        int count = p.cardParams.Count;
        while (cardList.Count < count)
            cardList.Add(makeCard());

        float step = Math.Min(cardInterval, cardArea / Math.Max(1, count - 1));
        for (int i = 0; i < cardList.Count; i++)
        {
            cardList[i].Object.Active = i < count;
            if (i >= count)
                continue;

            cardList[i].GetRectTransform.AnchoredPosition = new(i * step, 0);
            cardList[i].Refresh(p.cardParams[i]);
        }

        grade.Text = p.gradeBonusValue is { } bonus ? $"+{bonus.ToCommaSeparatedStringI()}" : NoBonus;
        gradeLight.Active = p.gradeBonusValue != null;
        theme.Text = string.IsNullOrEmpty(p.themeText) ? NoBonus : p.themeText;
    }
}
