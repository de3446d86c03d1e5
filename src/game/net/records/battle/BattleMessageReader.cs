namespace Glimmerix.Net;

/// <summary>A record in a battle server's message. Reading it returns a line for each fault, or an empty text.</summary>
interface IBattleRecord
{
    string SetData(IReadOnlyDictionary<string, object?> data);
}

/// <summary>Reads a message member by member. It continues after missing or unreadable members.</summary>
sealed class BattleMessageReader(string prefix, IReadOnlyDictionary<string, object?> data)
{
    readonly List<string> problems = [];

    public string Log => string.Join('\n', problems);

    public T? Read<T>(string key)
    {
        T? value = Read<T>(data, key, out string problem);
        if (problem.Length > 0)
            problems.Add($"[{prefix}] {key} {problem}");
        return value;
    }

    /// <param name="problem">Empty when the member could be read.</param>
    public static T? Read<T>(IReadOnlyDictionary<string, object?> data, string key, out string problem)
    {
        try
        {
            return data.Parse<T>(key, out problem);
        }
        catch (Exception error) when (error is InvalidCastException or FormatException or OverflowException)
        {
            problem = "is invalid";
            return default;
        }
    }

    /// <param name="log">Empty when the element of a list is a sound record.</param>
    public static T Record<T>(object? element, out string log) where T : IBattleRecord, new()
    {
        T record = new();
        log = element is IReadOnlyDictionary<string, object?> members ? record.SetData(members) : "is no object";
        return record;
    }

    /// <summary>Clears a list and fills it with the records of a member. Faulty records are left out.</summary>
    public void ReadList<T>(string key, string kind, List<T> list) where T : IBattleRecord, new()
    {
        list.Clear();
        foreach (object? element in Read<IReadOnlyList<object?>>(key) ?? [])
        {
            T record = Record<T>(element, out string log);
            if (log.Length == 0)
                list.Add(record);
            else
                problems.Add($"[{prefix}] {kind} info is invalid : \n{log}");
        }
    }
}
