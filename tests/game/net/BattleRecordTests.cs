/*
 * Checks how battle messages, given as dictionaries, are read into typed records. `SetData` takes
 * over what it can and returns its complaints as text, so an empty string means that the whole
 * message was sound.
 */
using Glimmerix.Net;

namespace Glimmerix.Tests.Net;

public class BattleRecordTests
{
    /// <summary>
    /// Each access builds a new dictionary, so a test can spoil its copy without touching the
    /// others.
    /// </summary>
    static Dictionary<string, object?> Card => new() { ["objectID"] = 5L, ["cardID"] = 7L, ["grade"] = 2L, ["level"] = 3L, ["score"] = 4L };

    static Dictionary<string, object?> Player => new()
    {
        ["owner"] = 1L, ["nickName"] = "Ari", ["profileImage"] = 2L, ["special"] = 0L, ["win"] = 3L, ["draw"] = 4L, ["lose"] = 5L,
        ["disconnected"] = 6L, ["rank"] = 7L, ["rate"] = 0.5, ["cards"] = new List<object?> { Card },
    };

    [Fact]
    public void ASoundMessageIsReadWithoutAWord()
    {
        PVPPlayerInfo player = new();
        Assert.Equal("", player.SetData(Player));
        Assert.Equal(("Ari", 0.5f, 4, 0), (player.nickName, player.rate, player.cards.Single().score, player.items.Count));
        // Reading into the same player again has to replace the cards, not add to them. The
        // missing "items" is no fault and gives an empty list.
        Assert.Equal("", player.SetData(Player));
        Assert.Single(player.cards);
    }

    [Fact]
    public void EveryFaultOfAMessageIsNamed()
    {
        // A null or a wrong type is reported as "invalid", a missing key as "invalid key". Of the
        // three cards only the untouched one is kept.
        Dictionary<string, object?> card = Card, message = Player;
        card.Remove("score");
        card["level"] = null;
        message["win"] = "many";
        message["cards"] = new List<object?> { card, Card, "card" };
        message["items"] = 5L;
        PVPPlayerInfo player = new();

        // The faults of a card follow the player's line that announces them.
        Assert.Equal(
            """
            [player] win is invalid
            [player] card info is invalid : 
            [card] level is invalid
            [card] score is invalid key
            [player] card info is invalid : 
            is no object
            [player] items is invalid
            """, player.SetData(message));
        Assert.Equal(7, player.cards.Single().cardID);
    }

    [Fact]
    public void ARewardKeepsWhatItGrants()
    {
        // Without "item" the field keeps its default. The 5 in the context is no object, so null
        // takes its place and the list keeps its length.
        PVPRewardInfo reward = new();
        Dictionary<string, object?> message = new() { ["tag"] = "win", ["quantity"] = 2L, ["context"] = new List<object?> { Card, 5L } };
        string log = reward.SetData(message);
        Assert.Equal("[reward info] item is invalid key", log);
        Assert.Equal(PaymentCategory.CARD_PACK_NORMAL, reward.item);
        Assert.Equal("""[{"objectID":5,"cardID":7,"grade":2,"level":3,"score":4},null]""", reward.context!.ToJsonString());
    }
}
