/*
 * Carries one picture's owner codes, price and sale period as plain values, with ISorted's index
 * for its place and ITiming's two times, either of which may be null.
 */
namespace Glimmerix.Net;

/// <summary>A profile picture.</summary>
public sealed class ProfileData : IAsset32, ITiming, ISorted
{
    public int groupCode { get; set; }
    public int artistCode { get; set; }
    [LocaleCode] public int? name { get; set; }
    public string? profileImage { get; set; }
    public int eventType { get; set; }
    public short profileType { get; set; }
    public short saleItem { get; set; }
    public short? paymentType { get; set; }
    /// <summary>
    /// Not nullable, unlike paymentType, so a row that sets no price reads 0.
    /// </summary>
    public int price { get; set; }
    public string? eventCode { get; set; }
    public string? analyticsData { get; set; }
    public long? timeStartAt { get; set; }
    public long? timeEndAt { get; set; }
    public short index { get; set; }
}
