using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Where media lie on the device. Installed games hold their files under exactly these names.</summary>
public static partial class AssetControl
{
    // The same as in AssetPathControl.
    public static string PATH_FOLDER_DOCUMENT => AssetPathControl.PATH_FOLDER_DOCUMENT;
    public static string PATH_FOLDER_BUILTIN => AssetPathControl.PATH_FOLDER_BUILTIN;
    public static string PATH_FOLDER_DATA => AssetPathControl.PATH_FOLDER_DATA;
    public static string PATH_FOLDER_IMAGE => AssetPathControl.PATH_FOLDER_IMAGE;
    public static string PATH_FOLDER_IMAGE_EMBLEM => AssetPathControl.PATH_FOLDER_IMAGE_EMBLEM;
    public static string PATH_FOLDER_SOUND => AssetPathControl.PATH_FOLDER_SOUND;
    public static string PATH_FOLDER_VIDEO => AssetPathControl.PATH_FOLDER_VIDEO;
    public static string PATH_FOLDER_VIDEO_MUSICCONTENT => AssetPathControl.PATH_FOLDER_VIDEO_MUSICCONTENT;
    public static string PATH_FOLDER_LIVETHEME_VIDEO => AssetPathControl.PATH_FOLDER_LIVETHEME_VIDEO;

    /// <summary>The content manifest that the server sent last.</summary>
    public static string PATH_FILE_ASSETCONTEXT => PATH_FOLDER_DATA + "a.json";

    public static string PATH_FILE_EMBLEM_LOADING => PATH_FOLDER_IMAGE_EMBLEM + "loading.csv";

    /// <summary>Charts.</summary>
    public static string PATH_FOLDER_SEQ => PATH_FOLDER_DOCUMENT + "aweid/";
    public static string PATH_FOLDER_SOUND_PREVIEW => PATH_FOLDER_SOUND + "asdlkasdqoweirypqwier/";
    public static string PATH_FOLDER_LIVETHEME_SOUND => PATH_FOLDER_SOUND + "uhvyxz/";

    // Used by older versions of the game, and deleted now.
    public static string PATH_FOLDER_LIVETHEME_SOUND_OLD => PATH_FOLDER_SOUND + "zxczvxcvewg/";
    public static string PATH_FOLDER_LIVETHEME_VIDEO_OLD => PATH_FOLDER_VIDEO + "zxczvxcvewg/";
    public static string PATH_FOLDER_IMAGE_LIVETHEME_CARD_PREV_REMOVE => PATH_FOLDER_IMAGE + "zxczvxcvewg/wadceg/";

    public static string PATH_BUILTIN_SOUNDFX => PATH_FOLDER_BUILTIN + "soundfx/";
    public static string PATH_BUILTIN_BGM => PATH_FOLDER_BUILTIN + "bgm/";

    // Where the copies of packaged sounds are, if the package keeps its files in an expansion file.
    public static string PATH_BUILTIN_OBBPATH_SOUNDFX => OrvelPath.DocumentPath + "/aweoihsg/";
    public static string PATH_BUILTIN_OBBPATH_BGM => OrvelPath.DocumentPath + "/yhiujhtghuhyth/";

    // The number is the chart's lanes.
    public static string MakeSeqEasyFilePath(int code) => $"{PATH_FOLDER_SEQ}{code}_4.seq";
    public static string MakeSeqNormalFilePath(int code) => $"{PATH_FOLDER_SEQ}{code}_7.seq";
    public static string MakeSeqHardFilePath(int code) => $"{PATH_FOLDER_SEQ}{code}_13.seq";
    public static string MakeSeqMusicBattleFilePath(int code) => $"{PATH_FOLDER_SEQ}{code}_battle.seq";

    public static string MakeSoundFilePath(int code) => $"{PATH_FOLDER_SOUND}{code}.a.bytes";
    public static string MakeSoundPreviewFilePath(int code) => $"{PATH_FOLDER_SOUND_PREVIEW}{code}.a.bytes";
    public static string MakeLiveThemeSoundFilePath(int code) => $"{PATH_FOLDER_LIVETHEME_SOUND}{code}.a.bytes";
    public static string MakeVideoFilePath(int code) => $"{PATH_FOLDER_VIDEO}{code}.a.webm";
}
