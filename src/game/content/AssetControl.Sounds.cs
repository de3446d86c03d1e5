/*
 * Names the packaged sounds by occasion, so that a caller doesn't need to know which occasions
 * share a recording. The values are bare file names, to be joined with a folder such as
 * PATH_BUILTIN_SOUNDFX or PATH_BUILTIN_BGM. They are constants, so occasions with the same file
 * have equal values and can't be told apart at run time.
 */
namespace Glimmerix.Content;

/// <summary>The packaged sounds by what they stand for. Several share a file.</summary>
public static partial class AssetControl
{
    /// <summary>
    /// The same file as for SOUND_EASY, SOUND_NORMAL, SOUND_HARD and SOUND_POWERUP, so replacing
    /// easy.a.bytes changes all five.
    /// </summary>
    public const string SOUND_SELECT = "easy.a.bytes";
    public const string SOUND_CLOSE = "cancel.a.bytes";
    public const string SOUND_DECIDE = "decide.a.bytes";
    public const string SOUND_CANCEL = "cancel.a.bytes";
    public const string SOUND_PAUSE = "cardselect.a.bytes";
    public const string SOUND_RESUMEBEEP = "resumebeep.a.bytes";
    /// <summary>
    /// Three names with one value, so they can't be separate cases of one switch. SOUND_RAVE4 has a
    /// file of its own.
    /// </summary>
    public const string SOUND_RAVE1 = "rave1.a.bytes", SOUND_RAVE2 = "rave1.a.bytes", SOUND_RAVE3 = "rave1.a.bytes";
    public const string SOUND_RAVE4 = "rave4.a.bytes";
    public const string SOUND_RAVEFAIL = "ravefail.a.bytes";
    public const string SOUND_GAMEOVER = "gameover.a.bytes";
    public const string SOUND_START = "start.a.bytes";
    public const string SOUND_EASY = "easy.a.bytes", SOUND_NORMAL = "easy.a.bytes", SOUND_HARD = "easy.a.bytes";
    public const string SOUND_LOADINGCHEER = "loadingcheer.a.bytes";
    public const string SOUND_RESULTCHEER = "resultcheer.a.bytes";
    public const string SOUND_RESULTSCORE2S = "resultscore2s.a.bytes";
    public const string SOUND_EXCELLENT = "excellent.a.bytes";
    public const string SOUND_MISSIONFAILED = "missionfailed.a.bytes";
    public const string SOUND_NEWRECORD = "bonus.a.bytes";
    public const string SOUND_EQUIP = "equip.a.bytes";
    /// <summary>
    /// Shares cancel.a.bytes with SOUND_CLOSE and SOUND_CANCEL. To give it another sound, change
    /// the name here and leave the file alone.
    /// </summary>
    public const string SOUND_UNEQUIP = "cancel.a.bytes";
    public const string SOUND_CARDSELECT = "cardselect.a.bytes";
    public const string SOUND_SLIDEGROUPLIST = "slidegrouplist.a.bytes";
    public const string SOUND_OPENNORMAL = "opennormal.a.bytes";
    public const string SOUND_OPENPREMIUM = "openpremium.a.bytes";
    public const string SOUND_CARDRECIEVE = "cardreceive.a.bytes";
    public const string SOUND_POWERUP = "easy.a.bytes";
    public const string SOUND_POWERUPSUCCESS = "powerupsuccess.a.bytes";
    public const string SOUND_POWERUPFAIL = "powerupfail.a.bytes";
    public const string SOUND_STAR = "cardreceive.a.bytes";
    public const string SOUND_STAR_PRISM = "rainbow_star.a.bytes";
    /// <summary>
    /// Equal to SOUND_NEWRECORD, so a new bonus.a.bytes is heard for both.
    /// </summary>
    public const string SOUND_BOUNS = "bonus.a.bytes";
    public const string SOUND_COLLECT_BOX_NORMAL = "normal_box.a.bytes";
    public const string SOUND_COLLECT_BOX_PREMIUM = "premium_box.a.bytes";
    public const string SOUND_CHANGE_THEME = "change_theme.a.bytes";
    public const string SOUND_WEEKLY_LEAGUE_TOP = "weekly_league_top.a.bytes";
    public const string SOUND_BLUETOOTH_SYNC = "bluetooth_sync.a.bytes";
    public const string SOUND_HEART_ON = "heart_on.a.bytes";
    public const string BGM_MAIN = "bgm_main.a.bytes";
    public const string BGM_RESULT = "bgm_result.a.bytes";
    public const string BGM_SHOP = "bgm_shop.a.bytes";
    public const string BGM_INVENTORY = "bgm_cardlist.a.bytes";
    public const string BGM_LIVETHEME = "bgm_livetheme.a.bytes";
}
