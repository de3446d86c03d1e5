/*
 * Fills the tables of songs, groups and artists by hand and checks what the controls make of them:
 * the order of the song list, the days around an anniversary, the bonuses of a day and the
 * handling of unreadable cells. `OpenCatalogue` stores the rows and then opens the controls, after
 * which a test reads through `MusicControl`, `GroupControl` and `ArtistControl`. All of these are
 * static, so `Dispose` closes them after each test.
 */
using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using Glimmerix.Tests.Players;
using Glimmerix.Util;

namespace Glimmerix.Tests.Songs;

public sealed class CatalogueTests : PlayerStage
{
    const int Band = 1, Solo = 2, Ended = 3;
    /// <summary>
    /// Artists of this type get `viewType` 2: they keep their place in the group, but their
    /// birthdays do not count.
    /// </summary>
    const short HiddenType = 3;

    static long Ms(string date) => DateTime.Parse(date).DateTimeToUnixTimeMs();

    /// <summary>
    /// The tables are filled before any control is opened. `Ended` is a group whose time ran out in
    /// 2020, there to show that its songs are left out.
    /// </summary>
    static void OpenCatalogue(MusicData[] songs, params ArtistData[] more)
    {
        Open();
        AssetControl.OpenStorageManually<short, ArtistTypeData>(
            [new() { code = 1 }, new() { code = HiddenType, viewType = 2 }], static row => row.code);
        AssetControl.OpenStorageManually<int, GroupData>(
            [
                new() { code32 = Band, memberCount = 4, groupType = 1 }, new() { code32 = Solo, memberCount = 1, groupType = 0 },
                new() { code32 = Ended, memberCount = 1, timeEndAt = Ms("2020-01-01") },
            ],
            static row => row.code32);
        AssetControl.OpenStorageManually<int, ArtistData>(more, static row => row.code32);
        AssetControl.OpenStorageManually<short, MusicData>(songs, static row => row.code);
        ArtistTypeControl.Open();
        ArtistControl.Open();
        GroupControl.Open();
        MusicControl.Open();
    }

    /// <summary>
    /// Sets the player's choices, rebuilds the list and joins the codes, so "4231" means songs 4,
    /// 2, 3, 1. This reads clearly only while codes have one digit.
    /// </summary>
    static string Listed(MusicSortType sort, bool favorites = false, bool folders = false)
    {
        LoginControl.MusicSorting = (int)sort;
        LoginControl.IsFavoriteSort = favorites;
        LoginControl.SortType = folders ? 1 : 0;
        MusicControl.UpdateDisplayList();
        return string.Concat(MusicControl.DisplayList.Select(static song => song.Code));
    }

