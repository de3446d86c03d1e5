/*
 * Takes calls to open, close and set collection achievements, with bodies that do nothing.
 */
namespace Glimmerix.CardBooks;

/// <summary>What a full collection brings.</summary>
[Unbuilt]
public static class CollectionAchievementDataControl
{
    public static void Open() { }
    public static void Close() { }
    public static void SetAchievement(short cardCode, short themeCode, int userBuff) { }
}
