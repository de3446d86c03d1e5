/*
 * Checks what is reported to analytics by reading back the file that AnalyticsLog writes, one JSON
 * object a line. Sent connects the log, empties the file, runs the given action and returns its
 * reports as short strings, which the tests compare whole and in order. The player that some
 * reports look at comes from PlayerStage and must be opened before sending.
 */
using System.Text.Json.Nodes;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Stores;
using Glimmerix.Tests.Players;

namespace Glimmerix.Tests.Platforms;

public sealed class AnalyticsTests : PlayerStage
{
    /// <summary>The events that this sends, each as "name parameter1 parameter2 values".</summary>
    static string[] Sent(Action send)
    {
        AnalyticsLog.Connect("key");
        // Emptied after connecting, so that only lines from the action itself are read. A
        // parameter that is missing prints as nothing, which explains the runs of spaces in the
        // expected strings.
        System.IO.File.WriteAllText(AnalyticsLog.FilePath, "");
        send();
        return [.. System.IO.File.ReadLines(AnalyticsLog.FilePath).Select(static line =>
        {
            JsonNode report = JsonNode.Parse(line)!;
            return $"{report["name"]} {report["parameter1"]} {report["parameter2"]} {report["values"]!.ToJsonString()}";
        })];
    }

    /// <summary>
    /// Both limits belong to their band: 100 is still "0~100" and 101 starts the next. A negative
    /// amount sends no report at all.
    /// </summary>
    [Theory]
    [InlineData(-1, null)]
    [InlineData(0, "0~100")]
    [InlineData(100, "0~100")]
    [InlineData(101, "101~300")]
    [InlineData(50000, "25001~50000")]
    [InlineData(50001, "50001~")]
    public void ABandHoldsBothItsEnds(long diamonds, string? band) => Assert.Equal(
        band == null ? [] : [$$"""owned   {"{{band}}":1}"""], Sent(() => TrackingBusinessControl.SendDiamond("owned", diamonds)));

    /// <summary>
    /// The bands have gaps: 300 is the end of one, 319 lies in none, and from 1420 on the band is
    /// open. Outside a band only the price is reported.
    /// </summary>
    [Theory]
    [InlineData(219, null)]
    [InlineData(220, "220~300")]
    [InlineData(300, "220~300")]
    [InlineData(319, null)]
    [InlineData(1400, "1320~1400")]
    [InlineData(1420, "1420~")]
    public void RoomForCardsIsReportedWithItsPriceAndTheBandThatItReaches(int slots, string? band)
    {
        // The band follows the player's room at the time of sending, the price and the name of the
        // value follow the step.
        Open(player => player.maxCardInvenCount = slots);
        CardInvenExpandStoreControl.Data step = new(new CardInvenExpandStoreData { price = 30, eventCode = "1", analyticsData = "room" });
        string[] reports = ["""useDia event  {"quantity":30,"room":30}"""];
        if (band != null)
            reports = [.. reports, $$"""expansionInventory expansionInventory  {"{{band}}":1}"""];
        Assert.Equal(reports, Sent(() => TrackingBusinessControl.SendBuyInvenExpand(step)));
    }

    [Fact]
    public void AGrantIsReportedByCurrencyAndAnAdvertsByWhatItBrought()
    {
        List<ProvideControl.Data> goods =
        [
            Good(PaymentCategory.DIAMOND, 5), Good(PaymentCategory.FREE_DIAMOND, 20), Good(PaymentCategory.FREE_RHYTHM_POINT, 300),
            Good(PaymentCategory.AD_CARD_PACK_NORMAL, 1),
        ];
        // The two kinds of diamonds add up to one report, 5 + 20 = 25, with each part named beside
        // the sum. The advert's report counts just the 20 free ones, and it alone mentions the
        // card pack.
        Assert.Equal(
            [
                """earnDia   {"quantity":25,"PAID_IAP":5,"FREE_IAP":20}""", """earnRP   {"quantity":300,"FREE_IAP":300}""",
                """Ads-earn Dia store {"store_Dia":20}""", """Ads-earn Rp store {"store_Rp":300}""",
                """Ads-earn normal_cardPack store {"store_normal_cardPack":1}""",
            ],
            Sent(() =>
            {
                TrackingBusinessControl.SendProvideList(goods, null, "IAP");
                TrackingBusinessControl.SendProvideList_EarnAds(goods, "store");
            }));
    }

    static ProvideControl.Data Good(PaymentCategory kind, int quantity) => new(new RecentProvide { item = kind, quantity = quantity });
}
