using Glimmerix.App;

namespace Glimmerix.Session;

/// <summary>Plays a song.</summary>
[Unbuilt]
public sealed class IngameScene : Scene;
