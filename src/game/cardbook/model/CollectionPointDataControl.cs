using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>How many points a theme gives in the card book when all its cards have reached a grade.</summary>
public static class CollectionPointDataControl
{
    const short OfThemes = 1;

    public static Dictionary<CardGrade, int> BasicGradePoint { get; } = [];

    /// <summary>The points for a theme with all its cards at grade R.</summary>
    public static int ThemeTotalPoint { get; private set; }

    public static void Open()
    {
        Close();
        foreach (CollectionPointData row in Storage<short, CollectionPointData>.Values.Where(
            static row => row.collectionPointType == OfThemes))
        {
            BasicGradePoint[(CardGrade)(row.cardGrade ?? 0)] = row.pointValue;
            ThemeTotalPoint += row.pointValue;
        }
    }

    public static void Close()
    {
        BasicGradePoint.Clear();
        ThemeTotalPoint = 0;
    }
}
