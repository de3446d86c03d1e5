namespace Glimmerix.Engine;

/// <summary>Decides what wakes, runs and stops when an object, a component or something above them is switched.</summary>
static class Awakening
{
    static int holds;

    /// <summary>While a template is being built nothing wakes, so that every field is set when it does.</summary>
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

        // A hook may switch this object off, destroy it, or add to it.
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
