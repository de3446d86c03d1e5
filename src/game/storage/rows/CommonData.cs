/*
 * Carries one row of general-purpose columns, five texts and five integers, whose meaning depends
 * on the code that reads the row.
 */
using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>A named group of values.</summary>
public sealed class CommonData : IAsset
{
    public bool enable { get; set; }
    public string? strValue1 { get; set; }
    public string? strValue2 { get; set; }
    public string? strValue3 { get; set; }
    public string? strValue4 { get; set; }
    public string? strValue5 { get; set; }
    /// <summary>
    /// Null means that the row gives no number, which differs from a given 0.
    /// </summary>
    public int? value1 { get; set; }
    public int? value2 { get; set; }
    public int? value3 { get; set; }
    public int? value4 { get; set; }
    public int? value5 { get; set; }
}
