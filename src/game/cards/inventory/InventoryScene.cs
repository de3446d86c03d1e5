using Glimmerix.App;

namespace Glimmerix.Cards;

/// <summary>The player's cards.</summary>
[Unbuilt]
public sealed class InventoryScene : Scene;
