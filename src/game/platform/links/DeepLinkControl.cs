using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>Handles links that open the game from outside. They can only contain a coupon, which is kept until the lobby uses it.</summary>
public static class DeepLinkControl
{
    /// <summary>The code of a coupon that waits. Empty if there is none.</summary>
    public static string QR_CODE_COUPON { get; private set; } = "";

    /// <summary>Raised when a link has brought a coupon.</summary>
    public static event Action? Received;

    /// <summary>The latest try of a coupon. A restart of the game cancels it, and the coupon still waits.</summary>
    static Client.NetworkHandler? latestTry;

    public static void DataParse(string data)
    {
        try
        {
            if (!UriQuery.Parse(data).keyValues.TryGetValue("qr_code_coupon", out string? code))
                return;
            QR_CODE_COUPON = code;
        }
        catch (ArgumentException)
        {
            // The link has the same key twice.
            return;
        }

        Received?.Invoke();
    }

    public static void CheckQRCodeCoupon(Action? callback)
    {
        // When a link brings the window to the front, this is called twice.
        bool isUnderWay = latestTry is { status: Client.NetworkHandler.STATUS.None } && latestTry.request.paramz.Contains(QR_CODE_COUPON);
        if (QR_CODE_COUPON.Length == 0 || isUnderWay)
            callback?.Invoke();
        else
            CheckQRCodeCouponUseAndProvide(QR_CODE_COUPON, callback);
    }

    /// <summary>Uses a coupon. It is tried only once, even without a network. Its goods go to the post box.</summary>
    static void CheckQRCodeCouponUseAndProvide(string couponCode, Action? callback)
    {
        bool wasBusy = LoadingIndicator.IsActive;
        if (!wasBusy)
            LoadingIndicator.Active();

        latestTry = Account.checkQRCodeCouponUseAndProvide(handle =>
        {
            if (!wasBusy)
                LoadingIndicator.Complete();
            if (QR_CODE_COUPON == couponCode)
                QR_CODE_COUPON = "";

            ViewControl.OpenLocalePopup(
                handle.isSucceed ? PopupCodes.QR_CODE_COUPON_SUCCESS
                : handle.code == (int)ResponseCode.QR_CODE_COUPON_ALREADY_USED ? PopupCodes.QR_CODE_COUPON_ALREADY_TAKE
                : PopupCodes.QR_CODE_COUPON_ERROR,
                _ => callback?.Invoke());
        }, couponCode).setExternalOption(ApiExceptControl.FLAG_IGNORE);
    }
}
