using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

public static partial class GroupControl
{
    /// <summary>A group and its members.</summary>
    public sealed partial class Data : IComparable<Data>
    {
        /// <summary>A group appears this many seconds late and leaves as many early, so that the server surely agrees.</summary>
        const int Margin = 5;

        public readonly GroupData model;

        public Data(GroupData row)
        {
            model = row;
            DisplayTerm = row.ToTerm(Margin, -Margin);
            ArtistList = [.. new ArtistControl.Data?[Math.Max(0, (int)row.memberCount)]];
            foreach (ArtistControl.Data artist in ArtistControl.GroupMap.GetValueOrDefault(Code) ?? [])
                Seat(artist);

            EmblemImagePath = AssetPathControl.ToImagePath(row.emblemImage, AssetPathControl.PATH_FOLDER_IMAGE_EMBLEM, $"{Code}");
            AssetControl.AddDownloadPath(EmblemImagePath);
        }

        void Seat(ArtistControl.Data artist)
        {
            if (artist.Index < 0 || artist.Index >= ArtistList.Count)
            {
                Log.Warning($"Group {Code} has no place {artist.Index} for artist {artist.Code}");
                return;
            }

            if (ArtistTypeControl.Find(artist.ArtistType) is null)
                Log.Warning($"Artist {artist.Code} is of the unknown type {artist.ArtistType}");

            ArtistList[artist.Index] = artist;
            if (artist.IsUnExpose)
                inactiveArtistCount++;
            else if (artist.Position is { } position && !Summary.Contains(position))
                Summary.Add(position);
        }

        public int Code => model.code32;
        public string Name => LocaleControl.GetString(model.localeName);
        public string CardGroupName => LocaleControl.GetString(model.cardLocaleName);
        public string ProfileGroupName => LocaleControl.GetString(model.profileGroupName);
        public string AnalyticsData => model.analyticsData ?? "";

        /// <summary>0 for a group that stands alone.</summary>
        public short MajorGroupCode => model.majorGroupCode ?? 0;

        /// <summary>A <see cref="GROUP_TYPE"/>.</summary>
        public short? GroupType => model.groupType;

        /// <summary>The number of places, those of hidden members included.</summary>
        public int MemberCount => model.memberCount;

        /// <summary>The members by their place. A place that the table gives to nobody is empty.</summary>
        public List<ArtistControl.Data?> ArtistList { get; }

        /// <summary>The positions that the shown members cover.</summary>
        public List<PositionType> Summary { get; } = [];

        /// <summary>How many members are hidden.</summary>
        public int inactiveArtistCount { get; private set; }
        public bool isUnExposeAllCard => ArtistList.Count == inactiveArtistCount;

        public short? EmblemIndex => model.emblemIndex;
        public string EmblemBuiltInResId => model.emblemBuiltInResId ?? "";
        public WWWFile.DownloadPath EmblemImagePath { get; }

        public WWWFile.DownloadPath BestCardbookImage =>
            field ??= AssetPathControl.ToImagePath(model.bestCardbookImage, AssetPathControl.PATH_FOLDER_IMAGE_BESTCARD_BG, $"{Code}");

        public short OrderIndexAlphabet => model.index;
        public short OrderIndexDebutDate => model.index2;

        /// <summary>The place in the group choosers: by debut, under every sort that the player can choose.</summary>
        public int Index => LoginControl.GroupSorting == 0 ? OrderIndexAlphabet : OrderIndexDebutDate;

        public bool IsFavorite { get; internal set; }
        public int PlayCount { get; internal set; }

        /// <summary>The player's plays as the server counts them; -1 while it has named none.</summary>
        public int OrderIndexMyOftenPlay { get; internal set; } = -1;

        public Term DisplayTerm { get; }

        public bool IsDisplayed(DateTime now) => IsDisplayed() && DisplayTerm.Contains(now);
        public bool IsDisplayed() => !isUnExposeAllCard;

        /// <summary>
        /// A member's place; -1 for anybody else. Cards and live themes can be moved to a group that their artist doesn't belong to.
        /// </summary>
        public int GetArtistIndex(int code) =>
            ArtistControl.Find(code) is { } artist && artist.GroupCode == Code && artist.Index < MemberCount ? artist.Index : -1;

        public int CompareTo(Data? other) => other is null ? 1 : Index - other.Index;
    }
}
