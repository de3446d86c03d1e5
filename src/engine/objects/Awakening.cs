namespace Glimmerix.Engine;

/// <summary>Wakes, starts and stops components when they, their object or an object above are switched on or off.</summary>
static class Awakening
{
    static int holds;

    /// <summary>Runs code that builds objects. Nothing wakes up until it is done, so that all fields are set by then.</summary>
    public static T Held<T>(Func<T> build)
    {
        holds++;
        try
        {
            return build();
        }
        finally
        {
            holds--;
        }
    }

    public static void Refresh(SceneObject target)
    {
        if (!target.Active || target.Transform.Parent is { Object.IsActiveInTree: false })
            SwitchOff(target);
        else if (holds == 0)
            SwitchOn(target);
    }

    public static void Refresh(Component component)
    {
        if (!component.Enabled)
            SwitchOff(component);
        if (component.Object.IsActiveInTree && holds == 0)
            SwitchOn(component);
    }

    static void SwitchOn(SceneObject target)
    {
        if (target.IsActiveInTree)
            return;

        target.IsActiveInTree = true;

        // A component's own code may switch this object off, destroy it, or add components.
        for (int i = 0; i < target.Components.Count && target.IsActiveInTree; i++)
            SwitchOn(target.Components[i]);

        for (int i = 0; i < target.Transform.ChildCount && target.IsActiveInTree; i++)
            if (target.Transform[i].Object is { Active: true } child)
                SwitchOn(child);
    }

    public static void SwitchOff(SceneObject target)
    {
        if (!target.IsActiveInTree)
            return;

        target.IsActiveInTree = false;
        for (int i = 0; i < target.Components.Count; i++)
            SwitchOff(target.Components[i]);

        foreach (Transform child in target.Transform)
            SwitchOff(child.Object);
    }

    static void SwitchOn(Component component)
    {
        if (component.IsDestroyed)
            return;

        if (!component.IsAwake)
        {
            component.IsAwake = true;
            Guarded.Call(component, static component => component.WakeUp());
        }

        if (component.IsLive || !component.Enabled || component.IsDestroyed || !component.Object.IsActiveInTree)
            return;

        component.IsLive = true;
        Frame.Join(component);
        Guarded.Call(component, static component => component.Enabling());
    }

    public static void SwitchOff(Component component)
    {
        if (!component.IsLive)
            return;

        component.IsLive = false;
        Guarded.Call(component, static component => component.Disabling());
    }
}
