/*
 * Fills a player, with cards and items, from a battle message's dictionary. Each SetData reads its
 * members through its own BattleMessageReader and returns the collected faults, so an empty text
 * means a sound record. The player's reader creates the nested records and calls their SetData in
 * turn.
 */
namespace Glimmerix.Net;

/// <summary>One of the two players of a battle.</summary>
public sealed class PVPPlayerInfo : IBattleRecord
{
    public long owner { get; set; }
    public string? nickName { get; set; }
    public int profileImage { get; set; }

    /// <summary>The code of the player's special mark.</summary>
    public int special { get; set; }
    public int win { get; set; }
    public int draw { get; set; }
    public int lose { get; set; }
    public int disconnected { get; set; }
    public int rank { get; set; }
    public float rate { get; set; }
    /// <summary>
    /// Refilled in place by SetData, so whoever holds this list sees its content change with the
    /// next message.
    /// </summary>
    public List<PVPCardInfo> cards { get; } = [];
    public List<PVPItemInfo> items { get; } = [];

    /// <summary>
    /// Can be called again on the same object. A member whose conversion fails is set to 0 or null
    /// rather than keeping its old value.
    /// </summary>
    public string SetData(IReadOnlyDictionary<string, object?> data)
    {
        BattleMessageReader reader = new("player", data);
        owner = reader.Read<long>("owner");
        nickName = reader.Read<string>("nickName");
        profileImage = reader.Read<int>("profileImage");
        special = reader.Read<int>("special");
        win = reader.Read<int>("win");
        draw = reader.Read<int>("draw");
        lose = reader.Read<int>("lose");
        disconnected = reader.Read<int>("disconnected");
        rank = reader.Read<int>("rank");
        rate = reader.Read<float>("rate");
        // A card with an unreadable level is left out, and the log gets "[player] card info is
        // invalid : " followed by "[card] level is invalid" on the next line.
        reader.ReadList("cards", "card", cards);
        // Items are optional, and their absence is no fault. Clearing comes first because
        // ReadList, which also clears, doesn't run without them, and old items would remain.
        items.Clear();
        if (data.ContainsKey("items"))
            reader.ReadList("items", "item", items);
        return reader.Log;
    }
}

public sealed class PVPCardInfo : IBattleRecord
{
    public long objectID { get; set; }
    public int cardID { get; set; }
    public int grade { get; set; }
    public int level { get; set; }
    public int score { get; set; }

    /// <summary>
    /// One fault is enough for ReadList to drop the whole card, so the list can be shorter than the
    /// one sent.
    /// </summary>
    public string SetData(IReadOnlyDictionary<string, object?> data)
    {
        BattleMessageReader reader = new("card", data);
        objectID = reader.Read<long>("objectID");
        cardID = reader.Read<int>("cardID");
        grade = reader.Read<int>("grade");
        level = reader.Read<int>("level");
        score = reader.Read<int>("score");
        return reader.Log;
    }
}

/// <summary>An item slot and how far it is charged.</summary>
public sealed class PVPItemInfo : IBattleRecord
{
    public int index { get; set; }
    public int code { get; set; }
    public int level { get; set; }
    public float gauge { get; set; }
    public int status { get; set; }

    /// <summary>
    /// The slot comes from the message's index, not from the place in the list, which shifts when a
    /// faulty item is left out.
    /// </summary>
    public string SetData(IReadOnlyDictionary<string, object?> data)
    {
        BattleMessageReader reader = new("item", data);
        index = reader.Read<int>("index");
        code = reader.Read<int>("code");
        level = reader.Read<int>("level");
        gauge = reader.Read<float>("gauge");
        status = reader.Read<int>("status");
        return reader.Log;
    }
}
