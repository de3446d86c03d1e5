using System.Text.Json.Nodes;
using Dapper;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>A player before the store's till, with just the money that a test gives them.</summary>
sealed record Customer(RunningServer Server, PlayerClient Client)
{

    /// <summary>What is sold for a week or a month has the codes after these.</summary>
    public const int ThisWeek = 2140, ThisMonth = 1260;

    public static async Task<Customer> Join(RunningServer server, string money = "", string name = "Mina")
    {
        var customer = new Customer(server, await PlayerClient.Join(server, name));
        customer.Do(call =>
        {
            foreach ((Goods goods, int quantity) in Wallet.Open(call.Database, call.Player))
                Wallet.Take(
                call.Database, call.Player, quantity, goods);
            call.Give("", money.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Reward.Parse));
            call.Database.Execute("DELETE FROM messages WHERE player = @Player", new { call.Player });
        });
        return customer;
    }

    /// <summary>Such as "Diamond 5, FreeDiamond 20": all but the headphones that come with time.</summary>
    public string Money => Server.Do(Client, call => string.Join(", ", Wallet.Open(call.Database, call.Player)
        .Where(purse => purse.Value > 0 && purse.Key != Goods.FreeHeadphone).Select(purse => $"{purse.Key} {purse.Value}").Order()));

    public int CardCount => Server.Do(Client, call => Cards.Count(call.Database, call.Player));

    public List<Message> Post => Server.Do(Client, call => Messages.Fetch(call).Where(message => message.Goods is not null).ToList());

    public void Do(Action<Call> work) => Server.Do(Client, work);

    public Task<Reply> Ask(string method, params object?[] arguments) =>
        Client.Ask(method.Contains('.') ? method : $"Store.{method}", arguments);

    public async Task<ResponseCode> Code(string method, params object?[] arguments) => (await Ask(method, arguments)).Code;

    public async Task<JsonNode> Result(string method, params object?[] arguments) => (await Ask(method, arguments)).Succeeded().Result;

    public void FillCards() =>
        Do(call => call.Give("", new Reward(Goods.NormalPack, Players.CardSlots(call) - Cards.Count(call.Database, call.Player))));

    /// <summary>Signs in again, without the post that this brings.</summary>
    public async Task ComeBackAfter(TimeSpan absence)
    {
        Server.Clock.Advance(absence);
        long last = Server.Do(Client, call => call.Database.ExecuteScalar<long>("SELECT IFNULL(MAX(id), 0) FROM messages"));
        await Client.SignIn();
        Do(call => call.Database.Execute("DELETE FROM messages WHERE id > @last", new { last }));
    }

    /// <summary>Opens an order of a kind such as "buyDiamond", and pays it in the practice store.</summary>
    public async Task<(long Order, string Receipt, string Transaction)> Pay(string kind, int code, string sku, bool waits = false)
    {
        long order = (long)await Result($"{kind}Begin", code, "1.0.0", 2);
        JsonNode purchase = await Result("PracticeStore.pay", sku, $"{order}", waits);
        JsonNode payload = JsonNode.Parse((string)JsonNode.Parse((string)purchase["receipt"]!)!["Payload"]!)!;
        return (order, (string)payload["json"]!, (string)purchase["transactionID"]!);
    }

    /// <summary>Buys something for money, and returns the reply to the receipt.</summary>
    public async Task<Reply> BuyForCash(string kind, int code, string sku)
    {
        (long order, string receipt, string transaction) = await Pay(kind, code, sku);
        Reply reply = (await Ask($"{kind}Check", order, receipt, 2)).Succeeded();
        await Result("PracticeStore.confirm", transaction);
        return reply;
    }
}
