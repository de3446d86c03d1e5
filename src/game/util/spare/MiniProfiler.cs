using System.Text;
using Glimmerix.Native;

namespace Glimmerix.Util;

/// <summary>
/// Measures one piece of work frame by frame: the time from <see cref="Ready"/> to each <see cref="Check"/>, summed up until
/// <see cref="Next"/>. Times are in milliseconds since <see cref="ResetEnvironment"/>.
/// </summary>
public sealed class MiniProfiler
{
    /// <summary>One frame's work.</summary>
    public record struct Data(int no, uint timeMs, uint latencyMs, int callCount)
    {
        public readonly bool IsDone => callCount >= 1;
        public override readonly string ToString() => $"N:{no}, T:{timeMs}, L:{latencyMs}, C:{callCount}{(IsDone ? "" : ", TEMP")}";
    }

    FixedValueArray<Data>? timeSliced;
    Data writeBuffer;
    uint startMs;

    public static ulong ResetTimeMs { get; private set; }
    public static void ResetEnvironment() => ResetTimeMs = seq.seq_platform_time_ms();
    public static uint GetTimeMs() => (uint)(seq.seq_platform_time_ms() - ResetTimeMs);

    public object? Tag { get; private set; }

    /// <summary>Frames with less latency are not kept.</summary>
    public uint LeastLatencyMs { get; set; }

    public bool IsOpened => timeSliced != null;
    public int Count => timeSliced?.Count ?? 0;
    public Data this[int index] => timeSliced == null ? default : timeSliced[index];
    public bool IsWriting { get; private set; }
    public bool IsChecked { get; private set; }
    public int LastNo { get; private set; } = -1;

    public void Open(object? tag, int capacity, uint leastLatencyMs = 0)
    {
        Tag = tag;
        LeastLatencyMs = leastLatencyMs;
        timeSliced = new FixedValueArray<Data>(capacity);
        writeBuffer = default;
        IsWriting = IsChecked = false;
        LastNo = -1;
    }

    public void Close()
    {
        Tag = null;
        timeSliced = null;
    }

    /// <summary>The work begins. Frame numbers never repeat or go back.</summary>
    public void Ready(int no = 0)
    {
        if (!IsOpened)
            return;

        startMs = GetTimeMs();
        if (IsWriting)
            return;

        IsWriting = true;
        LastNo = Math.Max(no, LastNo + 1);
        writeBuffer = new Data(LastNo, startMs, 0, 0);
    }

    /// <summary>Adds the time since the work began to the frame's figures.</summary>
    public void Check()
    {
        if (!IsOpened || !IsWriting)
            return;

        IsChecked = true;
        writeBuffer.latencyMs += GetTimeMs() - startMs;
        writeBuffer.callCount++;
    }

    /// <summary>Keeps the frame's figures, and gets ready for the next frame.</summary>
    public void Next()
    {
        Data sample = writeBuffer;
        writeBuffer = default;
        IsWriting = IsChecked = false;
        if (sample.IsDone && sample.latencyMs >= LeastLatencyMs)
            timeSliced?.Add(sample);
    }

    public void Print(StringBuilder sb)
    {
        PrintHeader(sb);
        for (int i = 0; i < Count; i++)
            PrintLine(sb, i);
    }

    public void PrintHeader(StringBuilder sb) => sb.Append($"TAG:{(IsOpened ? Tag : "null")}, COUNT:{Count}\r\n");

    public void PrintLine(StringBuilder sb, int index) =>
        sb.Append($"IDX:{index}, {(this[index].IsDone ? this[index].ToString() : "null")}\r\n");

    public override string ToString()
    {
        var sb = new StringBuilder();
        Print(sb);
        return sb.ToString();
    }
}
