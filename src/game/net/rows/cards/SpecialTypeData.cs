/*
 * Carries one row of the special look table, with one asset bundle text for each of three
 * platforms and one text for each grade from C to R.
 */
namespace Glimmerix.Net;

/// <summary>A special card look with its own model.</summary>
public sealed class SpecialTypeData : IAsset
{
    /// <summary>
    /// A value apart from the inherited code, which is the row's key.
    /// </summary>
    public short type { get; set; }
    public string? assetBundleOrvel { get; set; }
    public string? assetBundleIos { get; set; }
    public string? assetBundleAndroid { get; set; }
    public string? bgColor { get; set; }
    public string? specialGradeC { get; set; }
    public string? specialGradeB { get; set; }
    public string? specialGradeA { get; set; }
    public string? specialGradeS { get; set; }
    public string? specialGradeR { get; set; }
}