    [Fact]
    public void SongsAreListedAsEachCodeSays()
    {
        // Songs 1 to 4 can be listed. The others must not appear under any sorting: 5 is hidden, 6
        // is for battles, the group of 7 has ended and the group of 8 does not exist.
        OpenCatalogue(
        [
            new() { code = 1, group = Band, index = 3, index2 = 1, musicType = "3,1", releaseDate = Ms("2021-05-02") },
            new() { code = 2, group = Solo, index = 1, musicType = "2", releaseDate = Ms("2023-09-09") },
            new() { code = 3, group = Band, index = 2, index2 = 2, musicType = "pop", releaseDate = Ms("2022-01-20") },
            new() { code = 4, group = Band, index = 0, index2 = 0, musicType = "3", releaseDate = Ms("2023-09-09") },
            new() { code = 5, group = Band, isHidden = true }, new() { code = 6, group = Band, isMusicBattle = true },
            new() { code = 7, group = Ended }, new() { code = 8, group = 99 },
        ]);
        // Code 77 has no song and must be passed over. Song 4 is listed among the world's plays
        // even with a count of 0.
        MusicControl.SetOftenPlayList([new() { code = 3, count = 2 }, new() { code = 2, count = 7 }, new() { code = 77, count = 1 }]);
        MusicControl.SetWorldOftenPlayCountList([new() { code = 4, count = 0 }]);
        MusicControl.SetWorldFavoriteCountList([new() { code = 1, count = 5 }, new() { code = 2, count = 4 }]);
        MusicControl.SetFavoriteList([1, 3]);

        // "4231" fits both a rising `index` and a falling release date, with 4 before 2 on their
        // shared day. An unknown sorting, 99, gives the same list as `NEW_SONG`. By music type the
        // unreadable "pop" comes last. The falling difficulty is the exact reverse of the rising
        // one, ties included.
        foreach ((MusicSortType sort, string order) in new[]
        {
            (MusicSortType.NEW_SONG, "4231"), ((MusicSortType)99, "4231"), (MusicSortType.DIFFICULTY_ASC, "2413"),
            (MusicSortType.DIFFICULTY_DESC, "3142"),
            (MusicSortType.RELEASE_DATE, "4231"), (MusicSortType.MUSIC_TYPE, "2413"), (MusicSortType.FILTER_SOLO, "2"),
            (MusicSortType.FILTER_GROUP, "431"), (MusicSortType.FILTER_MY_OFTEN_PLAY, "23"), (MusicSortType.FILTER_BONUS, "1"),
            (MusicSortType.FILTER_ACHIEVEMENT, ""), (MusicSortType.FILTER_WORLD_OFTEN_PLAY, "4"),
            (MusicSortType.FILTER_WORLD_FAVORITE_PLAY, "12"),
        })
            Assert.Equal((sort, order), (sort, Listed(sort)));

        // Favorites cut "2413" down to songs 1 and 3.
        Assert.Equal("13", Listed(MusicSortType.DIFFICULTY_ASC, favorites: true));
        // With folders neither the solo filter nor the favorites leave a song out: all four are
        // there, with the favorites 3 and 1 in front.
        Assert.Equal("3142", Listed(MusicSortType.FILTER_SOLO, favorites: true, folders: true));
    }

    /// <summary>
    /// For March 10, 12:00 the time runs from March 7, 12:00:00, which counts, to March 14,
    /// 11:59:59, which does not: three days before, and the day itself with three more after it,
    /// less a second. The anniversary found may lie in the year before or after `now`. February 29
    /// has none in a year without that day, and a date in year 1 counts as unknown. Where nothing
    /// is found the result is `default`.
    /// </summary>
    [Theory]
    [InlineData("2020-03-10 12:00", "2026-03-07 11:59:59", null)]
    [InlineData("2020-03-10 12:00", "2026-03-07 12:00:00", "2026-03-10 12:00")]
    [InlineData("2020-03-10 12:00", "2026-03-14 11:59:58", "2026-03-10 12:00")]
    [InlineData("2020-03-10 12:00", "2026-03-14 11:59:59", null)]
    [InlineData("2020-12-30", "2026-01-01", "2025-12-30")]
    [InlineData("2020-01-02", "2026-12-31", "2027-01-02")]
    [InlineData("2020-02-29", "2028-02-27", "2028-02-29")]
    [InlineData("2020-02-29", "2027-02-28", null)]
    [InlineData("0001-01-01", "2027-01-01", null)]
    public void AnAnniversaryLastsThreeDaysOnEitherSide(string date, string now, string? found) =>
        Assert.Equal(found is null ? default : DateTime.Parse(found), Anniversary.Around(DateTime.Parse(now), DateTime.Parse(date), 3));

