using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// A list of any length that only has cells for what is in view. Its child "Container" holds the cells in order, between two spacers as
/// long as everything before and after them. A cell that leaves the view is used again for another entry.
/// </summary>
public class RecyclingList : ScrollBox
{
    /// <summary>If a finger leaves the list at this speed or more, in units a second, the list turns to the next page.</summary>
    const float Flick = 250;

    const float GlideTime = 0.32f;

    readonly ListRuler ruler = new();
    readonly List<ListCell> shown = [], free = [];
    RectTransform? first, last, rest;
    (int DataIndex, int CellIndex) wanted;
    (float Position, float View) filled;
    ListGlide? glide;

    public IListSource? Source { get; set; }

    /// <summary>Room before the first cell, after the last one and along the sides.</summary>
    public Margins Padding { get; set; }

    public float Spacing { get; set; }

    /// <summary>Whether the first cell follows the last one again.</summary>
    public bool IsEndless { get; set; }

    /// <summary>Whether it comes to rest on whole cells, one page after the other.</summary>
    public bool Snaps { get; set; }

    /// <summary>Where in the window a jump puts the cell, from 0 at the window's start to 1 at its end.</summary>
    public float JumpOffset { get; set; }

    /// <summary>Which point of the cell is put there, from 0 at its start to 1 at its end.</summary>
    public float JumpCellOffset { get; set; }

    /// <summary>Called with cell index and data index when the list came to rest on a cell after the player moved it.</summary>
    public Action<int, int>? Snapped { get; set; }

    /// <summary>Whether a finger is on the list.</summary>
    public bool IsPressed => Pointer.Main.IsPressing(Transform);

    /// <summary>The cells in view, in order.</summary>
    public IReadOnlyList<ListCell> Cells => shown;

    /// <summary>The first and the last entry in view, -1 where there is none. In an endless list the last one may be the lower.</summary>
    public int StartDataIndex => shown.Count == 0 ? -1 : shown[0].DataIndex;
    public int EndDataIndex => shown.Count == 0 ? -1 : shown[^1].DataIndex;

    /// <summary>How far it is scrolled from its start, in units.</summary>
    public float ScrollPosition
    {
        get => Content is not { } content ? 0 : IsAcross ? -content.AnchoredPosition.X : content.AnchoredPosition.Y;
        set => Go(value, glides: false, done: null);
    }

    /// <summary>How far it can be scrolled.</summary>
    public float ScrollSize => Math.Max(0, ContentSize - ViewSize);

    public float ContentSize => ruler.Length;
    public float ViewSize => Viewport is not { } view ? 0 : IsAcross ? view.Size.X : view.Size.Y;

    /// <summary>Asks its source for everything anew and stays where it is scrolled, as far as the list still goes.</summary>
    public void Reload()
    {
        float position = ScrollPosition;
        Load();
        ScrollPosition = position;
    }

    /// <summary>Fills the list anew, scrolled to a part of the way: 0 is the start, 1 the end.</summary>
    public void Reload(float part)
    {
        Load();
        ScrollPosition = part * ScrollSize;
    }

    /// <summary>Has the cells in view draw their entries again.</summary>
    public void Refresh()
    {
        for (int i = 0; i < shown.Count; i++)
            shown[i].RefreshCellView();
    }

    /// <summary>The cell that shows an entry, if it is in view.</summary>
    public ListCell? Find(int dataIndex)
    {
        foreach (ListCell cell in shown)
            if (cell.DataIndex == dataIndex)
                return cell;

        return null;
    }

    /// <summary>Goes to an entry as the list's own settings say, gliding or at once.</summary>
    /// <param name="direction">In an endless list: 1 goes forwards, -1 backwards, 0 the shorter way.</param>
    public void JumpTo(int dataIndex, bool glides, Action? done = null, int direction = 0) =>
        JumpTo(dataIndex, JumpOffset, JumpCellOffset, glides, done, direction);

    public void JumpTo(int dataIndex, float offset, float cellOffset, bool glides = false, Action? done = null, int direction = 0)
    {
        if (ruler.Count == 0)
            return;

        int cell = Math.Clamp(dataIndex, 0, ruler.Count - 1);
        if (ruler.IsEndless)
            cell = NearestRound(cell, offset, cellOffset, direction);

        Go(Goal(cell, offset, cellOffset), glides, done);
    }

    /// <summary>Returns a cell made from this template, used or new. For <see cref="IListSource.GetCellView"/>.</summary>
    public T Take<T>(T template) where T : ListCell
    {
        if (TakeUsed(template) is not T cell)
        {
            cell = template.Object.Copy(Content).Get<T>()!;
            cell.Template = template;
        }

        (cell.DataIndex, cell.CellIndex) = wanted;
        cell.Object.Name = IndexNames.Of(wanted.DataIndex);
        return cell;
    }

    public override void OnBeforeDrag(PointerEvent eventData)
    {
        glide = null;
        base.OnBeforeDrag(eventData);
    }

