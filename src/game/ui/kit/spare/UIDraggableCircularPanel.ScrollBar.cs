/*
 * Links the list and its scroll bar in both directions. SetScroll calls UpdateScrollbars to move
 * the bar, while the bar's onChange moves the list through NormalizedPos; isMovingBar keeps the
 * first from setting off the second. LateFrame fades the bar.
 */
namespace Glimmerix.Ui.Kit;

/// <summary>The bar that shows the list's position.</summary>
public partial class UIDraggableCircularPanel
{
    public enum ShowCondition { Always, OnlyIfNeeded, WhenDragging }

    /// <summary>The change of the bar's alpha in a second, while it appears and disappears.</summary>
    const float FadeIn = 6, FadeOut = -3;

    public UIScrollBar? ScrollBar;
    public ShowCondition ShowScrollBars = ShowCondition.OnlyIfNeeded;

    /// <summary>Called with false when the player takes the bar, and with true when it is released.</summary>
    public Action<bool>? OnScrollStartAndStop;

    bool isMovingBar, isBarPressed;

    void ListenToScrollBar()
    {
        if (ScrollBar.Live() is not { } bar)
            return;

        bar.onChange += OnScrollBar;
        bar.onEnd += OnScrollBarPressEnd;
        // InitOnce calls this after SetItemCount, so IsScrollEnabled already reflects any starting
        // entries.
        bar.alpha = ShowScrollBars == ShowCondition.Always || IsScrollEnabled ? 1 : 0;
    }

    public void UpdateScrollbars()
    {
        if (Panel is null || ScrollBar.Live() is not { } bar)
            return;

        isMovingBar = true;
        // A list too short to scroll can have MaximumScrollBounds 0, where NormalizedPos would be
        // 0 / 0, which is NaN.
        bar.scrollValue = IsScrollEnabled ? NormalizedPos : 0;
        isMovingBar = false;
    }

    void OnScrollBar(UIScrollBar bar)
    {
        if (isMovingBar)
            return;

        // Only the first change of a press stops the movement and reports false, until
        // OnScrollBarPressEnd clears the flag.
        if (!isBarPressed)
        {
            isBarPressed = true;
            StopDragAnimation();
            OnScrollStartAndStop?.Invoke(false);
        }

        NormalizedPos = bar.scrollValue;
    }

    void OnScrollBarPressEnd(UIScrollBar bar)
    {
        isBarPressed = false;
        OnScrollStartAndStop?.Invoke(true);
        if (DragAlgorithm == DRAG_ALGORITHM.Page)
            DragMomentum = CalcDragPageMomentum(DragMomentum);

        PlayDragAnimation();
    }

    void UpdateScrollBarAlpha(float passed)
    {
        if (ScrollBar.Live() is not { } bar || ShowScrollBars == ShowCondition.Always)
            return;

        bool isShown = IsScrollEnabled && (ShowScrollBars == ShowCondition.OnlyIfNeeded || dragId != NoTouch);
        // In 0.1 seconds alpha rises by 0.6 or falls by 0.3, and the clamp ends the fade exactly
        // at 1 or 0.
        float alpha = Math.Clamp(bar.alpha + (isShown ? FadeIn : FadeOut) * passed, 0, 1);
        if (alpha != bar.alpha)
            bar.alpha = alpha;
    }
}
