using Glimmerix.App;

namespace Glimmerix.Accounts;

/// <summary>The title, where the player signs in.</summary>
[Unbuilt]
public sealed class TitleScene : Scene;
