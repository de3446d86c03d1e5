using System.Text.Json.Nodes;

namespace Glimmerix.Net;

/// <summary>A judged note, as a player reports it during a battle.</summary>
/// <param name="cardIndex">The object id of the card that scored it.</param>
/// <param name="status">The judgement.</param>
public sealed record PVPNoteInfo(
    int no, long cardIndex, int score, float posX, float posY, float distance, int status, int touchID, long time)
{
    public PVPNoteInfo(IReadOnlyDictionary<string, object?> data) : this(new BattleMessageReader("note", data)) { }

    PVPNoteInfo(BattleMessageReader reader) : this(
        reader.Read<int>("no"), reader.Read<long>("cardObjectID"), reader.Read<int>("score"), reader.Read<float>("posX"),
        reader.Read<float>("posY"), reader.Read<float>("distance"), reader.Read<int>("status"), reader.Read<int>("touchID"),
        reader.Read<long>("time"))
    { }

    public JsonObject ToJObject() => new()
    {
        ["no"] = no,
        ["cardObjectID"] = cardIndex,
        ["score"] = score,
        ["posX"] = posX,
        ["posY"] = posY,
        ["distance"] = distance,
        ["status"] = status,
        ["touchID"] = touchID,
        ["time"] = time,
    };
}
