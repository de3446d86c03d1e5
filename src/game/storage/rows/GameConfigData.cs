using Glimmerix.Net;

namespace Glimmerix.Storage;

/// <summary>One configuration value. Its code is a <see cref="GameConfig"/>, and a row may fill several columns.</summary>
public sealed class GameConfigData : IAsset32
{
    public string? stringValue { get; set; }
    public int? integerValue { get; set; }
    public float? floatValue { get; set; }
    public bool? booleanValue { get; set; }
}
