namespace Glimmerix.Ui.Kit;

/// <summary>
/// A bar that is cut off at its value, from 0 to 1. It can show a sequence of pictures. There can be a tail at its end, and a decoration
/// that grows along with it.
/// </summary>
public sealed partial class UIFrameAnimationGauge : Component
{
    /// <summary>The bar, and its decoration.</summary>
    public UIDynamicSprite? Sprite, Decoration;
    public UICache? Tail;

    /// <summary>Put before each name in <see cref="FrameNames"/>, which are the pictures in their order.</summary>
    public string FramePrefex = "";
    public string[] FrameNames = [];

    /// <summary>Whether pictures are changed by name. That is needed if the atlas is replaced while the bar is shown.</summary>
    public bool IsNameChange;

    /// <summary>The seconds for each picture.</summary>
    public float FrameSec = 1 / 60f;
    public int CurrentIndex;

    /// <summary>Whether the full width is that of the first picture.</summary>
    public bool IsAutoWidth = true;

    /// <summary>The width for the value 1, in units.</summary>
    public float WidthFull = 100;

    /// <summary>How much longer the decoration is, and how much more when the gauge is full.</summary>
    public float DecorationPaddingStart, DecorationPaddingLast;

    FastArray<UIAtlas.Sprite?>? frames;
    string[] names = [];
    float value = 1, width = 100, passed;

    public UICache? SpriteCache { get; private set; }
    public UICache? DecorationCache { get; private set; }
    public bool IsPlaying { get; private set; }

    public float Value
    {
        get => value;
        set
        {
            this.value = value > 0 ? Math.Min(value, 1) : 0;
            width = this.value * WidthFull;
            UpdateGauge();
        }
    }

    protected override void WakeUp() => Init();

    public void Init()
    {
        SpriteCache = new UICache(Sprite?.Object);
        DecorationCache = Decoration.IsAlive() ? new UICache(Decoration.Object) : null;
        if (FrameNames.Length == 0 || !Sprite.IsAlive())
            return;

        names = Array.ConvertAll(FrameNames, name => FramePrefex + name);
        frames = new FastArray<UIAtlas.Sprite?>(names.Length);
        foreach (string name in names)
        {
            UIAtlas.Sprite? picture = Sprite.atlas?.GetSprite(name);
            if (picture is null)
                Log.Error($"error:{name}");

            frames.Add(picture);
        }

        if (IsAutoWidth && frames[0] is { } first)
            WidthFull = first.outer.Width;

        width = WidthFull * value;
        Tail?.Rebuild();

        // Without this, the next check of the picture would show the whole bar again.
        Sprite.IsAdvanced = true;
        if (Decoration.IsAlive())
            Decoration.IsAdvanced = true;

        UpdateGauge();
    }

    /// <summary>Cuts the bar to its present length.</summary>
    public void UpdateGauge()
    {
        if (frames is null || !Sprite.IsAlive())
            return;

        Cut(Sprite, width);
        if (Tail?.transform.Live() is { } tail)
        {
            tail.SetLocalPositionX(Sprite.Transform.LocalPosition.X + width);
            Tail.SetActive(value is > 0 and < 1);
        }

        if (!Decoration.IsAlive())
            return;

        if (value > 0)
            Cut(Decoration, DecorationPaddingStart + width + (value == 1 ? DecorationPaddingLast : 0));

        Decoration.Object.Active = value > 0;
    }

    static void Cut(UIDynamicSprite bar, float width)
    {
        bar.OffsetRect = bar.OffsetRect with { Width = width };
        bar.Transform.LocalScale = bar.Transform.LocalScale with { X = width };
    }

    public void Play(int startIdx) => (CurrentIndex, IsPlaying, passed) = (startIdx, true, 0);
    public void Stop() => (IsPlaying, passed) = (false, 0);

    /// <summary>Shows the next picture when it is time. Has to be called in each frame.</summary>
    public void Animate()
    {
        if (!IsPlaying || frames is not { Count: > 1 })
            return;

        passed += Clock.Delta;
        if (passed < FrameSec)
            return;

        passed = 0;
        SetFrame((CurrentIndex + 1) % frames.Count, force: false);
    }

    public void SetFrame(int idx, bool force)
    {
        if (frames is null || !Sprite.IsAlive() || (!force && idx == CurrentIndex))
            return;

        CurrentIndex = idx;
        if (IsNameChange)
            Sprite.spriteName = names[idx];
        else if (frames[idx] is { } picture)
            Sprite.sprite = picture;

        Sprite.ResetUV();
        UpdateGauge();
    }
}
