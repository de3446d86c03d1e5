namespace Glimmerix.App;

/// <summary>How popups come and go.</summary>
public partial class Popup
{
    /// <summary>The template's own dimming. It goes while the popup is hidden, so that the one in its place doesn't dim twice.</summary>
    public Image? shade;

    void Appear()
    {
        ShowPopupBase();
        shade.Live()?.FadeAlpha(1, 0);
        SetReacts(true);
        Play("Open");
        OnAppear();
        ComeForward();
    }

    /// <summary>Gives the keyboard to the popup in front, when that has just opened or what lay over it has gone.</summary>
    void ComeForward()
    {
        if (!IsInFront)
            return;

        Pointer.Main.Rest();
        TakeKeys();
    }

    /// <summary>For what has lain over all popups and has gone.</summary>
    public static void GiveKeysBack() => Focused?.TakeKeys();

    /// <summary>Whoever is asked for a text types at once, and goes on in the field where he was.</summary>
    protected void TakeKeys()
    {
        if (!IsInFront || FirstField is not { } first)
            return;

        InputBox? last = Pointer.Main.Selected?.Get<InputBox>();
        (last is { IsLive: true } && last.Transform.IsBelow(Transform) ? last : first).Focus();
    }

    /// <summary>It leaves in view within this time; nothing in it can be pressed any more.</summary>
    void Vanish(float seconds)
    {
        SetReacts(false);
        if (!Play("Close", seconds))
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
