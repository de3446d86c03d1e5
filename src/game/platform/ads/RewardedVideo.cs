/*
 * Downloads one video into the cache folder and plays it in an AdvertPopup, reporting each stage
 * through events. Subscribe before calling Load, and call Show only once IsLoaded is true.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>The advert service of a desktop: one video from the advert server, shown over the whole game.</summary>
public sealed partial class RewardedVideo(string unit)
{
    const int TimeoutSeconds = 30;

    /// <summary>
    /// Escaping keeps the unit a single file name: "a/b" gives "advert-a%2Fb.mp4". Objects with the
    /// same unit share this file.
    /// </summary>
    readonly string path = Path.Combine(AppPaths.Cache, $"advert-{Uri.EscapeDataString(unit)}.mp4");
    Popup? screen;

    public event Action? Loaded, Opening, EarnedReward, FailedToShow, Closed;
    public event Action<string>? FailedToLoad;

    public bool IsLoaded { get; private set; }

    /// <param name="isPersonal">Whether the server may choose the video for this player.</param>
    public void Load(bool isPersonal) => CoroutineTaskManager.AddTask(Fetch(isPersonal ? "" : "?npa=1"));

    IEnumerator Fetch(string query)
    {
        using var request = WebRequest.Get($"{ServiceSettings.AdvertAddress}videos/{Uri.EscapeDataString(unit)}{query}");
        (request.FilePath, request.TimeoutSeconds) = (path, TimeoutSeconds);
        yield return request.Send();
        // Set before the events, because listeners may check it at once.
        IsLoaded = request.IsSuccess;
        if (IsLoaded)
            Loaded?.Invoke();
        else
            FailedToLoad?.Invoke(request.ErrorText);
    }

    public void Show()
    {
        // AdvertPopup calls broken before it closes, so the closing callback sees the flag and
        // raises FailedToShow instead of Closed.
        bool isBroken = false;
        Opening?.Invoke();
        screen = ViewControl.OpenPopup<AdvertPopup>(new AdvertPopup.Params
        {
            foremost = true, recycle = false,
            video = path, picture = $"{ServiceSettings.AdvertAddress}pictures/{Uri.EscapeDataString(unit)}",
            watched = () => EarnedReward?.Invoke(), broken = () => isBroken = true,
        }, (_, _) => (isBroken ? FailedToShow : Closed)?.Invoke());
    }
}
