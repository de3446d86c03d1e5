using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Glimmerix.Net;

namespace Glimmerix.Tests.Net;

public class RecordTests
{
    static readonly Type[] tableRows =
    [
        .. typeof(IAsset).Assembly.GetTypes().Where(type => !type.IsAbstract && type != typeof(CardIntensifyData)
            && (type.IsAssignableTo(typeof(IAsset)) || type.IsAssignableTo(typeof(IAsset32)) || type.IsAssignableTo(typeof(IAsset64)))),
        typeof(EventSelectCardData),
    ];

    public static IEnumerable<TheoryDataRow<Type, string>> FullReplies()
    {
        foreach ((string name, JsonNode? reply) in JsonNode.Parse(Replies.OfEveryRecord)!.AsObject())
            yield return new(typeof(IAsset).Assembly.GetType("Glimmerix.Net." + name, throwOnError: true)!, reply!.ToJsonString());

        foreach (Type row in tableRows)
            yield return new(row, FullRow(row).ToJsonString());
    }

    [Theory]
    [InlineData(5000L, 3000L, 1, 1)]
    [InlineData(3000L, 5000L, 0, 0)]
    [InlineData(5000L, null, 1, 0)]
    [InlineData(null, 5000L, 0, 1)]
    public void OfTwoFiguresOfAKindTheOneThatEndsFirstCounts(long? first, long? second, int ones, int anothers)
    {
        StatisticsInfo[] figures = [new() { type = 1, value = 0, endAt = first }, new() { type = 1, value = 1, endAt = second }];
        Assert.Equal(ones, StatisticsInfo.ByType(figures, endless: -1).Values.Single().value);
        Assert.Equal(anothers, StatisticsInfo.ByType(figures, endless: long.MaxValue).Values.Single().value);
    }

    [Theory, MemberData(nameof(FullReplies))]
    public void ReadsAReplyInEveryFormAServerMayGiveIt(Type record, string json)
    {
        JsonObject reply = JsonNode.Parse(json)!.AsObject();
        JsonObject blank = Read([]);
        JsonObject full = Read(reply);

        Assert.Empty(full.Where(member => JsonNode.DeepEquals(member.Value, blank[member.Key])).Select(member => member.Key));
        AssertSame(blank, Read(Change(reply, _ => null)));
        AssertSame(blank, Read(Change(reply, value => value.GetValueKind() == JsonValueKind.String ? new JsonObject() : "?")));
        AssertSame(full, Read(Change(reply, value => value is JsonObject or JsonArray ? value.DeepClone() : value.ToString())));
        reply["addedLater"] = new JsonArray(1, "x", null);
        AssertSame(full, Read(reply));

        JsonObject Read(JsonObject from) =>
            JsonSerializer.SerializeToNode(from.Deserialize(record, WireJson.Options), record, WireJson.Options)!.AsObject();
    }

    [Theory]
    [InlineData("""[{"storeCode":1,"quantity":2,"endDate":3}]""", "member AvailablePopupStore.count (the server sends quantity)")]
    [InlineData("""[{"storeCode":1,"count":2,"endDate":3,"addedLater":4},{"storeCode":1}]""")]
    public void AMemberThatTheServerCallsOtherwiseIsTold(string reply, params string[] told)
    {
        var noted = new List<string>();
        Engine.Missing.Noted += noted.Add;
        WireJson.Read<List<AvailablePopupStore>>(JsonNode.Parse(reply));
        Engine.Missing.Noted -= noted.Add;
        Assert.Equal(told, noted);
    }

    [Fact]
    public void ACardsUpgradeStepsStandInTheirOrder()
    {
        CardIntensifyData row = WireJson.Parse<CardIntensifyData[]>(
            """[{"code":3,"C1":0.5,"C1Price":"100","addedLater":{},"B1":0.25,"R100Price":7,"R100":1,},]""")!.Single();
        Assert.Equal((3, 120), (row.code, row.steps.Length));
        Assert.Equal([(0.5, 100), (0.25, 0), (1, 7)], new[] { 0, 5, 119 }.Select(step => (row.steps[step].rate, row.steps[step].price)));
    }

    [Fact]
    public void AnInfoCardKeepsTheBestCardOfEachArtist()
    {
        CardInfo[] cards =
        [
            new() { cardID = 11, cardGrade = 1, cardLevel = 1 }, new() { cardID = 21, cardGrade = 0, cardLevel = 1 },
            new() { cardID = 12, cardGrade = 3, cardLevel = 3 }, new() { cardID = 13, cardGrade = 3, cardLevel = 5 },
            new() { cardID = 14, cardGrade = 3, cardLevel = 5 }, new() { cardID = 99, cardGrade = 4, cardLevel = 9 },
        ];
        List<CardInfo> best = PlayerInfo.BestOfEachArtist(cards, card => card.cardID == 99 ? null : card.cardID / 10);
        Assert.Equal([13, 21], best.Select(card => card.cardID));

        PlayerInfo empty = new(new PlayerInfo());
        Assert.Equal((-1, "", 0), (empty.repThemeCode, empty.stateMsg, empty.repThemeCardList!.Count));
    }

    [Fact]
    public void ANewerRankingReplacesScoresAndKeepsTheBest()
    {
        MusicRank rank = Rank((1, 500, 10), (2, 400, 10), (3, 300, 10)), newer = Rank((1, 100, 11), (2, 900, 9), (4, 400, 12));
        rank.Migrate(rank, 3);
        rank.Migrate(newer, 3);
        Assert.Equal([(4, 400), (2, 400), (3, 300)], rank.ranking.Select(item => (item.objectID, item.highscore)));

        static MusicRank Rank(params (long Player, int Score, long At)[] items) => new()
        {
            ranking = [.. items.Select(item => new MusicRank.Item { objectID = item.Player, highscore = item.Score, updatedAt = item.At })],
        };
    }

    static void AssertSame(JsonObject expected, JsonObject actual) => Assert.Equal(expected.ToJsonString(), actual.ToJsonString());

    static JsonObject Change(JsonObject reply, Func<JsonNode, JsonNode?> change) =>
        new(reply.Select(member => KeyValuePair.Create(member.Key, change(member.Value!))));

    static JsonObject FullRow(Type row) =>
        new(row.GetMembers()
            .Select(member => (member.Name, Type: (member as PropertyInfo)?.PropertyType ?? (member as FieldInfo)?.FieldType))
            .Where(member => member.Type != null)
            .Select(member => KeyValuePair.Create(member.Name, Sample(member.Type!))));

    static JsonNode? Sample(Type type) =>
        type.IsArray ? new JsonArray(Sample(type.GetElementType()!))
        : type == typeof(string) ? "text"
        : (Nullable.GetUnderlyingType(type) ?? type) == typeof(bool) ? true
        : 7;
}
