namespace Glimmerix.Engine;

/// <summary>Fades everything below it as one, and can keep touches from it.</summary>
public sealed class CanvasGroup : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;

            alpha = value;
            Changed();
        }
    }

    /// <summary>Fades to another alpha. The time is that of a whole fade between 0 and 1, so a shorter way takes less.</summary>
    public void FadeTo(float to, float seconds, Action? done = null) => GroupFades.Start(this, to, seconds, done);

    /// <summary>Whether the objects in this group take touches. While off, touches go to what lies behind.</summary>
    public bool BlocksTouches { get; set; } = true;

    protected internal override void Enabling() => Changed();
    protected internal override void Disabling() => Changed();

    void Changed()
    {
        if (Owner != null)
            Recolor(Transform);
    }

    static void Recolor(Transform place)
    {
        place.Object.Get<Graphic>()?.Changed(GraphicChange.Color);
        foreach (Transform child in place)
            Recolor(child);
    }

    /// <summary>Whether the groups around an object let it take touches.</summary>
    internal static bool LetsTouchesIn(Transform? place)
    {
        for (Transform? at = place; at != null; at = at.Parent)
            if (at.Object.Get<CanvasGroup>() is { IsLive: true, BlocksTouches: false })
                return false;

        return true;
    }

    /// <summary>The combined alpha of the groups that an object lies in.</summary>
    internal static float AlphaAt(Transform place)
    {
        float alpha = 1;
        for (Transform? at = place; at != null; at = at.Parent)
            if (at.Object.Get<CanvasGroup>() is { IsLive: true } group)
                alpha *= group.alpha;

        return alpha;
    }
}