    public override void OnEndDrag(PointerEvent eventData)
    {
        base.OnEndDrag(eventData);
        if (Snaps && !IsDragging && ruler.Count > 0)
            Snap(IsAcross ? -Velocity.X : Velocity.Y);
    }

    /// <summary>A list that snaps turns one page, and ignores the wheel until it has arrived.</summary>
    public override void OnScroll(PointerEvent eventData)
    {
        if (!Snaps || ruler.Count == 0)
        {
            glide = null;
            base.OnScroll(eventData);
        }
        else if (glide == null && !IsDragging)
        {
            Vector2 turn = eventData.Wheel;
            Snap(Flick * Math.Sign(IsAcross && turn.X != 0 ? turn.X : -turn.Y));
        }
    }

    /// <summary>Tab turns no pages, and leaves an endless list, which has no last row to leave it from.</summary>
    internal override bool Step(FocusStep step) =>
        !(step is FocusStep.Next or FocusStep.Previous && (Snaps || ruler.IsEndless)) && base.Step(step);

    /// <summary>Scrolls by about a window, so that the row which was cut off at the edge is fully in view.</summary>
    internal override void Turn(int direction)
    {
        if (Snaps)
        {
            Snap(Flick * direction);
            return;
        }

        glide = null;
        float edge = ScrollPosition + direction * ViewSize;
        int row = ruler.CellAfter(edge);
        if (direction < 0 && ruler.Start(row) < edge)
            row++;

        float way = ruler.Start(row) - ScrollPosition;
        if (way * direction < 1)
            base.Turn(direction);
        else
            GlideBy(IsAcross ? new Vector2(-way, 0) : new Vector2(0, way));
    }

    public override void LateFrame()
    {
        if (glide is { } running)
            Advance(running);

        base.LateFrame();
        if (ruler.Count > 0 && filled != (ScrollPosition, ViewSize))
            Fill();
    }

    protected internal override void WakeUp() => Prepare();

    private protected override bool HasEnds => !ruler.IsEndless && base.HasEnds;

    bool IsAcross => Horizontal && !Vertical;

    void Load()
    {
        Prepare();
        free.AddRange(shown);
        shown.Clear();
        ruler.Measure(this, Source, IsAcross ? Padding.Left : Padding.Top, IsAcross ? Padding.Right : Padding.Bottom);
        Content!.SizeDelta = IsAcross ? new Vector2(ruler.Length, 0) : new Vector2(0, ruler.Length);
    }

    void Prepare()
    {
        if (first != null)
            return;

        RectTransform content = Content ??= Make("Container", Transform);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = IsAcross
            ? (Vector2.Zero, Vector2.UnitY, new Vector2(0, 0.5f))
            : (Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1));
        (content.SizeDelta, content.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        first = Make("Before", content);
        last = Make("After", content);
        rest = Make("Unused", Transform);
        rest.Object.Active = false;

        static RectTransform Make(string name, Transform parent) => SceneObject.WithRect(name, parent).Rect!;
    }

    ListCell? TakeUsed(ListCell template)
    {
        int found = -1;
        for (int i = 0; i < free.Count; i++)
        {
            if (free[i].Template != template)
                continue;

            // The best cell is one that showed the same entry before, since its animations go on.
            found = i;
            if (free[i].DataIndex == wanted.DataIndex)
                break;
        }

        if (found < 0)
            return null;

        ListCell cell = free[found];
        free.RemoveAt(found);

        // While it is free, a cell is inactive. It has to be active before it is filled, or its parts are not found.
        cell.Transform.SetParent(Content, keepWorld: false);

        // The keyboard has chosen an entry, not the cell. If the cell now shows another entry, that isn't chosen.
        if (cell.DataIndex != wanted.DataIndex && Pointer.Main.Selected is { } selected && selected.Transform.IsBelow(cell.Transform))
            Pointer.Main.Select(null);

        return cell;
    }

    /// <summary>Frees the cells that left the window, and adds cells for the entries that came into view.</summary>
    void Fill()
    {
        filled = (ScrollPosition, ViewSize);
        if (Source is null || first is null || ViewSize <= 0)
            return;

        int from = ruler.CellAfter(filled.Position), to = from;
        if (!ruler.IsEndless)
            from = to = Math.Clamp(from, 0, ruler.Count);

        while ((ruler.IsEndless || to < ruler.Count) && ruler.Count > 0 && ruler.Start(to) < filled.Position + filled.View)
            to++;

        for (int i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].CellIndex >= from && shown[i].CellIndex < to)
                continue;

