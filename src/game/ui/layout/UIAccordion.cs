using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Holds entries that open and close, and says how they do.</summary>
public sealed class UIAccordion : Component
{
    public enum Transition { Instant, Tween }

    public Transition transition;

    /// <summary>In seconds.</summary>
    public float transitionDuration = 0.3f;
}

/// <summary>An entry that shows what belongs to it only while it is on.</summary>
public sealed class UIAccordionElement : Toggle, IEachFrame
{
    const float UsualDuration = 0.3f;

    /// <summary>Its height while it is closed.</summary>
    public float m_MinHeight = 18;

    public Color normalColor = Color.White, highlightColor = Color.White, pressedColor = Color.White, disabledColor = Color.White;

    /// <summary>Tinted as it is touched, and seen while it is on.</summary>
    public Image? pressImage, selectImage;

    /// <summary>What belongs to it.</summary>
    public SceneObject? childrenObject;

    UIAccordion? accordion;
    LayoutElement? layoutElement;
    float from, to;
    double started = double.NaN;

    /// <summary>Whether it was opened last.</summary>
    public bool tweenState { get; private set; }

    /// <summary>What it holds has controls of its own.</summary>
    public override SceneObject PressedPart => pressImage?.Object ?? Object;

    float Duration => accordion.Live()?.transitionDuration ?? UsualDuration;

    protected override void WakeUp()
    {
        base.WakeUp();
        Transition = ControlTransition.Tint;
        TargetGraphic = pressImage;
        Tints = ControlTints.Default with
        {
            Normal = normalColor,
            Highlighted = highlightColor,
            Pressed = pressedColor,
            Selected = highlightColor,
            Disabled = disabledColor,
        };
        (Mark, FadesMark) = (selectImage, false);
        layoutElement = Get<LayoutElement>();
        SetAccordion();
        Changed += OnValueChanged;
    }

    /// <summary>Looks for the accordion above it, if it has none yet.</summary>
    public void SetAccordion() => accordion = accordion.Live() ?? Object.GetInParents<UIAccordion>(includeInactive: true);

    public void OnValueChanged(bool state)
    {
        if (!layoutElement.IsAlive() || state == tweenState)
            return;

        tweenState = state;
        if (accordion.Live() is not { transition: UIAccordion.Transition.Tween })
        {
            layoutElement.Height = state ? -1 : m_MinHeight;
            return;
        }

        if (childrenObject.IsAlive())
            childrenObject.Transform.LocalScale = state ? Vector3.One : Vector3.Zero;

        (from, to) = state ? (m_MinHeight, GetExpandedHeight()) : (Object.Rect!.Size.Y, m_MinHeight);
        started = Clock.Unscaled;
    }

    public void EachFrame()
    {
        if (double.IsNaN(started))
            return;

        float part = Duration <= 0 ? 1 : (float)Math.Min(1, (Clock.Unscaled - started) / Duration);
        SetHeight(float.Lerp(from, to, part));
        if (part >= 1)
            started = double.NaN;
    }

    /// <summary>The height that its content wants.</summary>
    public float GetExpandedHeight()
    {
        if (!layoutElement.IsAlive())
            return m_MinHeight;

        // What it holds may not have its own size yet.
        Layout.Now(Object.Rect!);
        float before = layoutElement.Height;
        layoutElement.Height = -1;
        float wanted = Layout.Wanted(Object.Rect!, Axis.Y);
        layoutElement.Height = before;
        return wanted;
    }

    /// <summary>Below 0 it is closed.</summary>
    public void SetHeight(float height)
    {
        if (layoutElement.IsAlive())
            layoutElement.Height = height < 0 ? m_MinHeight : height;
    }
}
