namespace Glimmerix.Storage;

/// <summary>When something is shown, both ends included. Without a start it always ran; without an end it never stops.</summary>
public sealed partial class Term
{
    const long FarthestMs = 60_000_000_000_000; // 1900 years

    /// <summary>The offsets move the start and the end on this device. They don't matter where there is none.</summary>
    public Term(DateTime startAt, DateTime endAt, int clientStartOffsetSeconds, int clientEndOffsetSeconds)
    {
        StartAt = startAt == default ? DateTime.MinValue : startAt.AddSeconds(clientStartOffsetSeconds);
        EndAt = endAt == default ? DateTime.MaxValue : endAt.AddSeconds(clientEndOffsetSeconds);
    }

    /// <summary>From epoch milliseconds.</summary>
    public Term(long? startAt, long? endAt, int clientStartOffsetSeconds, int clientEndOffsetSeconds)
        : this(ToDate(startAt), ToDate(endAt), clientStartOffsetSeconds, clientEndOffsetSeconds)
    {
    }

    public DateTime StartAt { get; }
    public DateTime EndAt { get; }

    public bool IsFuture(DateTime date) => date < StartAt;
    public bool IsOld(DateTime date) => EndAt < date;
    public bool Contains(DateTime date) => !IsFuture(date) && !IsOld(date);

    public override string ToString() => $"{{startAt:{StartAt}, endAt:{EndAt}}}";

    // The server may write "for ever" as a time that no date can hold.
    static DateTime ToDate(long? ms) => ms == null ? default : TimeExtension.MsToDateTime(Math.Clamp(ms.Value, -FarthestMs, FarthestMs));
}
