/*
 * Speaks Socket.IO packets by hand over plain WebSockets, to check who may join, what happens to a
 * client that floods the server, and how battles go on when a ticket can't be written. Search asks
 * for a token, Open does the handshake, and Joined sends the token over the new wire. Matched does
 * this twice for both players, since the wires of the search are not those of the battle. Await
 * and Receive then read what the server sends, in the order it arrives.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Dapper;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>What travels between the players of a battle and the server.</summary>
public sealed class BattleWireTests : IAsyncLifetime
{
    /// <summary>
    /// Open adds its wires here, so that DisposeAsync also closes those that a test leaves open.
    /// </summary>
    readonly List<ClientWebSocket> wires = [];
    RunningServer server = null!;
    PlayerClient ada = null!, ben = null!;

    public async ValueTask InitializeAsync()
    {
        server = await RunningServer.Start();
        (ada, ben) = (await server.Seasoned(), await server.Seasoned());
    }

    public ValueTask DisposeAsync()
    {
        wires.ForEach(static wire => wire.Dispose());
        return server.DisposeAsync();
    }

    [Fact]
    public async Task TheWireTurnsDownWhoeverCannotShowAFreshTokenOfTheirOwn()
    {
        (string replaced, string expired) = (await Search(ben), await Search(ben));
        // Ben's second search has replaced his first token, and this step makes the second one too
        // old. Ada searches afterwards, so her token is still fresh.
        server.Clock.Advance(BattleTickets.Lifetime);
        string token = await Search(ada);
        using ClientWebSocket searching = await Open();
        // The packet goes out as two fragments, cut after 42["join", and the server has to put
        // them together before it reads them.
        await Send(searching, Join(token)[..9], isWhole: false);
        await Send(searching, Join(token)[9..]);
        // The answer to this packet is the first one to arrive, so the join before it was not
        // rejected. From here on Ada's token is in use, which is why it gets CannotJoin in the
        // cases below.
        await Send(searching, "40/elsewhere,");
        Assert.Equal("""44/elsewhere,{"message":"Invalid namespace"}""", await Receive(searching));

        (string Packet, RejectCode Code)[] cases =
        [
            (Join("guessed"), RejectCode.UnknownToken), (Join(replaced), RejectCode.UnknownToken), (Join(expired), RejectCode.ExpiredToken),
            (Join(token), RejectCode.CannotJoin), ("""42["heartbeat","{}"]""", RejectCode.NotJoined),
            ("""42["join","{\"token\":null}"]""", RejectCode.BadParameters), ("42[oops", RejectCode.BadParameters),
        ];
        foreach ((string packet, RejectCode code) in cases)
        {
            using ClientWebSocket wire = await Open();
            await Send(wire, packet);
            Assert.StartsWith($$"""42["reject",{"code":{{(int)code}},""", await Receive(wire));
            // After the reason comes 41, the packet that disconnects a Socket.IO client from its
            // namespace.
            Assert.Equal("41", await Receive(wire));
        }

        Reply inLine = await ada.Ask("MusicBattle.startSearch");
        Assert.Equal((ResponseCode.SearchIsOpen, 1), (inLine.Code, (int)inLine.Push("waitingSearch")[0]!));
        // The restart ends the search that was still open, so Ada gets a new token where she was
        // refused before.
        await server.Restart();
        await Search(ada);
    }

    [Fact]
    public async Task WhoFloodsTheWireIsCutAndTheOpponentIsNot()
    {
        (ClientWebSocket flooding, ClientWebSocket opponent) = await Matched();

        // Each event is passed on, and would fill the queue of an opponent who reads slowly.
        int passedOn = 0;
        // The sender hears its own events too, so each "loading" read here stands for one that was
        // passed on. The loop ends at the rejection, or after 1000 events if none comes.
        do
            await Send(flooding, Loading(0.5));
        while (await Await(flooding, "loading", "reject") == "loading" && ++passedOn < 1000);
        Assert.InRange(passedOn, 50, 500);
        // Await reads past the queued "loading" events, so hearing this one shows that the
        // opponent's wire is still open.
        await Await(opponent, "leavePlayer");
    }

    [Fact]
    public async Task WhoEndsASearchWhileNothingCanBeWrittenStopsNoBattleAndMaySearchAgain()
    {
        (ClientWebSocket one, ClientWebSocket other) = await Matched();
        PlayerClient eve = await server.Seasoned();
        using (ClientWebSocket wire = await Joined(await Search(eve)))
        {
            // Once this is answered, the server has also read the join sent before it, so Eve is
            // searching when the trigger is set.
            await Send(wire, "40/elsewhere,");
            await Receive(wire);
            // The trigger makes updates of battleTickets fail. The end of this block then closes
            // Eve's wire, and the end of her search can't be written.
            server.Do(eve, static call => call.Database.Execute(
                "CREATE TEMP TRIGGER full BEFORE UPDATE ON battleTickets BEGIN SELECT RAISE(ABORT, 'Full'); END"));
        }
        await server.Fails();
        await Task.WhenAll(Send(one, Loading(1)), Send(other, Loading(1)));
        await Task.WhenAll(Await(one, "start"), Await(other, "start"));

        server.Do(eve, static call => call.Database.Execute("DROP TRIGGER full"));
        // The server needs a moment to write what failed before, so the test asks again every 100
        // ms, for about five seconds at most.
        for (int beat = 0; beat < 50 && (await eve.Ask("MusicBattle.startSearch")).Code == ResponseCode.SearchIsOpen; beat++)
            await Task.Delay(100);
        await Search(eve);
    }

    /// <summary>
    /// The argument is JSON within JSON: the object becomes a string first, and that string is the
    /// second element of the array.
    /// </summary>
    static string Join(string token) => "42" + JsonSerializer.Serialize<string[]>(["join", JsonSerializer.Serialize(new { token })]);

    /// <summary>
    /// Here the argument is a plain object and not a string as in Join, so the tests send both
    /// forms.
    /// </summary>
    static string Loading(double progress) => $$$"""42["heartbeat",{"status":"loading","loading":{"progress":{{{progress}}}}}]""";

    static async Task<string> Search(PlayerClient player) =>
        (string)(await player.Ask("MusicBattle.startSearch")).Succeeded().Result["token"]!;

    async Task<ClientWebSocket> Open()
    {
        var wire = new ClientWebSocket { Options = { Proxy = null } };
        wires.Add(wire);
        await wire.ConnectAsync(new Uri($"ws://{server.Address.Authority}/socket.io/?EIO=4&transport=websocket"), default);
        // The order is set by the protocol: the server opens with 0, the client connects with 40,
        // and the server confirms with 40. Both answers are read here, so that the next Receive
        // gets the first packet after the handshake.
        Assert.StartsWith("""0{"sid":""", await Receive(wire));
        await Send(wire, "40");
        Assert.StartsWith("""40{"sid":""", await Receive(wire));
        return wire;
    }

    /// <summary>Ada and Ben, in a battle that hasn't started.</summary>
    async Task<(ClientWebSocket Ada, ClientWebSocket Ben)> Matched()
    {
        string[] tokens = [await Search(ada), await Search(ben)];
        // These wires hear that a match was made and close at the end of the block. The same
        // tokens then join again, this time for the battle.
        using (ClientWebSocket first = await Joined(tokens[0]), second = await Joined(tokens[1]))
            await Task.WhenAll(Await(first, "matched"), Await(second, "matched"));
        (ClientWebSocket one, ClientWebSocket other) = (await Joined(tokens[0]), await Joined(tokens[1]));
        await Task.WhenAll(Await(one, "players"), Await(other, "players"));
        return (one, other);
    }

    async Task<ClientWebSocket> Joined(string token)
    {
        ClientWebSocket wire = await Open();
        // Nothing waits for an answer here, so callers learn from the next packet whether the join
        // was accepted.
        await Send(wire, Join(token));
        return wire;
    }

    /// <summary>
    /// Reads until one of the named events arrives and returns its name. Other packets are dropped,
    /// so events must be awaited in the order they are sent. The closing quote is part of the
    /// comparison, so "play" does not match "players".
    /// </summary>
    static async Task<string> Await(ClientWebSocket wire, params string[] names)
    {
        while (true)
        {
            string packet = await Receive(wire);
            // 2 is the ping of Engine.IO and 3 its pong. A client that doesn't answer is taken for
            // gone.
            if (packet == "2")
                await Send(wire, "3");
            if (Array.Find(names, name => packet.StartsWith($"42[\"{name}\"")) is { } heard)
                return heard;
        }
    }

    static Task Send(ClientWebSocket wire, string text, bool isWhole = true) =>
        wire.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, isWhole, CancellationToken.None);

    /// <summary>
    /// Reads once, up to 4096 bytes, so a packet must fit into that. If nothing arrives within a
    /// minute, a TimeoutException ends the test.
    /// </summary>
    static async Task<string> Receive(ClientWebSocket wire)
    {
        byte[] buffer = new byte[4096];
        return Encoding.UTF8.GetString(buffer, 0, (await wire.ReceiveAsync(buffer, default).WaitAsync(TimeSpan.FromMinutes(1))).Count);
    }
}
