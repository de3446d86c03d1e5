using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>How popups come and go.</summary>
public partial class Popup
{
    bool isAside, isGoingAside, shades;

    /// <summary>Dims other popups. The scene has the <see cref="Night"/>.</summary>
    public Image? shade;

    /// <summary>
    /// Whether another one is on its way, or may be: the game still works on the answer to the last one. That stays in sight until then.
    /// </summary>
    internal static bool IsAwaited => opened.Any(static popup => popup is { IsOpened: true, isStart: false })
        || LoadingIndicator.IsActive && !SceneControl.IsSceneChanging && Focused is not { IsAwaitedByBusy: true };

    /// <summary>
    /// Lets every popup dim those that stay in sight behind it, and one before all others also what lies between. Hidden ones go once the
    /// next is there. Answers whether any needs the night.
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

    /// <summary>What can't be pressed any more still looks as it did.</summary>
    void SetReacts(bool reacts) => popupBase.gameObject.Live()?.Get<CanvasGroup>()?.BlocksTouches = reacts;

    /// <summary>Takes the contents out of sight, or back, while the popup stays open.</summary>
    void StepAside(bool aside)
    {
        if (isAside == aside || contentsBase?.transform.Live() is not { } contents)
            return;

        CanvasGroup look = contents.Object.Get<CanvasGroup>() ?? contents.Object.Add<CanvasGroup>();
        look.BlocksTouches = !(isAside = isGoingAside = aside);

        if (!aside)
        {
            // The popup that has hidden this one still lies over it, and fades. What stands out beside a smaller one would flash up.
            contents.ShowTransform();
            bool standsOut = opened.Last?.Value is { } over
                && (over.ContentsWidth < ContentsWidth || over.ContentsHeight < ContentsHeight);
            look.FadeTo(1, standsOut ? Moves.ShadeTime : 0);
        }
        else if (popupBase.gameObject.Live()?.Get<CanvasGroup>() is { Alpha: 0 })
        {
            // Nobody has seen it yet, and nobody will.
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

    /// <summary>To be called before another page comes: the last one fades over it.</summary>
    protected void TurnPage()
    {
        if (!isAside && popupBase.transform is { LocalPosition.X: 0 })
            Afterimage.LeaveWithPopups();
    }
}
