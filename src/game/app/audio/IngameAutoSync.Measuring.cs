namespace Glimmerix.App;

/// <summary>Finds out of eight taps by how much a player and his device are late.</summary>
public sealed partial class IngameAutoSync
{
    /// <summary>Two neighbours among the sorted deviations.</summary>
    public readonly record struct DistanceInfo(float Start, float End, float Distance);

    /// <summary>Taps that are farther off don't count. No more is ever corrected.</summary>
    const float MostDeviation = 0.2f;

    const int MostMisses = 2, Outliers = 2;

    FastArray<SyncNote> sorted = null!;
    FastValueArray<DistanceInfo> distances = null!;

    /// <summary>What was found, in seconds; 0 without success.</summary>
    public float TotalSyncSec { get; private set; }
    public bool IsAutoSyncSucceed { get; private set; }

    public static int SyncNoteSortComparer(SyncNote l, SyncNote r) => l.DeltaSec.CompareTo(r.DeltaSec);

    /// <summary>
    /// The middle of the deviations, without those beyond the two widest gaps. Taps that lie too far apart give no result.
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
