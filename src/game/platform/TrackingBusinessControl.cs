/*
 * Takes reports on cards and provided rewards. The bodies here are empty, so a call sends nothing.
 */
using Glimmerix.Cards;

namespace Glimmerix.Platforms;

[Unbuilt]
public static class TrackingBusinessControl
{
    public static void SendCard(string name, InventoryControl.CardItem cardItem) { }
    public static void SendCardSell(InventoryControl.CardItem cardItem) { }

    public static void SendProvideList(List<Rewards.ProvideControl.Data>? provideList, string? parameter1, string valueName) { }
}
