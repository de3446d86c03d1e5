namespace Glimmerix.Session;

/// <summary>Holds the tutorial's instructions until a play takes them.</summary>
public sealed class IngameLoadingAsyncTutorialObj : Component
{
    public required IngameTutorial Obj { get; init; }

    protected override void WakeUp() => Object.Persist();
}
