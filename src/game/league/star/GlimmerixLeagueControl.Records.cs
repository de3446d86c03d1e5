using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.League;

public static partial class GlimmerixLeagueControl
{
    /// <summary>Data that is valid for one day of the league week.</summary>
    public abstract class DayRecord
    {
        /// <summary>How much of the league week was left when the data was loaded.</summary>
        public TimeSpan RemainingTime { get; } = Remaining;

        static TimeSpan Remaining => TimeSpan.FromTicks(Math.Max(0, (LeagueControl.EndTime - TimeControl.CurrentTime).Ticks));

        public bool IsExpired() => Remaining.Days != RemainingTime.Days || LeagueControl.IsReward(TimeControl.CurrentTime);
    }

    /// <summary>The songs of the week.</summary>
    public sealed class MusicData(GlimmerixLeagueMusic model) : DayRecord
    {
        /// <summary>From 1.</summary>
        public int Today => model.curday;

        public GlimmerixLeagueMusic.MusicInfo[] MusicInfoArray => model.musicList ?? [];

        /// <summary>Null for a song that this game doesn't know.</summary>
        public MusicControl.Data?[] MusicDataArray { get; } =
            Array.ConvertAll(model.musicList ?? [], static day => MusicControl.GetData(day.music));

        public GlimmerixLeagueMusic.MusicInfo TodayMusicInfo => MusicInfoArray[Today - 1];
        public MusicControl.Data? TodayMusicData => MusicDataArray[Today - 1];
        public int PlayCount => TodayMusicInfo.count;

        public void ChangeMusic(ChangeMusic changed)
        {
            if (MusicInfoArray.ElementAtOrDefault(changed.day - 1) is not { } day)
                return;

            day.music = changed.music;
            day.score = changed.score;
            day.count = changed.count;
            day.changeCount = changed.changeCount;
            MusicDataArray[changed.day - 1] = MusicControl.GetData(changed.music);
        }
    }

    /// <summary>The first place, and the player with the nearest rows.</summary>
    public sealed partial class RankData : DayRecord
    {
        readonly GlimmerixLeagueRank model;
        readonly GlimmerixLeagueRank.RankInfo ownRow;

        public RankData(GlimmerixLeagueRank model)
        {
            this.model = model;
            GlimmerixLeagueRank.RankInfo[] rows = model.rankList ?? [];
            int own = Array.FindIndex(rows, static row => row.objectID == UserControl.ObjectID);
            bool isFirst = own >= 0 && rows[own].rank == 0;
            IsRanked = rows.Length > 1;
            if (IsRanked)
            {
                SlotMe = own >= 0 ? own - 1 : 0;
                RankArray = rows;
                ownRow = rows[SlotMe + 1];
            }
            else
            {
                // The player hasn't played, so the server only sends the first place.
                SlotMe = rows.Length;
                ownRow = WithoutPlace();
                RankArray = [.. rows, ownRow];
            }

            Ranking[] entries = Array.ConvertAll(RankArray, EntryOf);
            Rank1st = Array.FindLast(entries, static entry => entry.Rank == 0) ?? (rows is [] ? entries[0] : null);
            RankingList = [.. entries.Where(entry => entry.Rank != 0 && !(isFirst && entry.IsMe))];
        }

        /// <summary>Whether the player has played in this week's star league.</summary>
        public bool IsRanked { get; }

        /// <summary>From 0. Negative if there is no place.</summary>
        public long Rank => model.rank;

        public double TotalScore => model.totalScore;

        /// <summary>The player's place as a percentage, counted from the best.</summary>
        public double Rate => model.rate;

        /// <summary>Whether the reward of a finished week can be taken.</summary>
        public bool IsReceivedReward { get => model.isReceived; set => model.isReceived = value; }

        public GlimmerixLeagueRank.RankInfo[] RankArray { get; }
        public Ranking? Rank1st { get; }

        /// <summary>The rows below the first place.</summary>
        public List<Ranking> RankingList { get; }

        /// <summary>Which of them is the player's; -1 when the player is first.</summary>
        public int SlotMe { get; }

        public Ranking GetRanking(int index) => index == SlotMe ? GetMyRanking() : RankingList[index];

        /// <summary>The player's row, with the card that the weekly league shows.</summary>
        public Ranking GetMyRanking()
        {
            if (LeagueControl.MyRanking?.CardItem is { } card)
                ownRow.leaderCard = new LeaderCard { cardID = card.CardID, grade = card.Grade, level = card.Level };
            return EntryOf(ownRow);
        }

        static Ranking EntryOf(GlimmerixLeagueRank.RankInfo row) => new(row) { Rank = (int)row.rank, Score = (int)row.totalScore };

        static GlimmerixLeagueRank.RankInfo WithoutPlace() =>
            new() { rank = -1, objectID = UserControl.ObjectID, nickname = UserControl.Nickname, profileCode = UserControl.ProfileCode };
    }
}
