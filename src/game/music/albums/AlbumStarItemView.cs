using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>A song's tile in the star league.</summary>
[Unbuilt]
public sealed class AlbumStarItemView : View
{
    public sealed class Params
    {
        public WWWFile.DownloadPath? albumPath;
        public Color bgColor, fontColor;
        public string musicName = "", groupName = "";
        public long score;
        public int difficult, index, addScore, changeCount;
    }
}
