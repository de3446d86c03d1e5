using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Tests.Net;

public class CommandTests : ServerStage
{
    /// <summary>The calls whose wire form is not what their method's name and arguments suggest.</summary>
    static readonly (Func<Client.NetworkHandler> Call, string Name, string Params, bool IgnoreAsset)[] peculiar =
    [
        (() => CardInventory.upgrade(null, 5, 1, 7), "CardInventory.upgrade", """[9,"T",5,7,1.0]""", false),
        (() => CardInventory.intensify(null, 5, 1.5, 0.5, [6, 7]), "CardInventory.intensify", """[9,"T",5,"[6,7]",1.5,0.5]""", false),
        (() => CardInventory.sellBundle(null, [6, 7]), "CardInventory.sells", """[9,"T","[6,7]"]""", false),
        (() => CardInventory.lockCard(null, 5, false), "CardInventory.lock", """[9,"T",5,false]""", false),
        (() => LiveTheme.applyBackground(null, 5, true), "LiveThemeBook.equipBackground", """[9,"T",5,true]""", false),
        (() => StarPass.buyTier(null, 3, 2), "StarPass.buyTier", """[9,"T",2,3]""", false),
        (() => StarPass.getTierReward(null, 7, 4, premium: true), "StarPass.getTierReward", """[9,"T",4,true,7]""", false),
        (() => Attendance.getEventAttendanceInfo(null, 1, null), "Attendance.getEventAttendanceInfo", """[9,"T",1,null]""", false),
        (() => LeagueWeekly.getWeeklyReward(null), "LeagueWeekly.getReward", """[9,"T"]""", false),
        (() => MusicBattle.getList(null), "MusicBattle.getRank", """[9,"T"]""", false),
        (() => Arena.getRank(null), "Arena.getArenaRank", """[9,"T"]""", false),
        (() => Store.buyPopupStoreBegin(null, 5, "1.0.0", Channel.ANDROID), "Store.buyPopupStoreBegin", """[9,"T",5,2]""", true),
        (() => Store.buyCardPack(null, 5), "Store.buyCardPack", """[9,"T",5]""", true),
        (() => Store.buyCardPack(null, 5, 6, "hi"), "Store.buyCardPack", """[9,"T",5,6,"hi"]""", false),
        (() => Store.getPointReward(null, 5, null), "Store.getPointReward", """[9,"T",5,null]""", true),
        (() => Store.getLimitedBuyCount(null), "Store.getLimitedBuyCount", "[]", false),
        (() => Game.setFavorites(null, [], [1], [], [2, 3]), "Game.setFavorites", """[9,"T","[]","[1]","[]","[2,3]"]""", true),
        (() => Game.glimmerixLeagueStart(null, 2, Difficult.HARD), "StarLeague.quorvaStageStart", """[9,"T",2,2,0]""", false),
        (() => Promotion.getGMEvent(null), "Promotion.getGMEventInfo", "[0]", false),
        (() => Account.changeADID(null, "id", 2), "Account.changeADID", """[9,"id",2]""", false),
        (() => Account.checkSNS(null, "id", 2), "Account.checkSNS", """[2,"id"]""", false),
        (() => Account.createAccount(null, AuthProvider.MEMBERSHIP, "u", "p", "n", 1, Channel.ANDROID), "Account.createAccount",
            """[1,"u","p","n",1,2]""", false),
        (() => Platform.checkAssetBundle((_, _) => false, clientAssetBundleVersion: -1), "Platform.checkAssetBundle", "[4]", true),
    ];

    public CommandTests() => (Client.userObjectID, Client.accessToken, Client.assetVersion) = (9, "T", 4);

    [Fact]
    public void CallsHaveTheFormThatTheServerKnows()
    {
        foreach ((Func<Client.NetworkHandler> call, string _, string _, bool _) in peculiar)
            call();
        RunUntil(() => Calls.Count == peculiar.Length);

        Assert.Equal(
            peculiar.Select(call => $"{call.Name} {call.Params} {(call.IgnoreAsset ? "true" : "false")}"),
            Calls.Select(call => $"{call.Name} {call.Params} {call.Headers["X-Glimmerix-Asset-Ignore"]}"));
    }

