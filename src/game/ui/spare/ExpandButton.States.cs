using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>The button's look in each state, and the positions of its icon and text.</summary>
public partial class ExpandButton
{
    const float DisabledAlpha = 0.3f;

    static readonly Color32 disabledColor = new(119, 119, 119);

    /// <summary>Whether the button looks enabled. Null before the first look, which it takes in either case.</summary>
    bool? isEnabled;

    /// <summary>Places the icon and the text side by side, and centres them together.</summary>
    public void ResetPosition()
    {
        if (!isAlignment || layoutType != LayoutType.Both || !icon.IsAlive() || !label.IsAlive())
            return;

        label.Get<FitContent>()?.Now();
        (RectTransform? first, RectTransform? second) = (icon.Object.Rect, label.Object.Rect);
        if (alignmentType == AlignmentType.LabelAndIcon)
            (first, second) = (second, first);

        Prepare(first, 0);
        Prepare(second, 1);
        (float posA, float posB) = UIExtension.CalculateCenterLeftRight(first, second, padding);
        first.SetRightPosition(posA);
        second.SetLeftPosition(posB);

        static void Prepare(RectTransform? rect, float side)
        {
            rect.SetAnchors(new Vector2(side, 0.5f));
            rect!.Pivot = new Vector2(0.5f);
        }
    }

    protected override void DoStateTransition(ControlState state, bool instant)
    {
        if (!Object.IsActiveInTree)
            return;

        base.DoStateTransition(state, instant);
        if (Transition != ControlTransition.Tint)
            return;

        if (pressedType != PressedType.Cover)
            foreach (Graphic follower in followers)
                follower.Live()?.FadeTint(Tints[state] * Tints.Multiplier, instant ? 0 : Tints.FadeTime);

        CheckInteractable();
    }

    /// <summary>Updates the look if the button was enabled or disabled.</summary>
    public void CheckInteractable()
    {
        if (Interactable == isEnabled)
            return;

        isEnabled = Interactable;
        if (disabledType == DisabledType.Cover)
            ShowCover();
        else
            ShowFaded();
    }

    void ShowFaded()
    {
        float alpha = isEnabled is true ? 1 : DisabledAlpha;
        basics.SetAlpha(alpha);
        foreach (Graphic follower in followers)
            follower.SetAlpha(alpha);
    }

    void ShowCover()
    {
        Show(basics, isEnabled is true);
        Show(disabled, isEnabled is false);
        Color32 ink = isEnabled is true ? labelNormalColor : disabledColor;
        if (IsText)
            Paint(label, ink);
        if (layoutType == LayoutType.Both)
            Paint(icon, ink);

        if (!UsePriceTag)
            return;

        priceBase.SetAlpha(isEnabled is true ? 1 : DisabledAlpha);
        priceIcon.SetAlpha(isEnabled is true ? 1 : DisabledAlpha);
        Show(priceLabel, isEnabled is true);
    }
}
