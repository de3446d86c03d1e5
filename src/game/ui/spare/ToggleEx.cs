using System.Runtime.CompilerServices;

namespace Glimmerix.Ui;

/// <summary>
/// A toggle whose group still knows which one is on while its members are hidden and shown one by one.
/// </summary>
public class ToggleEx : Toggle
{
    /// <summary>A group's toggles, whether they are shown or not.</summary>
    sealed class Members
    {
        public readonly HashSet<ToggleEx> onToggles = [], offToggles = [];
    }

    static readonly ConditionalWeakTable<ToggleGroup, Members> groups = [];

    ToggleGroup? knownGroup;
    bool knownOn;

    HashSet<ToggleEx>? Kind => knownGroup is null
        ? null : knownOn ? groups.GetOrCreateValue(knownGroup).onToggles : groups.GetOrCreateValue(knownGroup).offToggles;

    protected override void WakeUp()
    {
        base.WakeUp();
        Note(IsOn);
        Changed += Note;
    }

    void Note(bool isOn)
    {
        Kind?.Remove(this);
        (knownGroup, knownOn) = (Group, isOn);
        Kind?.Add(this);
    }

    protected override void Enabling()
    {
        if (!knownOn && knownGroup != null)
            foreach (ToggleEx on in groups.GetOrCreateValue(knownGroup).onToggles)
                knownGroup.Register(on);

        base.Enabling();
    }

    protected override void Disabling()
    {
        if (knownOn && knownGroup != null)
            foreach (ToggleEx off in groups.GetOrCreateValue(knownGroup).offToggles)
                knownGroup.Unregister(off);

        base.Disabling();
    }

    protected override void Destroying()
    {
        Kind?.Remove(this);
        knownGroup?.Unregister(this);
        base.Destroying();
    }
}
