/*
 * Checks that the back key closes an open list and does nothing more, on five roads of which four
 * open the same button over different screens.
 */
namespace Glimmerix.Tests;

/// <summary>Lists that open over everything else, and that a touch beside them closes.</summary>
public sealed class OpenLists
{
    [Fact]
    public void EscapeClosesTheListAndNothingElse()
    {
        using var game = GameRun.Seasoned();
        (string Button, Action Road)[] lists =
        [
            ("BtnMore", static () => { }), ("BtnSort", () => game.Touch("BtnBackgrounds")), ("BtnSort", () => game.OpenStore(7000)),
            ("BtnSort", () => game.OpenInventory()), ("BtnSort", game.OpenSongs),
        ];
        game.WalkEach(lists, list =>
        {
            list.Road();
            game.Settle();
            // Taken before the list opens, so the comparison at the end shows that the back key
            // did not also leave the screen underneath.
            string below = GameRun.Whereabouts;
            game.Touch(list.Button);
            game.Settle();
            Assert.True(IsOpen());
            game.Back();
            game.Settle();
            Assert.Equal((below, false), (GameRun.Whereabouts, IsOpen()));
        });

        static bool IsOpen() => Sight.Named("Beside").Any();
    }
}
