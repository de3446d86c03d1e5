namespace Glimmerix.Ui.Kit;

/// <summary>Recolours widgets as clips and code change its <see cref="Color"/>, and takes over what others give them.</summary>
public sealed class UISpriteColor : Component, ILateFrame
{
    public Color Color = Color.White;

    /// <summary>Multiplies the alpha.</summary>
    public float ForceAlpha = 1;

    /// <summary>Widgets keep their own red, green and blue.</summary>
    public bool IsAlphaOnly;

    /// <summary>The one whose colour counts; that of its own object, unless it is set.</summary>
    public UIWidget? Widget;

    /// <summary>Further widgets that get the same colour.</summary>
    public UIWidget[] AdditionalWidgets = [];

    Color last = Color.White;

    /// <summary>What <see cref="Color"/> was in the beginning.</summary>
    public Color Initial { get; set; }
    public bool IsInited { get; private set; }

    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }
    public Color FinalColor => Color.WithAlpha(Color.A * ForceAlpha);

    public void Init()
    {
        IsInited = true;
        FindWidget();
        Initial = Color;
    }

    /// <summary>Shows a colour at once.</summary>
    public void ForceUpdate(Color c)
    {
        if (IsAlphaOnly)
        {
            ForceUpdateAlpha(c.A);
            return;
        }

        if (FindWidget() is not { } widget)
            return;

        Color = widget.color = last = c;
        ApplyAdditionalWidgets();
    }

    public void ForceUpdate(float r, float g, float b, float a) => ForceUpdate(new Color(r, g, b, a));

    public void ForceUpdateAlpha(float a)
    {
        if (FindWidget() is not { } widget)
            return;

        (Alpha, widget.alpha, last) = (a, a, last.WithAlpha(a));
        ApplyAdditionalWidgets();
    }

    UIWidget? FindWidget() => Widget = Widget.Live() ?? Get<UIWidget>();

    protected override void FirstFrame()
    {
        if (!IsInited)
            Init();
    }

    public void LateFrame()
    {
        if (Widget.Live() is not { } widget)
            return;

        Color wanted = Shade(last, FinalColor), shown = Shade(last, widget.color);
        if (wanted != last)
        {
            last = wanted;
            widget.color = Shade(widget.color, wanted);
        }
        else if (shown != last)
        {
            // The widget was recoloured by other code meanwhile.
            Color = Shade(Color, last = shown);
        }
        else
        {
            return;
        }

        ApplyAdditionalWidgets();
    }

    public void ApplyAdditionalWidgets()
    {
        foreach (UIWidget widget in AdditionalWidgets)
            if (widget.IsAlive())
                widget.color = Shade(widget.color, last);
    }

    /// <summary>A colour with what this component changes of it.</summary>
    Color Shade(Color own, Color wanted) => IsAlphaOnly ? own.WithAlpha(wanted.A) : wanted;
}
