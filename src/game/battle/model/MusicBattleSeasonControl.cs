using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>The battle's seasons: their songs, and the hours of the day in which they are played.</summary>
public static class MusicBattleSeasonControl
{
    public sealed class Data(MusicBattleSeasonData row) : TimedRow<MusicBattleSeasonData>(row)
    {
        DateTime avaliablePlayUpdateTime = DateTime.MinValue;

        /// <summary>Battles a day.</summary>
        public int Playable => model.playable;

        public string EventNameLocale => LocaleControl.GetString(model.eventNameLocale);
        public string HelpDescLocale => LocaleControl.GetString(model.helpDescLocale);

        public List<short> Musics => field ??= WireJson.ReadCodes<short>(model.musicCode);

        /// <summary>The daily windows that there are, on the date on which <see cref="IsAvaliablePlay"/> last laid them out.</summary>
        public IReadOnlyList<Term> PlayableTerms { get; private set; } = [];

        public bool IsAvaliablePlay => CheckAvaliablePlay(TimeControl.CurrentTime);

        public bool CheckAvaliablePlay(DateTime now)
        {
            if (avaliablePlayUpdateTime.Date != now.Date || IsForcedRequest)
                LayOutWindows(now);
            return PlayableTerms.Any(window => window.Contains(now));
        }

        /// <summary>The latest time there is while a window is open.</summary>
        public DateTime GetNextOpenTime() => GetNextOpenTime(TimeControl.CurrentTime);

        public DateTime GetNextOpenTime(DateTime now)
        {
            if (CheckAvaliablePlay(now) || PlayableTerms.Count == 0)
                return DateTime.MaxValue;

            // A window that has closed opens again a day after it opened.
            return PlayableTerms.Min(window => window.EndAt > now ? window.StartAt : window.StartAt.AddDays(1));
        }

        void LayOutWindows(DateTime now)
        {
            (avaliablePlayUpdateTime, IsForcedRequest) = (now, false);
            (string? Start, string? End)[] hours =
            [
                (model.playableTimeStart01, model.playableTimeEnd01), (model.playableTimeStart02, model.playableTimeEnd02),
                (model.playableTimeStart03, model.playableTimeEnd03),
            ];
            PlayableTerms = [.. hours.Where(static one => !string.IsNullOrEmpty(one.Start)).Select(one => Window(one.Start!, one.End!))];

            Term Window(string from, string to)
            {
                (DateTime start, DateTime end) = (Today(from), Today(to));
                if (start > end)
                    (start, end) = now >= start ? (start, end.AddDays(1)) : (start.AddDays(-1), end);
                return new Term(start, end, 0, 0);
            }

            DateTime Today(string time) => now.Date + TimeSpan.Parse(time, CultureInfo.InvariantCulture);
        }
    }

    static readonly ContentTable<short, MusicBattleSeasonData, Data> table = new(static row => new Data(row));

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    /// <summary>Makes the next season that is asked for its hours compute them anew, although the day is the same.</summary>
    public static bool IsForcedRequest { get; set; }

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    public static Data? Find(short code) => table.Find(code);
}
