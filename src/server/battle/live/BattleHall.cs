using System.Net.WebSockets;
using System.Text.Json;

namespace Glimmerix.Server;

/// <summary>
/// The match server and the game server, at one address. It holds all sockets, the players who search, and the running battles. Its work
/// takes turns with the calls, and goes by the server's clock.
/// </summary>
sealed class BattleHall(Database database, CallDesk desk, TimeProvider clock, ILogger log)
{
    /// <summary>The name for a <see cref="MishapOrder"/> that makes the opening of a socket fail.</summary>
    public const string Opening = "socket.open";

    /// <summary>How long a client may be silent. It sends nothing while it changes scenes.</summary>
    public static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(20);

    static readonly TimeSpan beat = TimeSpan.FromMilliseconds(100);

    readonly List<BattleSocket> sockets = [];
    readonly List<BattleRoom> rooms = [];
    readonly Matchmaker matchmaker = new(desk);

    /// <summary>Runs while there are sockets or battles. Each tick starts the next: a jump of the clock brings no extra ones.</summary>
    ITimer? timer;

    /// <summary>The failures that are already in the log. They come again at each tick, but are logged once for each new socket.</summary>
    readonly HashSet<string> problems = [];

    public bool HasSockets => sockets.Count > 0;

    public void Map(WebApplication app, Misbehaviour misbehaviour)
    {
        desk.Do(0, BattleTickets.EndAll);
        app.Lifetime.ApplicationStopping.Register(Clear);
        app.UseWebSockets();
        app.Map("/socket.io/", context => Serve(context, misbehaviour));
    }

    /// <summary>For programs that host the server themselves, such as tests. Passes the open sockets, oldest first.</summary>
    public T With<T>(Func<IReadOnlyList<BattleSocket>, T> work) => database.InTurn(() => work(sockets));

    /// <summary>Ends all connections, searches and battles without recording a result.</summary>
    public void Clear() => InTurn(() =>
    {
        sockets.ForEach(static socket => socket.Cut());
        sockets.Clear();
        rooms.Clear();
        matchmaker.Clear();
        timer?.Dispose();
        timer = null;
    });

    async Task Serve(HttpContext context, Misbehaviour misbehaviour)
    {
        MishapOrder? order = misbehaviour.Next(Opening);
        if (order?.Mishap == Mishap.Delay)
            await misbehaviour.HoldBack(TimeSpan.FromMilliseconds(order.Milliseconds), context.RequestAborted);
        if (!context.WebSockets.IsWebSocketRequest || context.Request.Query["EIO"] != "4" || order is { Mishap: not Mishap.Delay })
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }

        using WebSocket wire = await context.WebSockets.AcceptWebSocketAsync();
        var socket = new BattleSocket(clock.GetUtcNow());
        InTurn(() =>
        {
            sockets.Add(socket);
            problems.Clear();
            timer ??= NextTick();
        });
        await socket.Run(wire, packet => InTurn(() => Hear(socket, packet)));
        InTurn(() =>
        {
            if (!socket.IsFrozen)
                socket.Close();
            SeeOff();
        });
    }

    void InTurn(Action work) => database.InTurn(() =>
    {
        Try(work);
        return true;
    });

    /// <summary>Logs a failure of the step, for example because the disk is full, so that the steps after it still run.</summary>
    void Try(Action step)
    {
        try
        {
            step();
        }
        catch (Exception problem)
        {
            if (!problems.Add(problem.Message))
                return;

            if (Disk.Refuses(problem))
                Disk.Report(log, problem);
            else
                log.LogError(problem, "The battle server failed");
        }
    }

    void Hear(BattleSocket socket, string packet)
    {
        string name = "unknown";
        try
        {
            if (!sockets.Contains(socket) || socket.Take(packet, clock.GetUtcNow()) is not { } heard)
                return;

            name = heard.Name;
            if (name == "join")
                Join(socket, heard.Argument.Deserialize<Joining>(Seat.Json)?.Token ?? "");
            else if (rooms.Find(room => room.Has(socket)) is { } room)
                room.Hear(socket, name, heard.Argument, clock.GetUtcNow());
            else if (!socket.HasJoined)
                throw new Rejection(RejectCode.NotJoined);
        }
        catch (Exception problem)
        {
            if (problem is not (Rejection or JsonException))
                log.LogError(problem, "{Event} of a battle failed", name);
            socket.Reject(problem as Rejection ?? new(problem is JsonException ? RejectCode.BadParameters : RejectCode.ServerError), name);
        }
        finally
        {
            SeeOff();
        }
    }

    /// <summary>Lets a socket take part in the search or the battle of its token. Joining again changes nothing.</summary>
    void Join(BattleSocket socket, string token)
    {
        if (socket.HasJoined)
            return;

        BattleTicket ticket = desk.Do(0, call => BattleTickets.Find(call, token)) ?? throw new Rejection(RejectCode.UnknownToken);
        if (ticket.Stage == TicketStage.Unused)
            matchmaker.Add(socket, ticket);
        else if (rooms.Find(room => room.Awaits(ticket.Player)) is { } room)
            room.Join(socket, ticket.Player);
        else
            throw new Rejection(RejectCode.CannotJoin);
        socket.HasJoined = true;
    }

    void SeeOff()
    {
        // This comes first: if it fails, the closed sockets stay in the list, so the timer goes on and tries again.
        matchmaker.SeeOff();
        if (sockets.RemoveAll(static socket => socket.IsClosed) > 0)
            MoveRooms(clock.GetUtcNow());
    }

    ITimer NextTick() => clock.CreateTimer(_ => InTurn(Tick), null, beat, Timeout.InfiniteTimeSpan);

    void Tick()
    {
        timer?.Dispose();
        timer = sockets is [] && rooms is [] ? null : NextTick();

        DateTimeOffset now = clock.GetUtcNow();
        foreach (BattleSocket socket in sockets)
        {
            socket.Tick(now);
            if (now - socket.LastEventAt > LongestSilence)
                socket.Close();
        }
        Try(SeeOff);
        Try(() =>
        {
            while (matchmaker.Match(now, isBusy: player => rooms.Exists(room => room.Seats(player))) is { } room)
                rooms.Add(room);
        });
        MoveRooms(now);
    }

    void MoveRooms(DateTimeOffset now)
    {
        foreach (BattleRoom room in rooms)
            Try(() => room.Move(now));
        rooms.RemoveAll(static room => room.IsOver);
    }

    sealed record Joining(string Token);
}
