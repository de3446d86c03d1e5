namespace Glimmerix.Ui;

/// <summary>Shows one sprite of a list at a time. A clip drives <see cref="currentIndex"/>.</summary>
public sealed class SpriteAnimation : ManagedComponent, ILateFrame
{
    public Graphic? target;

    /// <summary>Other graphics that show the same sprite.</summary>
    public Graphic[] followers = [];

    public SpritesComponent? sprites;

    /// <summary>The index of the sprite. The fraction is ignored.</summary>
    public float currentIndex;

    /// <summary>Whether the index continues at the other end of the list, instead of stopping.</summary>
    public bool isCircular;

    /// <summary>Whether all graphics get the size of the sprite.</summary>
    public bool isAutoNativeSize;

    int prevIndex = -1;

    public Graphic? Target => target.Live();
    public Graphic[] Followers => followers;
    public SpritesComponent? Sprites => sprites.Live();
    public bool IsAutoNativeSize => isAutoNativeSize;

    public float CurrentIndex
    {
        get => (int)currentIndex;
        set
        {
            if (Sprites is not { } list)
            {
                currentIndex = value;
                return;
            }

            if (!isCircular)
                value = Math.Clamp(value, 0, list.SpriteLast);
            if (value == (int)currentIndex)
                return;

            currentIndex = value;
            LateFrame();
        }
    }

    /// <summary>The sprite's index in the list, or -1 without a list.</summary>
    public int CurrentSpriteIndex
    {
        get
        {
            if (Sprites is not { } list)
                return -1;

            int index = (int)currentIndex, count = list.SpriteCount;
            if (!isCircular)
                return Math.Clamp(index, 0, list.SpriteLast);

            return count == 0 ? index : (index % count + count) % count;
        }
    }

    public void LateFrame()
    {
        int index = CurrentSpriteIndex;
        if (index == prevIndex || Sprites is not { } list)
            return;

        prevIndex = index;
        if (list.GetSpriteCache(index) is not { sprite: not null } entry)
            return;

        SetSprite(target, entry);
        foreach (Graphic follower in followers)
            SetSprite(follower, entry);
    }

    public void SetSprite(Graphic? graphic, SpriteCache entry)
    {
        if (!graphic.IsAlive())
            return;

        graphic.TrySetSprite(entry);
        if (isAutoNativeSize)
            graphic.TakeNativeSize();
    }
}
