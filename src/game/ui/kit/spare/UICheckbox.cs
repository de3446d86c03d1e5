namespace Glimmerix.Ui.Kit;

/// <summary>A checkbox that changes when it is touched. Of those with the same radio root, only one can be checked.</summary>
public sealed class UICheckbox : Component, IKitClick
{
    /// <summary>The state that is reported after a change.</summary>
    [Flags]
    public enum FLAG
    {
        Unchecked = 0,
        Checked = 1,

        /// <summary>Set if code has changed the checkbox, not the player.</summary>
        Auto = 2,
    }

    /// <summary>The mark, which fades in and out.</summary>
    public UISprite? checkSprite;

    /// <summary>Objects that are visible, and components that are enabled, only while it is checked, or only while it isn't.</summary>
    public SceneObject[] checkVisibles = [], uncheckVisibles = [];
    public Component[] checkEnables = [], uncheckEnables = [];

    /// <summary>Plays forwards when the box gets checked, and backwards when it gets unchecked.</summary>
    public ClipPlayer? checkAnimation;

    public bool startsChecked = true;
    public Transform? radioButtonRoot;

    /// <summary>Makes its parent the radio root.</summary>
    public bool option;

    /// <summary>Whether it is allowed that no box with this radio root is checked.</summary>
    public bool optionCanBeNone;

    /// <summary>The object that gets a message with the <see cref="FLAG"/>. If it isn't set, that is the checkbox's own object.</summary>
    public SceneObject? eventReceiver;
    public string functionName = "OnActivate";
    public Action<FLAG>? onStateChange;

    /// <summary>Seconds in which the mark fades.</summary>
    public float time = 0.2f;

    bool isOn = true, hasStarted;

    /// <summary>The checkbox whose message is being sent.</summary>
    public static UICheckbox? current { get; private set; }

    public bool IsUserAction { get; set; }

    public bool isChecked
    {
        get => hasStarted ? isOn : startsChecked;
        set
        {
            // A radio button can only be unchecked by checking another one.
            if (radioButtonRoot is null || value || optionCanBeNone || !hasStarted)
                Set(value);
        }
    }

    public void OnClick() => OnUserToggle();

    public void OnUserToggle()
    {
        if (!Enabled)
            return;

        IsUserAction = true;
        isChecked = !isChecked;
        IsUserAction = false;
    }

    public void Set(bool state)
    {
        if (!hasStarted)
        {
            isOn = startsChecked = state;
            ShowMark(atOnce: true);
            return;
        }

        if (isOn == state)
            return;

        if (state && radioButtonRoot.IsAlive())
            foreach (UICheckbox other in radioButtonRoot.Object.GetAllInTree<UICheckbox>(includeInactive: true))
                if (other != this && other.radioButtonRoot == radioButtonRoot)
                    other.Set(false);

        isOn = state;
        ShowMark(atOnce: false);
        Tell((state ? FLAG.Checked : FLAG.Unchecked) | (IsUserAction ? 0 : FLAG.Auto));
        PlayAnimation();
    }

    void Tell(FLAG flag)
    {
        IsUserAction = false;
        onStateChange?.Invoke(flag);
        if (functionName.Length == 0 || (eventReceiver ?? Object) is not { IsDestroyed: false } receiver)
            return;

        UICheckbox? before = current;
        current = this;
        receiver.Send(functionName, flag);
        current = before;
    }

    void ShowMark(bool atOnce)
    {
        foreach (SceneObject shown in checkVisibles)
            shown.Active = isOn;
        foreach (SceneObject shown in uncheckVisibles)
            shown.Active = !isOn;
        foreach (Component running in checkEnables)
            running.Enabled = isOn;
        foreach (Component running in uncheckEnables)
            running.Enabled = !isOn;

        if (!checkSprite.IsAlive())
            return;

        if (time <= 0)
        {
            (checkSprite.Object.Active, checkSprite.alpha) = (isOn, isOn ? 1 : 0);
            return;
        }

        TweenColor.Begin(checkSprite.Object, atOnce ? 0 : time, checkSprite.color.WithAlpha(isOn ? 1 : 0));
        if (checkSprite.Get<BoxCollider>() is { } collider)
            collider.Enabled = isOn;
    }

    void PlayAnimation()
    {
        if (checkAnimation.Live() is not { Clip: { } clip } player || player[clip.Name] is not { } state)
            return;

        player.Stop();
        (state.Speed, state.Time) = isOn ? (1, 0) : (-1, state.Length);
        player.Play();
    }

    protected override void WakeUp()
    {
        if (option && radioButtonRoot is null)
            radioButtonRoot = Transform.Parent;

        option = false;
        if (checkSprite.IsAlive())
            checkSprite.alpha = startsChecked ? 1 : 0;
    }

    protected override void FirstFrame()
    {
        (isOn, hasStarted) = (!startsChecked, true);
        Set(startsChecked);
    }
}
