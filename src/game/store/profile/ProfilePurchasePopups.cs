/*
 * Defines the popups for profile pictures and registers how their frames are built. Register runs
 * when the module is loaded, so the templates are known before game code opens a popup. All three
 * share the layout from Fill, and only the purchase popup adds a price tile, which OnBuild fills
 * from its Params.
 */
using System.Runtime.CompilerServices;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Stores;

/// <summary>Asks whether a profile picture is to be bought.</summary>
public sealed class ProfilePurchasePopup : ProfilePopup
{
    public new sealed class Params : ProfilePopup.Params
    {
        public PaymentCategory currency;
        public int price;
    }

    /// <summary>
    /// Set by the template in Register, which has to run before OnBuild uses it.
    /// </summary>
    public GoodsTile price = null!;

    [ModuleInitializer]
    internal static void Register()
    {
        AddTemplate<ProfilePurchaseCompletePopup>(
            "Custom/Popup_Profile_Purchase_Complete", PopupWidth.Medium, static (frame, popup) => popup.Fill(frame, hasCancel: false));
        AddTemplate<ProfilePurchaseNonePopup>(
            "Custom/Popup_Profile_Purchase_None", PopupWidth.Medium, static (frame, popup) => popup.Fill(frame, hasCancel: false));
        AddTemplate<ProfilePurchasePopup>("Custom/Popup_Profile_Purchase", PopupWidth.Medium, static (frame, popup) =>
        {
            popup.Fill(frame, hasCancel: false);
            frame.Insert((popup.price = GoodsTile.Inline(120)).Object);
        });
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        // The purchase popup must be opened with its own Params. With the plain
        // ProfilePopup.Params, this cast throws.
        var p = (Params)Shown;
        price.Show(p.currency, p.price);
    }
}

/// <summary>Shows the picture that was bought.</summary>
public sealed class ProfilePurchaseCompletePopup : ProfilePopup;

/// <summary>Tells how the player can earn a profile picture that isn't for sale.</summary>
public sealed class ProfilePurchaseNonePopup : ProfilePopup;
