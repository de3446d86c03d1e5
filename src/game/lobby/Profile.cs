/*
 * Offers one call, UpdateFace, that accepts a picture's download path or null.
 */
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Lobby;

/// <summary>A player's picture.</summary>
[Unbuilt]
public sealed class Profile : View
{
    public void UpdateFace(WWWFile.DownloadPath? path, bool isAllTexture) { }
}
