/*
 * Checks which rows of the store's tables end up in the catalogues' maps and display lists. Two
 * tests edit a row in place, rebuild the catalogue and read map and list directly. The others keep
 * the store open while a bonus or a month's pack runs out, and expect the shelf to follow without
 * being opened again. An edited row counts after its catalogue has been rebuilt, so the edit has
 * to come first.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Stores;

namespace Glimmerix.Tests;

/// <summary>Which rows of their tables the catalogues keep and show.</summary>
public sealed class CatalogueTests
{
    [Fact]
    public void DiamondPacksAreForThisDeviceAndKeepFiveSecondsFromBothEnds()
    {
        using var game = GameRun.Seasoned();
        (Channel? Device, int? Start, int? End, bool IsKept, bool IsShown)[] cases =
        [
            (Channel.COMMON, null, null, true, true), (null, null, null, false, false), (Channel.IOS, null, null, false, false),
            (Channel.COMMON, -4, null, true, false), (Channel.COMMON, -6, 6, true, true), (Channel.COMMON, null, 4, true, false),
            (Channel.COMMON, null, -1, false, false),
        ];
        DiamondStoreData row = DiamondStoreControl.Find(1)!.model;
        foreach ((Channel? Device, int? Start, int? End, bool IsKept, bool IsShown) one in cases)
        {
            long now = TimeControl.CurrentTimeMs;
            // A missing device is not taken for COMMON: the row is dropped just like one for
            // another device.
            row.targetDevice = one.Device;
            // Start and End are seconds from now, and null stays null in the sum, which leaves
            // that side unlimited. A start 4 seconds ago keeps the pack but hides it, while 6
            // seconds on both sides show it, so the margin of five lies between. An end 4 seconds
            // ahead hides the pack; one already past removes it from the map.
            row.timeStartAt = now + one.Start * 1000;
            row.timeEndAt = now + one.End * 1000;
            DiamondStoreControl.Open();
            // Copying the case and replacing just its two flags makes a failure print the whole
            // case.
            Assert.Equal(one, one with
            {
                IsKept = DiamondStoreControl.Map.ContainsKey(1),
                IsShown = DiamondStoreControl.DisplayList.Exists(static pack => pack.Code == 1),
            });
        }
    }

    [Fact]
    public void ABonusThatEndsLeavesTheShelfWhileThePlayerLooksOn()
    {
        using var game = GameRun.Seasoned();
        CashPurchaseEventDataControl.GetData(GameRun.ThisMonth + 1)!.model.timeEndAt = TimeControl.CurrentTimeMs + 6000;
        // The diamond pack's title includes the bonus, so the bonus table is rebuilt before the
        // diamonds.
        CashPurchaseEventDataControl.Open();
        DiamondStoreControl.Open();
        game.OpenStore(3000);
        Assert.Equal("330 diamonds + 330", game.Product(3).infoText_Title.Text);
        game.WaitUntil(() => game.Product(3).infoText_Title.Text == "330 diamonds", "The plain pack", 6);
    }

    [Fact]
    public void AMonthsPackGivesWayToTheNextForWhoeverIsPlaying()
    {
        const short Pack = GameRun.ThisMonth + 2, Next = Pack + 10;
        using var game = GameRun.Seasoned();
        DateTime april = new(2027, 4, 1);
        game.ComeBackJustBefore(april, seconds: 60);
        game.ReachLobby();
        game.OpenStore(2000);
        // The result is dropped; the lookup is there to find the old pack on the shelf before
        // April begins.
        game.Product(Pack);
        game.WaitPast(april);
        game.WaitForStore();
        game.Buy(Next);
        Assert.DoesNotContain(CardStoreControl.DisplayList, static pack => pack.Code == Pack);
        game.AssertInStepWithServer();
    }

    [Fact]
    public void SpecialItemsAreListedByCategoryAndChildrenOnlyOnRequest()
    {
        using var game = GameRun.Seasoned();
        SpecialStoreControl.Find(4)!.model.parentsID = 3;
        foreach ((bool small, short[] listed) in new (bool, short[])[] { (false, [3]), (true, [3, 4]) })
        {
            // Row 4 was made a child of row 3, so it is listed when the flag is true, while
            // DisplayListAll holds both either way.
            SpecialStoreControl.UpdateDisplayList(PaymentCategory.CARD_PACK_MATERIAL, small, 3);
            Assert.Equal(listed, SpecialStoreControl.DisplayList.Select(static item => item.Code));
            Assert.Equal(2, SpecialStoreControl.DisplayListAll.Count);
        }
    }
}
