using System.Runtime.CompilerServices;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Rewards;

namespace Glimmerix.Stores;

/// <summary>Asks whether a profile picture is to be bought.</summary>
public sealed class ProfilePurchasePopup : ProfilePopup
{
    public new sealed class Params : ProfilePopup.Params
    {
        public PaymentCategory currency;
        public int price;
    }

    public required GoodsTile price;

    [ModuleInitializer]
    internal static void Register()
    {
        Add("Popup_Profile_Purchase_Complete", static () => new ProfilePurchaseCompletePopup());
        Add("Popup_Profile_Purchase_None", static () => new ProfilePurchaseNonePopup());
        Templates.Add("Prefabs/Popup/Custom/Popup_Profile_Purchase", static () =>
        {
            var price = GoodsTile.Inline(120);
            return Build("Popup_Profile_Purchase", new ProfilePurchasePopup { price = price }, hasCancel: false).Insert(price.Object).Root;
        });

        static void Add(string name, Func<ProfilePopup> popup) =>
            Templates.Add("Prefabs/Popup/Custom/" + name, () => Build(name, popup(), hasCancel: false).Root);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        price.Show(p.currency, p.price);
    }
}

/// <summary>Shows the picture that was bought.</summary>
public sealed class ProfilePurchaseCompletePopup : ProfilePopup;

/// <summary>Tells how the player can earn a profile picture that isn't for sale.</summary>
public sealed class ProfilePurchaseNonePopup : ProfilePopup;
