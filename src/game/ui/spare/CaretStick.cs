using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Moves a text field's caret a little, for fonts that need it, and hides the hint while the player writes.</summary>
public class CaretStick : ManagedComponent, ISelect, IDeselect
{
    public InputBox? input;
    public Vector2 padding;
    bool alreadyFixed;

    SceneObject? Hint => input.Live()?.Placeholder?.Object;

    public virtual void OnSelect(PointerEvent? eventData)
    {
        if (!input.IsAlive())
            return;

        if (Hint is { } hint)
            hint.Active = false;

        if (alreadyFixed)
            return;

        alreadyFixed = true;
        if (input.Transform.Find($"{input.Object.Name} Input Caret") is RectTransform caret)
            caret.AnchoredPosition += padding;
    }

    public virtual void OnDeselect(PointerEvent? eventData)
    {
        if (input.Live()?.Text.Length == 0 && Hint is { } hint)
            hint.Active = true;
    }
}
