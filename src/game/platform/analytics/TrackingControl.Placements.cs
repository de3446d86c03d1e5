using Glimmerix.App;

namespace Glimmerix.Platforms;

// The first offerwall belongs to the analytics service.
public static partial class TrackingControl
{
    static readonly Dictionary<string, OfferwallPlacement> tjPlacements = [];

    public static bool HasPlacementContent(string name) => tjPlacements.ContainsKey(name);

    public static void RequestPlacementContent(string name, Action<bool> callback)
    {
        if (!HasPlacementContent(name))
            tjPlacements[name] = new OfferwallPlacement(name);
        tjPlacements[name].RequestContent(callback);
    }

    /// <summary>Calls back once, immediately, with whether the page is shown.</summary>
    public static void ShowPlacementContent(string name, Action<bool> callback) =>
        callback(HasPlacementContent(name) && tjPlacements[name].ShowContent(static () => LoadingIndicator.Complete()));
}