    [Theory]
    [InlineData("17", 17L)]
    [InlineData("\"17\"", null)]
    [InlineData("null", null)]
    public void APurchaseBeginsOnlyWithANumber(string result, long? expected)
    {
        Answer = _ => Reply(result);
        long? purchase = -1;
        Store.buyDiamondBegin((_, id) => purchase = id, 5, "1.0.0", Channel.ANDROID);
        RunUntil(() => purchase != -1);
        Assert.Equal(expected, purchase);
    }

    [Fact]
    public void ContentCountsAsInstalledOnlyWhenTheCallerTakesItOn()
    {
        Answer = _ => Reply("""{"version":8,"context":{}}""");
        int answers = 0;
        Platform.checkAssetBundle((_, _) => answers++ == 1, clientAssetBundleVersion: -1);
        RunUntil(() => answers == 1);
        Assert.Equal(4, Client.assetVersion);
        Platform.checkAssetBundle((_, _) => answers++ == 1, clientAssetBundleVersion: -1);
        RunUntil(() => answers == 2);
        Assert.Equal(8, Client.assetVersion);
    }

    [Fact]
    public void AFailedListLeavesTheTableAsItWas()
    {
        ApiExceptControl.Open();
        int answers = 0;
        Answer = _ => answers == 0 ? Reply("""[{"objectID":5,"cardID":1},{"objectID":6,"cardID":2}]""") : Reply(code: -1);
        CardInventory.getCardList(_ => answers++);
        RunUntil(() => answers == 1);
        CardInventory.getCardList(_ => answers++).setExternalOption(ApiExceptControl.FLAG_IGNORE);
        RunUntil(() => answers == 2);
        ApiExceptControl.Close();

        Assert.Equal((2, 2), (Storage<long, Card>.Count, Storage<long, Card>.Find(6)?.cardID));
    }

    [Fact]
    public void AStageKeepsItsSessionUntilTheNextOneStarts()
    {
        string started = "";
        Answer = _ => Reply("""{"musicID":-1355169864,"yearMonth":"202207","startedAt":5,"simpleNotice":[{"code":3}],"version":2}""");
        Game.stageStart(
            (_, notices, version, month, start) => started = $"{notices![0].code} {version} {month} {start}", 1,
            Difficult.EASY, isADFree: false);
        RunUntil(() => started.Length > 0);
        Assert.Equal(("3 2 202207 5", -1355169864), (started, Client.sessionID));

        string completed = "";
        Answer = _ => Reply("""
            {"transactionID":1077,"ticketCount":0,
             "reward":[{"tag":"a","quantity":1},{"tag":"x.leagueGiftHeadPhone","quantity":3},{"tag":"leagueGiftHeadPhone","quantity":4}]}
            """);
        Game.stageComplete(
            (_, _, transaction, rewards, gift) => completed = $"{transaction} {rewards!.Count} {gift}",
            100, 1, 2, 3, 4, 5, 6, missionVerify: false, 0, 2, 3, 4, "{}");
        RunUntil(() => completed.Length > 0);
        Assert.Equal("1077 3 3", completed);
        Assert.StartsWith("""[9,"T",-1355169864,100,1,2,3,4,5,6,false,0,2,3,4,""", Calls[1].Params);
    }

    [Fact]
    public async Task AWaitForACardEndsWhenAllCallsAreStopped()
    {
        Answer = _ => null;
        Task<Client.NetworkHandler> card = Game.GetGotchaCard(5);
        RunUntil(() => Calls.Count == 1);
        Client.instance.stopAll();
        RunUntil(() => card.IsCompleted);
        Assert.True((await card).isCanceled);
    }
}
