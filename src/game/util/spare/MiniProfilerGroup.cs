/*
 * Runs one profiler per tag and gives them a common frame number, so that their samples can be
 * lined up. After Open, each frame calls Ready and Check with a profiler's index around its work,
 * then Next once for the group. Samples stay in the profilers; the timeline and the latency report
 * are built from them on demand and then turned into text. Close drops the samples, so results
 * must be built before it or before another Open.
 */
using System.Text;

namespace Glimmerix.Util;

/// <summary>Several profilers on one frame counter, and what they found as text, as a table or sorted by latency.</summary>
public sealed class MiniProfilerGroup
{
    /// <summary>
    /// The two indexes lead back to the sample: the profiler in the group, then the sample within
    /// that profiler.
    /// </summary>
    public sealed record LatencyReport(int profilerIndex, int dataIndex, MiniProfiler.Data data)
    {
        public override string ToString() => $"P:{profilerIndex}, I:{dataIndex}, {data}";
    }

    /// <summary>
    /// Null while the group is closed, which turns measuring calls into no-ops.
    /// </summary>
    MiniProfiler[]? profilers;

    public object? GroupTag { get; private set; }

    /// <summary>When the measuring began, in UTC.</summary>
    public DateTime StartDate { get; private set; }

    /// <summary>The number of the current frame.</summary>
    public int TimelineNo { get; private set; }

    /// <summary>While set, nothing is measured and no frame counted.</summary>
    public bool Pause { get; set; }

    public bool IsOpened => profilers != null;
    public int Count => profilers?.Length ?? 0;
    public MiniProfiler? this[int index] => profilers?[index];

    /// <summary>
    /// Each tag needs a capacity at the same index. The threshold is shared by all profilers.
    /// </summary>
    public void Open(object? groupTag, object[] tags, int[] capacities, uint leastLatencyMs = 0)
    {
        Close();
        GroupTag = groupTag;
        StartDate = DateTime.UtcNow;
        profilers = new MiniProfiler[tags.Length];
        for (int i = 0; i < tags.Length; i++)
        {
            profilers[i] = new MiniProfiler();
            profilers[i].Open(tags[i], capacities[i], leastLatencyMs);
        }

        TimelineNo = 0;
        Pause = false;
    }

    /// <summary>
    /// StartDate and TimelineNo keep their values until the next Open.
    /// </summary>
    public void Close()
    {
        foreach (MiniProfiler profiler in profilers ?? [])
            profiler.Close();
        profilers = null;
        GroupTag = null;
    }

    /// <summary>
    /// A second call in the same frame restarts the clock but keeps the frame number and the
    /// latency summed so far.
    /// </summary>
    public void Ready(int index)
    {
        if (!Pause)
            profilers?[index].Ready(TimelineNo);
    }

    public void Check(int index)
    {
        if (!Pause)
            profilers?[index].Check();
    }

    public void Next()
    {
        // A profiler caught in mid-frame by Pause keeps its unfinished figures, and they are
        // completed after the pause.
        if (Pause || profilers == null)
            return;

        foreach (MiniProfiler profiler in profilers)
        {
            if (profiler.IsWriting)
                profiler.Next();
        }

        // The number rises even if no profiler worked, which is how empty rows arise in the
        // timeline.
        TimelineNo++;
    }

    /// <summary>
    /// The threshold is tested when a frame ends, so it applies to the current frame too, but
    /// samples already kept stay.
    /// </summary>
    public void SetLeastLatencyAll(uint leastLatencyMs)
    {
        foreach (MiniProfiler profiler in profilers ?? [])
            profiler.LeastLatencyMs = leastLatencyMs;
    }

    /// <summary>The first profiler with this very object as its tag, or -1.</summary>
    public int FindIndex(object tag) => Array.FindIndex(profilers ?? [], profiler => ReferenceEquals(profiler.Tag, tag));

    public void Print(StringBuilder sb)
    {
        sb.Append($"GROUPTAG:{GroupTag}, DATE:{StartDate}\r\n");
        for (int i = 0; i < Count; i++)
        {
            sb.Append($"PROFILER:{i}\r\n");
            profilers![i].Print(sb);
        }

        sb.Append("END\r\n");
    }

