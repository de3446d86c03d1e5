/*
 * Builds the path of each storage folder by stacking one segment on its parent: the document root,
 * then a kind such as images or videos, then a folder for one use. The properties compute their
 * string at each read and hold no state, so those below the document root follow the current
 * OrvelPath.DocumentPath. Folder strings end in a slash because ToPath joins folder, file name,
 * suffix and extension without a separator. AssetSharedUrlMapControl saves paths relative to the
 * document root, so changing a segment leaves saved entries pointing to the old place.
 */
namespace Glimmerix.Storage;

/// <summary>Where every file lives on the device. The folders' names are part of what installed games and content packs hold.</summary>
public static partial class AssetPathControl
{
    /// <summary>The folder of everything downloaded, below the persistent data folder.</summary>
    internal const string RootName = "asiudgasg/";

    /// <summary>
    /// With a DocumentPath of /data this gives /data/asiudgasg/. Share in AssetSharedUrlMapControl
    /// puts the same slash and RootName before its relative paths, so the two must keep the same
    /// form, or a looked-up path and a built path for one file would differ.
    /// </summary>
    public static string PATH_FOLDER_DOCUMENT => $"{OrvelPath.DocumentPath}/{RootName}";
    /// <summary>
    /// Starts at the packaged root instead of the document root, so RootName has no part in it. The
    /// slash is added here, and names such as video/main_24.webm are appended directly.
    /// </summary>
    public static string PATH_FOLDER_BUILTIN => AppPaths.Packaged + "/";

