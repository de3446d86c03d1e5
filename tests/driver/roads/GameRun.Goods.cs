using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>Goods that a test gives, and the popups that show them.</summary>
sealed partial class GameRun
{
    /// <summary>
    /// A call that only the tests' server knows. It gives goods, which are written as in tables, with the same pushes as any others.
    /// </summary>
    [ModuleInitializer]
    internal static void AddGiveCall() => Glimmerix.Server.Platform.Calls.SignedIn["giveInTests"] = static call =>
        call.Give(call.Text(1), call.Text(0).Split(',').Select(Reward.Parse));

    /// <summary>Has the server give something, such as "FreeDiamond 30, PremiumPack 10". The game has yet to take it.</summary>
    public List<RecentProvide> Fetch(string goods, string tag = "test")
    {
        List<RecentProvide>? granted = null;
        Client.instance.request(
            handle => granted = WireJson.Read<List<RecentProvide>>(handle.response!.result),
            ignoreAsset: false, "Platform", "giveInTests", [Client.userObjectID, Client.accessToken, goods, tag]);
        WaitUntil(() => granted != null, "The goods");
        return granted!;
    }

    /// <summary>Lets the server give goods, and waits for nothing: the first of their popups is on its way.</summary>
    public void Give(string goods, Action<bool>? shown = null) => ProvideControl.Grant(Fetch(goods), ProvideControl.Param.Standard, shown);

    /// <summary>Opens every pack and closes every popup of the rewards that are being shown. Answers what each of them was.</summary>
    public List<string> TakeRewards()
    {
        List<string> seen = [];
        Popup.Params? last = null;
        WaitUntil(() =>
        {
            if (!ProvideControl.IsShowing)
                return true;

            if (Popup.Focused is not { IsOpened: true, GetParam: { } shown } popup)
                return false;

            if (shown != last)
                seen.Add(shown is RewardPopup.Params reward ? $"{reward.type}"
                    : shown is CardGetPopup.Params cards ? $"{cards.itemType}" : popup.Object.Name.Split('/')[^1]);
            last = shown;
            Back();
            Wait(0.1);
            return false;
        }, "The end of the rewards");
        return seen;
    }
}
