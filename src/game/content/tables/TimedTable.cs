using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Something that is shown at a certain place of a list, and only for a time.</summary>
public interface ITimedRow
{
    int Index { get; }
    bool IsDisplayed(DateTime now);
}

/// <summary>The wrapper of a row with a start and an end.</summary>
/// <param name="marginSeconds">The row is shown that much later and hidden that much earlier, so that the server never refuses it.</param>
public abstract class TimedRow<TRow>(TRow model, int marginSeconds = 0) : ITimedRow where TRow : IAsset, ITiming
{
    public TRow model { get; } = model;
    public short Code => model.code;
    public virtual int Index => (model as ISorted)?.index ?? 0;
    public Term DisplayTerm { get; } = model.ToTerm(marginSeconds, -marginSeconds);

    // In epoch milliseconds; 0 where the row has none.
    public long StartAt => model.timeStartAt ?? 0;
    public long EndAt => model.timeEndAt ?? 0;

    public virtual bool IsDisplayed(DateTime now) => DisplayTerm.Contains(now);
}

/// <summary>A table whose rows open and close with the server's clock: goods, passes, events.</summary>
public sealed class TimedTable<K, TRow, TData>(Func<TRow, TData?> wrap) : ContentTable<K, TRow, TData>(wrap)
    where K : notnull where TRow : class where TData : class, ITimedRow
{
    /// <summary>
    /// The rows that were shown at the last update, sorted by index. Each update makes a new list, so a screen can keep the old one.
    /// </summary>
    public List<TData> DisplayList { get; private set; } = [];

    /// <summary>All the others.</summary>
    public List<TData> HideList { get; private set; } = [];

    public override void Open()
    {
        base.Open();
        UpdateDisplayList();
    }

    public override void Close()
    {
        base.Close();
        (DisplayList, HideList) = ([], []);
    }

    /// <param name="isShown">Decides which rows are shown, instead of their own times.</param>
    public void UpdateDisplayList(Func<TData, DateTime, bool>? isShown = null)
    {
        DateTime now = TimeControl.CurrentTime;
        ILookup<bool, TData> rows = All.OrderBy(static row => row.Index).ToLookup(row => isShown?.Invoke(row, now) ?? row.IsDisplayed(now));
        (DisplayList, HideList) = ([.. rows[true]], [.. rows[false]]);
    }
}
