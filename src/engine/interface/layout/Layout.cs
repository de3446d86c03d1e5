namespace Glimmerix.Engine;

/// <summary>
/// Arranges rows, columns, grids and fitted objects. It works once a frame, after all game code, and only where something changed.
/// Whoever needs the result at once calls <see cref="Now"/>.
/// </summary>
public static class Layout
{
    static readonly List<RectTransform> waiting = [];
    static RectTransform? current;

    /// <summary>How many trees were arranged since the start.</summary>
    internal static int Runs { get; private set; }

    /// <summary>The size that an object wants from its layout. Its current size doesn't matter for that.</summary>
    public static float Wanted(RectTransform place, Axis axis) =>
        Math.Max(Min(place, axis), Ask(place, axis, static (sized, axis) => sized.WantedSize(axis)));

    public static float Min(RectTransform place, Axis axis) => Ask(place, axis, static (sized, axis) => sized.MinSize(axis));

    /// <summary>Arranges an object and all below it before this returns.</summary>
    public static void Now(RectTransform place)
    {
        for (int i = 0; i < place.ChildCount; i++)
            if (place[i] is RectTransform child && child.Object.Active)
                Now(child);

        if (place.Group != null || place.Fitter != null)
            Arrange(place);
    }

    /// <summary>Called when an object has come, gone, or may want another size. The layout around it is then arranged again.</summary>
    internal static void Changed(Transform place)
    {
        var outermost = place as RectTransform;
        if (outermost is { Group: null, Fitter: null })
            outermost = null;

        for (Transform? at = place.Parent; at is RectTransform { Group: not null } group; at = at.Parent)
            outermost = group;

        if (outermost != null && outermost != current && !waiting.Contains(outermost))
            waiting.Add(outermost);
    }

    internal static void Run()
    {
        // Arranging one layout may resize another one below it. The limit keeps two that never agree from holding up the frame.
        const int MostRounds = 8;
        for (int round = 0; round < MostRounds && waiting.Count > 0; round++)
        {
            int count = waiting.Count;
            for (int i = 0; i < count; i++)
                if (waiting[i].IsAlive() && waiting[i].Object.IsActiveInTree)
                    Arrange(waiting[i]);

            waiting.RemoveRange(0, count);
        }
    }

    internal static void Reset()
    {
        waiting.Clear();
        Runs = 0;
    }

    static void Arrange(RectTransform outermost)
    {
        RectTransform? outer = current;
        current = outermost;
        try
        {
            // The width comes first, since the height of a text that wraps depends on it.
            Arrange(outermost, Axis.X);
            Arrange(outermost, Axis.Y);
            Runs++;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
        finally
        {
            current = outer;
        }
    }

    static void Arrange(RectTransform place, Axis axis)
    {
        // First what is inside, since the object may take its size from that.
        for (int i = 0; place.Group != null && i < place.ChildCount; i++)
            (place[i] as RectTransform)?.Fitter?.Fit(axis);

        place.Fitter?.Fit(axis);
        if (place.Group is not { } group)
            return;

        group.Arrange(axis);
        for (int i = 0; i < place.ChildCount; i++)
            if (place[i] is RectTransform child && child.Object.Active)
                Arrange(child, axis);
    }

    static float Ask(RectTransform place, Axis axis, Func<ISized, Axis, float> question)
    {
        float answer = 0;
        IReadOnlyList<Component> components = place.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not ISized sized || !components[i].Enabled || components[i].IsDestroyed)
                continue;

            float size = question(sized, axis);
            if (sized is LayoutElement && size >= 0)
                return size;

            answer = Math.Max(answer, size);
        }

        return answer;
    }
}
