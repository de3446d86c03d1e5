using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Session;

namespace Glimmerix.Music;

public static partial class MusicControl
{
    /// <summary>
    /// The bonuses of a song around the anniversary of its release and the birthdays of its singers. They add up. Each is either a score
    /// bonus (in percent) or rhythm points; the value of the other kind is then 0.
    /// </summary>
    public sealed partial class Data
    {
        /// <param name="Release">The anniversary whose bonus is running; the earliest date when none is.</param>
        sealed record Occasions(DateTime Day, DateTime Release, List<ArtistControl.Data> Birthdays, bool IsSuffixPosition)
        {
            public int Releases => Release == DateTime.MinValue ? 0 : 1;
        }

        Occasions? occasions;

        Occasions Today => CheckAnniversary(TimeControl.CurrentTime);

        public bool IsAnniversary => IsReleaseBonus || IsBirthdayBonus;
        public bool IsReleaseBonus => Today.Releases > 0;
        public bool IsBirthdayBonus => BirthdayArtists.Count > 0;
        public List<ArtistControl.Data> BirthdayArtists => Today.Birthdays;

        /// <summary>Whether members are named with their positions. That isn't done if one of the members gets no bonus.</summary>
        public bool IsSuffixPosition => Today.IsSuffixPosition;

        public double ReleaseBonusValue => Today.Releases * (double)GameControl.ReleaseBonusValue;
        public double AnniversaryBonusValue => ScoreOf(Today);
        public double ReleaseRhythmPointBonusValue => Today.Releases * GameControl.ReleaseBonusRhythmPoint;
        public double BirthdayRhythmPointBonusValue => BirthdayArtists.Count * GameControl.BirthdayBonusRhythmPoint;
        public double AnniversaryRhythmPointBonusValue => ReleaseRhythmPointBonusValue + BirthdayRhythmPointBonusValue;

        /// <summary>The score bonus when the play began.</summary>
        public double TimeAnniversaryBonusValue =>
            ScoreOf(GameControl.CurrentGameStartTime == DateTime.MinValue ? Today : CheckAnniversary(GameControl.CurrentGameStartTime));

        /// <summary>The days around the release's anniversary.</summary>
        public string AnniversaryPeriod => Anniversary.Period(Today.Release, GameControl.ReleaseBonusDays);

        static double ScoreOf(Occasions day) =>
            day.Releases * (double)GameControl.ReleaseBonusValue + day.Birthdays.Count * (double)GameControl.BirthdayBonusValue;

        /// <summary>Finds the bonuses of a day. The first result is kept for the rest of the day.</summary>
        Occasions CheckAnniversary(DateTime now)
        {
            if (occasions?.Day == now.Date)
                return occasions;

            List<ArtistControl.Data> singers = Singers.FindAll(static singer => !singer.IsUnExpose);
            DateTime release = model.releaseDate is { } ms ? TimeExtension.MsToDateTime(ms) : DateTime.MinValue;
            return occasions = new Occasions(
                now.Date,
                Anniversary.Around(now, release, GameControl.ReleaseBonusDays),
                singers.FindAll(
                    singer => singer.BonusBirthdayUse && singer.BirthdayAnniversaryDate(now, singer.BonusBirthday) > DateTime.MinValue),
                singers.TrueForAll(static singer => singer.BonusBirthdayUse));
        }

        List<ArtistControl.Data> Singers => field ??= FindSingers();

        List<ArtistControl.Data> FindSingers()
        {
            List<ArtistControl.Data> singers = [];
            foreach (int code in WireJson.ReadCodes<int>(model.artistCode))
            {
                if (ArtistControl.Find(code) is { } singer)
                    singers.Add(singer);
                else
                    DebugX.LogWarning($"Song {Code} names the unknown artist {code}");
            }

            return singers;
        }
    }
}
