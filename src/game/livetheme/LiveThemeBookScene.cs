using Glimmerix.App;

namespace Glimmerix.LiveThemes;

/// <summary>The book of live themes.</summary>
[Unbuilt]
public sealed class LiveThemeBookScene : Scene;
