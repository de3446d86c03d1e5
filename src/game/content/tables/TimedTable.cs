using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Something that a list shows at its place, and only for a time.</summary>
public interface ITimedRow
{
    int Index { get; }
    bool IsDisplayed(DateTime now);
}

/// <summary>The wrapper of a row with a start and an end.</summary>
/// <param name="marginSeconds">It is shown that much later and hidden that much sooner, so that the server always agrees.</param>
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
    /// The rows that were on at the last update, by their index. An update makes a new list: a screen may keep the old one.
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

    /// <param name="isShown">Decides in place of a row's own times.</param>
    public void UpdateDisplayList(Func<TData, DateTime, bool>? isShown = null)
    {
        DateTime now = TimeControl.CurrentTime;
        ILookup<bool, TData> rows = All.OrderBy(static row => row.Index).ToLookup(row => isShown?.Invoke(row, now) ?? row.IsDisplayed(now));
        (DisplayList, HideList) = ([.. rows[true]], [.. rows[false]]);
    }
}
