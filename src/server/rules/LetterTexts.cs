/*
 * Names the numbers that Letter.Text turns into references such as "Locale@513000002", for each
 * client to show in its own language. Letter.Of takes them as a subject and a body. The reference
 * is stored with the message, and Messages compares it to find a letter to fill up, so after a
 * change of number new rewards no longer join the old letters.
 */
namespace Glimmerix.Server;

/// <summary>The locale codes of what the server writes by itself.</summary>
static class LetterTexts
{
    /// <summary>Clients know by this subject that cards did not fit.</summary>
    public const int NoRoomSubject = 1;
    /// <summary>
    /// Letter.NoRoomFor pairs it with the subject above, for card tickets as well as for cards.
    /// </summary>
    public const int NoRoomBody = 513000001;
    /// <summary>
    /// Used with its body by Giving for both PointChoice and EventChoice, one letter for each card
    /// to pick.
    /// </summary>
    public const int ChoiceSubject = 513000002;
    public const int ChoiceBody = 513000003;
    public const int RepairSubject = 513000004;
    public const int RepairBody = 513000005;
    /// <summary>
    /// This and the next have no subject of their own here.
    /// </summary>
    public const int MembershipBody = 522000102;
    public const int PointRewardBody = 522000103;
    public const int UnclaimedSubject = 505200003;
    public const int UnclaimedBody = 505200004;
    public const int LeagueSubject = 523000003;
    public const int LeagueBody = 523000004;
    public const int SeasonSubject = 523000001;
    public const int SeasonBody = 523000002;
    public const int BattleSubject = 627000001;
    public const int BattleBody = 627000002;
    public const int MonthSubject = 505200001;
    public const int MonthBody = 505200002;
    public const int FirstClearSubject = 614000002;
    public const int FirstClearBody = 614000003;

    public const int OfferSubject = 629000111;
    public const int OfferBody = 629000112;
    public const int CouponSubject = 629000113;
    public const int CouponBody = 629000114;

    public const int FestivalTitle = 629000121;
    public const int FestivalGreeting = 629000122;

    public const int JoinSubject = 628000001;
    public const int JoinBody = 628000002;
    public const int InvitationTitle = 628000003;
    public const int InvitationSlogan = 628000004;

    public const int TwinSubject = 510011601;
    public const int TwinBody = 510011602;
    public const int ChangerSubject = 510011603;
    public const int ChangerBody = 510011604;

    /// <summary>Drawn on the button of a year pack.</summary>
    public const int LookInside = 522100205;
}
