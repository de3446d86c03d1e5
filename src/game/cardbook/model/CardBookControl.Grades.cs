using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>
/// The grade of a page. Below R, it is the average grade of all its places. As soon as there is an R card, the grade is R. From then on,
/// the number of R cards sets the level. There are as many levels as themes.
/// </summary>
public static partial class CardBookControl
{
    /// <param name="grade">NON for a page without a card.</param>
    /// <param name="cardCount">How many cards there are to collect.</param>
    public readonly record struct CardbookGradeInfo(
        CardGrade grade, int currentLevel, int maxLevel, int currentPoint, int nextPoint, int cardCount)
    {
        public bool isMaxLevel => grade == CardGrade.R && currentLevel >= maxLevel;
    }

    public static CardbookGradeInfo GetCardbookGradeInfo(List<ThemeItem> themeList, GroupControl.Data groupData)
    {
        int levels = themeList.Count, slots = 0, rCards = 0, points = 0;
        foreach (ThemeItem row in themeList)
        {
            foreach (CardItem? slot in row.CardList)
            {
                if (slot?.Data.IsViewCard ?? !ArtistControl.IsEmptyCardData(groupData.Code, row.Data.Code))
                    slots++;
                if (slot is { IsRCard: true, Data.IsViewCard: true })
                    rCards++;
                else if (slot is { IsVaild: true })
                    points += BookValue(slot.Grade) ?? 0;
            }
        }

        if (slots > 0 && rCards > 0)
        {
            int level = Enumerable.Range(1, levels).FirstOrDefault(step => Threshold(step) >= rCards, levels);
            return new(CardGrade.R, level, levels, rCards, level < levels ? Threshold(level) + 1 : slots, slots);
        }

        if (slots <= 0 || points <= 0)
            return new(CardGrade.NON, 0, levels, 0, slots, slots);

        CardGrade reached = CardGrade.C;
        for (CardGrade grade = CardGrade.C; grade < CardGrade.R; grade++)
        {
            if (BookValue(grade + 1) == null)
                reached = CardGrade.S;
            else if (BookValue(grade) is { } value && (float)points / slots <= value)
                return new((CardGrade)(value - 1), 0, levels, points, value * slots, slots);
        }

        return new(reached, 0, levels, 0, 0, slots);

        int Threshold(int level) => (int)((float)slots / levels * level);
    }

    static int? BookValue(CardGrade grade) => Storage<short, CardGradeBonusData>.Find((short)grade)?.cardBookValue;
}
