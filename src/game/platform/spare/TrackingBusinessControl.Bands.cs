/*
 * Turns amounts, card book grades and league results into analytics events with short text labels.
 * The methods for amounts choose a category and a table of limits and go through SendBand, which
 * finds the range and calls TrackEvent; SendCardBook and SendLeagueResult build their labels
 * themselves. Nothing is stored between calls, and the last argument of each event is 1, not the
 * amount.
 */
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Net;
using static Glimmerix.Platforms.TrackingControl;

namespace Glimmerix.Platforms;

/// <summary>Reports how much a player has. The analytics don't get the amount, but the range in which it is.</summary>
public static partial class TrackingBusinessControl
{
    const string ArtistTickets = "09_artist_ticket", GroupTickets = "10_group_ticket";

    // The upper limits of the ranges. After the last one comes a range without a limit.
    static readonly long[]
        diamondBands = [100, 300, 500, 1000, 2500, 5000, 10000, 25000, 50000],
        pointBands = [5000, 10000, 25000, 50000, 75000, 100000, 250000, 500000, 1000000, 2500000, 5000000],
        headphoneBands = [10, 30, 50, 100, 250, 500, 1000],
        coinBands = [1000, 3000, 5000, 10000, 25000, 50000, 100000],
        slotBands = [50, 100, 200, 400, 600, 800, 1000, 1250, 1500],
        cardBands = [40, 80, 120, 160, 200, 300, 400, 500, 600, 700];

    /// <summary>
    /// The order matters, because three classes in a row share a metal: 0 to 2 are bronze, 9 to 11
    /// platinum.
    /// </summary>
    static readonly string[] metals = ["bronze", "silver", "gold", "platinum"];

    public static void SendDiamond(string name, long value) => SendBand(Economy, name, value, diamondBands);
    /// <summary>
    /// Shares the diamonds' table, as mics share that of the headphones, so a changed limit moves
    /// the ranges of both.
    /// </summary>
    public static void SendArenacoin(string name, long value) => SendBand(Economy, name, value, diamondBands);
    public static void SendRhythmPoint(string name, long value) => SendBand(Economy, name, value, pointBands);
    public static void SendHeadphone(string name, long value) => SendBand(Economy, name, value, headphoneBands);
    public static void SendMic(string name, long value) => SendBand(Economy, name, value, headphoneBands);
    public static void SendQuorvaCoin(string name, long value) => SendBand(Economy, name, value, coinBands);
    public static void SendExpasionInventory(long value) => SendBand(Information, "propertyInventory", value, slotBands);
    public static void SendHaveCard(string name, long value) => SendBand(Information, name, value, cardBands);
    public static void SendHaveSelectArtist(string name, long value) => SendBand(ArtistTickets, name, value, cardBands);
    public static void SendSelectedArtistCard(string name, long value) => SendBand(ArtistTickets, name, value, cardBands);
    public static void SendHaveSelectGroup(string name, long value) => SendBand(GroupTickets, name, value, cardBands);
    public static void SendSelectedGroupCard(string name, long value) => SendBand(GroupTickets, name, value, cardBands);
    public static void SendHaveCard_R() => SendHaveCard("haveRcard", CountCards(CardGrade.R));
    public static void SendHaveCard_S() => SendHaveCard("haveScard", CountCards(CardGrade.S));

    public static void SendCardBook(CardBookControl.Info info)
    {
        foreach (CardBookControl.GroupItem page in info.Pages)
        {
            CardGrade grade = page.GetGrade(isMe: true);
            // Only R is divided by level: a page of grade R at level 3 gives "R3", one of grade S
            // just "S".
            string name = grade == CardGrade.R ? $"R{page.Level}" : $"{grade}";
            // A page whose grade lies outside C to R sends no event.
            if (grade is >= CardGrade.C and <= CardGrade.R)
                TrackEvent("06_cardbook", $"currentRating{page.Group.AnalyticsData}", null, null, name, 1);
        }
    }

    public static void SendLeagueResult(int leagueClass, int updateClass)
    {
        // Class 7 gives "gold 02", since 7 / 3 is 2 and 7 % 3 + 1 is 2. From 12 up the name is
        // empty. Negative classes need their own test, because -1 / 3 is 0 and would count as
        // bronze.
        string name = updateClass >= 0 && updateClass / 3 < metals.Length ? $"{metals[updateClass / 3]} 0{updateClass % 3 + 1}" : "";
        // The name is sent in the first place after a rise, in the second after a fall and in
        // neither if the class stayed the same. The last text has it in all three cases.
        TrackEvent("05_league", "result", updateClass > leagueClass ? name : null, updateClass < leagueClass ? name : null, name, 1);
    }

    static int CountCards(CardGrade grade) => InventoryControl.CardMap.Values.Count(card => card.Grade == grade);

    static void SendBand(string category, string name, long value, long[] upperEnds)
    {
        if (value < 0)
            return;

        // The limits must ascend, since the number of limits below the value serves as the index.
        // With diamondBands, 100 gives "0~100", 101 gives "101~300", and 60000 passes all nine
        // limits and gives "50001~".
        int band = upperEnds.Count(end => end < value);
        long low = band == 0 ? 0 : upperEnds[band - 1] + 1;
        TrackEvent(category, name, null, null, $"{low}~{(band < upperEnds.Length ? upperEnds[band] : "")}", 1);
    }
}
