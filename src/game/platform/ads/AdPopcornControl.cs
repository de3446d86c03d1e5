namespace Glimmerix.Platforms;

/// <summary>The second offerwall. It has only one page, which is always available.</summary>
public sealed class AdPopcornControl
{
    readonly OfferwallPlacement page = new("bonus_offerwall");
    bool initialized;

    public static AdPopcornControl Instance { get; } = new();

    public void Initialize()
    {
        if (!initialized)
            AnalyticsLog.Write("offerwall", new() { ["name"] = page.Name });
        initialized = true;
    }

    /// <summary>Only writes a log entry. The page gets the player's id with the login data, which it can verify.</summary>
    public void SetUserID(string userID) => AnalyticsLog.Write("offerwall", new() { ["name"] = page.Name, ["user"] = userID });

    public void RequestOfferwallPage(Action<bool> callback) => callback(true);

    public void ShowOfferwallPage(Action<bool> callback) => callback(page.ShowContent(null));
}
