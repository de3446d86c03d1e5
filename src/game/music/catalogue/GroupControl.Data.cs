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
        /// <summary>A group appears this many seconds late and disappears as many early, so that it is open on the server, too.</summary>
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
                DebugX.LogWarning($"Group {Code} has no place {artist.Index} for artist {artist.Code}");
                return;
            }

            if (ArtistTypeControl.Find(artist.ArtistType) is null)
                DebugX.LogWarning($"Artist {artist.Code} is of the unknown type {artist.ArtistType}");

            ArtistList[artist.Index] = artist;
            if (artist.IsUnExpose)
                inactiveArtistCount++;
            else if (artist.Position is { } position && !Summary.Contains(position))
                Summary.Add(position);
        }

        public int Code => model.code32;
        public string Name => Say(model.localeName);
        public string CardGroupName => Say(model.cardLocaleName);
        public string ProfileGroupName => Say(model.profileGroupName);
        public string AnalyticsData => model.analyticsData ?? "";

        /// <summary>0 if the group doesn't belong to a major group.</summary>
        public short MajorGroupCode => model.majorGroupCode ?? 0;

        /// <summary>A <see cref="GROUP_TYPE"/>.</summary>
        public short? GroupType => model.groupType;

        /// <summary>The number of places, those of hidden members included.</summary>
        public int MemberCount => model.memberCount;

        /// <summary>The members by their index. Indexes that the table gives to nobody are null.</summary>
        public List<ArtistControl.Data?> ArtistList { get; }

        /// <summary>The positions that the visible members have, each once.</summary>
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

        /// <summary>The group's place in group choosers: by debut if the player has chosen any order, otherwise by the alphabet.</summary>
        public int Index => LoginControl.GroupSorting == 0 ? OrderIndexAlphabet : OrderIndexDebutDate;

        public bool IsFavorite { get; internal set; }
        public int PlayCount { get; internal set; }

        /// <summary>How often the player has played the group's songs, as counted by the server; -1 if it has not said.</summary>
        public int OrderIndexMyOftenPlay { get; internal set; } = -1;

        public Term DisplayTerm { get; }

        public bool IsDisplayed(DateTime now) => IsDisplayed() && DisplayTerm.Contains(now);
        public bool IsDisplayed() => !isUnExposeAllCard;

        /// <summary>The index of an artist in their own group, whichever that is; -1 if there is no such artist.</summary>
        public int GetArtistIndex(int code) => ArtistControl.Find(code)?.Index ?? -1;

        /// <summary>
        /// The place of a member in the group's lists. Null for any other artist: cards and live themes can be listed under a group to
        /// which their artist doesn't belong.
        /// </summary>
        public int? PlaceOf(int code) =>
            ArtistControl.Find(code) is { } artist && artist.GroupCode == Code && artist.Index < MemberCount ? artist.Index : null;

        public int CompareTo(Data? other) => other is null ? 1 : Index - other.Index;
    }
}
