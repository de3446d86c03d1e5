/*
 * Checks what the player owns of the first live theme in the client's model, without opening the
 * book. Get hands goods over and takes the rewards on show, after which Cards reads the codes that
 * fit a condition. New marks have to outlast a restart until HideNewMark is called, and a sound
 * must mark only its own card.
 */
using Glimmerix.Net;
using static Glimmerix.LiveThemes.LiveThemeControl;

namespace Glimmerix.Tests;

/// <summary>What the player has of the first live theme, whose cards, sounds and videos have the codes 1 to 4.</summary>
public sealed class LiveThemeModelTests
{
    /// <summary>
    /// Keeps the order of the theme's cards, so the expected codes are written in that order.
    /// </summary>
    static int[] Cards(Func<ThemeCardItem, bool> isSo) =>
        [.. FindToLiveThemeItem(1)!.Cards.Where(isSo).Select(static card => (int)card.CardID)];

    static void Get(GameRun game, string goods)
    {
        game.Give(goods);
        game.TakeRewards();
    }

    [Fact]
    public void EveryCardSinceTheLastLookIsNewAndASoundBelongsToItsOwnCardAlone()
    {
        using var game = GameRun.NewPlayer();
        Get(game, "LiveThemeCard #1");
        game.Restart();
        Assert.Equal([1], Cards(static card => card.isNew));
        // Counts as the look: card 1 loses its mark here, and only what comes later is new.
        HideNewMark();
        Get(game, "LiveThemeSound #3, LiveThemeCard #2, LiveThemeCard #4");

        AssertMarks();
        game.Restart();
        AssertMarks();

        static void AssertMarks()
        {
            Assert.Equal([2, 4], Cards(static card => card.isNew));
            Assert.Equal([3], Cards(static card => card.soundState == LiveThemeItemState.ON));
            // The map and the slot must share one object, or a change to one would not be seen in
            // the other.
            Assert.All(LiveThemeCardMap.Values, static owned => Assert.Same(owned, FindSlot(owned.LiveThemeCard)));
        }
    }

    [Fact]
    public void AGroupHasOneBackgroundAndARefusedChangeLeavesIt()
    {
        using var game = GameRun.NewPlayer();
        Get(game, "LiveThemeCard #1, LiveThemeCard #2");
        // The cases follow on one another. Card 2 takes the background from 1, and the refused
        // return to 1 leaves 2 in place.
        foreach ((short card, ResponseCode reply, int background) in
            ((short, ResponseCode, int)[])[(1, ResponseCode.OK, 1), (2, ResponseCode.OK, 2), (1, ResponseCode.NOT_EXISTS_MISSION, 2)])
        {
            // The reply comes later through the callback, so null means that it is still
            // outstanding.
            int? answer = null;
            game.Server.Answer("LiveThemeBook.equipBackground", reply);
            ApplyBackground(code => answer = code, card, true);
            game.WaitUntil(() => answer != null, "The answer");
            Assert.Equal([background], Cards(static one => one.IsBackground));
        }
    }
}
