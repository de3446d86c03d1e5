using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>Where the keyboard goes from the control that it has chosen.</summary>
enum FocusStep { Left, Right, Up, Down, Next, Previous }

/// <summary>
/// Works the interface with the keyboard: Tab and arrows go from control to control, Enter and the space bar press. Keys only reach what
/// a finger could press at this moment, so nothing that is covered, hidden or on its way out hears of them.
/// </summary>
sealed class FocusKeys(Pointer pointer)
{
    const int PatienceWhileScrolling = 20;

    /// <summary>Added to a distance, it puts a control behind all others. No screen is that wide.</summary>
    const float FarAway = 100_000;

    /// <summary>The controls that the keyboard has chosen: last the current one, before it those on covered screens.</summary>
    readonly List<(Selectable Control, int Entry)> trail = [];
    (FocusStep Step, int Frames) pending;

    public void Run()
    {
        GoBack();
        for (int i = 0; i < Input.Events.Count; i++)
        {
            InputEvent input = Input.Events[i];
            if (input.Kind is InputKind.KeyDown or InputKind.Text or InputKind.Composition)
                Guarded.Call((Keys: this, Input: input), static one => one.Keys.Follow(one.Input));
        }

        // After a list has scrolled, its next row may take some frames to appear. Tab scrolls on until there is one.
        if (pending.Frames == 0)
            return;

        pending.Frames--;
        Selectable? from = pointer.Selected?.Get<Selectable>();
        if ((from is null ? NearLast() : Neighbour(from.Object, pending.Step, BoxAround(from))) is { } next)
            Choose(next);
        else if (pending.Frames == 0 && IsTurn(pending.Step) && LastBox != null)
            Step(pending.Step);
    }

    public void Reset()
    {
        pending = default;
        trail.Clear();
    }

    void GoBack()
    {
        while (trail is [.., { Control.IsDestroyed: true }])
            trail.RemoveAt(trail.Count - 1);

        // The control may lie in a list row that shows another entry by now. The player has not chosen that one.
        if (pointer is { Selected: null, ShowsFocus: true } && trail is [.., var (last, entry)]
            && EntryOf(last) == entry && IsReachable(last))
            pointer.Select(last.Object);
    }

    static int EntryOf(Selectable control) => control.Object.GetInParents<ListCell>()?.DataIndex ?? 0;

    void Follow(in InputEvent input)
    {
        // A second press right after the first one is ignored, as with fingers: it isn't meant for what the first one has opened.
        bool isKey = input.Kind == InputKind.KeyDown;
        if (isKey && input.Key is Key.Return or Key.Space && pointer.IsResting)
            return;

        if (!IsTaken(pointer.Selected, input) && isKey && pointer.UsesKeys)
            Press(input);
    }

    static bool IsTaken(SceneObject? selected, in InputEvent input)
    {
        if (selected is null || !IsReachable(selected))
            return false;

        for (int i = 0; i < selected.Components.Count; i++)
            if (selected.Components[i] is IKeys taker && selected.Components[i].IsLive && taker.OnKeys(input))
                return true;

        return false;
    }

    void Press(in InputEvent input)
    {
        switch (input.Key)
        {
            case Key.Tab:
                Step(input.Modifiers.HasFlag(KeyModifiers.Shift) ? FocusStep.Previous : FocusStep.Next);
                break;
            case Key.Left:
                Step(FocusStep.Left);
                break;
            case Key.Right:
                Step(FocusStep.Right);
                break;
            case Key.Up:
                Step(FocusStep.Up);
                break;
            case Key.Down:
                Step(FocusStep.Down);
                break;
            case Key.PageUp or Key.PageDown:
                LargestToScroll()?.Turn(input.Key == Key.PageUp ? -1 : 1);
                break;

            // A control chosen with the mouse isn't marked: a stray Enter must not press it again.
            case Key.Return or Key.Space when !input.IsRepeat:
                if (pointer.ShowsFocus && pointer.Selected?.Get<Selectable>() is { } selected && IsReachable(selected))
                    Pointer.Tell<ISubmit>(selected.Object, null!, static (taker, _) => taker.OnSubmit());

                // If the chosen control has just gone, this is the second half of a double press, and not meant for what has come.
                else if (!pointer.ShowsFocus || !pointer.IsTurning)
                    pointer.Entered?.Invoke(input.Key);
                break;
        }
    }

    void Step(FocusStep step)
    {
        pending = default;
        Selectable? from = pointer.Selected?.Get<Selectable>();
        if (from != null && !IsReachable(from))
            from = null;

        if (from is null && NearLast() is { } near)
        {
            Choose(near);
            return;
        }

        // Its row may have been scrolled out of view, with nothing after it yet that can be pressed.
        ScrollBox? list = from is null ? LastBox : BoxAround(from);
        if ((from?.Object ?? list?.Object) is not { } start)
        {
            if (InTurn(from: null, step, within: null) is { } next)
                Choose(next);

            return;
        }

        // The first arrow key only marks the current control, so that the player sees where they are. In a text field the caret shows that.
        if (!pointer.ShowsFocus && from is not (null or InputBox) && !IsTurn(step))
        {
            pointer.ShowsFocus = true;
            from.ShowState();
            return;
        }

        // The keys leave a list only at its end.
        for (ScrollBox? box = list; box != null; box = BoxAround(box))
        {
            if (Neighbour(start, step, box) is { } inside)
            {
                Choose(inside);
                return;
            }

            if (!box.Step(step))
                continue;

            pending = (step, PatienceWhileScrolling);
            return;
        }

        if (Neighbour(start, step, within: null) is { } outside)
            Choose(outside);
    }

