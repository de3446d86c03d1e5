namespace Glimmerix.App;

/// <summary>How popups come and go. A template without the clips "Open" and "Close" does both at once.</summary>
public partial class Popup
{
    const float ShadeTime = 0.16f;

    /// <summary>The template's own dimming. It goes while the popup is hidden, so that the one in its place doesn't dim twice.</summary>
    public Image? shade;

    void Appear()
    {
        ShowPopupBase();
        shade.Live()?.FadeAlpha(1, 0);
        SetReacts(true);
        Play("Open");
        btnOk?.Button?.IsDefault = HasOnlyOk;
        OnAppear();
    }

    /// <summary>Whether there is nothing to choose but to close it.</summary>
    bool HasOnlyOk() => Object.GetAllInTree<Selectable>().All(control =>
        control == btnOk?.Button || control == btnX?.Button || !control.TakesFocus);

    /// <summary>A popup that waits for its next opening meanwhile leaves in view; nothing in it can be pressed any more.</summary>
    void Vanish(bool isParked)
    {
        SetReacts(false);
        if (!isParked || !Play("Close", RecycleTime))
            HidePopupBase();
    }

    /// <summary>Plays a clip from its start, in some time or its own. Answers whether there is one.</summary>
    bool Play(string name, float seconds = 0)
    {
        if (popupBase.animation.Live() is not { } player || player[name] is not { } state)
            return false;

        player.Stop();
        state.Speed = seconds > 0 ? state.Length / seconds : 1;
        return player.Play(name);
    }

    /// <summary>Moves the contents to where their clip ends, so that nothing moves them any more.</summary>
    void Settle()
    {
        if (popupBase.animation.Live() is not { Playing: { } state } player)
            return;

        state.Time = state.Length;
        player.Sample();
        player.Stop();
    }

    void SetReacts(bool reacts)
    {
        if (popupBase.gameObject.Live()?.Get<CanvasGroup>() is { } group)
            group.Interactable = group.BlocksTouches = reacts;
    }
}
