namespace Glimmerix.App;

/// <summary>Holds the screen that measures the player's timing until a play takes it.</summary>
public sealed class IngameLoadingAsyncAutoSyncObj : Component
{
    public required IngameAutoSync Obj { get; init; }

    protected override void WakeUp() => Object.Persist();
}
