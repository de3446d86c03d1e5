using Glimmerix.App;
using Glimmerix.Cards;

namespace Glimmerix.Tests;

sealed partial class GameRun
{
    public static InventoryView Inventory => (InventoryView)SceneControl.SceneInstance!.SceneViewComponent!;

    /// <summary>From the lobby.</summary>
    /// <param name="group">The deck to begin at.</param>
    public void OpenInventory(int group = 1)
    {
        InventoryControl.SelectedGroupCode = group;
        Touch("BtnInventory");
        WaitFor(SceneControl.SCENE_TYPE.Inventory);
        WaitUntil(() => CanTouch("BtnAutoEquip"), "The decks");
        Settle(0.4);
    }

    /// <summary>Scrolls the inventory's list to the first such card, and touches it.</summary>
    public InventoryControl.CardItem TouchCard(Predicate<InventoryControl.CardItem> isWanted)
    {
        List<InventoryControl.CardItem> listed = ((InventoryScene)SceneControl.SceneInstance!).DisplayCardList;
        int index = listed.FindIndex(isWanted);
        if (index < 0)
            Fail("The list holds no such card");

        Touch(ScrollToCard(index));
        return listed[index];
    }

    /// <summary>Brings this place of the inventory's list into the middle, and answers its cell.</summary>
    public Engine.SceneObject ScrollToCard(int index)
    {
        Inventory.CardView.Scroller.JumpTo(index, 0.5f, 0.5f);
        Step();
        return Inventory.CardView.Scroller.Find(index)!;
    }

    /// <summary>For the start of a run: fills the player's card inventory.</summary>
    public static void FillCards(Server.Call call) => Glimmerix.Server.Giving.Give(call, "", new Server.Reward(
        Glimmerix.Server.Goods.NormalPack,
        Glimmerix.Server.Players.CardSlots(call) - Glimmerix.Server.Cards.Count(call.Database, call.Player)));
}
