namespace Glimmerix.App;

/// <summary>Calculates from eight taps how late the player and their device are.</summary>
public sealed partial class IngameAutoSync
{
    /// <summary>Two neighbours among the sorted deviations.</summary>
    public readonly record struct DistanceInfo(float Start, float End, float Distance);

    /// <summary>A tap that is off by more seconds doesn't count. The calibration is never larger, either.</summary>
    const float MostDeviation = 0.2f;

    const int MostMisses = 2, Outliers = 2;

    FastArray<SyncNote> sorted = null!;
    FastValueArray<DistanceInfo> distances = null!;

    /// <summary>By how many seconds the player taps late; 0 if the measurement failed.</summary>
    public float TotalSyncSec { get; private set; }
    public bool IsAutoSyncSucceed { get; private set; }

    public static int SyncNoteSortComparer(SyncNote l, SyncNote r) => l.DeltaSec.CompareTo(r.DeltaSec);

    /// <summary>
    /// Takes the middle between the earliest and the latest tap, after leaving out the two widest gaps. That drops stray taps at either
    /// end. If the rest is too far apart, there is no result.
    /// </summary>
    public void CalculateTotalSyncSec()
    {
        (IsAutoSyncSucceed, TotalSyncSec) = (false, 0);
        if (SyncNotes.Count(static note => !note.IsValid) > MostMisses)
            return;

        sorted.Clear();
        foreach (SyncNote note in SyncNotes)
            sorted.Add(note);
        sorted.Sort(SyncNoteSortComparer);

        distances.Clear();
        for (int i = 1; i < sorted.Count; i++)
            distances.Add(new DistanceInfo(sorted[i - 1].DeltaSec, sorted[i].DeltaSec, sorted[i].DeltaSec - sorted[i - 1].DeltaSec));
        for (int i = 0; i < Outliers; i++)
            distances.RemoveAt(WidestGap());

        float start = distances[0].Start, span = distances[distances.Count - 1].End - start;
        if (span >= MostDeviation)
            return;

        IsAutoSyncSucceed = true;
        TotalSyncSec = Math.Clamp(start + span * 0.5f, -MostDeviation, MostDeviation);
    }

    int WidestGap()
    {
        int widest = 0;
        for (int i = 1; i < distances.Count; i++)
            if (distances[i].Distance > distances[widest].Distance)
                widest = i;

        return widest;
    }
}
