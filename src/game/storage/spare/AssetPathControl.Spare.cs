/*
 * Adds further path builders and locations to AssetPathControl, using the same folders and ToPath
 * as the rest of the class. The open flag is the only state here, and the path members work
 * without it.
 */
namespace Glimmerix.Storage;

public static partial class AssetPathControl
{
    public static bool IsOpened { get; private set; }

    public static void Open() => IsOpened = true;
    public static void Close() => IsOpened = false;

    /// <summary>
    /// With a file name, card and _s become folder + card_s.b.bytes. Without one, ToPath drops
    /// folder and suffix, and the result has no local file.
    /// </summary>
    public static WWWFile.DownloadPath ToBinaryPath(string? url, string folder, string? filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, ".b.bytes");

    public static WWWFile.DownloadPath ToSeqPath(string? url, string folder, string? filename, string? suffix = null) =>
        ToPath(WWWFile.TYPE.Bytes, url, folder, filename, suffix, ".seq");

    /// <summary>
    /// Repeats RootName below the temporary root, so temporary files stay apart from the downloaded
    /// ones.
    /// </summary>
    public static string PATH_FOLDER_TEMP => $"{OrvelPath.TempPath}/{RootName}";
    public static string PATH_FOLDER_IMAGE_STORE_FREE_DIAMOND => PATH_FOLDER_IMAGE_STORE + "apoapaoap/";
    public static string PATH_FOLDER_IMAGE_STORE_CARD_PACK => PATH_FOLDER_IMAGE_STORE + "ygfehccv/";
    public static string PATH_FOLDER_IMAGE_PURCHASE_EVENT => PATH_FOLDER_IMAGE_STORE + "uhtguhg/";

    public static string VIDEO_BUILTIN => PATH_FOLDER_BUILTIN + "video/main_24.webm";
    public static string VIDEO_BUILTIN_TITLE => PATH_FOLDER_BUILTIN + "video/title_24.webm";

    /// <summary>Where the packaged videos lie when they had to be copied out of the package.</summary>
    public static string VIDEO_BUILTIN_OBB => OrvelPath.DocumentPath + "/soidhskd/main_24.webm";

    /// <summary>
    /// Leaves out RootName, so this is not inside PATH_FOLDER_VIDEO, although both end in
    /// soidhskd/.
    /// </summary>
    public static string VIDEO_BUILTIN_TITLE_OBB => OrvelPath.DocumentPath + "/soidhskd/title_24.webm";
    public static string PATH_FILE_ASSET_INTENSIFY_EVENT_DATA => PATH_FOLDER_DATA + "itd.bin";
    public static string PATH_FILE_ASSET_EXTRA_NEWS => PATH_FOLDER_DATA + "end.bin";
    public static string PATH_FILE_ASSET_EVENT_ATTENDACE => PATH_FOLDER_DATA + "eat.bin";
    public static string PATH_FILE_ASSET_ATTENDACE_MANAGEMENT => PATH_FOLDER_DATA + "amg.bin";
}
