using System.Text.Json.Serialization;

namespace Glimmerix.Server;

/// <summary>The queue that clients enter before they sign in. Nobody has to wait, unless a test orders it.</summary>
static class LoginQueue
{
    public static void Map(WebApplication app, Misbehaviour misbehaviour)
    {
        long last = 0;
        app.MapPost(
            "/queue/enter/{server}", () => new Ticket(Interlocked.Increment(ref last), (long)misbehaviour.LoginWait.TotalMilliseconds, 0));
        app.MapPost("/queue/leave/{server}", static () => Results.Ok());
    }

    sealed record Ticket(long Id, [property: JsonPropertyName("wait_milliseconds")] long Wait, long Count);
}
