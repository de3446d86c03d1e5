/*
 * Turns loosely typed battle messages into records. Each SetData wraps the dictionary in a new
 * BattleMessageReader, reads one key per property into the same object, and returns the reader's
 * Log. A key has to match the message's spelling, as nothing else ties it to the property.
 */
using System.Text.Json;

namespace Glimmerix.Net;

/// <summary>What a player had at the end of a battle.</summary>
public sealed class PVPResultInfo : IBattleRecord
{
    public long owner { get; set; }
    public int miss { get; set; }
    public int good { get; set; }
    public int perfect { get; set; }
    public int sperfect { get; set; }
    public int score { get; set; }
    public int bonusScore { get; set; }
    public long time { get; set; }

    public string SetData(IReadOnlyDictionary<string, object?> data)
    {
        BattleMessageReader reader = new("result info", data);
        owner = reader.Read<long>("owner");
        miss = reader.Read<int>("miss");
        good = reader.Read<int>("good");
        perfect = reader.Read<int>("perfect");
        sperfect = reader.Read<int>("sperfect");
        score = reader.Read<int>("score");
        bonusScore = reader.Read<int>("bonusScore");
        time = reader.Read<long>("time");
        // Log is taken after the last Read, so a new field's Read belongs above this line.
        return reader.Log;
    }
}

/// <summary>A player whose rank a battle changed.</summary>
public sealed class PVPShortUserInfo : IBattleRecord
{
    public long owner { get; set; }
    public string? nickName { get; set; }
    public int profileImage { get; set; }
    public int win { get; set; }
    public int draw { get; set; }
    public int lose { get; set; }
    public int rank { get; set; }

    public string SetData(IReadOnlyDictionary<string, object?> data)
    {
        BattleMessageReader reader = new("short user info", data);
        owner = reader.Read<long>("owner");
        nickName = reader.Read<string>("nickName");
        profileImage = reader.Read<int>("profileImage");
        win = reader.Read<int>("win");
        draw = reader.Read<int>("draw");
        lose = reader.Read<int>("lose");
        rank = reader.Read<int>("rank");
        return reader.Log;
    }
}

/// <summary>A reward that a battle server grants itself.</summary>
public sealed class PVPRewardInfo : RecentProvide, IBattleRecord
{
    public string SetData(IReadOnlyDictionary<string, object?> data)
    {
        BattleMessageReader reader = new("reward info", data);
        tag = reader.Read<string>("tag");
        // The cast isn't range-checked: a number without a PaymentCategory member is kept as an
        // unnamed value.
        item = (PaymentCategory)reader.Read<int>("item");
        quantity = reader.Read<int>("quantity");
        // Starting from an empty collection makes a second call replace the earlier entries
        // instead of adding to them.
        context = [];
        // A null list counts as empty. An element that isn't a dictionary becomes null instead of
        // being dropped, so positions hold: a dictionary followed by the number 5 gives two
        // entries, a JSON node and null.
        foreach (object? element in reader.Read<IReadOnlyList<object?>>("context") ?? [])
            context.Add(element is IReadOnlyDictionary<string, object?> ? JsonSerializer.SerializeToNode(element) : null);
        return reader.Log;
    }
}
