using System.Text;
using System.Text.Json;
using Glimmerix.Net;
using Microsoft.VisualBasic.FileIO;

namespace Glimmerix.Storage;

public static class TypeUtility
{
    /// <summary>What comes next in a row's JSON: a member from the next cell, or the beginning or end of a list or object.</summary>
    public readonly record struct CsvToJsonParseInfo(string key, CsvToJsonParseInfo.TYPE type)
    {
        public enum TYPE
        {
            /// <summary>The cell as it stands: a number, true or false.</summary>
            Plain,
            String,
            ArrayOpen,
            ArrayClose,
            ObjectOpen,
            ObjectClose,
        }
    }

    /// <summary>When a row is shown, moved on this device by some seconds at either end.</summary>
    public static Term ToTerm(this ITiming thiz, int clientStartOffsetSeconds, int clientEndOffsetSeconds) =>
        new(thiz.timeStartAt, thiz.timeEndAt, clientStartOffsetSeconds, clientEndOffsetSeconds);

    /// <summary>
    /// Turns a packaged table into a JSON array with an object for each row. An empty cell leaves its member out, and "\n" in a
    /// text begins a new line.
    /// </summary>
    /// <param name="skipRows">The rows above the data, with titles.</param>
    /// <param name="skipColumns">The columns before the first header's.</param>
    public static string CsvToJson(string thiz, CsvToJsonParseInfo[] headers, int skipRows, int skipColumns)
    {
        using var csv = new TextFieldParser(new StringReader(thiz)) { Delimiters = [","], TrimWhiteSpace = false };
        using var buffer = new MemoryStream();
        using (var json = new Utf8JsonWriter(buffer, new JsonWriterOptions { Indented = true }))
        {
            json.WriteStartArray();
            for (int row = 0; csv.ReadFields() is { } cells; row++)
            {
                if (row >= skipRows)
                    WriteRow(json, headers, cells.AsSpan(Math.Min(skipColumns, cells.Length)));
            }

            json.WriteEndArray();
        }

        return Encoding.UTF8.GetString(buffer.GetBuffer(), 0, (int)buffer.Length);
    }

    static void WriteRow(Utf8JsonWriter json, CsvToJsonParseInfo[] headers, ReadOnlySpan<string> cells)
    {
        json.WriteStartObject();
        foreach ((string key, CsvToJsonParseInfo.TYPE type) in headers)
        {
            string cell = "";
            if (type is CsvToJsonParseInfo.TYPE.Plain or CsvToJsonParseInfo.TYPE.String)
            {
                // A row may end early: what is missing is empty.
                if (!cells.IsEmpty)
                {
                    cell = cells[0];
                    cells = cells[1..];
                }

                if (cell.Length == 0)
                    continue;
            }

            if (key.Length > 0 && type is not (CsvToJsonParseInfo.TYPE.ArrayClose or CsvToJsonParseInfo.TYPE.ObjectClose))
                json.WritePropertyName(key);

            switch (type)
            {
                case CsvToJsonParseInfo.TYPE.Plain: json.WriteRawValue(cell, skipInputValidation: true); break;
                case CsvToJsonParseInfo.TYPE.String: json.WriteStringValue(cell.Replace("\\n", "\n")); break;
                case CsvToJsonParseInfo.TYPE.ArrayOpen: json.WriteStartArray(); break;
                case CsvToJsonParseInfo.TYPE.ArrayClose: json.WriteEndArray(); break;
                case CsvToJsonParseInfo.TYPE.ObjectOpen: json.WriteStartObject(); break;
                case CsvToJsonParseInfo.TYPE.ObjectClose: json.WriteEndObject(); break;
            }
        }

        json.WriteEndObject();
    }
}
