/*
 * Gathers the pictures of the features into one list, from the same drawings and tables; only the
 * help is also given a file from the content folder.
 */
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Every picture of the sample world. A feature that has some adds them here.</summary>
static class Pictures
{
    /// <summary>
    /// The spreads run one after the other before the list is returned, so an exception in one
    /// feature leaves the caller with no pictures.
    /// </summary>
    public static IEnumerable<Picture> All(Drawings drawings, Dictionary<string, List<JsonObject>> tables, string content) =>
    [
        .. new World(drawings, tables).Pictures(),
        .. new HelpPages(drawings, TextTable.Read(Path.Combine(content, "help", "pages.tsv")), tables).Pictures(),
        .. new Sceneries(drawings, tables).Frames(),
        .. new GoodsPictures(drawings, tables).Pictures(),
        .. new LivePictures(drawings, tables).Pictures(),
        .. new StorePictures(drawings, tables).Pictures(),
        .. new SongPictures(drawings, tables).Pictures(),
        .. new EventPictures(drawings, tables).Pictures(),
        .. new EventPictures(drawings, tables).News(),
        .. new EventPictures(drawings, tables).Accounts(),
    ];
}
