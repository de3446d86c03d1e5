using System.Text.Json;
using Glimmerix.Net;

namespace Glimmerix.Music;

/// <summary>A table's cell that holds a JSON array of codes.</summary>
static class CodeList
{
    /// <summary>A cell that holds something else counts as empty: one bad row must not cost the whole table.</summary>
    /// <param name="owner">Whose cell it is, for the log.</param>
    public static List<int> Read(string? cell, string owner)
    {
        try
        {
            return string.IsNullOrEmpty(cell) ? [] : WireJson.Read<List<int>>(cell) ?? [];
        }
        catch (Exception e) when (e is JsonException or FormatException)
        {
            Log.Warning($"{owner} is no list of codes: {cell}");
            return [];
        }
    }
}
