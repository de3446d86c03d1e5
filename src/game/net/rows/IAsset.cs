namespace Glimmerix.Net;

/// <summary>
/// A row of a data table, found by its code. Rows are plain data, read from JSON by the names of their members. Times are in epoch
/// milliseconds. A locale code is the number of a text.
/// </summary>
public abstract class IAsset
{
    public short code { get; set; }
}

/// <summary>A row whose code may be above 32767.</summary>
public abstract class IAsset32
{
    public int code32 { get; set; }
}

/// <summary>A row whose code may be above 2147483647.</summary>
public abstract class IAsset64
{
    public long code64 { get; set; }
}

/// <summary>A row found by a text.</summary>
public abstract class IAssetStr
{
    public string? codeStr { get; set; }
}
