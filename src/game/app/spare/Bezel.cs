/*
 * Covers the screen area that the design's rectangle leaves free. UpdateScreenSize compares the
 * two aspect ratios, shows one pair of bars, computes their size and has DoUpdate place them.
 * CheckBezelImage does the same, and may then have SetBezelImage replace the bars by a picture.
 * The latest instance to wake up is reachable through Instance.
 */
using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>If the screen has another shape than the design, covers the rest with bars, or with pictures for some shapes.</summary>
public sealed class Bezel : View
{
    /// <summary>
    /// Overlap is added to both the thickness and the length of a bar. LeastThickness is the lower
    /// limit if the ratios almost match.
    /// </summary>
    const int LeastThickness = 10, Overlap = 4;

    public bool useLeft, useTop, useRight, useBottom;

    /// <summary>The design's area in the view's units.</summary>
    public Rect screenSize = new(-320, 240, 640, -480);

    /// <summary>How thick and how long the bars are.</summary>
    public int bezelMinSize = 1000, bezelMaxSize = 2100;

    public Image? left, top, right, bottom;
    public SceneObject? ratio3v2, ratio4v3, ratio16v10, ratioSide;

    public static Bezel? Instance { get; private set; }

    protected override void WakeUp()
    {
        Instance = this;
        UpdateScreenSize();
    }

    protected override void Destroying()
    {
        // A newer instance may have taken the place already, and its entry must survive.
        if (Instance == this)
            Instance = null;
    }

    public void UpdateScreenSize()
    {
        float design = screenSize.Width / screenSize.Height, screen = Screen.Width / Screen.Height, span = screenSize.Height,
            length = screenSize.Height;
        // With equal ratios this is false, so top and bottom are shown, at the least thickness.
        bool isWide = design < screen;
        Show(left, isWide);
        Show(right, isWide);
        Show(top, !isWide);
        Show(bottom, !isWide);
        // Bars above and below are measured against the width. Inverting both ratios keeps their
        // difference from being negative: 1.5 and 1.25 become 0.67 and 0.8.
        if (!isWide)
        {
            design = 1 / design;
            screen = 1 / screen;
            span = screenSize.Width;
            length = screenSize.Width;
        }

        // Half of the free space goes to each side. Ratios of 1.5 and 2 with a span of 480 give
        // 480 * 0.5 * 0.5 + 4 = 124.
        bezelMinSize = (int)Math.Max(span * (screen - design) * 0.5f + Overlap, LeastThickness);
        bezelMaxSize = (int)length + Overlap;
        DoUpdate();
    }

    public void DoUpdate()
    {
        var beside = new Vector2(bezelMinSize, bezelMaxSize);
        var across = new Vector2(bezelMaxSize, bezelMinSize);
        // The flag is tested first, so a bar that is switched off keeps its size and position.
        if (useLeft && Place(left, beside) is { } leftBar)
            leftBar.SetRightPosition(new Vector2(screenSize.X, 0));
        if (useTop && Place(top, across) is { } topBar)
            topBar.SetBottomPosition(new Vector2(0, screenSize.Y + screenSize.Height));
        if (useRight && Place(right, beside) is { } rightBar)
            rightBar.SetLeftPosition(new Vector2(screenSize.X + screenSize.Width, 0));
        if (useBottom && Place(bottom, across) is { } bottomBar)
            bottomBar.SetTopPosition(new Vector2(0, screenSize.Y));
    }

    public void CheckBezelImage(bool isEnableBezel)
    {
        UpdateScreenSize();
        if (!isEnableBezel && ScreenHelper.IsEnableResolution())
            SetBezelImage();
    }

    public void SetBezelImage()
    {
        // The bars go first. If no picture fits the ratio, neither bars nor pictures remain.
        foreach (Image? bar in (ReadOnlySpan<Image?>)[left, top, right, bottom])
            Show(bar, false);

        ScreenHelper.ScreenType type = ScreenHelper.GetScreenRatio();
        ratio3v2.Live()?.Active = type == ScreenHelper.ScreenType.ratio_3v2;
        ratio4v3.Live()?.Active = type == ScreenHelper.ScreenType.ratio_4v3;
        ratio16v10.Live()?.Active = type == ScreenHelper.ScreenType.ratio_16v10;
        // This range depends on the order of the enumeration's values: whatever lies between the
        // two ends shares one picture.
        ratioSide.Live()?.Active = type is >= ScreenHelper.ScreenType.ratio_18v9 and <= ScreenHelper.ScreenType.ratio_19_5v9;
    }

    static RectTransform? Place(Image? bar, Vector2 size)
    {
        RectTransform? rect = bar.Live()?.Object.Rect;
        rect.SetSize(size);
        return rect;
    }

    static void Show(Image? bar, bool visible) => bar.Live()?.Object.Active = visible;
}
