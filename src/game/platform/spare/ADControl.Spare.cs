/*
 * Keeps track of whether advertising is open: Open runs Close first, and Close releases the
 * offerwall placement, but does nothing if advertising isn't open.
 */
namespace Glimmerix.Platforms;

public static partial class ADControl
{
    public static bool IsOpened { get; private set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    public static void Close()
    {
        if (!IsOpened)
            return;

        IsOpened = false;
        OfferwallTapjoyInstance.Release();
    }

    public static void DestroyRewardVideo() => GoogleMobileAdsScript.Instance?.DestroyRewardVideoAd();

    public sealed partial class OfferwallTapjoy
    {
        public void Release() => offerwallPlacement = null;
    }
}
