using Dapper;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Engine;
using Glimmerix.Music;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>Choices of a card.</summary>
sealed partial class GameRun
{
    /// <summary>From the lobby: opens a post box that holds nothing but these goods, and asks for them.</summary>
    public void TakeFromPost(string goods)
    {
        OnServer(call =>
        {
            call.Database.Execute("DELETE FROM messages WHERE player = @Player", new { call.Player });
            call.Post(new Letter { Subject = "For you", Body = "Hello", Attachment = Reward.Parse(goods) });
        });
        OpenPost();
        Touch("BtnReceipt");
    }

    /// <summary>From the store: presses "Use" on a special item.</summary>
    public void UseTicket(short item)
    {
        TouchStoreMenu(Stores.SpecialStoreControl.Find(item)!.StoreMenuID);
        Touch(Product(item).Object.GetAllInTree<Button>()
            .First(static button => button.Object is { Name: "BtnUse", IsActiveInTree: true }));
    }

    /// <summary>Picks a group in the popup that is about to open.</summary>
    public void PickGroup(string name)
    {
        WaitForPopup<ChangeGroupPopup>();
        Settle(0.4);
        Touch(name);
    }

    /// <summary>Picks one of the cards on offer.</summary>
    public void PickCard(int row, int slot)
    {
        WaitUntil(
            static () => Popup.Focused is SelectCardPopup or EventSelectCardPopup or Stores.PointRewardCardSelectPopup,
            "The cards on offer");
        Settle(0.4);
        ScrollTo($"Cards/{row}/Slot{slot}", "Cards/Scroller");
        Touch($"Cards/{row}/Slot{slot}");
    }
}
