/*
 * Adds small members to partial classes of artists, groups, albums and songs. They keep no state
 * of their own: they read the model, lists and maps that the classes already hold, or pass a call
 * on to an existing method.
 */
using Glimmerix.Storage;

namespace Glimmerix.Music;

// Members that nothing needs yet, of classes that are in use.

public sealed partial class AlbumItemView
{
    public void HideStars() => UpdateStar(0, 0);
}

public static partial class ArtistControl
{
    public const string CLASSNAME = "ArtistControl";

    public sealed partial class Data
    {
        public int LocalNameCode => model.localeName;
        public bool IsProfileImage => model.isProfileImage;
    }
}

public static partial class ArtistTypeControl
{
    public const string CLASSNAME = "ArtistTypeControl";

    public sealed partial class Data
    {
        public short Code => model.code;
    }
}

public sealed partial class EachArtist
{
    public void UpdateArtistName(WWWFile.DownloadPath? path)
    {
        // Without a path the image keeps whatever it shows now; it is not cleared.
        if (path != null)
            URLsControl.SetCdnTexture(nameImage, path, autoSize: true);
    }
}

public static partial class GroupControl
{
    public const string CLASSNAME = "GroupControl";

    public sealed partial class Data
    {
        public int SummaryCount => Summary.Count;
    }
}

public static partial class MajorGroupControl
{
    public const string CLASSNAME = "MajorGroupControl";

    public sealed partial class Data
    {
        /// <summary>
        /// A missing value becomes an empty string, so callers need no null check.
        /// </summary>
        public string AnalyticsData => model.analyticsData ?? "";
    }
}

public static partial class MusicControl
{
    public const string CLASSNAME = "MusicControl";
    /// <summary>
    /// Each call makes a new list, so changing it leaves Map as it is.
    /// </summary>
    public static List<short> GetCodeList() => [.. Map.Keys];

    public sealed partial class Data
    {
        /// <summary>
        /// With no composers at all, both this and IsSoloComposed are false, so one is not the
        /// opposite of the other.
        /// </summary>
        public bool IsCollaborationComposed => Composers.Length > 1;
        public bool IsSoloComposed => Composers.Length == 1;

        /// <summary>The same before a battle.</summary>
        public bool IsMusicBattleInstalled => HasPictureAndSound() && Need(SeqDownloadPathMusicBattle, "MusicBattle");
    }
}
