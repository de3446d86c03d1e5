namespace Glimmerix.Engine;

/// <summary>Toggles of which at most one is on, hidden ones included.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    List<Toggle> Members
    {
        get
        {
            // A toggle that was never awake isn't told when it is destroyed, so it doesn't leave the group by itself.
            toggles.RemoveAll(static toggle => toggle.IsDestroyed);
            return toggles;
        }
    }

    /// <summary>Adds a toggle. Toggles call this themselves when they get their group, and whenever they are shown.</summary>
    public void Register(Toggle toggle)
    {
        if (!toggles.Contains(toggle))
            toggles.Add(toggle);
    }

    public void Unregister(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Turns off all but this one.</summary>
    public void TurnOthersOff(Toggle on, bool quietly = false)
    {
        Register(on);

        // Listeners may add and remove toggles.
        foreach (Toggle toggle in Members.ToArray())
        {
            if (toggle == on || !toggle.IsOn)
                continue;

            if (quietly)
                toggle.SetQuietly(false);
            else
                toggle.IsOn = false;
        }
    }

    internal bool HasOtherOn(Toggle than)
    {
        foreach (Toggle toggle in Members)
            if (toggle != than && toggle.IsOn)
                return true;

        return false;
    }
}
