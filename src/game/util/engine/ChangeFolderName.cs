namespace Glimmerix.Util;

/// <summary>
/// Converts folder names. In the package they are plain. Below the data folder the same folders have other names, on which installed files
/// and content packs rely. Folders that an old installation has left there under plain names are renamed.
/// </summary>
public sealed class ChangeFolderName
{
    // Whatever stands below the data folder under a plain name is renamed at the next start.
    static readonly (string Plain, string Alternative)[] kNAMES =
    [
        ("gx", "asiudgasg"),
        ("image", "asodhsg"),
        ("emblem", "aweoijs"),
        ("soundfx", "aweoihsg"),
        ("bgm", "yhiujhtghuhyth"),
        ("sync", "ehdhxnm"),
        ("tutorial", "oiuio"),
        ("video", "soidhskd"),
        ("data_table", "sdisgkdc"),
        ("music_sound", "dslkjfsdalhh"),
        ("music_seq", "aweid"),
        ("music_battle", "fe288060"),
        ("music_preview", "asdlkasdqoweirypqwier"),
        ("music_image", "hcxjx"),
        ("music_album", "woeiurty"),
        ("music_content", "6d738d1350"),
        ("artist_name", "vhydigygvd"),
        ("artist_profile", "xcvzbnsdosi"),
        ("artist_empty", "sdhgauwehdnu"),
        ("artist_signature", "holkjb"),
        ("artist_prevoice", "hidhhz"),
        ("artist_voice", "uhtngvh"),
        ("artist_product", "yhntgb"),
        ("artist_desc", "iuygbcoq"),
        ("user_profile", "halwuiefjs"),
        ("user_message", "sdoshdijxzb"),
        ("card_item", "wadceg"),
        ("card_select", "plqaplqdkqpk"),
        ("card_select_event", "dlqpsxmplqaplqdkqpk"),
        ("card_intensify", "waeoihfskljc"),
        ("card_best_bg", "foewghkc"),
        ("theme_name", "agewfcbxhaa"),
        ("theme_type", "aoeiwhslc"),
        ("theme_grade", "uhex"),
        ("theme_bg", "ygcyxha"),
        ("theme_bg_anim", "shdisd"),
        ("theme_special", "nyumy"),
        ("theme_special_space", "jmjmjg"),
        ("theme_special_grade", "hhhjn"),
        ("livetheme", "zxczvxcvewg"),
        ("livetheme_card", "awegawe"),
        ("livetheme_media", "uhvyxz"),
        ("livetheme_bg_video", "piouypioiu"),
        ("lobby_bg", "weoihxd"),
        ("lobby_icon", "bhfbfhbf"),
        ("lobby_title", "kswoks"),
        ("lobby_news", "jcbcbxufa"),
        ("lobby_news_extra", "hjhewydsuhds"),
        ("lobby_update_notice", "pzoxicubyb"),
        ("league_tip", "pithhdusf"),
        ("help_image", "peacheeih"),
        ("help_full", "rtrttyyuuio"),
        ("help_guide", "lkjoiulkj"),
        ("hidden_game", "zxhbxzbh"),
        ("locale_image", "sdhsodcmxkdlsa"),
        ("extra_resource", "qywuqhquh"),
        ("event_collect", "ehhxhxhxhaha"),
        ("event_collect_item", "dhxaz"),
        ("event_mission", "tgnbf"),
        ("event_mission_detail", "yhgr"),
        ("event_cash_purchase", "iuhfdsxckjcxn"),
        ("starpass_image", "wehnshdk"),
        ("starpass_premium", "eoijsl"),
        ("store_image", "wehgswoi"),
        ("store_special", "trfvgytrf"),
        ("store_recommend", "tyhjnvftyg"),
        ("store_diamond", "zjhxcvasd"),
        ("store_diamond_free", "apoapaoap"),
        ("store_rhythm_point", "ewsxvccewfd"),
        ("store_headphone", "hnu"),
        ("store_quorva_coin", "uybhjsdhsvb"),
        ("store_card", "jklfds"),
        ("store_card_pack", "ygfehccv"),
        ("store_card_inven", "mnmcnxmnmnjfh"),
        ("store_banner", "hufevcz"),
        ("store_menu", "oihweg"),
        ("store_mystore_bg", "nvbcn"),
        ("store_purchase_event", "uhtguhg"),
        ("store_gift", "xkvmqwpe"),
        ("store_coupon", "rjzhbtyl"),
    ];

    readonly string[] originFolderName;
    readonly string[] chaosFolderName;

    public ChangeFolderName() : this(
        Array.ConvertAll(kNAMES, static name => name.Plain),
        Array.ConvertAll(kNAMES, static name => name.Alternative))
    {
    }

    internal ChangeFolderName(string[] originFolderName, string[] chaosFolderName)
    {
        this.originFolderName = originFolderName;
        this.chaosFolderName = chaosFolderName;
    }

    public bool DataMatchingCheck()
    {
        if (originFolderName.Length == chaosFolderName.Length)
            return true;

        DebugX.LogError("바꾸려는 폴더 명 갯수가 일치하지 않습니다.");
        return false;
    }

    /// <summary>Whether the first folder is there under its plain name or, if forced, under its other name.</summary>
    public bool CheckRootFolderName(string rootPath, bool forced) =>
        DataMatchingCheck() && (
            Directory.Exists(Path.Join(rootPath, originFolderName[0])) ||
            (forced && Directory.Exists(Path.Join(rootPath, chaosFolderName[0]))));

    /// <summary>
    /// Renames this folder and all below it, the inner ones first. If a folder can't be renamed, the next start tries again.
    /// </summary>
    public void RecursiveChangeFolderName(string rootPath, bool isChangeChaos)
    {
        foreach (string folder in Directory.GetDirectories(rootPath))
            RecursiveChangeFolderName(folder, isChangeChaos);

        string name = Path.GetFileName(rootPath), renamed = Counterpart(name, isChangeChaos);
        if (renamed == name || Path.GetDirectoryName(rootPath) is not { Length: > 0 } parent)
            return;

        try
        {
            Directory.Move(rootPath, Path.Join(parent, renamed));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>The path with every folder's name converted; it begins with "/", and "/" is its only separator.</summary>
    public string Conversion(string path, bool originToChaos) => string.Concat(
        path.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).Select(segment => "/" + Counterpart(segment, originToChaos)));

    string Counterpart(string name, bool originToChaos)
    {
        (string[] from, string[] to) = originToChaos ? (originFolderName, chaosFolderName) : (chaosFolderName, originFolderName);
        int idx = Array.IndexOf(from, name);
        return idx < 0 ? name : to[idx];
    }
}
