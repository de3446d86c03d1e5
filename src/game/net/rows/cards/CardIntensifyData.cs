using System.Text.Json;
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>What upgrading a card gives and costs, by the card that is spent on it.</summary>
[JsonConverter(typeof(Reader))]
public sealed class CardIntensifyData : IAsset
{
    /// <summary>
    /// One step for each kind of card spent: C1 to C5, B1 to B5, A1 to A5, S1 to S5, R1 to R100.
    /// The table holds each as two columns, the rate under the step's name and the price under that name and "Price".
    /// </summary>
    public Step[] steps { get; } = new Step[stepNames.Length];

    public struct Step
    {
        public double rate;
        public int price;
    }

    static readonly string[] stepNames =
    [
        .. from grade in "CBAS" from level in Enumerable.Range(1, 5) select $"{grade}{level}",
        .. from level in Enumerable.Range(1, 100) select $"R{level}",
    ];

    sealed class Reader : JsonConverter<CardIntensifyData>
    {
        static readonly Dictionary<string, int> indexOfStep = stepNames.Index().ToDictionary(step => step.Item, step => step.Index);

        public override CardIntensifyData? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject)
            {
                reader.Skip();
                return null;
            }

            CardIntensifyData row = new();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                string column = reader.GetString()!;
                reader.Read();
                if (column == nameof(code))
                    row.code = JsonSerializer.Deserialize<short>(ref reader, options);
                else if (indexOfStep.TryGetValue(column, out int index))
                    row.steps[index].rate = JsonSerializer.Deserialize<double>(ref reader, options);
                else if (column.EndsWith("Price") && indexOfStep.TryGetValue(column[..^"Price".Length], out index))
                    row.steps[index].price = JsonSerializer.Deserialize<int>(ref reader, options);
                else
                    reader.Skip();
            }

            return row;
        }

        public override void Write(Utf8JsonWriter writer, CardIntensifyData row, JsonSerializerOptions options) =>
            throw new NotSupportedException("Table rows are only read.");
    }
}
