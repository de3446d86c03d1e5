using System.Globalization;
using Glimmerix.Lobby;
using Glimmerix.Net;

namespace Glimmerix.Music;

public static partial class MusicControl
{
    /// <summary>A song.</summary>
    public sealed partial class Data
    {
        /// <summary>Replaces a code, index or count that doesn't exist.</summary>
        public const short None = -1;

        /// <summary>Sorts songs whose genre can't be read behind all others. It is small enough that favourites still come first.</summary>
        const int UnknownGenre = FavoriteWeight - 1;

        public readonly MusicData model;
        int? genre;

        public Data(MusicData asset)
        {
            model = asset;
            Group = GroupControl.Find(asset.group);
            (AlbumColorBg, AlbumColorFont) = (ToColor(asset.albumBgColor), ToColor(asset.albumFontColor));

            static Color32 ToColor(string? text) =>
                uint.TryParse(text, NumberStyles.HexNumber, null, out uint color) ? OrvelExtension.ToColor32(color) : default;
        }

        public short Code => model.code;
        public int GroupCode => model.group;
        public GroupControl.Data? Group { get; }
        public string MusicName => Say(model.localeName);
        public string DisplayGroupName => Say(model.localeDisplayGroupName);
        public string AlbumName => model.albumName is { } code ? Say(code) : "";
        public short TrackNumber => model.trackNumber;
        public string AnalyticsData => model.analyticsData ?? "";
        public Color32 AlbumColorBg { get; }
        public Color32 AlbumColorFont { get; }

        /// <summary>In epoch milliseconds; 0 if unknown.</summary>
        public long ReleaseDate => model.releaseDate ?? 0;

        /// <summary>The numbers of its genres, as the table writes them.</summary>
        public string[] MusicType => field ??= (model.musicType ?? "").Split(',');

        /// <summary>The first genre, by which the song is sorted.</summary>
        internal int Genre => genre ??= ReadGenre();

        int ReadGenre()
        {
            if (int.TryParse(MusicType[0], CultureInfo.InvariantCulture, out int number))
                return number;

            DebugX.LogWarning($"Song {Code} has no genre: {model.musicType}");
            return UnknownGenre;
        }

        // The song's place in lists by age, by difficulty and by name.
        public short Index => model.index ?? None;
        public short IndexDifficulty => model.index2 ?? None;
        public short IndexAlphabet { get => model.indexAlphabet; set => model.indexAlphabet = value; }

        // Despite their names these are counts: how often the player and all players have played it, and how many like it.
        public int IndexMyOftenPlay { get; set; } = None;
        public int IndexWorldOftenPlay { get; set; } = None;
        public int IndexWorldFavorateCount { get; set; } = None;

        public bool IsFavorite { get => model.isFavorte; set => model.isFavorte = value; }
        public int PlayCount { get => model.playCount; set => model.playCount = value; }

        /// <summary>Whether the player's record meets this month's challenge.</summary>
        public bool IsAchievement => RecordControl.IsAchievement(Code);

        public bool IsLocked => model.isLocked;
        public bool IsHidden => model.isHidden;
        public bool IsMusicBattle => model.isMusicBattle;
        public short? LinkCode => model.linkedMusic;
        public Data? Link => LinkCode is { } code ? GetData(code) : null;

        /// <summary>The song that has to be cleared to unlock this one.</summary>
        public short PriorMusicCode => model.priorMusic ?? None;
        public Data? PriorMusic => GetData(PriorMusicCode);

        public bool IsMultiTempo => model.isMultiTempo;
        public float CardRotation => model.cardRotation;
        public float OneStarMaxMiss => model.oneStarMaxMiss;
        public float TwoStarMaxMiss => model.twoStarMaxMiss;
        public float ThreeStarMaxMiss => model.threeStarMaxMiss;
        public int MyrecordQualifyingScore => model.myrecordQualifyingScore;
        public int WorldrecordQualifyingScore => model.worldrecordQualifyingScore;

        public string Composer => model.composer ?? "";

        /// <summary>The composers, split at commas and not trimmed. Without a composer, the array contains one empty text.</summary>
        public string[] Composers => field ??= Composer.Split(',');

        public bool IsContainsComposer(string composerName) => composerName.Length > 0 && Composers.Contains(composerName);
    }
}
