using Glimmerix.Net;

namespace Glimmerix.Tests.Net;

public class ClientTests : ServerStage
{
    readonly List<string> ended = [];

    Client.NetworkHandler Ask(string method, params object?[] paramz) =>
        Client.instance.request(call => ended.Add($"{method} {call.status} {call.code}"), ignoreAsset: false, "Test", method, paramz);

    [Fact]
    public void CallsGoOneAtATimeInOrderInTheAgreedForm()
    {
        Client.assetVersion = 7;
        Ask("first", 5_000_000_000, "a\"é", (short)-3, 1.0, 0.25, true, null, "[1,2]");
        Client.instance.request(call => ended.Add(call.response!.result!.ToJsonString()), ignoreAsset: true, "Test", "second");
        Answer = call => Reply(call.Name == "Test.second" ? """{"x":[1]}""" : "null");
        RunUntil(() => ended.Count == 2);

        Assert.Equal(["first Succeed 1000", """{"x":[1]}"""], ended);
        Assert.Equal("""{"class":"Test","method":"first","params":[5000000000,"a\"é",-3,1.0,0.25,true,null,"[1,2]"]}""", Calls[0].Json);
        Assert.Matches("^[A-Z]{16}$", Calls[0].Vector);
        Assert.NotEqual(Calls[0].Vector, Calls[1].Vector);
        Assert.Equal(["8", "7", "false", "true"],
        [
            Calls[0].Headers["X-Glimmerix-API-Version"], Calls[0].Headers["X-Glimmerix-Asset-Version"],
            Calls[0].Headers["X-Glimmerix-Asset-Ignore"], Calls[1].Headers["X-Glimmerix-Asset-Ignore"],
        ]);
        Assert.DoesNotContain("X-Glimmerix-Class-Version", Calls[0].Headers.Keys);
    }

    public static readonly TheoryData<string, string?, string> Faults = new()
    {
        { "no answer", null, "FailedTimeout -32003" },
        { "cut connection", "", "HttpDataError -30002" },
        { "half a reply", "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\n{\"code\":1000,", "FailedTimeout -32003" },
        { "error page", Http("<html>", "500 Internal Server Error"), "FailedTimeout -32003" },
        { "error without a page", Http("", "503 Service Unavailable"), "HttpDataError -30002" },
        { "empty reply", Http(""), "HttpDataError -30002" },
        { "sign-in page", Http("<html>"), "HttpDataError -30002" },
        { "other JSON", Http("[]"), "HttpDataError -30002" },
    };

    [Theory, MemberData(nameof(Faults))]
    public void AFaultOnTheWayIsRetriedWithTheSameBytesAndHoldsUpNobody(string fault, string? answer, string outcome)
    {
        List<string> failures = [];
        Client.instance.registExceptionHandler(call =>
        {
            failures.Add($"{call.status} {call.code}");
            Client.instance.requestRetry(call);
        });
        Answer = call => Calls.Count == 1 ? answer : Reply();
        Ask(fault).setTimer(1, 600);
        Ask("next");
        RunUntil(() => ended.Count == 2);

        Assert.Equal([outcome], failures);
        Assert.Equal([$"{fault} Succeed 1000", "next Succeed 1000"], ended);
        Assert.Equal(3, Calls.Count);
        Assert.Equal((Calls[0].Vector, Calls[0].Body), (Calls[1].Vector, Calls[1].Body));
    }

    [Theory]

    [InlineData(false, """{"code":-5000,"result":{"reason":1}}""", "FailedAPI -5000")]
    [InlineData(true, """{"code":1000}""", "FailedAPI -2003")]
    [InlineData(true, "AAAAAAAAAAAAAAAAAAAAAA==", "FailedAPI -2003")]
    public void AReplyThatSaysNoOrNothingIsAFailureAndTheNextCallGoesThrough(bool isDecrypted, string body, string outcome)
    {
        List<string> failures = [];
        Client.instance.registExceptionHandler(call => failures.Add($"{call.status} {call.code}"));
        Client.isDecrypted = isDecrypted;
        Answer = _ => Http(body);
        Ask("failing");
        RunUntil(() => failures.Count == 1);
        Assert.Equal([outcome], failures);
        Assert.Empty(ended);

        Client.isDecrypted = false;
        Answer = _ => Reply();
        Ask("next");
        RunUntil(() => ended.Count == 1);
        Assert.Equal(2, Calls.Count);
    }

