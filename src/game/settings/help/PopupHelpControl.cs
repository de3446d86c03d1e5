using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>The small helps that popups offer: a title, and pages of a text and up to two pictures.</summary>
public static partial class PopupHelpControl
{
    public sealed class Data(PopupHelpData model)
    {
        public WWWFile.DownloadPath?[] ImagePathLefts { get; } = Paths(model.Image1);
        public WWWFile.DownloadPath?[] ImagePathRights { get; } = Paths(model.Image2);
        public string Title => Say(model.titleLocale);

        public int MaxCount() => model.description?.Length ?? 0;
        public WWWFile.DownloadPath? GetImagePathLeft(int page) => ImagePathLefts.ElementAtOrDefault(page);
        public WWWFile.DownloadPath? GetImagePathRight(int page) => ImagePathRights.ElementAtOrDefault(page);
        public string GetDescription(int page) => page < MaxCount() ? Say(model.description![page]) : "";

        // An unknown code means no picture, as 0 does.
        static WWWFile.DownloadPath?[] Paths(short[]? codes) =>
            Array.ConvertAll(codes ?? [], static code => code == 0 ? null : ExtraResourceControl.FindPath(code));
    }

    static readonly ContentTable<short, PopupHelpData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();
    public static void Close() => table.Close();
    public static bool FindCode(short code) => table.Map.ContainsKey(code);
    public static Data? Find(short code) => table.Map.GetValueOrDefault(code);

    public static void PreloadLoadPath(short code, out List<WWWFile.DownloadPath?> preloadPath) =>
        preloadPath = Find(code) is { } help ? [.. help.ImagePathLefts, .. help.ImagePathRights] : [];
}