            free.Add(shown[i]);
            shown.RemoveAt(i);
        }

        int kept = shown.Count == 0 ? to : shown[0].CellIndex;
        for (int cell = from; cell < kept; cell++)
            Show(cell, cell - from);

        for (int cell = from + shown.Count; cell < to; cell++)
            Show(cell, shown.Count);

        for (int i = 0; i < free.Count; i++)
            free[i].Transform.SetParent(rest, keepWorld: false);

        for (int i = 0; i < shown.Count; i++)
            shown[i].Transform.SiblingIndex = i + 1;

        float start = from < to ? ruler.Start(from) : 0, end = from < to ? ruler.Start(to - 1) + ruler.Size(to - 1) : 0;
        Place(first, 0, start);
        Place(last!, end, Math.Max(0, ruler.Length - end));
        last!.ToFront();
    }

    void Show(int cellIndex, int place)
    {
        wanted = (ruler.DataIndex(cellIndex), cellIndex);
        ListCell cell = Source!.GetCellView(this, wanted.DataIndex, cellIndex);
        (cell.DataIndex, cell.CellIndex) = wanted;
        shown.Insert(place, cell);
        cell.Transform.SetParent(Content, keepWorld: false);
        if (cell.Object.Rect is { } rect)
            Place(rect, ruler.Start(cellIndex), ruler.Size(cellIndex));
    }

    void Place(RectTransform cell, float start, float size)
    {
        Vector2 pivot = cell.Pivot;
        if (IsAcross)
        {
            (cell.AnchorMin, cell.AnchorMax) = (Vector2.Zero, Vector2.UnitY);
            cell.SizeDelta = new Vector2(size, -Padding.Both(Axis.Y));
            cell.AnchoredPosition = new Vector2(start + size * pivot.X, Padding.Bottom - Padding.Both(Axis.Y) * pivot.Y);
        }
        else
        {
            (cell.AnchorMin, cell.AnchorMax) = (Vector2.UnitY, Vector2.One);
            cell.SizeDelta = new Vector2(-Padding.Both(Axis.X), size);
            cell.AnchoredPosition = new Vector2(Padding.Left - Padding.Both(Axis.X) * pivot.X, -start - size * (1 - pivot.Y));
        }
    }

    /// <summary>The scroll position at which a cell stands at the given place in the window.</summary>
    float Goal(int cell, float offset, float cellOffset)
    {
        float goal = ruler.Start(cell) + ruler.Size(cell) * cellOffset - ViewSize * offset;
        return ruler.IsEndless ? goal : Math.Clamp(goal, 0, ScrollSize);
    }

    int NearestRound(int cell, float offset, float cellOffset, int direction)
    {
        int round = (int)MathF.Floor(ScrollPosition / ruler.Length), best = cell;
        float least = float.PositiveInfinity;
        for (int i = round - 1; i <= round + 2; i++)
        {
            int candidate = cell + i * ruler.Count;
            float way = Goal(candidate, offset, cellOffset) - ScrollPosition;
            if (way * direction < 0 || Math.Abs(way) >= least)
                continue;

            (best, least) = (candidate, Math.Abs(way));
        }

        return best;
    }

    /// <summary>Glides to a cell: the nearest one or, after a flick, the next one.</summary>
    void Snap(float speed)
    {
        float position = ScrollPosition, least = float.PositiveInfinity;
        int near = ruler.CellAfter(position + ViewSize * JumpOffset), best = near;
        for (int cell = near - 1; cell <= near + 2; cell++)
        {
            if (!ruler.IsEndless && (cell < 0 || cell >= ruler.Count))
                continue;

            float way = Goal(cell, JumpOffset, JumpCellOffset) - position;
            if ((Math.Abs(speed) < Flick || way * Math.Sign(speed) > 0.5f) && Math.Abs(way) < least)
                (best, least) = (cell, Math.Abs(way));
        }

        if (!ruler.IsEndless)
            best = Math.Clamp(best, 0, ruler.Count - 1);

        int dataIndex = ruler.DataIndex(best);
        Go(Goal(best, JumpOffset, JumpCellOffset), glides: true, () => Snapped?.Invoke(best, dataIndex));
    }

    void Go(float goal, bool glides, Action? done)
    {
        Stop();
        glide = null;
        if (glides)
        {
            glide = new ListGlide(ScrollPosition, goal, Clock.Unscaled, done);
            return;
        }

        Scroll(goal);
        Fill();
        done?.Invoke();
    }

    void Advance(ListGlide running)
    {
        float part = (float)((Clock.Unscaled - running.Start) / GlideTime);
        Scroll(part >= 1 ? running.To : float.Lerp(running.From, running.To, Easing.Out.At(part)));
        if (part < 1)
            return;

        glide = null;
        Fill();
        running.Done?.Invoke();
    }

    void Scroll(float position)
    {
        if (!ruler.IsEndless)
            position = Math.Clamp(position, 0, ScrollSize);

        if (Content is { } content)
            content.AnchoredPosition = IsAcross
                ? content.AnchoredPosition with { X = -position }
                : content.AnchoredPosition with { Y = position };
    }
}

sealed record ListGlide(float From, float To, double Start, Action? Done);
