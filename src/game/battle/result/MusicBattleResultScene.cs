using Glimmerix.App;

namespace Glimmerix.Battle;

/// <summary>Tells who won a battle.</summary>
[Unbuilt]
public sealed class MusicBattleResultScene : Scene;
