/*
 * Turns the addresses in a song's table row into download paths and tells which of those files are
 * on the device. A path is made when it is first read and then kept, so a later change of the
 * row's address has no effect on it. The sound and the battle sequence get a path even without an
 * address, while the preview and the sequences of the three difficulties are null then. The
 * properties only answer whether files are there; IsInstalled also logs what it misses.
 */
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

public static partial class MusicControl
{
    /// <summary>A song's files. Each path knows its address, local name and version, and whether the file came with the game.</summary>
    public sealed partial class Data
    {
        /// <summary>The background picture of the play.</summary>
        public WWWFile.DownloadPath ImagePath =>
            field ??= AssetPathControl.ToImagePath(model.image, AssetPathControl.PATH_FOLDER_IMAGE_MUSIC, $"{Code}");

        public WWWFile.DownloadPath AlbumImagePath =>
            field ??= AssetPathControl.ToImagePath(model.album, AssetPathControl.PATH_FOLDER_IMAGE_ALBUM, $"{Code}");

        public WWWFile.DownloadPath SoundDownloadPath => field ??= Bytes(model.sound, AssetControl.MakeSoundFilePath(Code));

        public WWWFile.DownloadPath SeqDownloadPathMusicBattle =>
            field ??= Bytes(model.seqMusicBattle, AssetControl.MakeSeqMusicBattleFilePath(Code));

        // Null if the song doesn't have the file.
        public WWWFile.DownloadPath? SoundPreviewDownloadPath => field ??= IfAny(model.previewSound, AssetControl.MakeSoundPreviewFilePath);
        public WWWFile.DownloadPath? SeqDownloadPathEasy => field ??= IfAny(model.seqEasy, AssetControl.MakeSeqEasyFilePath);
        public WWWFile.DownloadPath? SeqDownloadPathNormal => field ??= IfAny(model.seqNormal, AssetControl.MakeSeqNormalFilePath);
        public WWWFile.DownloadPath? SeqDownloadPathHard => field ??= IfAny(model.seqHard, AssetControl.MakeSeqHardFilePath);

        /// <summary>
        /// A song without this sequence and a value that is no known difficulty both give null, so
        /// a caller can't tell them apart.
        /// </summary>
        public WWWFile.DownloadPath? SeqDownloadPath(Difficult difficult) => difficult switch
        {
            Difficult.EASY => SeqDownloadPathEasy,
            Difficult.NORMAL => SeqDownloadPathNormal,
            Difficult.HARD => SeqDownloadPathHard,
            _ => null,
        };

        /// <summary>The files that are downloaded before the song is played for the first time.</summary>
        public IEnumerable<WWWFile.DownloadPath> PlayFiles =>
            new[] { ImagePath, SoundDownloadPath, SeqDownloadPathEasy, SeqDownloadPathNormal, SeqDownloadPathHard }
                .OfType<WWWFile.DownloadPath>();

        public bool IsInstalled_Image => IsThere(ImagePath);
        public bool IsInstalled_Sound => IsThere(SoundDownloadPath);

        /// <summary>
        /// Needs the sequences of all three difficulties, whereas IsInstalled asks only for the one
        /// to be played.
        /// </summary>
        public bool IsInstalledAll =>
            IsInstalled_Image && IsInstalled_Sound && IsThere(SeqDownloadPathEasy) && IsThere(SeqDownloadPathNormal)
                && IsThere(SeqDownloadPathHard);

        public bool IsInstalledMusicBattle => IsInstalled_Image && IsInstalled_Sound && IsThere(SeqDownloadPathMusicBattle);

        /// <summary>
        /// Evaluated lazily: each pass over the result checks the device again, so files that have
        /// arrived meanwhile drop out.
        /// </summary>
        public IEnumerable<WWWFile.DownloadPath> MissingBattleFiles =>
            new[] { ImagePath, SoundDownloadPath, SeqDownloadPathMusicBattle }.OfType<WWWFile.DownloadPath>().Where(path => !IsThere(path));

        /// <summary>Checks the files once more before a play. The first one that is missing is logged.</summary>
        public bool IsInstalled(Difficult difficult) =>
            HasPictureAndSound() && (!Enum.IsDefined(difficult) || Need(SeqDownloadPath(difficult), difficult.ToString()));

        /// <summary>
        /// For an undefined difficulty, IsInstalled checks these two alone and looks for no
        /// sequence.
        /// </summary>
        bool HasPictureAndSound() => Need(ImagePath, "IMAGE") && Need(SoundDownloadPath, "SOUND");

        bool Need(WWWFile.DownloadPath? path, string kind)
        {
            if (IsThere(path))
                return true;

            Log.Warning($"RESOURCE_NOT_FOUND:{kind}:{Code}, NEED:{path}");
            return false;
        }

        /// <summary>
        /// A file that came with the game counts as present without a look at the downloads.
        /// </summary>
        static bool IsThere(WWWFile.DownloadPath? path) => path is { IsBuiltIn: true } || WWWFile.DownloadPathExists(path);

        /// <summary>
        /// Null isn't kept by the ??= of the callers, so a missing address is tested again at each
        /// read.
        /// </summary>
        WWWFile.DownloadPath? IfAny(string? url, Func<int, string> file) => string.IsNullOrEmpty(url) ? null : Bytes(url, file(Code));

        // Songs without an address must not share a file.
        static WWWFile.DownloadPath Bytes(string? url, string file) =>
            new(WWWFile.TYPE.Bytes, url ?? "", file, UriQuery.ExtractQueryText(url), shared: !string.IsNullOrEmpty(url));
    }
}
