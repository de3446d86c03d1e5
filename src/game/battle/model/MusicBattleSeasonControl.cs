using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>The battle's seasons: their songs, and the hours of the day in which they are played.</summary>
public static partial class MusicBattleSeasonControl
{
    public sealed partial class Data(MusicBattleSeasonData row) : TimedRow<MusicBattleSeasonData>(row)
    {
        /// <summary>Battles a day.</summary>
        public int Playable => model.playable;

        public string EventNameLocale => Say(model.eventNameLocale);

        public List<short> Musics => field ??= WireJson.ReadCodes<short>(model.musicCode);

        public bool IsAvaliablePlay => CheckAvaliablePlay(TimeControl.CurrentTime);

        /// <summary>Whether now is in one of the <see cref="PlayableTerms"/>. The lobby asks all the time, so this makes no list.</summary>
        public bool CheckAvaliablePlay(DateTime now) =>
            IsWithin(now.TimeOfDay, model.playableTimeStart01, model.playableTimeEnd01)
            || IsWithin(now.TimeOfDay, model.playableTimeStart02, model.playableTimeEnd02)
            || IsWithin(now.TimeOfDay, model.playableTimeStart03, model.playableTimeEnd03);

        /// <summary>Hours that end before they begin cross midnight.</summary>
        static bool IsWithin(TimeSpan time, string? from, string? to)
        {
            if (string.IsNullOrEmpty(from))
                return false;

            (TimeSpan start, TimeSpan end) = (Time(from), Time(to!));
            return start > end ? time >= start || time <= end : time >= start && time <= end;
        }

        static TimeSpan Time(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);

        /// <summary>When the next battles can be played. While they can be, it is the latest possible date.</summary>
        public DateTime GetNextOpenTime() => GetNextOpenTime(TimeControl.CurrentTime);

        public DateTime GetNextOpenTime(DateTime now)
        {
            List<Term> windows = PlayableTerms(now);
            if (CheckAvaliablePlay(now) || windows.Count == 0)
                return DateTime.MaxValue;

            // A window that has closed opens again a day after it opened.
            return windows.Min(window => window.EndAt > now ? window.StartAt : window.StartAt.AddDays(1));
        }

        /// <summary>
        /// The times of the day when battles can be played. One that crosses midnight is yesterday's until it begins again.
        /// </summary>
        public List<Term> PlayableTerms(DateTime now)
        {
            (string? Start, string? End)[] hours =
            [
                (model.playableTimeStart01, model.playableTimeEnd01), (model.playableTimeStart02, model.playableTimeEnd02),
                (model.playableTimeStart03, model.playableTimeEnd03),
            ];
            return [.. hours.Where(static one => !string.IsNullOrEmpty(one.Start)).Select(one => Window(one.Start!, one.End!))];

            Term Window(string from, string to)
            {
                (DateTime start, DateTime end) = (Today(from), Today(to));
                if (start > end)
                    (start, end) = now >= start ? (start, end.AddDays(1)) : (start.AddDays(-1), end);
                return new Term(start, end, 0, 0);
            }

            DateTime Today(string time) => now.Date + Time(time);
        }
    }

    static readonly ContentTable<short, MusicBattleSeasonData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    public static Data? Find(short code) => table.Find(code);

    /// <summary>Returns the first season that is open. A season without dates is always open.</summary>
    public static Data? FindOpen()
    {
        long now = TimeControl.CurrentTimeMs;
        foreach (Data season in table.All)
        {
            if (season is { StartAt: 0, EndAt: 0 } || (season.StartAt <= now && now < season.EndAt))
                return season;
        }

        return null;
    }

    public static Data? FindLastEnded()
    {
        long now = TimeControl.CurrentTimeMs;
        return table.All.Where(season => season.EndAt <= now).MaxBy(static season => season.EndAt);
    }
}
