using System.Text.Json.Serialization;
using Glimmerix.Cards;
using Glimmerix.League;
using Glimmerix.Net;

namespace Glimmerix.Session;

public static partial class GameControl
{
    /// <summary>The results of a play.</summary>
    public sealed class Results
    {
        const int Members = 32;

        public bool IsStageClear { get; set; }
        public bool IsNewRecord { get; set; }

        /// <summary>Whether the song's qualifying score was reached for the first time this month.</summary>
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

        /// <summary>The "good" judgements that were given to the remaining points of long notes.</summary>
        public int LongExceptCount { get; set; }
        public int RehearsalMiss { get; set; }
        public int NoteCount { get; set; }

        /// <summary>The score including the anniversary bonus.</summary>
        public int TotalScore { get; set; }
        public int MaxCombo { get; set; }

        // The judgements of the star league's special notes.
        public int StarMissCount { get; set; }
        public int StarGoodCount { get; set; }
        public int StarPerfectCount { get; set; }
        public int StarSPerfectCount { get; set; }

        public bool IsCollectEvent { get; set; }
        public int CollectCount { get; set; }

        // The lists of members and cards aren't stored with the numbers, since they refer to rows of other tables.

        /// <summary>The members' scores, in the order of the members.</summary>
        [JsonIgnore]
        public List<CardScore> CardScoresWithOrderIndex { get; } = new(Members);

        /// <summary>The members' scores, the best first.</summary>
        [JsonIgnore]
        public List<CardScore> CardScoresWithScore { get; } = new(Members);

        /// <summary>The scores of the members who have a card, the best first.</summary>
        [JsonIgnore]
        public List<CardScore> CardScoresWithExistsCard { get; } = new(Members);

        [JsonIgnore]
        public InventoryControl.CardItem? LeaderCard { get; set; }
        public int StarCount { get; set; }

        /// <summary>The estimated rhythm points. The server decides how many there are.</summary>
        public int GameMoney { get; set; }
        public int GameMoneyLevelBonus { get; set; }

        /// <summary>The bonus in percent. <see cref="AnniversaryBonusScore"/> is what it adds to the score.</summary>
        public double AnniversaryBonusValue { get; set; }
        public int AnniversaryBonusScore { get; set; }

        public string ToJsonCardScore() => WireJson.Write(CardScoresWithScore
            .Where(static entry => entry.CardItem != null)
            .Select(static entry => new ResultCardScore { o = entry.CardItem!.ObjectID, s = entry.Score }));
    }

    /// <summary>The score of a card in the form that the server expects.</summary>
    public sealed class ResultCardScore
    {
        public long o { get; set; } = -1;
        public int s { get; set; }
    }

    /// <summary>The results of the last play. They are empty while a song loads and plays.</summary>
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
