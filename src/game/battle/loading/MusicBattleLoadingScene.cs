using Glimmerix.App;

namespace Glimmerix.Battle;

/// <summary>Loads a battle.</summary>
[Unbuilt]
public sealed class MusicBattleLoadingScene : Scene;
