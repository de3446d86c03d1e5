using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>
/// Works the interface with the keyboard: Tab and arrows go from control to control, Enter and the space bar press. Only what a
/// finger could reach as well is gone to, so nobody wanders off behind a popup.
/// </summary>
static class FocusKeys
{
    public static void Run(Pointer pointer)
    {
        for (int i = 0; i < Input.Events.Count; i++)
        {
            InputEvent input = Input.Events[i];
            if (input.Kind is not (InputKind.KeyDown or InputKind.Text or InputKind.Composition) || IsTaken(pointer.Selected, input))
                continue;

            if (input.Kind == InputKind.KeyDown && pointer.UsesKeys)
                Press(pointer, input);
        }
    }

    static bool IsTaken(SceneObject? selected, in InputEvent input)
    {
        if (selected is not { IsActiveInTree: true })
            return false;

        for (int i = 0; i < selected.Components.Count; i++)
            if (selected.Components[i] is IKeys taker && selected.Components[i].IsLive && taker.OnKeys(input))
                return true;

        return false;
    }

    static void Press(Pointer pointer, in InputEvent input)
    {
        switch (input.Key)
        {
            case Key.Tab:
                Step(pointer, input.Modifiers.HasFlag(KeyModifiers.Shift) ? FocusStep.Previous : FocusStep.Next);
                break;
            case Key.Left:
                Step(pointer, FocusStep.Left);
                break;
            case Key.Right:
                Step(pointer, FocusStep.Right);
                break;
            case Key.Up:
                Step(pointer, FocusStep.Up);
                break;
            case Key.Down:
                Step(pointer, FocusStep.Down);
                break;

            // A control chosen with the mouse isn't marked: a stray Enter must not press it again.
            case Key.Return or Key.Enter or Key.Space when !input.IsRepeat && pointer.ShowsFocus:
                if (pointer.Selected?.Get<Selectable>() is { } selected && IsReachable(selected))
                    Pointer.Tell<ISubmit>(selected.Object, null!, static (taker, _) => taker.OnSubmit());
                break;
        }
    }

    static void Step(Pointer pointer, FocusStep step)
    {
        Selectable? from = pointer.Selected?.Get<Selectable>();
        if (from != null && !IsReachable(from))
            from = null;

        // Whoever begins to use the keyboard first sees where he is.
        if (from != null && !pointer.ShowsFocus && step is not (FocusStep.Next or FocusStep.Previous))
        {
            pointer.ShowsFocus = true;
            from.ShowState();
            return;
        }

        Selectable? to = from is null || step is FocusStep.Next or FocusStep.Previous ? InTurn(from, step) : Beside(from, step);
        if (to is null)
        {
            Turn(from, step);
            return;
        }

        pointer.ShowsFocus = true;
        pointer.Select(to.Object);
        to.Object.GetInParents<ScrollBox>()?.Reveal(to.Transform);
    }

    /// <summary>At the end of a list, a slider or a list itself may still move.</summary>
    static void Turn(Selectable? from, FocusStep step)
    {
        for (Transform? at = from?.Transform; at != null; at = at.Parent)
            if (at.Object.Get<IMove>() is { } taker && taker.OnMove(step))
                return;
    }

    static Selectable? InTurn(Selectable? from, FocusStep step)
    {
        List<Selectable> all = Reachable();
        if (all.Count == 0)
            return null;

        all.Sort(static (a, b) => Transform.CompareOrder(a.Transform, b.Transform));
        int by = step == FocusStep.Previous ? -1 : 1;
        int at = from is null ? (by > 0 ? -1 : 0) : all.IndexOf(from);
        return all[(at + by + all.Count) % all.Count];
    }

    static Selectable? Beside(Selectable from, FocusStep step)
    {
        Rect start = OnScreen(from);
        Vector2 direction = step switch
        {
            FocusStep.Left => -Vector2.UnitX,
            FocusStep.Right => Vector2.UnitX,
            FocusStep.Up => Vector2.UnitY,
            _ => -Vector2.UnitY,
        };
        Selectable? best = null;
        float least = float.PositiveInfinity;
        foreach (Selectable one in Reachable())
        {
            Rect place = OnScreen(one);
            float ahead = Vector2.Dot(place.Center - start.Center, direction);
            if (one == from || ahead < 1)
                continue;

            // What stands in the same row or column is nearer than anything beside it.
            float aside = direction.X == 0
                ? Gap(start.Left, start.Right, place.Left, place.Right)
                : Gap(start.Bottom, start.Top, place.Bottom, place.Top);
            float way = ahead + 4 * aside;
            if (way < least)
                (best, least) = (one, way);
        }

        return best;

        static float Gap(float low, float high, float otherLow, float otherHigh) => Math.Max(0, Math.Max(otherLow - high, low - otherHigh));
    }

    static List<Selectable> Reachable()
    {
        var reachable = new List<Selectable>();
        foreach (Selectable one in Selectable.Live)
            if (IsReachable(one))
                reachable.Add(one);

        return reachable;
    }

    /// <summary>Whether a finger could press it at this moment.</summary>
    public static bool IsReachable(Selectable one) =>
        one.IsLive && one.IsInteractable && one.TakesFocus
        && TouchTest.Find(OnScreen(one).Center, out _) is { } front && Pointer.Taker<Selectable>(front.Object) == one.Object;

    static Rect OnScreen(Selectable one)
    {
        if (one.Object.Rect is not { } rect || one.Object.GetInParents<Canvas>()?.Camera is not { } camera)
            return default;

        Vec3 a = camera.WorldToScreen(rect.ToWorld(rect.Bounds.Min)), b = camera.WorldToScreen(rect.ToWorld(rect.Bounds.Max));
        return Rect.FromEdges((float)Math.Min(a.X, b.X), (float)Math.Min(a.Y, b.Y), (float)Math.Max(a.X, b.X), (float)Math.Max(a.Y, b.Y));
    }
}
