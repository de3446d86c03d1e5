using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>Links that lead into the game from outside. All they can bring is a coupon, which waits until the lobby asks.</summary>
public static class DeepLinkControl
{
    /// <summary>Empty when none waits.</summary>
    public static string QR_CODE_COUPON { get; private set; } = "";

    /// <summary>A coupon has come.</summary>
    public static event Action? Received;

    static string? underWay;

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
            // A key came twice.
            return;
        }

        Received?.Invoke();
    }

    public static void CheckQRCodeCoupon(Action? callback)
    {
        // A window that is raised for a link brings two checks at once.
        if (QR_CODE_COUPON.Length == 0 || QR_CODE_COUPON == underWay)
            callback?.Invoke();
        else
            CheckQRCodeCouponUseAndProvide(QR_CODE_COUPON, callback);
    }

    /// <summary>A coupon has one try, also without a network. Its goods come by post.</summary>
    static void CheckQRCodeCouponUseAndProvide(string couponCode, Action? callback)
    {
        bool wasBusy = LoadingIndicator.IsActive;
        if (!wasBusy)
            LoadingIndicator.Active();

        underWay = couponCode;
        Account.checkQRCodeCouponUseAndProvide(handle =>
        {
            underWay = null;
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