    /// <summary>
    /// The saved address map, url_shared_map.bin, is read from and written to this folder. Moving
    /// the folder leaves Load without the map that earlier updates saved.
    /// </summary>
    public static string PATH_FOLDER_DATA => PATH_FOLDER_DOCUMENT + "sdisgkdc/";
    public static string PATH_FOLDER_IMAGE => PATH_FOLDER_DOCUMENT + "asodhsg/";
    public static string PATH_FOLDER_VIDEO => PATH_FOLDER_DOCUMENT + "soidhskd/";
    public static string PATH_FOLDER_SOUND => PATH_FOLDER_DOCUMENT + "dslkjfsdalhh/";
    public static string PATH_FOLDER_MUSICBATTLE => PATH_FOLDER_DOCUMENT + "fe288060/";
    public static string PATH_FOLDER_IMAGE_ARTIST_NAME => PATH_FOLDER_IMAGE + "vhydigygvd/";
    public static string PATH_FOLDER_IMAGE_ARTIST_PROFILE => PATH_FOLDER_IMAGE + "xcvzbnsdosi/";
    public static string PATH_FOLDER_IMAGE_ARTIST_EMPTY => PATH_FOLDER_IMAGE + "sdhgauwehdnu/";
    public static string PATH_FOLDER_IMAGE_PROFILE => PATH_FOLDER_IMAGE + "halwuiefjs/";
    /// <summary>
    /// The segment wadceg/ also occurs below the store folder and the video folder. Their parents
    /// differ, so equal file names in the three don't overwrite each other.
    /// </summary>
    public static string PATH_FOLDER_IMAGE_CARD => PATH_FOLDER_IMAGE + "wadceg/";
    public static string PATH_FOLDER_IMAGE_ICON => PATH_FOLDER_IMAGE + "bhfbfhbf/";
    public static string PATH_FOLDER_IMAGE_EMBLEM => PATH_FOLDER_IMAGE + "aweoijs/";
    public static string PATH_FOLDER_IMAGE_HIDDEN => PATH_FOLDER_IMAGE + "zxhbxzbh/";
    public static string PATH_FOLDER_IMAGE_EXTRA_NEWS => PATH_FOLDER_IMAGE + "hjhewydsuhds/";
    public static string PATH_FOLDER_IMAGE_NEWS => PATH_FOLDER_IMAGE + "jcbcbxufa/";
    public static string PATH_FOLDER_IMAGE_LEAGUE_TIP => PATH_FOLDER_IMAGE + "pithhdusf/";
    public static string PATH_FOLDER_IMAGE_HELP => PATH_FOLDER_IMAGE + "peacheeih/";
    public static string PATH_FOLDER_IMAGE_HELP_FULL => PATH_FOLDER_IMAGE + "rtrttyyuuio/";
    public static string PATH_FOLDER_IMAGE_UPDATE_NOTICE => PATH_FOLDER_IMAGE + "pzoxicubyb/";
    public static string PATH_FOLDER_IMAGE_EXTRA_RESOURCE => PATH_FOLDER_IMAGE + "qywuqhquh/";
    public static string PATH_FOLDER_IMAGE_GUIDE => PATH_FOLDER_IMAGE + "lkjoiulkj/";
    public static string PATH_FOLDER_IMAGE_TITLE => PATH_FOLDER_IMAGE + "kswoks/";
    public static string PATH_FOLDER_SOUND_PREVOICE => PATH_FOLDER_SOUND + "hidhhz/";
    public static string PATH_FOLDER_SOUND_VOICE => PATH_FOLDER_SOUND + "uhtngvh/";
    public static string PATH_FOLDER_IMAGE_SIGNATURE => PATH_FOLDER_IMAGE + "holkjb/";
    public static string PATH_FOLDER_IMAGE_PRODUCT => PATH_FOLDER_IMAGE + "yhntgb/";
    public static string PATH_FOLDER_IMAGE_DESC => PATH_FOLDER_IMAGE + "iuygbcoq/";
    /// <summary>
    /// This segment ends with the whole segment of PATH_FOLDER_IMAGE_SELECT_CARD, so a search for
    /// plqaplqdkqpk/ without the slash before it matches both folders.
    /// </summary>
    public static string PATH_FOLDER_IMAGE_SELECT_EVENTCARD => PATH_FOLDER_IMAGE + "dlqpsxmplqaplqdkqpk/";
    public static string PATH_FOLDER_IMAGE_SELECT_CARD => PATH_FOLDER_IMAGE + "plqaplqdkqpk/";
    /// <summary>
    /// A second level of parents: the store folders build on this one, so
    /// PATH_FOLDER_IMAGE_STORE_DIAMOND ends in asodhsg/wehgswoi/zjhxcvasd/. Renaming this segment
    /// moves them together.
    /// </summary>
    public static string PATH_FOLDER_IMAGE_STORE => PATH_FOLDER_IMAGE + "wehgswoi/";
    public static string PATH_FOLDER_IMAGE_STORE_SPECIAL => PATH_FOLDER_IMAGE_STORE + "trfvgytrf/";
    public static string PATH_FOLDER_IMAGE_STORE_RECOMMNEND => PATH_FOLDER_IMAGE_STORE + "tyhjnvftyg/";
    public static string PATH_FOLDER_IMAGE_STORE_DIAMOND => PATH_FOLDER_IMAGE_STORE + "zjhxcvasd/";
    public static string PATH_FOLDER_IMAGE_STORE_RHYTHM_POINT => PATH_FOLDER_IMAGE_STORE + "ewsxvccewfd/";
    public static string PATH_FOLDER_IMAGE_STORE_HEADPHONE => PATH_FOLDER_IMAGE_STORE + "hnu/";
    public static string PATH_FOLDER_IMAGE_STORE_CARD => PATH_FOLDER_IMAGE_STORE + "wadceg/";
    public static string PATH_FOLDER_IMAGE_STORE_CARD_INVEN_EXPAND => PATH_FOLDER_IMAGE_STORE + "mnmcnxmnmnjfh/";
    public static string PATH_FOLDER_IMAGE_STORE_QUORVA_COIN => PATH_FOLDER_IMAGE_STORE + "uybhjsdhsvb/";
    /// <summary>
    /// The last segment alone separates the kr and us variants, which lets both keep files of the
    /// same name.
    /// </summary>
    public static string PATH_FOLDER_IMAGE_STORE_BANNER_KR => PATH_FOLDER_IMAGE_STORE + "hufevcz/kr/";
    public static string PATH_FOLDER_IMAGE_STORE_BANNER_US => PATH_FOLDER_IMAGE_STORE + "hufevcz/us/";
    public static string PATH_FOLDER_IMAGE_STORE_MENU_US => PATH_FOLDER_IMAGE_STORE + "oihweg/us/";
    public static string PATH_FOLDER_IMAGE_STORE_MENU_KR => PATH_FOLDER_IMAGE_STORE + "oihweg/kr/";
    public static string PATH_FOLDER_IMAGE_STORE_CARDSTORE => PATH_FOLDER_IMAGE_STORE + "jklfds/";
    public static string PATH_FOLDER_IMAGE_THEME_NAME => PATH_FOLDER_IMAGE + "agewfcbxhaa/";
    public static string PATH_FOLDER_IMAGE_MESSAGE => PATH_FOLDER_IMAGE + "sdoshdijxzb/";
    public static string PATH_FOLDER_IMAGE_ALBUM => PATH_FOLDER_IMAGE + "woeiurty/";
    public static string PATH_FOLDER_IMAGE_MUSIC => PATH_FOLDER_IMAGE + "hcxjx/";
    public static string PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT => PATH_FOLDER_IMAGE + "iuhfdsxckjcxn/";
    /// <summary>
    /// The parent aoeiwhslc/ has no property of its own. It is repeated in the two lines below and
    /// in PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_GRADE, so a rename has to be made in all four.
    /// </summary>
    public static string PATH_FOLDER_IMAGE_THEME_TYPE_GRADE => PATH_FOLDER_IMAGE + "aoeiwhslc/uhex/";
    public static string PATH_FOLDER_IMAGE_THEME_TYPE_BG => PATH_FOLDER_IMAGE + "aoeiwhslc/ygcyxha/";
    public static string PATH_FOLDER_IMAGE_THEME_TYPE_BG_ANIM => PATH_FOLDER_IMAGE + "aoeiwhslc/shdisd/";
    public static string PATH_FOLDER_IMAGE_COLLECT_EVENT_ITEM => PATH_FOLDER_IMAGE + "ehhxhxhxhaha/dhxaz/";
    public static string PATH_FOLDER_IMAGE_COLLECT_EVENT_BG => PATH_FOLDER_IMAGE + "ehhxhxhxhaha/ygcyxha/";
    /// <summary>
    /// The detail pictures land here too: ToImagePath with the prefix below and the file name 7
    /// gives tgnbf/yhgr7.i.bytes. A file name here that begins with yhgr can meet one of theirs,
    /// and emptying this folder removes both kinds.
    /// </summary>
    public static string PATH_FOLDER_IMAGE_EVENT_MISSION => PATH_FOLDER_IMAGE + "tgnbf/";

