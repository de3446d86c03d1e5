/*
 * Builds arena data in memory, so that a test can show the arena's screens. Open fills the
 * storages and then opens the controls; ShowPage presses the way to the league popup and swaps its
 * page for the arena's. FinalRanking and SetWeek take their rows from Players, which copies
 * members of the loaded league, so the league's ranking and the player's own entry must be there
 * first. FinalRanking returns its result, while Open and SetWeek change static state of the game.
 */
using System.Text.Json;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Tests;

/// <summary>No server holds an arena, so here is a made-up one that the signed-in player may enter.</summary>
static class StagedArena
{
    public const int Diamonds = 100, Points = 5000;

    /// <summary>
    /// In milliseconds: 86,400,000, which still fits the int in which the product is computed.
    /// </summary>
    const long Day = 24 * 3600 * 1000;

    /// <summary>The times are days from now.</summary>
    public static ArenaInfoData Row(short code, int start, int end, LeagueWeeklyClass league = ArenaControl.EntryLeague) => new()
    {
        code = code, entryLeague = (short)league,
        arenaStartTime = TimeControl.CurrentTimeMs + start * Day, arenaEndTime = TimeControl.CurrentTimeMs + end * Day,
        entryFeeIcon1 = 605, entryFeeValue1 = Diamonds, payment1 = (short)PaymentCategory.DIAMOND,
        entryFeeIcon2 = 604, entryFeeValue2 = Points, payment2 = (short)PaymentCategory.RHYTHM_POINT,
        entryRewardIcon1 = 602, entryRewardValue1 = 50, entryRewardIcon2 = 600, entryRewardValue2 = 10,
        helpLocale1 = ARENA_LEAGUE_ARENAINFO_DETAIL, helpLocale2 = ARENA_LEAGUE_MIC_PRESENT, helpLocale3 = ARENA_LEAGUE_ARENAINFO_DETAIL,
        helpLocale4 = ARENA_CONNECTABLE_TEXT, helpLocale5 = ARENA_LEAGUE_ARENAINFO_DETAIL_2,
        helpLocale6 = MUSIC_BATTLE_RESULT_POPUP_MESSAGE,
    };

    public static void Open(params ArenaInfoData[] arenas)
    {
        // Without arguments there is one arena of code 0, which began two days ago and ends in
        // four.
        Storage<short, ArenaInfoData>.Open(arenas is [] ? [Row(0, -2, 4)] : arenas, static row => row.code);
        // Each band begins at the number where the one before ends, and the last has no upper end.
        Storage<short, ArenaRewardData>.Open(
            [Band(0, 0, 1, 500), Band(1, 1, 2, 300), Band(2, 2, 3, 200), Band(3, 3, 8, 100), Band(4, 8, to: null, 30)],
            static row => row.code);
        // The storages are filled before these calls, and the values below are set after them, so
        // that opening can't replace them.
        ArenaInfoControl.Open();
        ArenaRewardControl.Open();
        ArenaControl.Open();
        // Reflection reaches the setter even if it isn't public.
        typeof(LeagueControl).GetProperty(nameof(LeagueControl.LeagueClass))!.SetValue(null, ArenaControl.EntryLeague);
        (ArenaControl.EndTime, ArenaControl.IsAvailableJoinArena) = (TimeControl.CurrentTime.AddDays(4), true);
        (ArenaControl.LastLeagueWeeklyClass, ArenaControl.LastLeagueWeeklyRanking) = (ArenaControl.EntryLeague, 2);
        ArenaControl.LastLeagueWeeklyTotalScore = 14_820_400;
        ArenaControl.ArenaAverageScore = [new() { grade = (int)ArenaControl.EntryLeague, score = 12_500_000 }];

        static ArenaRewardData Band(short code, int from, int? to, int coins) => new()
        {
            code = code, gradeMin = from, gradeMax = to, itemCategory = (short)PaymentCategory.QUORVACOIN, rewardValue = coins,
            rankingLocale = to == null ? ARENA_RANKING : ARENA_WEEKLY_TOP_HEADE,
        };
    }

    /// <summary>
    /// The members of the player's league, each a little worse than the one before, with the player at some place or none.
    /// </summary>
    static T[] Players<T>(int count, int own, Action<T, int> score)
    {
        IUser me = LeagueControl.MyRanking!.User!.Data!;
        Queue<IUser> others = new(LeagueControl.RankingList.Select(static entry => entry.User!.Data!).Where(user => user != me));
        return
        [
            .. Enumerable.Range(0, count).Select(place =>
            {
                // Places count from 0. With own from 0 to count - 1 the league must have count - 1
                // other members, otherwise count; with fewer, Dequeue throws.
                IUser user = place == own ? me : others.Dequeue();
                // Going through JSON gives a new row with the values whose names match, so scoring
                // it leaves the league's entry alone. The runtime type is passed to write more
                // than the interface's properties.
                T row = JsonSerializer.Deserialize<T>(JsonSerializer.Serialize(user, user.GetType()))!;
                // Place 0 gets 3,200,000, place 1 gets 3,112,660 and place 9 gets 2,413,940.
                score(row, 3_200_000 - place * 87_340);
                return row;
            }),
        ];
    }

    /// <summary>All but the first three come in the wrong order.</summary>
    public static ArenaControl.Reward FinalRanking(int own, int myRank, params RecentProvide[] rewards)
    {
        // own decides which row is the player's, and myRank is only reported; nothing compares
        // them. The rows after the top three go from place 9 down to 3.
        ArenaLeagueReward.Ranking[] rows = Players<ArenaLeagueReward.Ranking>(10, own, static (row, score) => row.totalScore = 8 * score);
        return new(
            new ArenaLeagueReward { myRank = myRank, rankingTop3 = rows[..3], ranking = [.. rows[3..].Reverse()], reward = rewards });
    }

    /// <summary>All but the first come in the wrong order.</summary>
    public static void SetWeek(int own, int myRank)
    {
        ArenaWeeklyInfo.Ranking[] rows = Players<ArenaWeeklyInfo.Ranking>(10, own, static (row, score) =>
        {
            row.music1ID = 101;
            row.music2ID = 102;
            row.music3ID = 201;
            row.music4ID = 301;
            row.music5ID = 401;
            row.music6ID = 501;
            row.score1 = score - 9100;
            row.score2 = score - 27500;
            row.score3 = score - 400;
            row.score4 = score / 2;
            row.score5 = score / 3;
            row.score6 = score;
            // The seventh slot has no song and its score stays unset, though the eighth is filled:
            // a gap within the list.
            row.music7ID = RecordInfo.NoSong;
            row.music8ID = 601;
            row.score8 = score / 4;
        });
        ArenaControl.SetArenaRankingItem(new() { myRank = myRank, rankingTop1 = rows[0], ranking = [.. rows[1..].Reverse()] });
    }

    /// <summary>Puts the arena's page into the league screen, which otherwise hides it.</summary>
    public static ArenaView ShowPage(GameRun game)
    {
        game.Touch("BtnLeague");
        LeaguePopup league = game.WaitForPopup<LeaguePopup>();
        // The pages are swapped only once the popup is open and has settled.
        game.Settle();
        (league.weeklyLeague.Object.Active, league.arenaLeague.Object.Active) = (false, true);
        return league.arenaLeague;
    }
}
