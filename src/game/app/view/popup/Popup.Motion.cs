using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>How popups come and go.</summary>
public partial class Popup
{
    bool isAside, isGoingAside, shades;

    /// <summary>Darkens other popups behind this one. For the scene, there is <see cref="Night"/>.</summary>
    public Image? shade;

    /// <summary>
    /// Whether another popup is opening, or may open soon since the game still works on the last answer. The last popup stays visible until
    /// then.
    /// </summary>
    internal static bool IsAwaited => opened.Any(static popup => popup is { IsOpened: true, isStart: false })
        || LoadingIndicator.IsActive && !SceneControl.IsSceneChanging && Focused is not { IsAwaitedByBusy: true };

    /// <summary>
    /// Lets popups darken those that are visible behind them. A foremost one darkens everything behind it. Popups that were hidden for
    /// another one fade out when that is there. Returns whether the scene has to be darkened.
    /// </summary>
    internal static bool ShadeCovered()
    {
        bool isAny = false, isAnySeen = false;
        foreach (Popup popup in opened)
        {
            if (popup is not { IsOpened: true, isStart: true })
                continue;

            if (popup.isGoingAside && !IsAwaited)
                popup.GoAside();
            popup.Shade(isAnySeen || popup.IsForemost);
            isAny |= !popup.IsForemost;
            isAnySeen |= !popup.isAside;
        }

        return isAny;
    }

    void Shade(bool on)
    {
        if (shades == on)
            return;

        shades = on;
        shade.Live()?.FadeAlpha(on ? 1 : 0, Moves.ShadeTime);
    }

    void Appear()
    {
        ShowPopupBase();
        SetReacts(true);
        Play("Open");
        OnAppear();
        ComeForward();
    }

    /// <summary>Gives the keyboard to this popup if it is in front, after it has opened or the one above it has closed.</summary>
    void ComeForward()
    {
        if (!IsInFront)
            return;

        Pointer.Main.Rest();
        TakeKeys();
    }

    /// <summary>Gives the keyboard back to the popup in front, after something that covered all popups has closed.</summary>
    public static void GiveKeysBack() => Focused?.TakeKeys();

    /// <summary>Lets the player type at once: in the field where they were, or in the first one.</summary>
    protected void TakeKeys()
    {
        if (!IsInFront || FirstField is not { } first)
            return;

        InputBox? last = Pointer.Main.Selected?.Get<InputBox>();
        (last is { IsLive: true } && last.Transform.IsBelow(Transform) ? last : first).Focus();
    }

    /// <summary>Lets the popup disappear within this time. Nothing in it can be pressed any more.</summary>
    void Vanish(float seconds)
    {
        SetReacts(false);
        if (!Play("Close", seconds))
            HidePopupBase();
    }

    /// <summary>Plays a clip from its start, in this time or its own length. Returns whether the clip exists.</summary>
    bool Play(string name, float seconds = 0)
    {
        if (popupBase.animation.Live() is not { } player || player[name] is not { } state)
            return false;

        player.Stop();
        state.Speed = seconds > 0 ? state.Length / seconds : 1;
        return player.Play(name);
    }

    /// <summary>Moves the contents to the end of their clip and stops it.</summary>
    void Settle()
    {
        if (popupBase.animation.Live() is not { Playing: { } state } player)
            return;

        state.Time = state.Length;
        player.Sample();
        player.Stop();
    }

    /// <summary>Sets whether the popup reacts to touches. Its look doesn't change.</summary>
    void SetReacts(bool reacts) => popupBase.gameObject.Live()?.Get<CanvasGroup>()?.BlocksTouches = reacts;

    /// <summary>Hides the contents, or shows them again, while the popup stays open.</summary>
    void StepAside(bool aside)
    {
        if (isAside == aside || contentsBase?.transform.Live() is not { } contents)
            return;

        CanvasGroup look = contents.Object.Get<CanvasGroup>() ?? contents.Object.Add<CanvasGroup>();
        look.BlocksTouches = !(isAside = isGoingAside = aside);

        if (!aside)
        {
            // The popup above still covers this one while fading. If it is smaller, this one fades in, or its sides would appear at once.
            contents.ShowTransform();
            bool standsOut = opened.Last?.Value is { } over
                && (over.ContentsWidth < ContentsWidth || over.ContentsHeight < ContentsHeight);
            look.FadeTo(1, standsOut ? Moves.ShadeTime : 0);
        }
        else if (popupBase.gameObject.Live()?.Get<CanvasGroup>() is { Alpha: 0 })
        {
            // The popup wasn't visible yet, so there is nothing to fade.
            look.FadeTo(0, 0);
        }
    }

    void GoAside()
    {
        isGoingAside = false;
        Transform contents = contentsBase!.transform!;
        contents.Object.Get<CanvasGroup>()!.FadeTo(0, Moves.ShadeTime, () =>
        {
            Settle();
            contents.HideTransform();
        });
    }

    /// <summary>Call this before the popup shows another page. The old page then fades out over the new one.</summary>
    protected void TurnPage()
    {
        if (!isAside && popupBase.transform is { LocalPosition.X: 0 })
            Afterimage.LeaveWithPopups();
    }
}
