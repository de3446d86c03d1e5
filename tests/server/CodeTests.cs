/*
 * Holds two tables that pair the server's codes with the game's, one for replies and one for
 * battle rejections, and compares their numbers through AssertSame. In a pair, the server's name
 * is in mixed case and comes first, the game's is in capitals. A new server code whose number the
 * game also knows needs a line in its table, or the test fails.
 */
using Glimmerix.Net;
using Glimmerix.Server;
using static Glimmerix.Net.PVPResponseCode;
using static Glimmerix.Net.ResponseCode;
using static Glimmerix.Server.RejectCode;
using static Glimmerix.Server.ResponseCode;

namespace Glimmerix.Tests;

/// <summary>The server and the game each have their own list of codes, and only the numbers travel.</summary>
public sealed class CodeTests
{
    /// <summary>
    /// The two names of a pair can differ widely: CannotBeEquipped is the game's EXCEED_CARD_SLOT,
    /// and TooManyTickets its EXCEED_MAX_SELECT_CARD_INVENTORY. The test can't tell whether they
    /// mean the same, only whether their numbers agree, so a new line has to be picked by meaning.
    /// Both enums are called ResponseCode, hence the namespaces in the type arguments.
    /// </summary>
    [Fact]
    public void WhatTheServerAnswersMeansTheSameToTheGame() => AssertSame<Server.ResponseCode, Net.ResponseCode>(
    [
        (Ok, OK), (Unexpected, EXCEPT), (Busy, COULD_NOT_OPEN_DB_CONNECTION), (Maintenance, MAINTENANCE),
        (ContentChanged, REQUIRED_UPDATE_ASSET_DATA), (ClientTooOld, REQUIRED_UPDATE_CLIENT), (TokenExpired, ACCESSTOKEN_EXPIRED),
        (UnknownIdentity, NOT_EXIST_AUTH_INFO), (WrongPassword, AUTH_PROVIDER_FAIL), (IdentityInUse, ALREADY_USED_AUTH_INFO),
        (BadAddress, INVALID_EMAIL_EXPRESSION), (SignedInElsewhere, ACCESSTOKEN_UNVALIDATE), (UnknownChannel, UNKNOWN_SNS_CHANNEL_TYPE),
        (BadGoogleToken, GOOGLE_INVALID_ID_TOKEN), (GoogleTokenExpired, GOOGLE_ID_TOKEN_EXPIRED),
        (LinkedToAnother, SNS_CONNECTED_ANOTHER_ACCOUNT), (BadFacebookToken, FACEBOOK_INPUT_TOKEN_VERIFT_FAIL),
        (FacebookTokenExpired, FACEBOOK_INPUT_TOKEN_EXPIRED), (BadServiceToken, QUORVA_SSO_TOKEN_VERIFY_FAIL),
        (ServiceTokenExpired, QUORVA_SSO_TOKEN_EXPIRED), (NoServiceAccount, QUORVA_SSO_NOT_CONNECTED),
        (JoinGiftTaken, QUORVA_SSO_ALREADY_EARNED_REWARD), (ServiceAccountTaken, QUORVA_SSO_ALREADY_CONNECTION),
        (NotLinkedAnyMore, QUORVA_SSO_ALREADY_UNLINKED), (AnothersLink, QUORVA_SSO_DIFFER_UID), (NicknameTaken, DUPLICATE_NICKNAME),
        (BadNickname, BAD_NICKNAME), (NoSuchPlayer, NOT_EXIST_USER), (AccountExists, DUPLICATE_ACCOUNT),
        (PictureNotOwned, CAN_NOT_BUY_PROFILE), (TooManyTickets, EXCEED_MAX_SELECT_CARD_INVENTORY), (BackgroundNotOwned, LOBBYBG_NOT_HAVE),
        (BackgroundOwned, LOBBYBG_ALREADY_HAVE), (NoSuchBackground, LOBBYBG_NOT_EXIST), (ArtistPackNotOwned, ARTIST_PACK_NOT_EXIST),
        (TooManyBackgrounds, EXCEED_LOBBY_BG), (NoSuchInfoEntry, WRONG_MYINFO_TYPE), (BadInfoValue, WRONG_MYINFO_VALUE),
        (InfoNotOwned, NOT_MYINFO), (BadStatus, BAD_STATE_MSG), (NoSuchCoupon, QR_CODE_COUPON_WRONG_DATA),
        (CouponUsed, QR_CODE_COUPON_ALREADY_USED), (CouponExpired, QR_CODE_COUPON_EXPIRED), (NotEnoughDiamonds, NOT_ENOUGH_DIAMOND),
        (NotEnoughHeadphones, NOT_ENOUGH_HEADPHONE), (NotEnoughRhythmPoints, NOT_ENOUGH_RHYTHM_POINT), (NoMoreSlots, NOT_EXIST_PRODUCT),
        (NotOnSale, NOT_AVAILABLE_PRODUCT), (ReceiptUsed, ALREADY_PROCEEDED_TRANSACTION), (LimitReached, EXCEED_PURCHASE_PACKAGE_ITEM),
        (NoTicket, NOT_ENOUGH_BUY_COUNT), (NotEnoughCoins, NOT_ENOUGH_QUORVACOIN), (NoThemeChanger, NOT_ENOUGH_THEME_CHANGER),
        (NotOnOffer, UNABLE_CONFIRMED_THEME), (NoPersonalShop, NOT_AVAILABLE_MYSTORE), (OfferSoldOut, EXCEED_MYSTORE_BUY_COUNT),
        (TooLateToRenew, NOT_AVAILABLE_MYSTORE_RESET), (WrongRenewal, NOT_MATCHED_RESET_COUNT), (OfferGone, NOT_TODAY_PRODUCT),
        (NoRenewalLeft, EXCEED_MYSTORE_RESET_COUNT), (ArtistPackOwned, ALEADY_HAVE_ARTIST_PACK), (CannotBeEquipped, EXCEED_CARD_SLOT),
        (InventoryFull, EXCEED_MAX_CARD_INVENTORY), (UpgradePriceChanged, MISS_MATCH_INTENSIFY_PRICE), (NoOtherTheme, NO_MORE_THEME),
        (CollectionStepNotDue, LOW_POINT_ACHIEVEMENT), (TooLateToStartOver, TUTORIAL_NOT_FAST_FORWARD),
        (WrongStarDay, NOT_EQUAL_STARLEAGUE_DAY), (AdvertTooSoon, AD_ALREADY_TAKE_REWARD), (NoAdvertDue, AD_NOT_AVAILABLE),
        (CollectEventOver, COLLECTIONEVENT_REWARD_TIMEEND), (EventChanged, NOT_MATCH_EVENT_VALUE), (RewardNotDue, NOT_REWARD_TIMING),
        (RewardExpired, REWARD_PREDIROD_OVER), (RewardTaken, HAVE_REWARD), (AttendanceTaken, ATTENDANCE_HAD_REWARD),
        (AttendanceOver, EVENT_ATTENDANCE_TIME_END), (MissionUnfinished, INCOMPLETE_STATE), (NoSuchMission, NOT_EXISTS_MISSION),
        (NoArena, ARENA_IS_NOT_PROGRESS), (NoSeason, NOT_STARPASS_PERIOD), (BadTier, TARGET_TIER_IS_WRONG),
        (NothingToTake, STARPASS_REWARD_IS_EMPTY), (PremiumAlready, ALREADY_PREMIUM_STARPASS), (NoBattleSeason, NOT_MUSIC_BATTLE_SEASON),
        (SearchIsOpen, WAITING_SEARCH), (BattleRewardTaken, ALREADY_RECEIVED_REWARD), (BattleRewardNotDue, NOT_AVAILABLE_TO_GET_REWARD),
        (BattleDenied, JOIN_DENIED), (NoSuchContent, NOT_FIND_MUSIC_CONTENT), (ContentLocked, NOT_COMPLETE_UNLOCK_MUSIC_CONTENT),
    ]);

