using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Contains entries that open and close, and sets how they do that.</summary>
public sealed class UIAccordion : Component
{
    public enum Transition { Instant, Tween }

    public Transition transition;

    /// <summary>In seconds.</summary>
    public float transitionDuration = 0.3f;
}

/// <summary>An entry that shows its children only while it is on.</summary>
public sealed class UIAccordionElement : Toggle, IEachFrame
{
    const float UsualDuration = 0.3f;

    /// <summary>The height while the entry is closed.</summary>
    public float m_MinHeight = 18;

    public Color normalColor = Color.White, highlightColor = Color.White, pressedColor = Color.White, disabledColor = Color.White;

    /// <summary>The image that is tinted when it is touched, and the one that is visible while the entry is on.</summary>
    public Image? pressImage, selectImage;

    /// <summary>The object with the entry's children.</summary>
    public SceneObject? childrenObject;

    UIAccordion? accordion;
    LayoutElement? layoutElement;
    float from, to;
    double started = double.NaN;

    /// <summary>Whether the last change has opened the entry.</summary>
    public bool tweenState { get; private set; }

    /// <summary>Only the entry's own picture reacts to presses, since its children have controls of their own.</summary>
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

    /// <summary>Looks up the accordion above, if there is none yet.</summary>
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

    /// <summary>The height that the entry needs while it is open.</summary>
    public float GetExpandedHeight()
    {
        if (!layoutElement.IsAlive())
            return m_MinHeight;

        // The children may not have their own sizes yet.
        Layout.Now(Object.Rect!);
        float before = layoutElement.Height;
        layoutElement.Height = -1;
        float wanted = Layout.Wanted(Object.Rect!, Axis.Y);
        layoutElement.Height = before;
        return wanted;
    }

    /// <summary>Sets the height. Below 0 the entry gets its closed height.</summary>
    public void SetHeight(float height)
    {
        if (layoutElement.IsAlive())
            layoutElement.Height = height < 0 ? m_MinHeight : height;
    }
}
