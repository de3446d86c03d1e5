/*
 * Follows a fresh player through the first days: the calls on the way to the lobby, the starter
 * cards, starting over, the daily calendar and the lobby backgrounds. Each test starts a server,
 * joins as Pico and then works through Ask, which adds the player and token to the arguments.
 * Later calls build on the state left by earlier ones, so their order matters. Results are often
 * read back by another call or a new sign-in, because a successful answer alone doesn't show what
 * was stored.
 */
using System.Text.Json.Nodes;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

public class NewPlayerTests
{
    /// <summary>Every call between the sign-in and the lobby, in the order of the game.</summary>
    [Fact]
    public async Task ANewPlayerReachesTheLobby()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        // The array becomes the argument list of Ask, so [] stands for a call with nothing after
        // the player and token. The name is compared along with the code so that a failure tells
        // which call it was.
        foreach ((string call, object[] arguments) in new (string, object[])[]
        {
            ("Account.changeLanguage", [1]), ("CardInventory.getCardList", []), ("LiveThemeBook.getList", []), ("Game.getStageStatus", []),
            ("CardBook.getList", [player.Player]), ("CardBook.getFavoriteGroup", []), ("LeagueWeekly.getRank", []),
            ("StarLeague.getRank", []), ("Store.getPurchaseEvent", []), ("Store.getBuyCount", []), ("Store.getConsumableItemCount", []),
            ("Account.getBuyProfileImage", []),
            ("Mission.getEventMissionList", []), ("Mission.getMissionList", []), ("Store.getStoreCardPackPoint", [true]),
            ("Account.getMyInfo", [player.Player]), ("Account.getUserMusicContentsStatus", []), ("Promotion.getAdminInfo", []),
            ("LeagueWeekly.takeLeagueGiftAll", []), ("Game.tutorialStepComplete", [0]), ("Account.changeProfileImage", [2001]),
            ("Account.changeMyLobbyBg", [1]), ("PostBox.pullNoticeMessage", [0]), ("PostBox.getMessageList", []),
            ("Attendance.getNewAndComebackAttendanceInfo", [0, "[]"]), ("Attendance.checkEventAttendanceInfo", ["[]"]),
            ("Store.getMembership", []), ("Promotion.getNewsData", []), ("Account.getMyLobbyBgList", []),
            ("Account.changeLobbyBgList", [1, true]), ("StarPass.getPassStatus", []), ("StarPass.getMissionList", []),
        })
            Assert.Equal((call, Ok), (call, (await player.Ask(call, arguments)).Code));
        // What is not held at the moment says so, and the game goes on.
        Assert.Equal(NoArena, (await player.Ask("Arena.getArenaRank")).Code);
        (await player.Ask("Store.getMyStoreInfo")).Succeeded();
        (await player.Call("Promotion.getGMEventInfo", 0)).Succeeded();
        (await player.Call("Promotion.getNoticePopupData")).Succeeded();
    }

    [Fact]
    public async Task StarterCardsMakeAWholeDeckOfTheChosenGroupAndComeOnce()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        (await player.Ask("Account.changeProfileImage", 2001)).Succeeded();

        // One sealed call is sent twice, as a game does when an answer is lost. The player and
        // token are written out because Seal, unlike Ask, doesn't add them.
        SealedCall call = player.Seal("Game.tutorialStepComplete", player.Player, player.Token, 1);
        JsonNode pack = (await player.Send(call)).Result[0]!;
        await player.Send(call);
        JsonArray cards = (await player.Ask("CardInventory.getCardList")).Result.AsArray();
        Assert.Equal("tutorialNormalCardPack30", (string)pack["tag"]!);
        Assert.Equal(30, cards.Count);
        // The pack in the answer must match the stored cards in content and order, as the two are
        // compared as text.
        Assert.Equal(pack["context"]!.ToJsonString(), cards.ToJsonString());

        // The four cards of grade 1 form the deck. Their numbers begin with 2001 to 2004,
        // following the profile image 2001 chosen above.
        JsonNode?[] deck = cards.Where(card => (int)card!["grade"]! == 1).ToArray();
        // Whole division drops the last digit of a card number, so 20013, for example, becomes
        // 2001.
        Assert.Equal([2001, 2002, 2003, 2004], deck.Select(card => (int)card!["cardID"]! / 10).Order());
        // Except leaves the wanted numbers that no card has. An empty rest means that 1001 to 1005
        // and 4001 to 4005 all occur at least once.
        Assert.Empty(Enumerable.Range(1001, 5).Concat(Enumerable.Range(4001, 5)).Except(cards.Select(card => (int)card!["cardID"]! / 10)));
        // The card calls take the object ids as the text of a JSON array, such as [5,6,7,8], not
        // as separate arguments.
        string ids = $"[{string.Join(',', deck.Select(card => (long)card!["objectID"]!))}]";
        (await player.Ask("CardBook.regist", ids)).Succeeded();
        (await player.Ask("CardInventory.multiEquip", ids)).Succeeded();

        Assert.Equal(4, (await player.Ask("CardBook.getList", player.Player)).Result["card"]!.AsArray().Count);
        // Another player's call with these ids succeeds, yet it must leave the cards alone; only
        // reading the owner's cards again proves it.
        PlayerClient thief = await PlayerClient.Join(server, "Mochi");
        (await thief.Ask("CardInventory.multiUnequip", ids)).Succeeded();
        cards = (await player.Ask("CardInventory.getCardList")).Result.AsArray();
        Assert.Equal(4, cards.Count(card => (bool)card!["isEquip"]!));
    }

    [Fact]
    public async Task AGuestMayStartOverUnderAnotherName()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        (await player.Ask("Account.changeProfileImage", 1001)).Succeeded();
        // Two separate calls per round, not one call repeated, so the second completion counts as
        // a new beginning. Two rounds therefore leave two tickets in nicknameChanger, one for each
        // beginning.
        for (int beginnings = 0; beginnings < 2; beginnings++)
        {
            (await player.Ask("Game.tutorialStepComplete", 1)).Succeeded();
            (await player.Ask("Game.tutorialStepComplete", 1)).Succeeded();
        }

        JsonNode user = (await player.SignIn()).Result["user"]!;
        // Starting over also takes back the tutorial step and the profile image chosen at the top;
        // the cards follow below.
        Assert.Equal((-1, null, 2), ((int)user["tutorialStep"]!, user["profileImage"], (int)user["nicknameChanger"]!));
        Assert.Empty((await player.Ask("CardInventory.getCardList")).Result.AsArray());

        // The first new names cost a ticket each, the next ones diamonds, and then there are none left.
        (await player.Ask("Account.changeNickname", "Mochi")).Succeeded();
        (await player.Ask("Account.changeNickname", "Udon")).Succeeded();
        (await player.Ask("Account.changeNickname", "Tofu")).Succeeded();
        (await player.Ask("Account.changeNickname", "Miso")).Succeeded();
        // Two names used up the tickets and two more the diamonds, so the fifth is refused and
        // Miso stays.
        Assert.Equal(NotEnoughDiamonds, (await player.Ask("Account.changeNickname", "Soba")).Code);
        Assert.Equal("Miso", (string)(await player.Ask("Account.getUserData")).Result["nickname"]!);
    }

    [Fact]
    public async Task TheCalendarGivesOneRewardADay()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");

        Assert.Single((await player.Ask("Attendance.checkAttendance")).Succeeded().Result.AsArray());
        // The second request on the same day is refused with a code of its own and brings no
        // second reward.
        Assert.Equal(AttendanceTaken, (await player.Ask("Attendance.checkAttendance")).Code);
        // Midnight in Seoul is 15:00 in UTC.
        server.Clock.Advance(TimeSpan.FromHours(11.9));
        // 11.9 hours are 11 hours and 54 minutes, still the same day in Seoul. The 7 minutes below
        // make it 12 hours and 1 minute, just past midnight there, although the date in UTC hasn't
        // changed.
        Assert.Equal(AttendanceTaken, (await player.Ask("Attendance.checkAttendance")).Code);
        server.Clock.Advance(TimeSpan.FromMinutes(7));
        await player.SignIn();
        (await player.Ask("Attendance.checkAttendance")).Succeeded();

        JsonNode calendar = (await player.Ask("Attendance.getAttendanceInfo")).Result;
        // The calendar has a field per day, day1 to day31. The server's clock starts on the 14th,
        // so the two rewards mark 14 and 15 and nothing else.
        Assert.Equal([14, 15], Enumerable.Range(1, 31).Where(day => (bool)calendar[$"day{day}"]!));
        Assert.Equal(2, (int)calendar["consecutiveCount"]!);
        JsonNode user = (await player.SignIn()).Result["user"]!;
        // These are exact balances after two rewards, so the refused requests in between must not
        // have added to them.
        Assert.Equal((125, 10000, 5), ((int)user["freeDiamond"]!, (int)user["freeRhythmPoint"]!, (int)user["freeHeadphone"]!));
    }

    [Fact]
    public async Task OnlyBackgroundsThatAPlayerHasAreShown()
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");

        Assert.Equal(BackgroundNotOwned, (await player.Ask("Account.changeMyLobbyBg", 4)).Code);
        (await player.Ask("Account.changeLobbyBgList", 4, false)).Succeeded();
        // Taking background 4 off the list succeeds although the player doesn't have it, but that
        // must not make it available.
        Assert.Equal(BackgroundNotOwned, (await player.Ask("Account.changeMyLobbyBg", 4)).Code);
        (await player.Ask("Account.changeMyLobbyBg", 1)).Succeeded();
        JsonNode user = (await player.SignIn()).Result["user"]!;
        // The list still holds just background 1, so the call about 4 left no trace.
        Assert.Equal((1, "[1]"), ((int)user["myLobbyBg"]!, user["equipedLobbyBgList"]!.ToJsonString()));
    }
}
