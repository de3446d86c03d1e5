namespace Glimmerix.App;

/// <summary>Wakes the inactive views below it once, so that they can be found and set up.</summary>
public class ForceAwakeView : Component
{
    // This is too early in WakeUp: objects only wake after all those above them.
    protected override void FirstFrame()
    {
        foreach (View view in Object.GetAllInTree<View>(includeInactive: true))
            view.Object.ForceAwake();

        OnAwake();
    }

    protected virtual void OnAwake() { }
}
