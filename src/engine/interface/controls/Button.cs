namespace Glimmerix.Engine;

/// <summary>Calls its listeners when it is pressed and let go, or chosen with Enter or the space bar.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    const double KeyPressTime = 0.1;

    /// <summary>Add with +=, or set to replace everyone who listens.</summary>
    public Action? Clicked { get; set; }

    public virtual void OnPointerClick(PointerEvent eventData) => Click();

    /// <summary>Does what a click does, if the button reacts at all.</summary>
    public void Click()
    {
        if (IsLive && Interactable)
            Clicked?.Invoke();
    }

    public virtual void OnSubmit()
    {
        if (IsLive && Interactable)
            StartRoutine(ShowPress());

        Click();
    }

    // When the keyboard presses the button, it looks pressed for a moment.
    System.Collections.IEnumerator ShowPress()
    {
        DoStateTransition(ControlState.Pressed, instant: false);
        yield return After.RealSeconds(KeyPressTime);
        DoStateTransition(State, instant: false);
    }
}
