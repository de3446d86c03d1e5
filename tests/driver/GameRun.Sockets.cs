using System.Diagnostics;
using Glimmerix.Battle;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>A battle's sockets are real ones. Time stands while anything is on its way over them.</summary>
sealed partial class GameRun
{
    /// <summary>A client's end of an open socket, with the events that it has sent and received.</summary>
    public readonly record struct SocketEnd(string Id, int Sent, int Received);

    readonly HashSet<string> frozen = [];

    public static SocketEnd[] OwnEnds => PVPMatchServer.Connection.Link is null && PVPGameServer.Connection.Link is null ? [] :
    [
        .. new[] { PVPMatchServer.Connection.Link, PVPGameServer.Connection.Link }.Where(static link => link is { IsOpen: true })
            .Select(static link => new SocketEnd(link!.Id!, link.Events.Sent, link.Events.Received)),
    ];

    /// <summary>Does something at the server's end of the socket that the game has open.</summary>
    public void AtServer(Action<BattleSocket> work)
    {
        Server.Battles.With(sockets =>
        {
            BattleSocket socket = sockets.Single(static socket => OwnEnds.Any(end => end.Id == socket.Id));
            work(socket);
            return socket.IsFrozen && frozen.Add(socket.Id);
        });
        AwaitSockets();
    }

    public void AwaitSockets()
    {
        long start = Stopwatch.GetTimestamp();
        for (var spin = new SpinWait(); !AreSocketsAtRest(); spin.SpinOnce(sleep1Threshold: 200))
            if (Stopwatch.GetElapsedTime(start) > longestWork)
                Fail("The sockets don't come to rest.");
    }

    bool AreSocketsAtRest()
    {
        // The first game, which has the server, waits for the sockets of both.
        if (isSecond)
            return true;

        SocketEnd[] ends = second is null ? OwnEnds : [.. OwnEnds, .. second.Ends()];
        return (ends.Length == 0 && !Server.Battles.HasSockets) || Agree(ends);
    }

    bool Agree(SocketEnd[] ends) => Server.Battles.With(sockets =>
        sockets.All(socket => socket.IsFrozen
            || (socket is { AwaitsPong: false, IsCut: false } && ends.Contains(new(socket.Id, socket.Events.Heard, socket.Events.Told))))
        && ends.All(end => frozen.Contains(end.Id) || sockets.Any(socket => socket.Id == end.Id)));
}
