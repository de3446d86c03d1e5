/*
 * Checks the waiting queue before a login against a local server that gives the answer a test has
 * set. The constructor names the server in an environment variable and Dispose removes it. Enter
 * sets status and body first and then asks, as the server reads both when a request comes in.
 */
using Glimmerix.Accounts;

namespace Glimmerix.Tests.Players;

public sealed class LoginQueueTests : PlayerStage
{
    string status = "200 OK", body = "";
    readonly List<string> requests = [];
    readonly RawServer queue;

    public LoginQueueTests()
    {
        queue = new RawServer(request =>
        {
            // The server's function may run on another thread than the test.
            lock (requests)
                requests.Add(request);
            return Http(body, status);
        });
        Environment.SetEnvironmentVariable("GLIMMERIX_QUEUE_URL", queue.Url);
    }

    public override void Dispose()
    {
        Environment.SetEnvironmentVariable("GLIMMERIX_QUEUE_URL", null);
        queue.Dispose();
        base.Dispose();
    }

    bool Enter(string newStatus, string newBody)
    {
        (status, body) = (newStatus, newBody);
        return Ask<bool>(LoginControl.SequentialLogin);
    }

    [Fact]
    public void EveryAnswerOfTheQueueCounts()
    {
        Assert.True(Enter("200 OK", """{"id":42,"wait_milliseconds":5000,"count":3}"""));
        Assert.Equal((42UL, 5.0), (LoginControl.SequentialLoginID, LoginControl.SequentialLoginData!.WaitSeconds));
        // 1800000 ms are 1800 seconds, more than the longest wait, yet the answer is taken in full
        // and its ticket replaces 42.
        Assert.True(Enter("200 OK", """{"id":43,"wait_milliseconds":1800000,"count":3}"""));
        Assert.Equal(43UL, LoginControl.SequentialLoginID);
        Assert.True(LoginControl.SequentialLoginData.WaitSeconds > LoginControl.sequentialLoginMaxWaitTime);

        LoginControl.SequentialLoginCancel();
        // Leaving reports nothing back, so the test waits for the third request to arrive.
        RunUntil(() => requests.Count == 3);
        Assert.Contains("/leave/", requests[^1]);
        Assert.EndsWith("""{"id":43}""", requests[^1]);
        Assert.Contains("Accept: application/glimmerix.pernath.v1", requests[0]);
    }

    [Theory]
    [InlineData("503 Busy", "", false, 7)]
    [InlineData("511 Odd", "", true, 0)]
    [InlineData("404 Not Found", "", true, 0)]
    [InlineData("200 OK", "<html>", true, 0)]
    public void OnlyAFullServerHoldsThePlayerUp(string newStatus, string newBody, bool isLetIn, ulong ticket)
    {
        Enter("200 OK", """{"id":7}""");
        // Enter stands first in the tuple, so the ticket is read after the second answer. A 503
        // keeps ticket 7 and the player waits; the other answers let the player in and clear it to
        // 0.
        Assert.Equal((isLetIn, ticket), (Enter(newStatus, newBody), LoginControl.SequentialLoginID));
    }
}
