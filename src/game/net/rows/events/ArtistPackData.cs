/*
 * Carries one row of the artist pack table: two flags, three button texts and the voice lines
 * grouped by the moment they belong to. The row only stores these values; it does not tie the
 * flags to the lists, so a reader has to look at both.
 */
namespace Glimmerix.Net;

/// <summary>An artist's voice lines and signature.</summary>
public sealed class ArtistPackData : IAsset
{
    public short playType { get; set; }
    public int artist { get; set; }
    public bool voiceUse { get; set; }
    public bool signatureUse { get; set; }
    public string? uiReadyBtn { get; set; }
    public string? uiStartBtn { get; set; }
    public string? uiMusicSelectBtn { get; set; }
    /// <summary>
    /// The voice lists are arrays that may be null as well as empty, so check for both before
    /// picking an element by index.
    /// </summary>
    public string[]? voicePreview { get; set; }
    public string[]? voiceReady { get; set; }
    public string[]? voiceStart { get; set; }
    public string[]? voiceIngame { get; set; }
    public string[]? voiceMiss { get; set; }
    public string[]? voiceUltrarave { get; set; }
    public string[]? voiceClear { get; set; }
    public string[]? voiceGameover { get; set; }
    public string[]? voiceExit { get; set; }
    public string[]? voiceUpgrade { get; set; }
    public string[]? voiceShop { get; set; }
    public string[]? voiceChallClear { get; set; }
    public string[]? voiceChallFailed { get; set; }
    public string[]? voiceChallGameover { get; set; }
    public string[]? voiceRetry { get; set; }
    public string[]? voiceChallRetry { get; set; }
    public string[]? voiceAttendance { get; set; }
    public string[]? voicePowerUp { get; set; }
    public string[]? voiceTierUp { get; set; }
    public string[]? voiceMissionClear { get; set; }
    /// <summary>
    /// A single text, unlike the lists above, so code that loops over the voice arrays cannot treat
    /// it the same way.
    /// </summary>
    public string? voiceMusicSelect { get; set; }
}
