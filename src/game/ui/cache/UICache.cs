namespace Glimmerix.Ui;

/// <summary>The handles of one object of the interface, looked up once. Whatever it doesn't have, or no longer has, is passed over.</summary>
public class UICache
{
    ClipState? defaultAnimState;
    bool defaultAnimStateGet;

    public UICache() { }
    public UICache(SceneObject? go) => Assign(go);
    public UICache(Component? place) : this(place.Live()?.Object) { }

    public SceneObject? gameObject { get; private set; }
    public Transform? transform { get; private set; }
    public RectTransform? rectTransform { get; private set; }
    public ClipPlayer? animation { get; private set; }
    public Graphic? graphic { get; private set; }

    /// <summary>Where the current clip stands.</summary>
    public ClipState? DefaultAnimState
    {
        get
        {
            if (defaultAnimState == null && !defaultAnimStateGet)
            {
                defaultAnimStateGet = true;
                defaultAnimState = StateOf(animation);
            }

            return defaultAnimState;
        }
    }

    public bool IsActive => gameObject is { IsDestroyed: false, Active: true };

    /// <summary>Whether there is a cache with an object.</summary>
    public static bool IsValid(UICache? cache) => cache?.gameObject.IsAlive() == true;

    /// <summary>Looks everything up again, on this object.</summary>
    public virtual void Assign(SceneObject? go)
    {
        gameObject = go.Live();
        transform = gameObject?.Transform;
        rectTransform = gameObject?.Rect;
        animation = gameObject?.Get<ClipPlayer>();
        graphic = gameObject?.Get<Graphic>();
        defaultAnimState = StateOf(animation);
        defaultAnimStateGet = false;
    }

    public void Rebuild() => Assign(gameObject);

    public void Rebuild(bool visible)
    {
        Rebuild();
        SetActive(visible);
    }

    public void SetActive(bool active)
    {
        if (gameObject.IsAlive())
            gameObject.Active = active;
    }

    /// <summary>Makes another clip of the animation the current one, by its name.</summary>
    public void ChangeAnim(string name) => ChangeAnimByClip(animation.Live()?[name]?.Clip);

    public void ChangeAnimByClip(Clip? clip) => ChangeAnimByClipAndState(clip, null);

    public void ChangeAnimByClipAndState(Clip? clip, ClipState? state)
    {
        if (clip == null || !animation.IsAlive() || animation.Clip == clip)
            return;

        animation.Clip = clip;
        defaultAnimState = state ?? animation[clip.Name];
    }

    /// <summary>Shows the object and plays its animation, or hides it. One that plays already goes on, unless it is to begin again.</summary>
    public void AnimationPlayAndShow(bool play, bool isRewind)
    {
        SetActive(play);
        if (play && (isRewind || animation.Live() is { IsPlaying: false }))
            animation.ForcePlay(rewind: true);
    }

    public void AnimationPlayAndShow(bool play, float time)
    {
        SetActive(play);
        if (play)
            animation.ForcePlay(time);
    }

    /// <summary>Hides the object once its animation has ended, and answers whether it did so now.</summary>
    public bool AnimationAutoHide()
    {
        if (!IsActive || !(animation.Live() is { IsPlaying: false } || DefaultAnimState is { NormalizedTime: >= 1 }))
            return false;

        SetActive(false);
        return true;
    }

    public static void Destroy(UICache? cache, float delaySeconds = 0) => cache?.gameObject?.Destroy(delaySeconds);

    public override string ToString() =>
        $"{{GO:{gameObject?.Name ?? "null"}, TRANS:{transform?.ToString() ?? "null"}, G:{graphic?.GetType().Name ?? "null"}, "
        + $"RT:{rectTransform?.ToString() ?? "null"}, ANIM:{(animation == null ? "null" : animation.Clip?.Name ?? "None")}, "
        + $"A_S:{defaultAnimState?.ToString() ?? "null"}}}";

    static ClipState? StateOf(ClipPlayer? animation) => animation.Live() is { Clip: { } clip } player ? player[clip.Name] : null;
}
