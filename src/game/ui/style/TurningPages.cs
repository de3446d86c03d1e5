namespace Glimmerix.Ui;

/// <summary>Pages that turn by themselves, unless the player holds one. After the last comes the first.</summary>
public sealed class TurningPages
{
    readonly RecyclingList list;
    readonly PageDots dots;
    int count;
    float seconds;
    double turnsAt;

    public TurningPages(RecyclingList list, PageDots dots)
    {
        this.list = list;
        this.dots = dots;
        list.Snapped = (_, page) =>
        {
            if (page != Page)
                Arrive(page, Swiped);
        };
    }

    public int Page { get; private set; }

    /// <summary>Called with the page that the player has swiped to.</summary>
    public Action<int>? Swiped { get; set; }

    /// <summary>Called with the page that has come by itself or by <see cref="JumpTo"/>.</summary>
    public Action<int>? Jumped { get; set; }

    /// <summary>Begins with the first page.</summary>
    /// <param name="seconds">For how long each page is shown.</param>
    public void Begin(int count, float seconds)
    {
        this.count = count;
        this.seconds = seconds;
        Wait();
        list.Reload(0);
        dots.Show(count, Page = 0);
    }

    public void End() => count = 0;

    /// <summary>Shows this page for its whole time, counted from now.</summary>
    public void Wait() => turnsAt = Clock.Time + seconds;

    /// <summary>To be called in each frame in which a page may turn.</summary>
    public void EachFrame()
    {
        if (list.IsPressed)
            Wait();
        else if (count > 0 && turnsAt < Clock.Time)
            JumpTo(Page + 1);
    }

    public void JumpTo(int page)
    {
        Wait();
        int target = page < 0 ? count - 1 : page < count ? page : 0;
        list.JumpTo(target, glides: true, () => Arrive(target, Jumped));
    }

    void Arrive(int page, Action<int>? arrived)
    {
        if (count == 0)
            return;

        dots.Show(count, Page = page);
        arrived?.Invoke(page);
    }
}
