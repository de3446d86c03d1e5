/*
 * Chooses, requests and shows the reward pages of two offerwall services. CreateOfferwallPlacement
 * has to run before the first service can answer anything but false; it builds a placement whose
 * name depends on the server and the player's age. Later requests pass only that name to
 * TrackingControl. The second service is reached through AdPopcornControl, and gets its start and
 * the player's id only in Korea.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Platforms;

// Offerwalls are pages with offers, whose rewards arrive in the post box. The second one is only for Korea.
public static partial class ADControl
{
    public sealed partial class OfferwallTapjoy
    {
        public const string OfferwallName = "shop_offerwall_";

        OfferwallPlacement? offerwallPlacement;

        public string offerwallPlacementName { get; private set; } = "";

        public void Init()
        {
            // The bare prefix is set only while there is no placement, so a repeated call can't
            // shorten a complete name.
            if (offerwallPlacement == null)
                offerwallPlacementName = OfferwallName;
        }

        public void SetPlacement()
        {
            // The suffix from NetworkControl goes first, and the server code is used when that is
            // empty. With the suffix "x" and IsAgeLimit false, the name becomes
            // "shop_offerwall_x_child".
            string suffix = NetworkControl.OfferwallSuffix.Length > 0 ? NetworkControl.OfferwallSuffix : VersionControl.ServerCode;
            offerwallPlacementName = OfferwallName + suffix + (UserControl.IsAgeLimit ? "" : "_child");
            // Replace the name and the placement together: the null checks look at the object, but
            // TrackingControl gets the name.
            offerwallPlacement = new OfferwallPlacement(offerwallPlacementName);
        }

        public void RequestOfferwall(Action<bool> callback)
        {
            if (offerwallPlacement == null)
                callback(false);
            else
                TrackingControl.RequestPlacementContent(offerwallPlacementName, callback);
        }

        public void ShowOfferwall(Action<bool> callback)
        {
            if (offerwallPlacement != null)
            {
                TrackingControl.ShowPlacementContent(offerwallPlacementName, Showing(OfferwallShown, callback));
                return;
            }

            // This attempt fails, but the placement made after the answer lets the next one get
            // through.
            callback(false);
            CreateOfferwallPlacement();
        }
    }

    public static OfferwallTapjoy OfferwallTapjoyInstance { get; } = new();

    public static void CreateOfferwallPlacement()
    {
        OfferwallTapjoyInstance.Init();
        SetPlacement();
    }

    /// <summary>Chooses the offers for the player's age, since children get other ones.</summary>
    public static void SetPlacement() => OfferwallTapjoyInstance.SetPlacement();

    public static void InitOfferwallByRegion()
    {
        if (NetworkControl.IsInKorea)
            AdPopcornControl.Instance.Initialize();
    }

    public static void SetUserId()
    {
        string id = $"{UserControl.ObjectID}";
        TrackingControl.SetUserID(id);
        if (NetworkControl.IsInKorea)
            AdPopcornControl.Instance.SetUserID(id);
    }

    public static void RequestOfferwall(Action<bool> callback) => OfferwallTapjoyInstance.RequestOfferwall(callback);
    public static void ShowOfferwall(Action<bool> callback) => OfferwallTapjoyInstance.ShowOfferwall(callback);
    public static void RequestOfferwallAdPopcorn(Action<bool> callback) => AdPopcornControl.Instance.RequestOfferwallPage(callback);

    public static void ShowOfferwallAdPopcorn(Action<bool> callback) =>
        AdPopcornControl.Instance.ShowOfferwallPage(Showing(OfferwallShown, callback));
}
