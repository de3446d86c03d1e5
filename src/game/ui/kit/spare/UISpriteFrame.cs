namespace Glimmerix.Ui.Kit;

/// <summary>Shows the pictures of its atlas whose names begin alike one after the other. A clip drives <see cref="Current"/>.</summary>
public sealed class UISpriteFrame : Component, ILateFrame
{
    /// <summary>Empty means all pictures. They follow each other by name, so numbers need leading zeros.</summary>
    public string FramePrefix = "";

    /// <summary>The whole part of it is the picture that is shown.</summary>
    public float Current;

    /// <summary>Whether the sprite takes each picture's size.</summary>
    public bool IsAutoResize;

    /// <summary>The one on its own object, unless it is set.</summary>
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