    [Fact]
    public void AReplyThatComesAfterItsTimeOutCountsForNothing()
    {
        Client.instance.registExceptionHandler(call => Client.instance.requestRetry(call));
        using ManualResetEventSlim late = new();
        Answer = call =>
        {
            if (Calls.Count == 1)
                late.Wait();
            else
                late.Set();
            return Reply();
        };
        Ask("late").setTimer(1, 600);
        Ask("next");
        RunUntil(() => ended.Count == 2);
        Step(30);

        Assert.Equal(["late Succeed 1000", "next Succeed 1000"], ended);
    }

    [Fact]
    public void ARetryAfterAReplyIsANewCallWithTheParametersAsTheyAreNow()
    {
        object?[] paramz = ["old"];
        Client.instance.registExceptionHandler(call =>
        {
            paramz[0] = "new";
            Client.instance.requestRetry(call);
        });
        Answer = _ => Reply(code: Calls.Count == 1 ? -1 : 0);
        Ask("changing", paramz);
        RunUntil(() => ended.Count == 1);

        Assert.Equal(["changing Succeed 0"], ended);
        Assert.Equal(["""["old"]""", """["new"]"""], Calls.Select(call => call.Params));
        Assert.NotEqual(Calls[0].Vector, Calls[1].Vector);
    }

    [Fact]
    public void StoppedCallsEndWithoutAWordAndPausedOnesWait()
    {
        Answer = call => call.Name == "Test.stuck" ? null : Reply();
        Client.NetworkHandler stuck = Ask("stuck"), waiting = Ask("waiting");
        RunUntil(() => Calls.Count == 1);
        Client.instance.stopAll();
        Assert.True(stuck.isCanceled && waiting.isCanceled);

        Client.instance.pause("a popup");
        Client.instance.pause("another");
        Ask("paused");
        Client.instance.resume("a popup");
        Step(20);
        Assert.Single(Calls);
        Client.instance.resume("another");
        RunUntil(() => ended.Count == 1);
        Assert.Equal(["paused Succeed 1000"], ended);
    }

    [Fact]
    public void AFeatureThatFailsDoesNotHoldUpTheQueue()
    {
        LoggedExceptions.Expect("feature");
        Client.instance.request(_ => throw new InvalidOperationException("feature"), ignoreAsset: false, "Test", "first");
        Ask("next");
        RunUntil(() => ended.Count == 1);
        Assert.Contains(Complaints, line => line.Contains("feature"));
    }

    [Theory]
    [InlineData(-5, 3, 20, 20)]
    [InlineData(10, 30, 10, 30)]
    [InlineData(15, -1, 15, 15)]
    public void ATimerNeverEndsBeforeItsWait(float wait, float dispose, float expectedWait, float expectedDispose)
    {
        Client.NetworkHandler call = Ask("timed").setTimer(wait, dispose);
        Assert.Equal((expectedWait, expectedDispose), (call.waitTimeSec, call.disposeTimeSec));
    }

    [Fact]
    public void NoSecretReachesALog()
    {
        Answer = _ => Reply("""{"localPassword":"secret"}""", """[{"method":"refreshAccessToken","params":["secret"]}]""", code: -1);
        Client.NetworkHandler call = Ask("login", "secret");
        RunUntil(() => call.isDone);
        Step();

        Assert.DoesNotContain("secret", $"{call}{call.request}{call.response}{string.Join('\n', Complaints)}");
        Assert.Contains("Test.login", $"{call}");
    }
}
