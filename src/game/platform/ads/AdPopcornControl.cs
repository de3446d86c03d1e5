namespace Glimmerix.Platforms;

/// <summary>The second offerwall. It has one page, and nothing to ask for before it shows that.</summary>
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

    /// <summary>Only for the records: the page learns who plays from the login data, which it can check.</summary>
    public void SetUserID(string userID) => AnalyticsLog.Write("offerwall", new() { ["name"] = page.Name, ["user"] = userID });

    public void RequestOfferwallPage(Action<bool> callback) => callback(true);

    public void ShowOfferwallPage(Action<bool> callback) => callback(page.ShowContent(null));
}
