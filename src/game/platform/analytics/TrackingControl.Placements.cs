using Glimmerix.App;

namespace Glimmerix.Platforms;

// The first offerwall belongs to the analytics service.
public static partial class TrackingControl
{
    static readonly Dictionary<string, OfferwallPlacement> TJPlacements = [];

    public static bool HasPlacementContent(string name) => TJPlacements.ContainsKey(name);

    public static void RequestPlacementContent(string name, Action<bool> callback)
    {
        if (!HasPlacementContent(name))
            TJPlacements[name] = new OfferwallPlacement(name);
        TJPlacements[name].RequestContent(callback);
    }

    /// <summary>Answers at once, and only once, whether it is shown.</summary>
    public static void ShowPlacementContent(string name, Action<bool> callback) =>
        callback(HasPlacementContent(name) && TJPlacements[name].ShowContent(static () => LoadingIndicator.Complete()));
}
