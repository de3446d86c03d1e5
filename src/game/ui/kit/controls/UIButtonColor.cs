namespace Glimmerix.Ui.Kit;

/// <summary>Recolours a button while it is pressed.</summary>
public class UIButtonColor : Component, IKitPress
{
    protected static readonly Color Gray = new(0.5f, 0.5f, 0.5f);

    /// <summary>The object whose colour changes. If it isn't set, that is the button's own object.</summary>
    public SceneObject? tweenTarget;

    /// <summary>Other objects whose widgets get the same colours.</summary>
    public SceneObject[] includeHierarchy = [];

    public Color defaultColor = Color.White;
    public Color pressed = Gray;
    public float duration = 0.2f;

    /// <summary>Whether the colour stays as it is when the button is shown again.</summary>
    public bool animLock;

    BoxCollider? collider;
    TweenColor? tween;

    public bool isPressed { get; private set; }

    public BoxCollider? buttonCollider => collider = collider.Live() ?? Get<BoxCollider>();

    /// <summary>Changes the colours. It is made when it is first needed.</summary>
    protected TweenColor Tween
    {
        get
        {
            if (tween.IsAlive())
                return tween;

            tween = (tweenTarget.Live() ?? Object).GetOrAdd<TweenColor>();
            tween.from = defaultColor;
            tween.to = defaultColor;
            tween.Enabled = false;
            foreach (SceneObject place in includeHierarchy)
                foreach (UIWidget widget in place.GetAllInTree<UIWidget>(includeInactive: true))
                    tween.AddWidget(widget);

            return tween;
        }
    }

    public virtual void OnPress(bool isPressed)
    {
        if (Enabled)
            PressColor(isPressed);
    }

    /// <summary>Shows the button as pressed or as released.</summary>
    public void PressColor(bool isPressed)
    {
        this.isPressed = isPressed;
        Recolor(isPressed ? pressed : defaultColor, duration);
    }

    protected void Recolor(Color color, float seconds) => TweenColor.Begin(Tween.Object, seconds, color);

    protected virtual void OnEnableVirtual() { }

    protected override void Enabling()
    {
        if (!animLock)
            OnEnableVirtual();
    }

    protected override void Disabling() => tween.Live()?.Set(defaultColor);
}
