using Glimmerix.Ui;

namespace Glimmerix.Content;

/// <summary>A bar that fills from the left, with a marker at its end and a strip along it.</summary>
public sealed partial class GaugeFrame : ManagedComponent
{
    public Image? background, bar;
    public UICache? tail;
    public Graphic? decoration;

    /// <summary>How much longer the strip is than the bar: always, and in addition when the bar is full.</summary>
    public float decorationPaddingStart, decorationPaddingLast;
    public float maxWidth = 100;

    float value = 1;
    bool isActiveTail, isActiveDecoration;

    public float Width { get; private set; } = 100;

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (value == this.value)
                return;

            (this.value, Width) = (value, value * maxWidth);
            Fill(bar);
            ShowTail();
            ShowDecoration();
        }
    }

    /// <summary>Whether there is a marker while the bar is neither empty nor full.</summary>
    public bool IsActiveTail
    {
        get => isActiveTail;
        set
        {
            isActiveTail = value;
            ShowTail();
        }
    }

    public bool IsActiveDecoration
    {
        get => isActiveDecoration;
        set
        {
            isActiveDecoration = value;
            ShowDecoration();
        }
    }

    void ShowTail()
    {
        if (tail?.transform.Live() is not { } marker || !bar.IsAlive())
            return;

        bool isShown = isActiveTail && value is > 0 and < 1;
        if (isShown)
            marker.SetLocalPositionX((float)bar.Transform.LocalPosition.X + Width);
        tail.SetActive(isShown);
    }

    void ShowDecoration()
    {
        if (decoration.Live() is not { } strip)
            return;

        bool isShown = isActiveDecoration && value > 0;
        if (isShown)
        {
            Fill(strip as Image);
            strip.Object.Rect.SetWidth(decorationPaddingStart + Width + (value == 1 ? decorationPaddingLast : 0));
        }

        strip.Object.Active = isShown;
    }

    void Fill(Image? image)
    {
        if (image is { IsDestroyed: false, Kind: ImageKind.Filled })
            image.FillAmount = value;
    }
}
