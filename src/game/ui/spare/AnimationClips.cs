namespace Glimmerix.Ui;

/// <summary>The clips of an animation by their numbers. A clip calls the listeners with the message "OnEvent" and a number.</summary>
public sealed class AnimationClips : ManagedComponent
{
    readonly List<Action<int>> listenerList = [];
    ClipState[]? states;
    Clip[]? clips;
    int selectedIndex = -1;

    /// <summary>The animation that has the clips.</summary>
    public ClipPlayer? _animation;

    /// <summary>Its listeners aren't removed by <see cref="RemoveAllEvents"/>.</summary>
    public event Action<int>? eventListener;

    public event Action<int> EventListener
    {
        add
        {
            eventListener += value;
            listenerList.Add(value);
        }
        remove
        {
            eventListener -= value;
            listenerList.Remove(value);
        }
    }

    public ClipPlayer? Ani => _animation.Live();
    public Clip[]? AniClips => clips;

    public ClipState[]? AniStates
    {
        get
        {
            if (states == null)
                SetAnimationStates();
            return states;
        }
    }

    /// <summary>The index that was last chosen, even if there is no such clip.</summary>
    public int SelectedIndex { get => selectedIndex; set => SetClip(value); }

    public static bool IsValid(AnimationClips? clips) => clips.Live() is { Ani: not null, AniClips: not null };

    /// <summary>Chooses the clip that the animation plays.</summary>
    public void SetClip(int index)
    {
        selectedIndex = index;
        if (clips == null)
            SetAnimationStates();
        if (Ani is { } player && clips != null && (uint)index < (uint)clips.Length)
            player.Clip = clips[index];
    }

    /// <summary>Looks up the animation's clips again.</summary>
    public void SetAnimationStates()
    {
        if (Ani is not { } player)
            return;

        states = [.. player.States];
        clips = Array.ConvertAll(states, static state => state.Clip);
    }

    public void RemoveAllEvents()
    {
        foreach (Action<int> listener in listenerList)
            eventListener -= listener;
        listenerList.Clear();
    }

    public void OnEvent(int index) => eventListener?.Invoke(index);

    protected override void WakeUp() => SetAnimationStates();

    protected override bool Take(string message, object? argument)
    {
        if (message != nameof(OnEvent) || argument is not int index)
            return false;

        OnEvent(index);
        return true;
    }
}
