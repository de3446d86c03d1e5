using Glimmerix.Net;

namespace Glimmerix.Tests.Net;

public class ClientTests : ServerStage
{
    readonly List<string> ended = [];

    Client.NetworkHandler Ask(string method, params object?[] paramz) =>
        Client.instance.request(call => ended.Add($"{method} {call.status} {call.code}"), false, "Test", method, paramz);

    [Fact]
    public void CallsGoOneAtATimeInOrderInTheAgreedForm()
    {
        Client.assetVersion = 7;
        Ask("first", 5_000_000_000, "a\"é", (short)-3, 1.0, 0.25, true, null, "[1,2]");
        Client.instance.request(call => ended.Add(call.response!.result!.ToJsonString()), true, "Test", "second");
        Answer = call => Reply(call.Name == "Test.second" ? """{"x":[1]}""" : "null");
        RunUntil(() => ended.Count == 2);

        Assert.Equal(["first Succeed 1000", """{"x":[1]}"""], ended);
        Assert.Equal("""{"class":"Test","method":"first","params":[5000000000,"a\"é",-3,1.0,0.25,true,null,"[1,2]"]}""", Calls[0].Json);
        Assert.Matches("^[A-Z]{16}$", Calls[0].Headers["X-Glimmerix-AES-IV"]);
        Assert.NotEqual(Calls[0].Headers["X-Glimmerix-AES-IV"], Calls[1].Headers["X-Glimmerix-AES-IV"]);
        Assert.Equal(["8", "7", "false", "true"],
        [
            Calls[0].Headers["X-Glimmerix-API-Version"], Calls[0].Headers["X-Glimmerix-Asset-Version"],
            Calls[0].Headers["X-Glimmerix-Asset-Ignore"], Calls[1].Headers["X-Glimmerix-Asset-Ignore"],
        ]);
        Assert.DoesNotContain("X-Glimmerix-Class-Version", Calls[0].Headers.Keys);
    }
}
