namespace Glimmerix.Platforms;

/// <summary>Opens the system bridge. It stands in the first scene, so that the bridge is open before any service asks it.</summary>
public sealed class SystemBridgeComponent : Component
{
    protected override void WakeUp() => SystemBridgeCS.Open();
}
