using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>A checkbox with a knob that slides from one end to the other. The player taps it, or drags the knob far enough.</summary>
public sealed class UISwitch : Component, ILateFrame
{
    const float Resting = -1, NearEnough = 0.01f;

    public UICheckbox? Chk;
    public UIDragAndDrop? Button;

    /// <summary>The seconds that the knob needs for the whole track.</summary>
    public float Speed = 0.2f;

    /// <summary>How far the knob has to be dragged to switch, as a part of the track.</summary>
    public float CheckDistance = 0.5f;

    /// <summary>Whether the left or lower end means on.</summary>
    public bool Inverse;

    public Color EnableColor = Color.White;
    public Color PressedColor = new(0.8f, 0.8f, 0.8f);
    public Color DisableColor = new(0.390625f, 0.390625f, 0.390625f);

    /// <summary>Widgets whose colours don't change.</summary>
    public UIWidget[] IgnoreColorUpdates = [];

    float target = Resting;
    bool isDragged;

    public List<UIWidget> ChkWidgets { get; private set; } = [];
    public List<UIWidget> ButtonWidgets { get; private set; } = [];

    public bool IsEnabled
    {
        get => Enabled;
        set
        {
            Enabled = value;
            if (Chk.IsAlive())
                Chk.Enabled = value;
            if (Button.IsAlive())
                Button.IsEnabled = value;

            UpdateColor(value ? EnableColor : DisableColor, body: true);
        }
    }

    float RestingPos => CalcNormalPos(Chk?.isChecked ?? false, Inverse);

    /// <summary>The knob's position for a state, from 0 to 1.</summary>
    public static float CalcNormalPos(bool on, bool inverse) => on != inverse ? 1 : 0;

    public bool CheckIfIgnoreColorUpdate(UIWidget wd) => Array.IndexOf(IgnoreColorUpdates, wd) >= 0;

    /// <summary>Switches without an animation.</summary>
    public void SetImmediate(bool on)
    {
        if (!Chk.IsAlive())
            return;

        Chk.isChecked = on;
        UpdateImmediate();
    }

    public void UpdateImmediate()
    {
        if (!Button.IsAlive())
            return;

        Button.NormalizedPos = new Vector2(RestingPos);
        target = Resting;
    }

    protected override void FirstFrame()
    {
        CheckDistance = Math.Clamp(CheckDistance, 0.1f, 0.9f);
        if (Chk.IsAlive())
        {
            Chk.onStateChange += _ => Slide();
            Chk.time = 0;
            ChkWidgets = Chk.Object.GetAllInTree<UIWidget>(includeInactive: true);
        }

        if (!Button.IsAlive())
            return;

        ButtonWidgets = Button.Object.GetAllInTree<UIWidget>(includeInactive: true);
        Button.OnEventDragStart = _ =>
        {
            isDragged = false;
            UpdateColor(PressedColor, body: false);
        };
        Button.OnEventDragging = _ => isDragged = true;
        Button.OnEventDrop = Drop;
        UpdateImmediate();
    }

    void Drop(UIDragAndDrop knob)
    {
        UpdateColor(Enabled ? EnableColor : DisableColor, body: false);
        float place = knob.UseX ? knob.NormalizedPos.X : knob.NormalizedPos.Y;
        bool isTapped = !isDragged && UICamera.currentTouch is not { clickNotification: UICamera.ClickNotification.None };
        if (isTapped || Math.Abs(place - RestingPos) > CheckDistance)
            Chk.Live()?.OnUserToggle();

        Slide();
    }

    /// <summary>Lets the knob slide to the position for its state.</summary>
    void Slide()
    {
        if (Button is { IsDestroyed: false } knob && (knob.UseX || knob.UseY))
            target = RestingPos;
    }

    public void LateFrame()
    {
        if (target == Resting || Button.Live() is not { } knob)
            return;

        float step = Speed > 0 ? Clock.Delta / Speed : 1;
        Vector2 place = knob.NormalizedPos, way = new Vector2(target) - place;
        place += Vector2.Clamp(way, new Vector2(-step), new Vector2(step));
        bool isThere = (knob.UseX && Math.Abs(target - place.X) < NearEnough) || (knob.UseY && Math.Abs(target - place.Y) < NearEnough);
        knob.NormalizedPos = isThere ? new Vector2(target) : place;
        if (isThere)
            target = Resting;
    }

    void UpdateColor(Color color, bool body)
    {
        // The mark is invisible while the box isn't checked, so it must not get an opaque colour.
        UIWidget? hiddenMark = Chk.Live() is { isChecked: false } box ? box.checkSprite : null;
        foreach (UIWidget widget in ButtonWidgets)
            if (widget != hiddenMark && !CheckIfIgnoreColorUpdate(widget))
                widget.color = color;

        if (!body)
            return;

        foreach (UIWidget widget in ChkWidgets)
            if (!CheckIfIgnoreColorUpdate(widget))
                widget.color = widget == hiddenMark ? color.WithAlpha(widget.alpha) : color;
    }
}
