namespace Glimmerix.Ui;

/// <summary>Looks up the parts of a scene object that screens need, and keeps them. Missing parts are ignored.</summary>
public partial class UICache
{
    public SceneObject? gameObject;
    public Transform? transform;
    public ClipPlayer? animation;
    public ClipState? defaultAnimState;
    public Graphic? graphic;
    public RectTransform? rectTransform;
    bool defaultAnimStateGet;

    public UICache() { }
    public UICache(SceneObject? gameObject) => Assign(gameObject);
    public UICache(Transform? transform) : this(transform.Live()?.Object) { }

    /// <summary>The state of the clip that plays when no other one is chosen.</summary>
    public ClipState? DefaultAnimState
    {
        get
        {
            if (defaultAnimState == null && !defaultAnimStateGet)
            {
                defaultAnimStateGet = true;
                defaultAnimState = CurrentState;
            }

            return defaultAnimState;
        }
    }

    public bool IsActive => gameObject.Live() is { Active: true };

    ClipState? CurrentState => animation.Live() is { Clip: { } clip } player ? player[clip.Name] : null;

    /// <summary>Looks up the parts of another object. With null it releases them.</summary>
    public virtual void Assign(SceneObject? gameObject)
    {
        this.gameObject = gameObject = gameObject.Live();
        transform = gameObject?.Transform;
        animation = gameObject?.Get<ClipPlayer>();
        graphic = gameObject?.Get<Graphic>();
        rectTransform = gameObject?.Rect;
        defaultAnimState = CurrentState;
        defaultAnimStateGet = false;
    }

    /// <summary>Looks up the parts again, after some were added to the object.</summary>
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

    /// <summary>
    /// Shows the object and plays its animation, from the beginning if told so or if it doesn't play already; or hides the object.
    /// </summary>
    public void AnimationPlayAndShow(bool play, bool isRewind)
    {
        SetActive(play);
        if (play && (isRewind || animation.Live() is { IsPlaying: false }))
            animation.ForcePlay(rewind: true);
    }

    /// <summary>Shows the object and plays its animation from a time in seconds on; or hides the object.</summary>
    public void AnimationPlayAndShow(bool play, float time)
    {
        SetActive(play);
        if (play)
            animation.ForcePlay(time);
    }

    /// <summary>Hides the object if its animation is over. Returns whether it did.</summary>
    public bool AnimationAutoHide()
    {
        if (!IsActive || animation.Live() is not { IsPlaying: false } && defaultAnimState is not { NormalizedTime: >= 1 })
            return false;

        SetActive(false);
        return true;
    }

    public override string ToString()
    {
        string clip = animation.Live() is { } player ? player.Clip?.Name ?? "None" : "null";
        return $"{{GO:{gameObject.Live()?.Name ?? "null"}, TRANS:{Text(transform)}, G:{graphic.Live()?.GetType().Name ?? "null"}, "
            + $"RT:{Text(rectTransform)}, ANIM:{clip}, A_S:{defaultAnimState?.ToString() ?? "null"}}}";

        static string Text(Transform? place) => place.Live()?.ToString() ?? "null";
    }
}
