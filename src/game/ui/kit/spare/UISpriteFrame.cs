namespace Glimmerix.Ui.Kit;

/// <summary>Shows one of the atlas's pictures whose names have the same prefix. A clip changes <see cref="Current"/>.</summary>
public sealed class UISpriteFrame : Component, ILateFrame
{
    /// <summary>Empty for all pictures. They are sorted by name, so numbers need leading zeros.</summary>
    public string FramePrefix = "";

    /// <summary>The index of the picture. The fraction is ignored.</summary>
    public float Current;

    /// <summary>Whether the sprite gets the size of each picture.</summary>
    public bool IsAutoResize;

    /// <summary>The sprite. If it isn't set, that is the one on this object.</summary>
    public UISprite? sprite;

    readonly List<string> frameList = [];
    int last = -1;

    public bool IsInited { get; private set; }

    UISprite? Sprite => sprite = sprite.Live() ?? Get<UISprite>();

    public void Init()
    {
        IsInited = true;
        RebuildSpriteList();
    }

    public void RebuildSpriteList()
    {
        if (Sprite is not { } target)
            return;

        frameList.Clear();
        foreach (UIAtlas.Sprite picture in target.atlas?.spriteList ?? [])
            if (picture.name.StartsWith(FramePrefix, StringComparison.Ordinal))
                frameList.Add(picture.name);

        frameList.Sort(StringComparer.Ordinal);
        last = -1;
        LateFrame();
    }

    protected override void FirstFrame()
    {
        if (!IsInited)
            Init();
    }

    public void LateFrame()
    {
        int index = (int)Current;
        if (index == last || Sprite is not { } target)
            return;

        last = index;
        if ((uint)index >= (uint)frameList.Count)
            return;

        target.spriteName = frameList[index];
        if (IsAutoResize)
            target.MakePixelPerfect();
    }
}