    public override string ToString()
    {
        var sb = new StringBuilder();
        Print(sb);
        return sb.ToString();
    }

    /// <summary>A row for every frame with a place for each profiler. A frame in which none was at work has no row.</summary>
    public MiniProfiler.Data[]?[]? BuildTimeline()
    {
        // This also keeps Max from running on an empty array, where it would throw.
        if (Count == 0)
            return null;

        // Frame numbers start at 0, so a highest LastNo of 4 needs 5 rows. If no profiler was ever
        // started, LastNo is -1 throughout and the result has no rows.
        var timeline = new MiniProfiler.Data[]?[profilers!.Max(static profiler => profiler.LastNo) + 1];
        for (int column = 0; column < Count; column++)
        {
            MiniProfiler profiler = profilers![column];
            // A row is made by the first sample that falls in it. Places without a sample stay
            // default, with a callCount of 0, and so count as not done.
            for (int i = 0; i < profiler.Count; i++)
                (timeline[profiler[i].no] ??= new MiniProfiler.Data[Count])[column] = profiler[i];
        }

        return timeline;
    }

    /// <summary>
    /// The timeline must come from this group as it is now, because its columns are used as
    /// profiler indexes. A null timeline gives just the heading line.
    /// </summary>
    public string ToCsv(MiniProfiler.Data[]?[]? timeline, bool isEraseEmptyColumns)
    {
        if (!IsOpened)
            return "null";

        timeline ??= [];
        // Original indexes are kept, so if column 1 of 3 is dropped, the headings still read NO.0
        // and NO.2.
        int[] columns = Enumerable.Range(0, Count)
            .Where(column => !isEraseEmptyColumns || timeline.Any(row => row?[column].IsDone == true))
            .ToArray();

        var sb = new StringBuilder($"\"{GroupTag}_{StartDate}\"");
        // Three heading fields per profiler match the three figures per profiler in the rows
        // below.
        foreach (int column in columns)
            sb.Append($",NO.{column},\"{profilers![column].Tag}\",{profilers[column].Count}");
        sb.Append("\r\n");

        for (int i = 0; i < timeline.Length; i++)
        {
            sb.Append(i);
            // A missing sample still writes three commas, so that later columns stay under their
            // headings.
            foreach (int column in columns)
                sb.Append(timeline[i]?[column] is { IsDone: true } data ? $",{data.timeMs},{data.latencyMs},{data.callCount}" : ",,,");
            sb.Append("\r\n");
        }

        return sb.ToString();
    }

    /// <summary>Every frame's work that took longer than <paramref name="cutLineMs"/>, the longest first.</summary>
    public List<LatencyReport> BuildLatencyReport(uint cutLineMs = 0)
    {
        // The 512 is only the initial capacity; the list grows beyond it.
        var report = new List<LatencyReport>(512);
        for (int i = 0; i < Count; i++)
        {
            for (int j = 0; j < profilers![i].Count; j++)
            {
                MiniProfiler.Data data = profilers[i][j];
                if (data.latencyMs > cutLineMs)
                    report.Add(new LatencyReport(i, j, data));
            }
        }

        // Swapping a and b in the first place alone sorts latency downwards and the rest upwards.
        // Latencies 9 in frame 3, 12 in frame 5 and 9 in frame 1 come out as 12, then 9 of frame
        // 1, then 9 of frame 3.
        report.Sort(static (a, b) =>
            (b.data.latencyMs, a.data.no, a.profilerIndex).CompareTo((a.data.latencyMs, b.data.no, b.profilerIndex)));
        return report;
    }

    /// <summary>
    /// Ranks start at 0 and simply follow the order of the list. Tags are looked up in the present
    /// profilers, so after Close they come out blank.
    /// </summary>
    public string ToLatencyReportText(List<LatencyReport> report)
    {
        var sb = new StringBuilder("LATENCY_REPORT\r\n");
        for (int i = 0; i < report.Count; i++)
            sb.Append($"RANK:{i}, TAG:{profilers?[report[i].profilerIndex].Tag}, LATENCY:{report[i].data.latencyMs}, {{{report[i]}}}\r\n");
        return sb.ToString();
    }
}
