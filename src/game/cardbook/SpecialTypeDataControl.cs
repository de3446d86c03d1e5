using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.CardBooks;

/// <summary>The themes whose cards are shown with more than a picture.</summary>
[Unbuilt]
public static class SpecialTypeDataControl
{
    public sealed class Data
    {
        /// <summary>The files that a grade's cards need and that the device lacks.</summary>
        public List<WWWFile.DownloadPath> GetNeedResourceList(CardGrade grade) => [];
    }

    public static void Open() { }
    public static void Close() { }
    public static Data? Find(short code) => null;
}
