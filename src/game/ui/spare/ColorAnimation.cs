namespace Glimmerix.Ui;

/// <summary>Gives other graphics the colour of this one, so that a single clip changes all of them.</summary>
public sealed class ColorAnimation : ManagedComponent, ILateFrame
{
    public Graphic? graphic;

    /// <summary>Whether only the alpha is passed on.</summary>
    public bool alphaOnly;

    public Graphic[] colorFollowers = [];

    /// <summary>Graphics that are only redrawn, since their look depends on the colour.</summary>
    public Graphic[] updateFollowers = [];

    public bool isAutoUpdate = true;

    /// <summary>An animation that changes the colour. In the frame in which it stops, the colour isn't passed on.</summary>
    public ClipPlayer? dependAnimation;

    Color prevColor;
    bool isDependAnimLastFrame = true;

    public Graphic? Graphic { get => graphic.Live(); set => graphic = value; }
    public Graphic[] ColorFollowers { get => colorFollowers; set => colorFollowers = value; }
    public Graphic[] UpdateFollowers { get => updateFollowers; set => updateFollowers = value; }
    public bool IsAutoUpdate { get => isAutoUpdate; set => isAutoUpdate = value; }
    public ClipPlayer? DependAnimation { get => dependAnimation.Live(); set => dependAnimation = value; }
    public bool AlphaOnly => alphaOnly;

    public Color Color { get => Graphic?.Color ?? Color.Black; set => ForceSetColor(value); }

    public void ForceSetColor(Color color)
    {
        SetColor(graphic, color);
        UpdateColor();
    }

    public void SetColor(Graphic? graphic, Color color)
    {
        if (graphic.IsAlive())
            graphic.Color = alphaOnly ? graphic.Color.WithAlpha(color.A) : color;
    }

    public void UpdateColor()
    {
        if (Graphic is not { } source)
            return;

        prevColor = source.Color;
        foreach (Graphic follower in colorFollowers)
            SetColor(follower, prevColor);
        foreach (Graphic follower in updateFollowers)
            follower.Live()?.Redraw();
    }

    protected override void Enabling() => UpdateColor();

    public void LateFrame()
    {
        if (!isAutoUpdate || Graphic is not { } source || source.Color == prevColor)
            return;

        if (DependAnimation is { } animation)
        {
            bool hasJustStopped = !animation.IsPlaying && isDependAnimLastFrame;
            isDependAnimLastFrame = animation.IsPlaying;
            if (hasJustStopped)
                return;
        }

        UpdateColor();
    }
}