    void Choose(Selectable control)
    {
        pending = default;
        if (trail is [.., var (last, _)] && IsReachable(last))
            trail.RemoveAt(trail.Count - 1);

        trail.Add((control, EntryOf(control)));
        pointer.ShowsFocus = true;
        pointer.Select(control.Object);
        BoxAround(control)?.Reveal(control.Transform);
    }

    /// <summary>
    /// Finds the nearest control when the last one can't be reached any more, because it has opened a menu over itself, its reward was
    /// taken, or its row has moved. It looks beside that control first, then in the same list.
    /// </summary>
    Selectable? NearLast()
    {
        if (trail is not [.., var (last, _)])
            return null;

        Vector2 place = OnScreen(last).Center;
        List<Selectable> reachable = Reachable();
        foreach (Transform? around in new[] { last.Transform.Parent, BoxAround(last)?.Transform })
            if (around != null && reachable.FindAll(one => one.Transform.IsBelow(around)) is { Count: > 0 } left)
                return left.MinBy(one => Vector2.DistanceSquared(OnScreen(one).Center, place));

        return null;
    }

    /// <summary>Finds the largest thing that scrolls, for the page keys: a text without any control can't be read in another way.</summary>
    static ScrollBox? LargestToScroll() => World.FindAll<ScrollBox>()
        .Where(static box => box is { IsLive: true, IsLongerThanItsWindow: true } && IsReachable(box.Object))
        .MaxBy(static box => OnScreen(box.Object).Size.LengthSquared());

    /// <summary>The list in which the last control was, if it can still be scrolled.</summary>
    ScrollBox? LastBox => trail is [.., var (last, _)] && BoxAround(last) is { } box && IsReachable(box.Object) ? box : null;

    static ScrollBox? BoxAround(Component control) => control.Transform.Parent?.Object.GetInParents<ScrollBox>();

    static bool IsTurn(FocusStep step) => step is FocusStep.Next or FocusStep.Previous;

    static Selectable? Neighbour(SceneObject from, FocusStep step, ScrollBox? within) =>
        IsTurn(step) ? InTurn(from, step, within) : Beside(from, step, within);

    /// <summary>Finds the next control in the order of drawing. On the whole screen, the first one follows the last.</summary>
    static Selectable? InTurn(SceneObject? from, FocusStep step, ScrollBox? within)
    {
        int way = step == FocusStep.Previous ? -1 : 1;
        List<Selectable> all = Reachable(within);
        all.Sort((a, b) => way * Transform.CompareOrder(a.Transform, b.Transform));
        return (from is null ? null : all.Find(one => way * Transform.CompareOrder(one.Transform, from.Transform) > 0))
            ?? (within is null ? all.FirstOrDefault() : null);
    }

    static Selectable? Beside(SceneObject from, FocusStep step, ScrollBox? within)
    {
        Rect start = from.Get<Selectable>() is { } control ? OnScreen(control) : OnScreen(from);
        Vector2 direction = step switch
        {
            FocusStep.Left => -Vector2.UnitX,
            FocusStep.Right => Vector2.UnitX,
            FocusStep.Up => Vector2.UnitY,
            _ => -Vector2.UnitY,
        };
        Selectable? best = null;
        float least = float.PositiveInfinity;
        foreach (Selectable one in Reachable(within))
        {
            Rect place = OnScreen(one);
            Vector2 way = place.Center - start.Center;
            float ahead = Vector2.Dot(way, direction), across = Math.Abs(direction.X == 0 ? way.X : way.Y);
            if (one.Object == from || ahead < 1)
                continue;

            // A wide control above a narrow one is not to its right, and a row's own button is not above the row.
            float gapX = Gap(start.Left, start.Right, place.Left, place.Right);
            float gapY = Gap(start.Bottom, start.Top, place.Bottom, place.Top);
            (float along, float aside) = direction.X == 0 ? (gapY, gapX) : (gapX, gapY);
            if (along == 0 && across > ahead)
                continue;

            // Controls in the same row or column come before all others.
            float distance = ahead + 4 * aside + (aside > 0 ? FarAway : 0);
            if (distance < least)
                (best, least) = (one, distance);
        }

        return best;

        static float Gap(float low, float high, float otherLow, float otherHigh) => Math.Max(0, Math.Max(otherLow - high, low - otherHigh));
    }

    static List<Selectable> Reachable(ScrollBox? within = null)
    {
        var reachable = new List<Selectable>();
        foreach (Selectable one in Selectable.Live)
            if ((within is null || one.Transform.IsBelow(within.Transform)) && IsReachable(one))
                reachable.Add(one);

        return reachable;
    }

    /// <summary>Whether a finger on its middle would meet it or something in it.</summary>
    public static bool IsReachable(SceneObject one) =>
        one.IsActiveInTree && TouchTest.Find(OnScreen(one).Center, out _) is { } front && front.Transform.IsBelow(one.Transform);

    /// <summary>Whether a finger could press it at this moment.</summary>
    public static bool IsReachable(Selectable one) =>
        one.IsLive && one.Interactable && one.TakesFocus
        && TouchTest.Find(OnScreen(one).Center, out _) is { } front && Pointer.Taker<Selectable>(front.Object) == one.Object;

    static Rect OnScreen(Selectable one) => OnScreen(one.PressedPart);
    static Rect OnScreen(SceneObject one) => one.Rect is { } rect ? TouchTest.OnScreen(rect, rect.Bounds) : default;
}
