using Glimmerix.Cards;

namespace Glimmerix.Platforms;

[Unbuilt]
public static class TrackingBusinessControl
{
    public static void SendCard(string name, InventoryControl.CardItem cardItem) { }
    public static void SendCardSell(InventoryControl.CardItem cardItem) { }
}
