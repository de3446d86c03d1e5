namespace Glimmerix.Ui.Kit;

/// <summary>Changes the colour of widgets gradually.</summary>
public sealed class TweenColor : UITweener
{
    public Color from = Color.White, to = Color.White;

    readonly FastArray<UIWidget> others = new(8);
    UIWidget? widget;
    Material? material;
    bool isReady;

    /// <summary>The colour of the widget on this object. Without a widget, it is that of the object's material.</summary>
    public Color color
    {
        get
        {
            Prepare();
            return widget.Live()?.color ?? material?.Color ?? Color.Black;
        }
        set
        {
            Prepare();
            if (widget.IsAlive())
                widget.color = value;

            for (int i = others.Count - 1; i >= 0; i--)
            {
                if (others[i].IsDestroyed)
                    others.RemoveAt(i);
                else
                    others[i].color = value;
            }

            if (material != null)
                material.Color = value;
        }
    }

    /// <summary>Changes an object's colour, starting from its present one.</summary>
    public static TweenColor Begin(SceneObject go, float duration, Color color)
    {
        TweenColor tween = go.GetOrAdd<TweenColor>();
        (tween.from, tween.to) = (tween.color, color);
        tween.Restart(duration);
        if (duration <= 0)
            tween.Sample(1, isFinished: true);

        return tween;
    }

    /// <summary>Adds another widget that gets the same colours.</summary>
    public void AddWidget(UIWidget? w)
    {
        if (w.IsAlive())
            others.Add(w);
    }

    /// <summary>Sets the colour immediately, and stops.</summary>
    internal void Set(Color color)
    {
        Enabled = false;
        this.color = color;
    }

    void Prepare()
    {
        if (isReady)
            return;

        isReady = true;
        widget = Object.GetInTree<UIWidget>(includeInactive: true);
        if (widget is null && Get<MeshRenderer>() is { Materials: [var first, ..] })
            material = first;
    }

    protected override void OnUpdate(float factor, bool isFinished) => color = Color.Lerp(from, to, factor);
}
