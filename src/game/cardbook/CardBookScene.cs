using Glimmerix.App;

namespace Glimmerix.CardBooks;

/// <summary>The card book.</summary>
[Unbuilt]
public sealed class CardBookScene : Scene;
