namespace Glimmerix.App;

/// <summary>Stands above views that begin inactive, and lets them wake all the same, so that they can be found and set up.</summary>
public class ForceAwakeView : Component
{
    // Not when it wakes itself: what lies below cannot wake before everything between has.
    protected override void FirstFrame()
    {
        foreach (View view in Object.GetAllInTree<View>(includeInactive: true))
            view.Object.ForceAwake();

        OnAwake();
    }

    protected virtual void OnAwake() { }
}
