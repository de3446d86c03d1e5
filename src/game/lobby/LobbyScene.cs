using Glimmerix.App;

namespace Glimmerix.Lobby;

/// <summary>The lobby.</summary>
[Unbuilt]
public sealed class LobbyScene : Scene;
