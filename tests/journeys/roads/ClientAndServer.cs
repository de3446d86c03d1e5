using System.Reflection;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Tests;

/// <summary>The game and its local server share no code, and still have to know the same calls and tables.</summary>
public sealed class ClientAndServer
{
    /// <summary>Never sent: Apple's sign-in fails on a desktop before its first call, and no arena is held.</summary>
    static readonly string[] unanswered =
    [
        "Account.checkAppleID", "Account.deleteAppleTokenData",
        "Arena.getArenaData", "Arena.getArenaReward", "Arena.getDailyMic", "Arena.stageComplete",
    ];

    /// <summary>The languages are built into the game, and update notices come by a call: nobody reads their table.</summary>
    static readonly string[] unsent = [nameof(Storage.LanguageData), nameof(UpdateNoticeData)];

    /// <summary>Queues each command once with empty arguments, and takes it back before it is sent.</summary>
    static List<string> CallsOfTheClient()
    {
        Client.isRefreshAccessToken = true;
        foreach (MethodInfo command in typeof(ICommand).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(ICommand)))
            .SelectMany(static area => area.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)))
            command.Invoke(null, Array.ConvertAll(command.GetParameters(), static parameter => Empty(parameter.ParameterType)));

        var queue = (IEnumerable<Client.NetworkHandler>)typeof(Client)
            .GetField("handlerQueue", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(Client.instance)!;
        List<string> calls = [.. queue.Select(static call => $"{call.request.clazz}.{call.request.method}").Distinct()];
        Client.instance.stopAll();
        return calls;

        static object? Empty(Type type) =>
            type == typeof(string) ? ""
            : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
            : type is { IsInterface: true, GenericTypeArguments: [var item] } ? Array.CreateInstance(item, 0)
            : type.GetConstructor([])?.Invoke(null);
    }

    [Fact]
    public void TheServerAnswersWhatTheClientSendsAndNothingElse()
    {
        using var game = GameRun.Seasoned();
        List<string> sent = CallsOfTheClient();
        Assert.Equal(unanswered, sent.Except(TestServer.CallsAnswered).Order());

        // The practice store asks the player before it calls, and has journeys of its own.
        Assert.Equal(
            ["Platform.giveInTests", "PracticeStore.confirm", "PracticeStore.pay", "PracticeStore.start"],
            TestServer.CallsAnswered.Except(sent).Order());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5 * 365)]
    public void EveryTableThatTheClientOpensHasRows(int daysLater)
    {
        using var game = GameRun.NewPlayer();
        game.ComeBackAfter(TimeSpan.FromDays(daysLater));
        game.ReachLobby();
        Assert.Equal(
            unsent, DataTable.All.Where(static table => table.Open != null && Rows(table) == 0).Select(static table => table.Name));

        static int Rows(DataTable table)
        {
            if (!File.Exists(table.FilePath))
                return 0;

            Util.GZipCompressor.Decompress(File.ReadAllBytes(table.FilePath), out string text);
            return System.Text.Json.Nodes.JsonNode.Parse(CipherSimple.decrypt(text)!)!.AsArray().Count;
        }
    }
}
