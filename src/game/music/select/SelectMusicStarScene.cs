using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>The choice of a song for the star league.</summary>
[Unbuilt]
public sealed class SelectMusicStarScene : Scene;
