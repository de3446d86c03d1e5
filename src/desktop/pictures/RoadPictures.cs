using System.Runtime.CompilerServices;
using Glimmerix.Engine;

namespace Glimmerix.Desktop;

/// <summary>What a player sees from the first start to the lobby.</summary>
static class RoadPictures
{
    [ModuleInitializer]
    internal static void Register() => PictureBook.Add("title-movie", static () => Templates.Make("video/title_24.webm", GalleryScene.MakeSheet().Transform));
}
