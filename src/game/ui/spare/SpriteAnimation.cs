namespace Glimmerix.Ui;

/// <summary>Shows one sprite of a list at a time. A clip drives <see cref="currentIndex"/>.</summary>
public sealed class SpriteAnimation : ManagedComponent, ILateFrame
{
    public Graphic? target;

    /// <summary>Show the same as the target.</summary>
    public Graphic[] followers = [];

    public SpritesComponent? sprites;

    /// <summary>The whole part of it is the sprite that is shown.</summary>
    public float currentIndex;

    /// <summary>Goes round instead of stopping at the ends of the list.</summary>
    public bool isCircular;

    /// <summary>Every picture takes the size of its sprite.</summary>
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

    /// <summary>The sprite that belongs to the current index; -1 without a list.</summary>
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
