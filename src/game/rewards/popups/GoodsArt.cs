/*
 * Finds the name of the drawing for a category, and paints a drawing as a texture. GoodsTile turns
 * the name from Of into a sprite, also for NONE while a downloaded icon isn't there yet. Of tries
 * its cases from the top, so the tests for card packs see only categories that aren't named above
 * them. Picture enlarges a drawing 4.5 times from an offset of 28: one of 32 units fills 144 of
 * the 200 and leaves 28 on each side.
 */
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Net.PaymentCategory;
using static Glimmerix.Stores.PaymentCategoryControl.PaymentCard;

namespace Glimmerix.Rewards;

/// <summary>The game's own drawings of goods, for <see cref="Pieces.Good"/>.</summary>
public static class GoodsArt
{
    /// <summary>
    /// Of returns none of these, so callers have to name them. Like the other names, they are ids
    /// that Picture refers to.
    /// </summary>
    public const string Unlock = "c-unlock", Tier = "c-tier", FullInventory = "c-full";

    /// <summary>In the order of <see cref="Stores.PaymentCategoryControl.PaymentCash.TYPE"/>.</summary>
    public static readonly string[] Currencies = ["c-diamond", "c-point", "c-phones", "c-coin", "c-arena", "c-mic"];

    /// <summary>The drawing for a category. If there is none, it is a gift box.</summary>
    public static string Of(PaymentCategory category) => category switch
    {
        DIAMOND or FREE_DIAMOND => "c-diamond",
        RHYTHM_POINT or FREE_RHYTHM_POINT => "c-point",
        HEADPHONE or FREE_HEADPHONE => "c-phones",
        QUORVACOIN or FREE_QUORVACOIN => "c-coin",
        NICKNAME_CHANGER => "c-name",
        THEME_CHANGER => "c-theme",
        CARD_INVENTORY_EXPAND => "c-room",
        SELECT_CARD => "c-select",
        SELECT_ARTIST => "c-member",
        SELECT_GROUP => "c-group",
        JUMPUP_TICKET => "c-jump",
        PROFILE => "c-profile",
        MYLOBBY_BG => "c-background",
        LIVE_THEME_CARD => "c-live",
        SOUND => "c-voice",
        VIDEO => "c-photo",
        TIER_POINT => "c-pass",
        ARTIST_PACK or ARTIST_PACK_PACKAGE => "c-artist",
        LIMITED_CARD_SELECT or EVENT_SELECT_CARD => "c-choice",
        CARD_PACK_MATERIAL => "c-material",
        _ when IsCardPackSpecial(category) => "c-card",
        _ when IsCardPackNormal(category) => "c-pack",
        _ when IsPaymentTypePremiumCardPack(category) => "c-premium",
        _ => "c-gift",
    };

    /// <summary>Makes a picture for a plain notice.</summary>
    public static Texture Picture(string drawing) => VectorArt.PaintTexture(
        $"""<use href="#{drawing}" transform="translate(28 28) scale(4.5)"/>""",
        200, 200, drawing);
}
