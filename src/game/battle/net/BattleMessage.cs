using System.Text.Json;
using Glimmerix.Net;

namespace Glimmerix.Battle;

/// <summary>Reads an event of a battle server. Invalid data throws an <see cref="Unreadable"/>.</summary>
sealed class BattleMessage(string name, Dictionary<string, object?> data)
{
    /// <summary>Thrown for invalid data. The message names the event and what is wrong with it.</summary>
    public sealed class Unreadable(string message) : Exception(message);

    public Dictionary<string, object?> Data => data;

    /// <summary>The whole payload as compact JSON.</summary>
    public string Log => JsonSerializer.Serialize(data);

    /// <param name="quotes">Whether the error text ends with the payload.</param>
    public T Read<T>(string key, bool quotes = true) =>
        BattleMessageReader.Read<T>(data, key, out string problem) is { } value && problem.Length == 0
            ? value
            : throw Fault($"{key} {problem}", quotes);

    public bool IsNull(string key) => data.GetValueOrDefault(key) is null;

    /// <param name="kind">What the error text calls one of these records.</param>
    /// <param name="count">How many records there have to be.</param>
    public List<T> Records<T>(string key, string kind, int? count = null) where T : IBattleRecord, new()
    {
        IReadOnlyList<object?> list = Read<IReadOnlyList<object?>>(key);
        if (count is { } wanted && list.Count != wanted)
            throw Fault($"{kind} list count : {list.Count}");

        return
        [
            .. list.Select(element => BattleMessageReader.Record<T>(element, out string log) is var record && log.Length == 0
                ? record
                : throw Fault($"{kind} info is invalid : \n{log}")),
        ];
    }

    /// <summary>The server's "reject" event as a reject record, which always has the texts "message" and "customMessage".</summary>
    public Dictionary<string, object?> AsReject()
    {
        int code = Read<int>("code");
        bool disconnect = Read<bool>("disconnect");
        return new(data) { ["disconnect"] = disconnect, ["message"] = Log, ["customMessage"] = ApiExceptControl.Except_SocketIO(code) };
    }

    /// <summary>Whether a reject record ends the connection.</summary>
    public static bool Disconnects(Dictionary<string, object?> reject) => reject.GetValueOrDefault("disconnect") is true;

    public Unreadable Fault(string what, bool quotes = true) =>
        new(quotes ? $"[{name}] {what}\n\n{Log}" : $"[{name}] {what}");
}
