using Glimmerix.App;

namespace Glimmerix.Settings;

/// <summary>The help pages.</summary>
[Unbuilt]
public sealed class HelpScene : Scene;
