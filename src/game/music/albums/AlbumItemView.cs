using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>A song's tile.</summary>
[Unbuilt]
public sealed class AlbumItemView : View
{
    public sealed class Params
    {
        public WWWFile.DownloadPath? albumPath;
        public Color bgColor, fontColor;
        public string musicName = "", groupName = "";
        public int starCount;

        /// <summary>One more than the hardest for a song without a flaw.</summary>
        public int difficult;
        public bool isCleared;
    }
}
