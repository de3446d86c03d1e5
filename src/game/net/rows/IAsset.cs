namespace Glimmerix.Net;

/// <summary>
/// A row of a data table, found by its code. Rows are plain data, read from JSON by the names of their members. Times are in epoch
/// milliseconds. A locale code is the number of a text.
/// </summary>
public abstract class IAsset
{
    public short code { get; set; }
}

/// <summary>A row of a table with more than 32767 codes.</summary>
public abstract class IAsset32
{
    public int code32 { get; set; }
}

/// <summary>A row whose code holds a time or an object's number.</summary>
public abstract class IAsset64
{
    public long code64 { get; set; }
}

/// <summary>A row found by a text.</summary>
public abstract class IAssetStr
{
    public string? codeStr { get; set; }
}