    /// <summary>Not a folder of its own: the beginning of the names of files in the event missions' folder.</summary>
    public static string PATH_FOLDER_IMAGE_EVENT_MISSION_DETAIL => PATH_FOLDER_IMAGE + "tgnbf/yhgr";

    public static string PATH_FOLDER_IMAGE_LIVETHEME_CARD => PATH_FOLDER_IMAGE + "zxczvxcvewg/awegawe/";
    public static string PATH_FOLDER_IMAGE_LOBBY_BG_STORE => PATH_FOLDER_IMAGE + "weoihxd/";
    public static string PATH_FOLDER_IMAGE_BESTCARD_BG => PATH_FOLDER_IMAGE + "foewghkc/";
    /// <summary>
    /// Lies below the store folder, unlike its neighbours here, so clearing PATH_FOLDER_IMAGE_STORE
    /// with its subfolders takes these files as well.
    /// </summary>
    public static string PATH_FOLDER_IMAGE_MYSTORE_ITEM_BG => PATH_FOLDER_IMAGE_STORE + "nvbcn/";
    public static string PATH_FOLDER_LIVETHEME_VIDEO => PATH_FOLDER_VIDEO + "uhvyxz/";
    public static string PATH_FOLDER_LIVETHEME_BACKGROUND_VIDEO => PATH_FOLDER_VIDEO + "piouypioiu/";
    public static string PATH_FOLDER_IMAGE_STARPASS_IMAGE => PATH_FOLDER_IMAGE + "wehnshdk/";
    public static string PATH_FOLDER_IMAGE_PREMIUMPASS_REWARD_IMAGE => PATH_FOLDER_IMAGE + "eoijsl/";
    public static string PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_SPACE => PATH_FOLDER_IMAGE + "nyumy/jmjmjg/";
    public static string PATH_FOLDER_IMAGE_SPECIAL_THEME_TYPE_GRADE => PATH_FOLDER_IMAGE + "aoeiwhslc/hhhjn/";
    public static string PATH_FOLDER_IMAGE_MUSICCONTENT => PATH_FOLDER_IMAGE + "6d738d1350/";
    /// <summary>
    /// Uses the same segment as PATH_FOLDER_IMAGE_MUSICCONTENT, and only the parent keeps videos
    /// and pictures apart.
    /// </summary>
    public static string PATH_FOLDER_VIDEO_MUSICCONTENT => PATH_FOLDER_VIDEO + "6d738d1350/";
    public static string PATH_FOLDER_IMAGE_SYNC => PATH_FOLDER_IMAGE + "ehdhxnm/";
    public static string PATH_FOLDER_VIDEO_CARD => PATH_FOLDER_VIDEO + "wadceg/";
}
