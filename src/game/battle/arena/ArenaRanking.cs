using Glimmerix.League;

namespace Glimmerix.Battle;

/// <summary>A player's place in the arena.</summary>
[Unbuilt]
public class ArenaRanking : Ranking;
