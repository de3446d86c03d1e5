/*
 * Walks to the banners of the lobby, the poster list and the store, and checks which screen each
 * one opens. The first two tests read their banners from NewsControl and have GoalOf turn each
 * link into an expected name, while the store's goals are written out in order. No step goes back
 * by itself, so each relies on WalkEach to begin the next one at home.
 */
using Glimmerix.Messages;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

/// <summary>Every banner of the sample world leads to what it shows, and the back key leads home from there.</summary>
public sealed class BannerRoads
{
    static readonly Dictionary<string, string> goals = new()
    {
        ["selectmusic"] = "SelectMusic", ["leaguetip"] = "SelectMusic", ["popupbanner"] = "EventBannersPopup",
        ["event"] = "MissionPopup", ["store"] = "Store 100", ["glimmerix"] = "SelectMusicStar", ["inventory"] = "Inventory",
        ["starpass"] = "StarPassPopup", ["attendance"] = "EventAttendancePopup", ["festival"] = "Page", ["cardbook"] = "CardBook",
        ["postbox"] = "MessageListPopup", ["store?menu=7000"] = "Store 7000", ["privacy"] = "EventBannersPopup",
    };

    static void Expect(GameRun game, string goal)
    {
        game.Settle(0.8);
        Assert.Equal(goal, GameRun.Whereabouts);
    }

    /// <summary>
    /// Name and query are looked up together first, so a store link with ?menu=7000 gives Store
    /// 7000, while a store query without its own entry falls back to the bare name and gives Store
    /// 100. A name that the table lacks throws, so a new kind of banner needs a goal here.
    /// </summary>
    static string GoalOf(Uri banner)
    {
        string link = banner.Scheme == "gx" ? banner.Host : banner.Segments[^1];
        return goals.GetValueOrDefault(link + banner.Query) ?? goals[link];
    }

    [Fact]
    public void OfTheLobby()
    {
        using var game = GameRun.NewPlayer();
        game.WalkEach(NewsControl.LobbyDisplayList.Select(static news => new Uri(news.Uri!)).Index(), banner =>
        {
            game.Touch($"News/{banner.Index}");
            Expect(game, GoalOf(banner.Item));
        });
    }

    [Fact]
    public void OfThePosters()
    {
        using var game = GameRun.NewPlayer();
        game.WalkEach(NewsControl.BannerDisplayList.Select(static news => new Uri(news.Uri!)).Index(), poster =>
        {
            game.Go("BtnEventBanner");
            game.ScrollTo($"Banner{poster.Index}", "Areas");
            game.Touch($"Banner{poster.Index}");
            Expect(game, GoalOf(poster.Item));
        });

        // The banner about privacy leads to the player's own browser.
        Assert.Contains(game.Pages, static page => page.Segments[^1] == "privacy");
    }

    [Fact]
    public void OfTheStore()
    {
        using var game = GameRun.Seasoned();
        string[] goals = ["Store 2000", "Store 3000", "Store 6000", nameof(PopupListStorePopup)];
        game.WalkEach(goals.Index(), banner =>
        {
            game.OpenStore();
            // The controls count from 1 and the index from 0, so Banner1 has to lead to Store
            // 2000.
            game.WaitUntil(() => game.CanTouch($"Banner{banner.Index + 1}"), "Its turn");
            game.Touch($"Banner{banner.Index + 1}");
            Expect(game, banner.Item);
        });
    }
}