    [Fact]
    public void BonusesAddUpForTheDayAndOnlyForDatesThatAreKnown()
    {
        // The release on January 4 gives 5, and the birthdays of 11 and 12 give 2 each, even
        // across the turn of the year: 5 + 2 * 2 = 9. Member 13 has a hidden type, 14 no birthday,
        // and 404 does not exist. Song 2 has no date at all.
        GameControl.ReleaseBonusValue = 5;
        GameControl.BirthdayBonusValue = 2;
        Now = new DateTime(2027, 1, 2, 12, 0, 0);
        OpenCatalogue(
            [new() { code = 1, group = Band, releaseDate = Ms("2020-01-04"), artistCode = "[11,12,13,14,404]" },
                new() { code = 2, artistCode = "[14]" }],
            Member(11, 0, "2001-01-01"), Member(12, 1, "2002-12-31"), Member(13, 2, "2001-01-02", HiddenType),
            Member(14, 3, birthday: null));
        MusicControl.Data song = MusicControl.GetData(1)!;

        Assert.Equal([11, 12], song.BirthdayArtists.Select(static member => member.Code));
        Assert.Equal(9, song.AnniversaryBonusValue);
        Assert.False(MusicControl.GetData(2)!.IsAnniversary);

        // The same day of the next month; a play that began back then keeps its bonus.
        GameControl.CurrentGameStartTime = Now;
        // `song` is not fetched again, so it has to follow the clock by itself.
        Now = Now.AddMonths(1);
        Assert.Equal((false, 9), (song.IsAnniversary, song.TimeAnniversaryBonusValue));
    }

    [Fact]
    public void ABadCellCostsOnlyItself()
    {
        // Member 12 has place 4 in a group of four, whose places are 0 to 3, so it is dropped and
        // the free place 3 stays null. The unknown type 9 does not cost member 13 its place, and
        // its broken theme list is read as empty.
        OpenCatalogue(
            [new() { code = 1, group = Band, artistCode = "eleven", albumBgColor = "blue" }],
            Member(11, 0, birthday: null), Member(12, 4, birthday: null), Member(13, 1, birthday: null, type: 9, themes: "[1,"),
            Member(14, 2, birthday: null, HiddenType, "[7]"));

        GroupControl.Data band = GroupControl.Find(Band)!;
        Assert.Equal([11, 13, 14, null], band.ArtistList.Select(static member => member?.Code));
        Assert.Equal((1, false), (band.inactiveArtistCount, MusicControl.GetData(1)!.IsAnniversary));
        Assert.Equal([[], [7]], ArtistControl.IssueArtist.Values.Select(static member => member.IssueThemeCode));
    }

    [Fact]
    public void TheTutorialIsKnownBeforeAnyDownload()
    {
        // No table is opened here: the tutorial's song and members have to come from the program
        // itself.
        MusicControl.SetBuiltIn();
        GroupControl.SetBuiltIn();
        ArtistControl.SetBuiltIn();
        WWWFile.Location.BuiltInVersion = 1;

        Assert.True(MusicControl.GetData(Glimmerix.App.ProjectInfo.InGameTutorialInfo.MUSIC_CODE)!.IsInstalledAll);
        Assert.All(Glimmerix.App.ProjectInfo.InGameTutorialInfo.MEMBER_ARR,
            static code => Assert.True(ArtistControl.Find(code)!.SmallEmptyImagePath.IsBuiltIn));
    }

    /// <summary>
    /// Without a birthday the date stays null, which means unknown and not the start of 1970.
    /// </summary>
    static ArtistData Member(int code, short place, string? birthday, short type = 1, string? themes = null) => new()
    {
        code32 = code, group = Band, index = place, artistType = type, issueThemeCode = themes, bonusBirthdayUse = true,
        bonusBirthday = birthday is null ? null : Ms(birthday),
    };

    /// <summary>
    /// The bonuses and the start time go back to nothing, or they would count in the next test.
    /// </summary>
    public override void Dispose()
    {
        GameControl.ReleaseBonusValue = 0;
        GameControl.BirthdayBonusValue = 0;
        GameControl.CurrentGameStartTime = default;
        MusicControl.Close();
        GroupControl.Close();
        ArtistControl.Close();
        ArtistTypeControl.Close();
        AssetControl.CloseAssetStorages();
        WWWFile.DownloadPath.ClearShared();
        base.Dispose();
    }
}
