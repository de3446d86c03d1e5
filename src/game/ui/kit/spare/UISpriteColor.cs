namespace Glimmerix.Ui.Kit;

/// <summary>Applies its <see cref="Color"/> to widgets, and takes over a colour that other code gives them.</summary>
public sealed class UISpriteColor : Component, ILateFrame
{
    public Color Color = Color.White;

    /// <summary>A factor for the alpha.</summary>
    public float ForceAlpha = 1;

    /// <summary>Whether only the alpha is applied.</summary>
    public bool IsAlphaOnly;

    /// <summary>The widget whose colour is watched. If it isn't set, that is the one on this object.</summary>
    public UIWidget? Widget;

    /// <summary>Further widgets that get the same colour.</summary>
    public UIWidget[] AdditionalWidgets = [];

    Color last = Color.White;

    /// <summary>The value of <see cref="Color"/> at the start.</summary>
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

    /// <summary>Applies a colour immediately.</summary>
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

        Alpha = a;
        widget.alpha = a;
        last = last.WithAlpha(a);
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
            // Other code has changed the widget's colour.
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

    /// <summary>Returns the colour for a widget. If only the alpha is applied, its own red, green and blue stay.</summary>
    Color Shade(Color own, Color wanted) => IsAlphaOnly ? own.WithAlpha(wanted.A) : wanted;
}
