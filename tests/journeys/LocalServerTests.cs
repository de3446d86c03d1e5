using Glimmerix.Desktop;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public class LocalServerTests
{
    [Fact]
    public void ServesTheGameAndEndsWithIt()
    {
        string address;
        using (LocalServer? server = LocalServer.StartUnlessSet())
        {
            server!.Connected.Wait(TestContext.Current.CancellationToken);
            address = Environment.GetEnvironmentVariable("GLIMMERIX_MANIFEST_URL") + "any/manifest/1.0.0.txt";
            Assert.Contains("ServerUrl", Read(address).Text);
            Assert.Null(LocalServer.StartUnlessSet());
        }

        Assert.Equal(WebError.Connection, Read(address).Error);
    }

    static WebRequest Read(string address)
    {
        WebRequest request = WebRequest.Get(address).Send();
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(20)));
        return request;
    }
}
