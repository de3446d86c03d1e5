using Glimmerix.App;

namespace Glimmerix.CardBooks;

/// <summary>One card, large.</summary>
[Unbuilt]
public sealed class CardDetailScene : Scene;
