namespace Glimmerix.App;

[Unbuilt]
public sealed class EntryScene : Scene;
