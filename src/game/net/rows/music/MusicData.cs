/*
 * Gathers all that a row says about one song as flat values, without logic. Four charts stand
 * beside four pattern counts, joined by name alone: seqEasy goes with easyPatternCount,
 * seqMusicBattle with musicBattlePatternCount. Texts and links to other songs may be null, so a
 * reader has to test them before use.
 */
namespace Glimmerix.Net;

/// <summary>
/// A song of the catalogue: its files, its order in the lists, what unlocks it.
/// Charts and sounds are addresses whose query text is the file's version.
/// </summary>
public sealed class MusicData : IAsset
{
    public bool isLocked { get; set; }
    public short? linkedMusic { get; set; }
    public short? priorMusic { get; set; }
    [LocaleCode] public int localeName { get; set; }
    [LocaleCode] public int localeDisplayGroupName { get; set; }
    public string? composer { get; set; }
    public string? album { get; set; }
    public string? albumBgColor { get; set; }
    public string? albumFontColor { get; set; }
    public string? previewSound { get; set; }
    public string? sound { get; set; }
    public string? image { get; set; }
    public string? seqEasy { get; set; }
    public string? seqNormal { get; set; }
    public string? seqHard { get; set; }
    public string? seqMusicBattle { get; set; }
    public bool isMusicBattle { get; set; }
    public string? analyticsData { get; set; }
    public bool isHidden { get; set; }
    public bool challengable { get; set; }
    /// <summary>
    /// Nullable, so it does not fit the plain short index of ISorted, and code that sorts songs
    /// must decide itself where a null goes.
    /// </summary>
    public short? index { get; set; }
    public short? index2 { get; set; }
    public short indexAlphabet { get; set; }
    /// <summary>
    /// The counts cannot be null but the chart addresses can: a row that sets neither has a null
    /// seqEasy and a count of 0.
    /// </summary>
    public short easyPatternCount { get; set; }
    public short normalPatternCount { get; set; }
    public short hardPatternCount { get; set; }
    public short musicBattlePatternCount { get; set; }
    public int group { get; set; }
    public float oneStarMaxMiss { get; set; }
    public float twoStarMaxMiss { get; set; }
    public float threeStarMaxMiss { get; set; }
    public float cardRotation { get; set; }
    [LocaleCode] public int? albumName { get; set; }
    public short trackNumber { get; set; }
    public long? releaseDate { get; set; }
    public string? musicType { get; set; }
    public bool isFavorte { get; set; }
    public int playCount { get; set; }
    /// <summary>
    /// A text here, while ProfileData.artistCode is an int, so the two need a conversion before
    /// they can be compared.
    /// </summary>
    public string? artistCode { get; set; }
    public int myrecordQualifyingScore { get; set; }
    public int worldrecordQualifyingScore { get; set; }
    public bool isMultiTempo { get; set; }
}
