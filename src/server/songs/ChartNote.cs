using System.Globalization;

namespace Glimmerix.Server;

/// <summary>A play note of a chart. Only single ones carry a battle's items.</summary>
readonly record struct ChartNote(double Second, double Measure, bool IsSingle)
{
    const int TicksPerBeat = 48, LastLane = 12;

    /// <summary>
    /// In the order of their times. `chart` is a cell of MusicData. Its file has lines of "tempo TICK BPM BEATS", and of
    /// "TICK LENGTH CHANNEL OBJECT PROPERTY" for events.
    /// </summary>
    public static ChartNote[] Read(string chart)
    {
        string path = Path.Combine(AppContext.BaseDirectory, "content", chart.TrimStart('@'));
        string[][] lines = File.ReadLines(path).Select(static line => line.Split(' ')).ToArray();
        (double Tick, double Bpm, double Beats)[] tempos = lines.Where(static words => words[0] == "tempo")
            .Select(static words => (Tick: Number(words[1]), Bpm: Number(words[2]), Beats: Number(words[3]))).ToArray();
        return
        [
            .. lines.Where(static words => words.Length == 5 && char.IsDigit(words[0][0]) && Number(words[2]) <= LastLane)
                .Select(words => At(Number(words[0]), isSingle: words[4] == "0")),
        ];

        ChartNote At(double tick, bool isSingle)
        {
            (double second, double measure) = (0, 0);
            foreach ((double start, double bpm, double beatsAMeasure) in tempos.Reverse().Where(tempo => tempo.Tick < tick).ToArray())
            {
                double beats = (tick - start) / TicksPerBeat;
                tick = start;
                second += beats * 60 / bpm;
                measure += beats / beatsAMeasure;
            }
            return new ChartNote(second, measure, isSingle);
        }

        static double Number(string word) => double.Parse(word, CultureInfo.InvariantCulture);
    }
}
