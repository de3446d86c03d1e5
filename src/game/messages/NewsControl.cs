using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>The news.</summary>
[Unbuilt]
public static class NewsControl
{
    // In seconds.
    public static int RefreshTime { get; set; } = 300;
    public static bool LobbyEventIcon { get; set; } = true;

    public static void Close() { }
    public sealed record Data(
        WWWFile.DownloadPath? ImagePath, int BannerLocate, bool IsMusicBanner, bool IsBannerPopup, Color TextColor, Term DisplayTerm,
        string Uri, string? ExtraUri, bool External);
    public static List<Data> LobbyDisplayList => [];
    public static DateTime LastTime { get; set; }
    public static void UpdateDisplayList() { }
    public static void GetNewsData(Action<int> callback) => callback((int)ResponseCode.OK);
}
