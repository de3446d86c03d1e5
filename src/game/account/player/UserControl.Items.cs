using System.Globalization;
using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Accounts;

/// <summary>Tickets, profile pictures and memberships that the player has.</summary>
public static partial class UserControl
{
    static readonly HashSet<int> ownProfiles = [];

    /// <summary>Made anew when a player signs in. Until then it keeps the previous player's items.</summary>
    public static PlayerItem? Item { get; private set; }

    static void UserItemInit() => Item = new PlayerItem
    {
        selectCard = [],
        selectArtistCard = [],
        selectGroupCard = [],
        jumpUpTicket = new ConsumableItemCount(PaymentCategory.JUMPUP_TICKET, 0, 0),
        membershipReward = [],
    };

    // Tickets with which the player can choose a card: any card, one of an artist, or one of a group.

    public static long FindSelectCardCount(PaymentCategory category, int code) =>
        TicketsOf(category)?.GetValueOrDefault(code)?.count ?? 0;

    public static void AddSelectCardCount(PaymentCategory category, int code, long count)
    {
        if (TicketsOf(category) is not { } tickets)
            return;

        if (tickets.TryGetValue(code, out ConsumableItemCount? held))
            held.count = Math.Max(0, held.count + count);
        else
            tickets.Add(code, new ConsumableItemCount(category, code, count));
    }

    /// <summary>Takes over the server's count of a ticket of any kind.</summary>
    public static void SetTickets(ConsumableItemCount tickets)
    {
        if (tickets.paymentCategory == PaymentCategory.JUMPUP_TICKET)
            Item?.jumpUpTicket = tickets;
        else
            TicketsOf(tickets.paymentCategory)?[tickets.code] = tickets;
    }

    static Dictionary<int, ConsumableItemCount>? TicketsOf(PaymentCategory category) => !IsOpened ? null : category switch
    {
        PaymentCategory.SELECT_CARD => Item?.selectCard,
        PaymentCategory.SELECT_ARTIST => Item?.selectArtistCard,
        PaymentCategory.SELECT_GROUP => Item?.selectGroupCard,
        _ => null,
    };

    // Tickets that lift the player to a higher league.

    public static long FindJumpUpTicketCount() => JumpUpTicket?.count ?? 0;

    public static void AddJumpUpTicketCount(long count) => JumpUpTicket?.count += count;

    public static void AddJumpUpTicketCount(int code, long count)
    {
        if (JumpUpTicket?.code == code)
            AddJumpUpTicketCount(count);
    }

    static ConsumableItemCount? JumpUpTicket => IsOpened ? Item?.jumpUpTicket : null;

    // Profile pictures.

    public static bool IsOwnProfile(int code) => ownProfiles.Contains(code);

    public static void AddOwnProfile(int code)
    {
        if (code != -1)
            ownProfiles.Add(code);
    }

    public static void AddProfile(List<ProfileContext>? list) => list?.ForEach(static granted => AddOwnProfile(granted.profileCode));

    /// <summary>Asks for the player's profile pictures. Until the answer there are none.</summary>
    public static void GetBuyProfileImage(Action<int>? callback)
    {
        ownProfiles.Clear();
        Account.getBuyProfileImage((handle, codes) =>
        {
            codes?.ForEach(AddOwnProfile);
            callback?.Invoke(handle.outcome);
        });
    }

    // Memberships, which bring something every day.

    public static void AddMembershipReward(MembershipReward data) =>
        Item?.membershipReward?.Add(new MembershipInfo { setTime = TimeControl.CurrentTime, membership = data });

    public static void ClearMembershipReward() => Item?.membershipReward?.Clear();

    /// <summary>The membership of a product, unless it has run out.</summary>
    public static MembershipReward? FindMembershipReward(int product) =>
        Memberships.Find(held => Number(held.membership?.product) == product) is { } found && DaysLeft(found) >= 0
            ? found.membership : null;

    public static int GetMembershipRewardCount() => Memberships.Count(static held => DaysLeft(held) >= 0);
    public static bool HasMembership => Memberships.Exists(static held => DaysLeft(held) >= 0);

    public static MembershipReward? GetMembershipReward(int index) =>
        Memberships.Where(static held => DaysLeft(held) >= 0).ElementAtOrDefault(index)?.membership;

    /// <summary>Whether a membership is still running. On its last day, only if it was added on that same day.</summary>
    public static bool IsRemainMembership()
    {
        DateTime today = TimeControl.CurrentTime.Date;
        if (Memberships.Exists(held => DaysLeft(held) > 0 || DaysLeft(held) == 0 && held.setTime.Date == today))
            return true;

        ClearMembershipReward();
        return false;
    }

    static List<MembershipInfo> Memberships => Item?.membershipReward ?? [];

    // The code is the number of the last day that was paid out.
    static int DaysLeft(MembershipInfo held) => Number(held.membership?.totalCount) - Number(held.membership?.code);

    static int Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