    /// <summary>
    /// Rejections have enums of their own on both sides, so they're compared apart from the
    /// replies, and a number in this table says nothing about the same number in the other. These
    /// two enums have different names, so the type arguments need no namespace.
    /// </summary>
    [Fact]
    public void WhyABattleRejectsAPlayerMeansTheSameToTheGame() => AssertSame<RejectCode, PVPResponseCode>(
    [
        (ServerError, SERVER_ERROR), (DatabaseError, MYSQL_ERROR), (BadParameters, INVALID_PARAMS), (NotJoined, NOT_JOINED_USER),
        (UnknownToken, INVALID_USER_TOKEN), (ExpiredToken, EXPIRED_USER_TOKEN), (NotPlayableNow, NOT_PLAYABLE_TIME),
        (CannotJoin, FAILED_TO_JOIN_MATCH), (WrongStage, UNMATCHED_GAME_STATUS), (NoSuchItem, OUT_OF_RANGE_ITEM_INDEX),
        (WrongItem, UNMATCHED_ITEM_USE), (UnfairPlay, DETECTED_UNFAIR_PLAY),
    ]);

    /// <summary>Codes that only one side has need no line.</summary>
    static void AssertSame<TServer, TGame>((TServer Server, TGame Game)[] codes)
        where TServer : struct, Enum
        where TGame : struct, Enum
    {
        // The D format writes the number behind a name, which lets values of two different enum
        // types be compared as text: 5 and 6 would fail as "5" against "6". Assert.All goes
        // through the whole table before it fails, so one run shows all the pairs that differ.
        Assert.All(codes, static code => Assert.Equal($"{code.Server:D}", $"{code.Game:D}"));
        // Looks at the server codes that have no line. Their number is turned into the game's enum
        // and must not be defined there, or the game would read a meaning that nobody has
        // compared. The detour through object unboxes an int as TGame, which works only while that
        // enum is based on int. The check goes one way: a code that only the game has isn't looked
        // at.
        Assert.DoesNotContain(
            Enum.GetValues<TServer>().Except(codes.Select(static code => code.Server)),
            static code => Enum.IsDefined((TGame)(object)Convert.ToInt32(code, null)));
    }
}
