/*
 * Follows two event banners through their links: one opens the attendance popup and leads back,
 * the other answers that its event is over.
 */
using Glimmerix.Events;
using Glimmerix.Messages;

namespace Glimmerix.Tests;

public class PosterTests
{
    /// <summary>
    /// FindIndex gives -1 for a link that no banner has, which makes the name Banner-1.
    /// </summary>
    static string NameOf(string uri) => $"Banner{NewsControl.BannerDisplayList.FindIndex(news => news.Uri == uri)}";

    [Fact]
    public void ABannerLeadsToItsSheetAndBackAndAnExpiredOneSaysSo()
    {
        using var game = GameRun.Seasoned();
        // One minute short of ten hours, which the later wait of 60 uses up.
        game.ComeBackAfter(new TimeSpan(9, 59, 0));
        game.ReachLobby();
        game.Touch("BtnEventBanner");
        game.Settle();
        game.Touch(NameOf("gx://attendance?code=100"));
        game.WaitForPopup<EventAttendancePopup>();
        game.Touch("BtnX");
        game.WaitUntil(() => game.CanTouch(NameOf("gx://store")), "The banners");

        game.Wait(60);
        game.Touch(NameOf("gx://store"));
        game.WaitFor("The event is over");
        game.Touch("BtnOk");
        game.WaitUntil(() => game.CanTouch(NameOf("gx://store")), "The new day's banners");
    }
}
