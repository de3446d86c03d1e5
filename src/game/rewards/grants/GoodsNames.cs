using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Net.PaymentCategory;

namespace Glimmerix.Rewards;

/// <summary>The names of goods, with their amount.</summary>
public static class GoodsNames
{
    /// <param name="detail">A part of the name that only some kinds have, such as a grade's letter.</param>
    public static string Of(PaymentCategory category, int quantity, string? detail = null)
    {
        string amount = quantity.ToCommaSeparatedStringI();
        return category switch
        {
            CARD_PACK_NORMAL or CARD_PACK_NORMAL_1 or CARD_PACK_NORMAL_2 or CARD_PACK_NORMAL_3 or AD_CARD_PACK_NORMAL
                or (>= CARD_PACK_YEAR_2015 and <= CARD_PACK_YEAR_2018) or (>= CARD_PACK_YEAR_2019 and <= CARD_PACK_YEAR_2030) =>
                Counted(LocaleCodes.CARD_PACK),
            CARD_PACK_PREMIUM or LIMITED_CARD_PACK_PREMIUM or AD_CARD_PACK_PREMIUM => Counted(LocaleCodes.PREMIUM_PACK_0),
            CARD_PACK_PREMIUM_5 or LIMITED_CARD_PACK_PREMIUM_5 or LEVEL_CARD_PACK_5 => Counted(LocaleCodes.PREMIUM_PACK_5),
            CARD_PACK_PREMIUM_10 or LIMITED_CARD_PACK_PREMIUM_10 or LEVEL_CARD_PACK_10 => Counted(LocaleCodes.PREMIUM_PACK_10),
            CARD_PACK_PREMIUM_30 or LIMITED_CARD_PACK_PREMIUM_30 or LEVEL_CARD_PACK_30 => Counted(LocaleCodes.PREMIUM_PACK_30),
            CARD_PACK_SPECIAL or CARD_PACK_EVENT or LIMITED_THEME_CARD or LEVEL_CARD or LIMITED_CARD_SELECT => Detailed(LocaleCodes.CARD),
            CARD_PACK_MATERIAL => Counted(LocaleCodes.MATERIAL_10_CARD),
            DIAMOND or FREE_DIAMOND => Counted(LocaleCodes.DIAMOND),
            HEADPHONE or FREE_HEADPHONE => Counted(LocaleCodes.HEADPHONE),
            FREE_RHYTHM_POINT => Counted(LocaleCodes.RPOINT),
            QUORVACOIN or FREE_QUORVACOIN => Counted(LocaleCodes.QUORVACOIN),
            THEME_CHANGER => Counted(LocaleCodes.THMEMCHANGE),
            NICKNAME_CHANGER => Counted(LocaleCodes.REWARD_NICKNAME_CHANGER_POP_MSG),
            CARD_INVENTORY_EXPAND => Counted(LocaleCodes.CARD_SLOTS),
            JUMPUP_TICKET => Counted(LocaleCodes.JUMP_TICKET),
            PROFILE => Counted(LocaleCodes.PROFILE_PICTURE),
            ARTIST_PACK or ARTIST_PACK_PACKAGE => Counted(LocaleCodes.ARTIST_PACK),
            SELECT_CARD or SELECT_CARD_SELECTED => Detailed(LocaleCodes.SELECT_CARD),
            SELECT_ARTIST or SELECT_ARTIST_CARD_SELECTED => Detailed(LocaleCodes.ARTIST_SELECT_CARD),
            SELECT_GROUP or SELECT_GROUP_CARD_SELECTED => Detailed(LocaleCodes.GROUP_SELECT_CARD),
            EVENT_SELECT_CARD => Detailed(LocaleCodes.EVENTSELECTCARD),
            MYLOBBY_BG => Counted(LocaleCodes.LOBBYBACKGROUND),
            LIVE_THEME_CARD => Counted(LocaleCodes.LIVETHEME),
            SOUND => Counted(LocaleCodes.LIVETHEMEVOICE),
            VIDEO => Counted(LocaleCodes.LIVETHEMEVIDEO),
            _ => Say(LocaleCodes.MESSAGEDEFAULT),
        };

        string Counted(int text) => LocaleText.Fill(text, amount);

        // The grade of a drawn card is only known when it is taken.
        string Detailed(int text) => LocaleText.Fill(text, detail, amount).Replace("  ", " ").Trim();
    }
}
