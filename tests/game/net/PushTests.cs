using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Stores;

namespace Glimmerix.Tests.Net;

public class PushTests : ServerStage
{
    void Push(string invoke)
    {
        bool isDone = false;
        Answer = _ => Reply(invoke: invoke);
        Platform.getTimestamp((_, _) => isDone = true, isIgnoreAsset: false);
        RunUntil(() => isDone);
    }

    [Fact]
    public void PushesTakeEffectBeforeTheReplyAndABrokenOneSpoilsNoOther()
    {
        Client.accessToken = Client.accessTokenNext = "kept";
        StoreControl.LimitedCountMap = new() { [1] = 1 };
        ProvideControl.Close();
        Push("""
            [{"method":"diamondStatus","params":[]},
             {"method":"diamondStatus","params":[120,"30"]},
             {"method":"diamondStatus","params":["x",null]},
             {"method":"refreshAccessToken","params":[{}]},
             {"method":"unheardOf","params":[1]},
             {"method":"exceedMaxCardInventory"},
             {"method":"selectCardAvailable","params":["{\"itemCode\":16,\"code\":5}"]},
             {"method":"limitedRecommendStore","params":[{"storeCode":6,"remainCount":2},{"storeCode":6,"remainCount":1}]},
             {"method":"duplidateBg","params":[3,4]},
             {"method":"duplidateBg","params":[5,"six"]}]
            """);

        Assert.Equal((120, 30, true, 5), (Client.diamondPaid, Client.diamondFree, Client.exceedMaxCardInventory, Client.selectCardCode));
        Assert.Equal(("kept", "kept"), (Client.accessToken, Client.accessTokenNext));
        Assert.Equal([new(6, 1)], StoreControl.LimitedCountMap);
        Assert.Equal([3, 4], ProvideControl.DuplicateBgCodes!);
    }
}
