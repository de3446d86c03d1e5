/*
 * Adds further ways to change the scene's delegates. Tasks and closing events of a state are
 * dropped when it ends; multiple tasks run on until Close.
 */
namespace Glimmerix.App;

/// <summary>Tasks and states that no scene uses yet.</summary>
public abstract partial class Scene
{
    public void RemoveStateTask(Action task) => stateFunctor -= task;

    public void RemoveStateCloseEvent(Action task) => stateCloseFunctor -= task;

    public void ResetStateCloseEvent(Action task) => stateCloseFunctor = task;

    public void AddMultipleTask(Action task) => multipleTasks += task;

    public void RemoveMultipleTask(Action task) => multipleTasks -= task;

    public void Layout() => OnLayout();
}
