/*
 * Checks which failures of a server call reach the feature that made it, and that a popup about a
 * failure does not leave the client paused. `ApiExceptControl` is opened before each test and
 * closed after it.
 */
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Tests.Net;

public class ApiExceptControlTests : ServerStage
{
    readonly List<string> ended = [];

    public ApiExceptControlTests() => ApiExceptControl.Open();

    public override void Dispose()
    {
        ApiExceptControl.Close();
        base.Dispose();
    }

    /// <summary>
    /// -6037 reaches the feature only with `FLAG_IGNORE`, while -6001 does so without it.
    /// </summary>
    [Theory]
    [InlineData(-6001, 0, "failed -6001")]
    [InlineData(-12009, 0, "failed -12009")]
    [InlineData(-6037, 0, "")]
    [InlineData(-6037, ApiExceptControl.FLAG_IGNORE, "failed -6037")]
    [InlineData(-1008, ApiExceptControl.FLAG_IGNORE, "failed -1008")]
    public void AFeatureHearsOfTheFailuresItUnderstandsOrAsksFor(int code, int option, string expected)
    {
        Answer = _ => Reply(code: code);
        Client.NetworkHandler call = Client.instance
            .request(call => ended.Add($"failed {call.code}"), ignoreAsset: false, "Test", "fail")
            .setExternalOption(option);
        // The callback gets one more step, so that one which comes late is noticed too.
        RunUntil(() => call.isDone);
        Step();
        Assert.Equal(expected, string.Concat(ended));
    }

    [Fact]
    public void CallsGoOnAlsoWhenTheAnswerToAPopupFails()
    {
        // Wrapping alone already pauses the client; the answer has to resume it even when the
        // inner callback throws.
        Popup.OnResultCallback answer = ApiExceptControl.WrappedCallback(_ => throw new InvalidOperationException());
        Assert.True(Client.instance.isPaused);
        Assert.Throws<InvalidOperationException>(() => answer(null, new Popup.Result()));
        Assert.False(Client.instance.isPaused);
    }

    /// <summary>
    /// Counts over -40000 to -1, so a code added to the answered ones changes this number.
    /// </summary>
    [Fact]
    public void TheFeaturesAnswer114Codes() =>
        Assert.Equal(114, Enumerable.Range(-40000, 40000).Count(ApiExceptControl.IsPassedBack));
}
