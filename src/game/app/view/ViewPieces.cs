using Glimmerix.Content;

namespace Glimmerix.App;

/// <summary>Connects the buttons of a template with the events of its view, and these events with their handlers.</summary>
public static class ViewPieces
{
    /// <summary>Lets a button raise an event of a view; the event's sender is the button's object, unless a value is named.</summary>
    public static SceneObject Raising<T>(this Button button, View view, T raised, object? value = null) where T : struct
    {
        button.Clicked += () => view.DoEvent(raised, value ?? button.Object);
        return button.Object;
    }

    /// <summary>For a button that needs no event: plays the sound of a click, then acts.</summary>
    public static Action Pressing(Action act) => () =>
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        act();
    };

    /// <summary>Handles an event. Replaces the handler of the view's last opening.</summary>
    public static void On<T>(this View view, T key, Action action) where T : struct => view.On(key, (object? _) => action());

    /// <summary>Handles an event that is raised with a value.</summary>
    public static void On<T, TValue>(this View view, T key, Action<TValue> action) where T : struct
    {
        view.RemoveEvent(key);
        view.BindEvent(key, (_, value) => action((TValue)value!));
    }

    /// <summary>Handles an event after the sound of a click.</summary>
    public static void OnPress<T>(this View view, T key, Action action) where T : struct => view.On(key, Pressing(action));

    public static void OnPress<T, TValue>(this View view, T key, Action<TValue> action) where T : struct =>
        view.On(key, (TValue value) => Pressing(() => action(value))());
}
