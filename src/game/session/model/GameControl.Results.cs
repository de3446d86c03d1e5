using System.Text.Json.Serialization;
using Glimmerix.Cards;
using Glimmerix.League;
using Glimmerix.Net;

namespace Glimmerix.Session;

public static partial class GameControl
{
    /// <summary>How a play went.</summary>
    public sealed class Results
    {
        const int Members = 32;

        public bool IsStageClear { get; set; }
        public bool IsNewRecord { get; set; }

        /// <summary>The song's qualifying score was reached for the first time this month.</summary>
        public bool IsMonthlyAchievement { get; set; }
        public bool IsMissionCompleted { get; set; }
        public bool IsChallengeMode { get; set; }
        public bool IsAllSuperPerfect { get; set; }

        public int MissCount { get; set; }
        public int GoodCount { get; set; }
        public int PerfectCount { get; set; }
        public int SPerfectCount { get; set; }

        /// <summary>Notes that were never judged.</summary>
        public int NoneCount { get; set; }

        /// <summary>The good ones that were given for the rest of a long note.</summary>
        public int LongExceptCount { get; set; }
        public int RehearsalMiss { get; set; }
        public int NoteCount { get; set; }

        /// <summary>With the anniversary's bonus.</summary>
        public int TotalScore { get; set; }
        public int MaxCombo { get; set; }

        // Of the star league's notes.
        public int StarMissCount { get; set; }
        public int StarGoodCount { get; set; }
        public int StarPerfectCount { get; set; }
        public int StarSPerfectCount { get; set; }

        public bool IsCollectEvent { get; set; }
        public int CollectCount { get; set; }

        // Members and cards belong to their tables, and aren't stored with the numbers.

        /// <summary>What each member scored, in the members' order.</summary>
        [JsonIgnore]
        public List<CardScore> CardScoresWithOrderIndex { get; } = new(Members);

        /// <summary>The same, the best first.</summary>
        [JsonIgnore]
        public List<CardScore> CardScoresWithScore { get; } = new(Members);

        /// <summary>Only the members who have a card, the best first.</summary>
        [JsonIgnore]
        public List<CardScore> CardScoresWithExistsCard { get; } = new(Members);

        [JsonIgnore]
        public InventoryControl.CardItem? LeaderCard { get; set; }
        public int StarCount { get; set; }

        /// <summary>The rhythm points to expect; the server has the last word.</summary>
        public int GameMoney { get; set; }
        public int GameMoneyLevelBonus { get; set; }

        /// <summary>Percent, and the points that they made.</summary>
        public double AnniversaryBonusValue { get; set; }
        public int AnniversaryBonusScore { get; set; }

        public string ToJsonCardScore() => WireJson.Write(CardScoresWithScore
            .Where(static entry => entry.CardItem != null)
            .Select(static entry => new ResultCardScore { o = entry.CardItem!.ObjectID, s = entry.Score }));
    }

    /// <summary>A card's score as the server reads it.</summary>
    public sealed class ResultCardScore
    {
        public long o { get; set; } = -1;
        public int s { get; set; }
    }

    /// <summary>Empty while a song is loaded and played, then filled.</summary>
    public static Results? ResultsInstance { get; private set; }

    public static Results OpenResults() => ResultsInstance = new Results();

    /// <summary>The card that stands for the player in the league: that of the best play.</summary>
    public static InventoryControl.CardItem? CalcLeaderCard(int totalScore, InventoryControl.CardItem? best)
    {
        Ranking? mine = IsGlimmerixLeague ? GlimmerixLeagueControl.Rank?.GetMyRanking() : LeagueControl.MyRanking;
        if (mine?.CardItem is not { } shown)
            return best;

        bool isBeaten = mine.TopRecord is { } top ? top.Score < totalScore : totalScore >= 0;
        return isBeaten ? best ?? shown : shown;
    }

    public static LeaderCard? ToLeaderCard(InventoryControl.CardItem? card) =>
        card == null ? null : new LeaderCard { grade = card.Grade, cardID = card.CardID, level = (short)card.Level };
}
