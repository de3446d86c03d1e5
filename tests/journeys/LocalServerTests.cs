using Glimmerix.Desktop;
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public class LocalServerTests
{
    [Fact]
    public async Task ServesTheGameAndEndsWithIt()
    {
        string address;
        using (LocalServer? server = LocalServer.StartUnlessSet())
        {
            await server!.Connected;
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
