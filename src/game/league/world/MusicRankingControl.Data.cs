using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;

namespace Glimmerix.League;

public static partial class MusicRankingControl
{
    /// <summary>How many rows stay when the player's record is added. It is also the place of rows that have none yet.</summary>
    const int Places = 100;

    public sealed class MusicRanking : Ranking
    {
        public MusicRanking(int rawIndex, MusicRank.Item raw)
        {
            RawIndex = rawIndex;
            UpdateRaw(raw);
        }

        /// <summary>The index of its entry in the file.</summary>
        public int RawIndex { get; }

        /// <summary>The cards with which the score was made.</summary>
        public List<LeaderCard>? cards { get; private set; }

        public void UpdateRaw(MusicRank.Item raw)
        {
            UpdateUser(raw);
            UpdatedAt = new RankingTime(raw);
            Rank = Places;
            Score = raw.highscore;
            cards = raw.cards;
        }
    }

    /// <summary>One song's ranking.</summary>
    public sealed partial class Data
    {
        public Data(short code, MusicRank raw)
        {
            (Code, Raw) = (code, raw);
            Rebuild();
        }

        public short Code { get; }
        public MusicRank Raw { get; }

        /// <summary>Whether the file couldn't be loaded, so that nothing is known of the records.</summary>
        public bool IsMissing => Raw.type == MusicRank.Type.Empty;

        /// <summary>The best first.</summary>
        public List<MusicRanking> List { get; private set; } = [];

        public MusicRanking? MyRanking { get; private set; }

        public MusicControl.Data? Music => MusicControl.GetData(Code);
        public MusicRanking? WorldRanker => List.FirstOrDefault();

        /// <summary>The first row, or the player if the player's record of this season is better by now.</summary>
        public MusicRanking? CalcWorldRanker(User? user, Record? record)
        {
            MusicRanking? ranker = WorldRanker;
            if (user == null || record == null || ranker?.User is not { } holder || holder.ObjectID == user.objectID
                || record.seasonCode != WorldRecordControl.GetCurrentWorldRecordSeasonCode())
                return ranker;

            var own = new MusicRanking(rawIndex: -1, EntryOf(user, record.worldRecordHighscore ?? 0, record.worldrecordUpdatedAt ?? 0));
            return Ahead(ranker, own) < 0 ? ranker : own;
        }

        /// <summary>
        /// Who is shown as holding the world record: the best one, if the score was made within the season and qualifies.
        /// </summary>
        public MusicRanking? GetRecordHolder(int seasonCode)
        {
            if (CalcWorldRanker(UserControl.Me, GameControl.GetRecord(Code)) is not { } best
                || WorldRecordControl.FindSeasonData((short)seasonCode) is not { } season
                || best.UpdatedTime < season.StartAt || best.UpdatedTime > season.EndAt)
                return null;

            return Qualifies(best) ? best : null;
        }

        /// <summary>Until the date that the configuration names, a record has to reach the song's qualifying score.</summary>
        public bool Qualifies(Ranking best)
        {
            bool mustQualify = TimeControl.CurrentTime < WorldRecordControl.QualifyingEnd;
            return !(mustQualify && best.Score < Music?.WorldrecordQualifyingScore);
        }

        public void Rebuild()
        {
            List = [.. Raw.ranking.Select(static (entry, place) => new MusicRanking(place, entry) { Rank = place })];
            MyRanking = List.FindLast(static row => row.User!.ObjectID == UserControl.ObjectID);
        }

        internal void MergeOwn(Record record, bool isOfSeason)
        {
            int score = isOfSeason ? record.worldRecordHighscore ?? 0 : 0;
            if (MyRanking != null)
            {
                MyRanking.UpdateUser(UserControl.Me!);
                MyRanking.Score = Math.Max(MyRanking.Score, score);
            }
            else if (isOfSeason)
            {
                List.Add(MyRanking = new MusicRanking(List.Count, EntryOf(UserControl.Me!, score, record.worldrecordUpdatedAt ?? 0)));
            }

            List = [.. List.OrderByDescending(static row => row.Score).ThenBy(static row => row.Rank).Take(Places)];
            foreach ((int place, MusicRanking row) in List.Index())
                row.Rank = place;
        }

        static int Ahead(Ranking l, Ranking r) =>
            CalcNewRanker(l.Score, r.Score, l.UpdatedTimeMs, r.UpdatedTimeMs, l.User!.ObjectID, r.User!.ObjectID);
    }
}
