namespace Glimmerix.Play;

[Unbuilt]
public sealed class IngameLoadingAsyncResources : Component;
