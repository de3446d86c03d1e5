using System.Text.Json.Nodes;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.Rewards;

/// <summary>What missions count. Several missions can use the same row.</summary>
public static class MissionDetailControl
{
    public sealed class Data(MissionDetailData data)
    {
        public MissionType Type => data.type;

        /// <summary>For missions without conditions of their own.</summary>
        public MissionConditions Conditions { get; } =
            new(string.IsNullOrEmpty(data.conditionScript) ? null : JsonNode.Parse(data.conditionScript) as JsonObject);
    }

    static readonly ContentTable<short, MissionDetailData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static Data? GetData(short code) => table.Find(code);
}

/// <summary>Which songs count for a mission. Values are -1 if the mission doesn't restrict them.</summary>
public sealed class MissionConditions(JsonObject? script)
{
    public int Group => Read("group");
    public int Music => Read("music");
    public int Difficult => Read("difficult");

    int Read(string name) => WireJson.Read<int?>(script?[name]) ?? -1;
}
