namespace Glimmerix.Ui.Kit;

/// <summary>Gives all widgets below some objects one colour, or one alpha.</summary>
public sealed class UISpriteColorGroup : Component, ILateFrame
{
    /// <summary>The objects. If there are none, or the first one is null, its own object is used.</summary>
    public SceneObject?[] Bases = [];

    /// <summary>Widgets whose colours don't change.</summary>
    public UIWidget[] Ignores = [];

    public Color Color = Color.White;
    public bool AlphaOnly;

    /// <summary>Applies only the alpha, and only where it is lower than the widget's own. So widgets can fade out, but not in.</summary>
    public bool AlphaHideAnim;

    readonly FastArray<UIWidget[]> widgets = new(4);
    Color last = Color.White;

    public Color Initial { get; set; }
    public bool IsInited { get; private set; }

    public void Init()
    {
        IsInited = true;
        Refresh();
        if (AlphaHideAnim)
            last = Color;

        Initial = Color;
    }

    /// <summary>Looks for the widgets again.</summary>
    public void Refresh()
    {
        if (Bases.Length == 0)
            Bases = new SceneObject?[1];

        Bases[0] ??= Object;
        widgets.Clear();
        foreach (SceneObject? place in Bases)
            if (place.IsAlive())
                widgets.Add([.. place.GetAllInTree<UIWidget>(includeInactive: true)]);
    }

    public void ForceUpdate(Color c)
    {
        Color = c;
        Apply();
    }

    protected override void FirstFrame()
    {
        if (!IsInited)
            Init();
    }

    public void LateFrame()
    {
        if (AlphaOnly || AlphaHideAnim ? last.A != Color.A : last != Color)
            Apply();
    }

    void Apply()
    {
        last = Color;
        for (int i = 0; i < widgets.Count; i++)
        {
            foreach (UIWidget widget in widgets[i])
            {
                if (widget.IsDestroyed || Array.IndexOf(Ignores, widget) >= 0 || (AlphaHideAnim && widget.alpha <= Color.A))
                    continue;

                widget.color = AlphaOnly || AlphaHideAnim ? widget.color.WithAlpha(Color.A) : Color;
            }
        }
    }
}
