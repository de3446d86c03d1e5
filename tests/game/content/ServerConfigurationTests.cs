/*
 * Checks how rows of the server's configuration table become the static limits and bonuses of the
 * game. `Apply` puts the rows into storage and has `ServerConfiguration` read them from there.
 */
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Tests.App;
using static Glimmerix.Storage.GameConfig;

namespace Glimmerix.Tests.Content;

public class ServerConfigurationTests : GameStage
{
    static void Apply(params GameConfigData[] rows)
    {
        AssetControl.OpenStorageManually(rows, static row => row.code32);
        ServerConfiguration.Apply();
    }

    /// <summary>
    /// A value that is not given stays null, which is different from a 0 sent by the server.
    /// </summary>
    static GameConfigData Row(GameConfig key, int? integer = null, float? real = null) =>
        new() { code32 = (int)key, integerValue = integer, floatValue = real };

    [Fact]
    public void TheServersValuesHoldUntilItNamesOthers()
    {
        (int level, int themeLevel) = (InventoryControl.MaxCardLevel, InventoryControl.MaxThemeLevel);
        // These values are static and outlive the test, so they are kept here and put back in
        // `finally`.
        float release = GameControl.ReleaseBonusValue;
        int points = GameControl.ReleaseBonusRhythmPoint;
        try
        {
            // 7.9 is cut to level 7, not rounded. The release bonus takes both columns of one row:
            // 0.1 as its value, 500 as its points. A highest theme level of 4 makes (4 + 1) * 6 =
            // 30 bonuses, so offset 29 is the last.
            Apply(
                Row(MAX_CARD_LEVEL, real: 7.9f), Row(MAX_THEME_LEVEL, 4), Row(RELEASE_BONUS_VALUE, 500, 0.1f),
                Row(THEME_ABILITY_VALUE_SECOND, 9), Row(GROUP_GRADE_THEME_BONUS_NO0 + 29, 3));
            Assert.Equal(
                (7, 0.1f, 500), (InventoryControl.MaxCardLevel, GameControl.ReleaseBonusValue, GameControl.ReleaseBonusRhythmPoint));
            Assert.Equal([0, 9, 0], InventoryControl.ThemeAbilityValues);

            // One more theme level is one more bonus for each of the six grades.
            Assert.Equal((30, 3), (InventoryControl.GradeThemeBonusMap.Count, InventoryControl.GradeThemeBonusMap[29]));

            // Without rows the earlier values have to stay.
            Apply();
            Assert.Equal((7, 500), (InventoryControl.MaxCardLevel, GameControl.ReleaseBonusRhythmPoint));
            Assert.Equal(3, InventoryControl.ThemeAbilityValues.Count);
        }
        finally
        {
            (InventoryControl.MaxCardLevel, InventoryControl.MaxThemeLevel) = (level, themeLevel);
            (GameControl.ReleaseBonusValue, GameControl.ReleaseBonusRhythmPoint) = (release, points);
            Storage<int, GameConfigData>.Close();
        }
    }
}
