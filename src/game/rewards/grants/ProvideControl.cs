using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Pass;
using static Glimmerix.Net.PaymentCategory;
using static Glimmerix.Stores.PaymentCategoryControl.PaymentCard;

namespace Glimmerix.Rewards;

/// <summary>
/// Gives granted items to the player. They are filed by kind, and then shown in popups. Things belong to the player as soon as they are
/// filed. Amounts are only added when their popup closes, so that the top bar changes at that moment. Most features only need
/// <see cref="Grant(List{RecentProvide}?, Param, Action{bool}?, string)"/>.
/// </summary>
public static partial class ProvideControl
{
    /// <summary>The key for everything that is filed without a tag.</summary>
    const string AllKey = "all";

    static Dictionary<string, Provide> provideList = [];

    public static bool IsOpened { get; private set; }

    // Rewards that the player already had. The server first names them, and then grants diamonds instead.

    public static List<int> DuplicateBgCodes { get; } = [];
    public static List<int> DuplicateProfileCodes { get; } = [];
    public static List<string> DuplicateRewardString { get; } = [];

    /// <summary>The diamonds for these rewards, until their popup has closed.</summary>
    public static int DuplicateRewardQuantity { get; private set; }

    public static void Open()
    {
        Close();
        IsOpened = true;
    }

    /// <summary>Drops amounts that weren't shown yet. At the next sign-in, the server sends the right balances.</summary>
    public static void Close()
    {
        IsOpened = false;
        Clear();
        ForgetDuplicates();
        runs.Clear();
        registering = 0;
    }

    /// <summary>Begins new lists for the next reply. Rewards that are being shown aren't affected.</summary>
    public static void Clear() => (provideList, viewQueue) = ([], []);

    static void ForgetDuplicates()
    {
        DuplicateBgCodes.Clear();
        DuplicateProfileCodes.Clear();
        DuplicateRewardString.Clear();
        DuplicateRewardQuantity = 0;
    }

    /// <summary>Finds the items that were filed under exactly this key.</summary>
    public static Provide? FindProvide(string? tag) => tag == null ? null : provideList.GetValueOrDefault(tag);

    static string KeyOf(string? tag) => string.IsNullOrEmpty(tag) ? AllKey : tag;

    /// <param name="tag">Only items with this tag are added. If it is empty, all are.</param>
    public static void AddRewards(List<Data>? dataList, string? tag) => dataList?.ForEach(data => AddReward(data, tag));

    public static void AddReward(Data data, string? tag)
    {
        if (!IsOpened || !string.IsNullOrEmpty(tag) && data.Tag != tag || Filing(data.PaymentCat) is not { } file)
            return;

        // Without a tag, a card choice must not be shown from here, since the message box and the store offer it themselves.
        string key = data.PaymentCat == LIMITED_CARD_SELECT ? tag ?? "" : KeyOf(tag);
        file(FindProvide(key) ?? (provideList[key] = new Provide(data)), data);
    }

    static Action<Provide, Data>? Filing(PaymentCategory category) => category switch
    {
        DIAMOND => static (provide, data) => provide.PaidDiamond += data.Quantity,
        FREE_DIAMOND => AddFreeDiamond,
        RHYTHM_POINT => static (provide, data) => provide.PaidRhythmPoint += data.Quantity,
        FREE_RHYTHM_POINT => static (provide, data) => provide.FreeRhythmPoint += data.Quantity,
        HEADPHONE => static (provide, data) => provide.PaidHeadphone += data.Quantity,
        FREE_HEADPHONE => static (provide, data) => provide.FreeHeadphone += data.Quantity,
        QUORVACOIN => static (provide, data) => provide.PaidQuorvaCoin += data.Quantity,
        FREE_QUORVACOIN => static (provide, data) => provide.FreeQuorvaCoin += data.Quantity,
        NICKNAME_CHANGER => static (provide, data) => provide.NicknameChanger += data.Quantity,
        THEME_CHANGER => static (provide, data) => provide.ThemeChanger += data.Quantity,
        CARD_INVENTORY_EXPAND => static (provide, data) => provide.CardInventoryExpand += data.Quantity,
        SELECT_CARD or SELECT_ARTIST or SELECT_GROUP => AddSelectCard,
        JUMPUP_TICKET => AddJumpUpTicket,
        PROFILE => AddProfile,
        MYLOBBY_BG => AddMyLobbyBgItem,
        LIVE_THEME_CARD => static (provide, data) => provide.LiveThemeCardSheet.AddRange(data.ToLiveThemeCard() ?? []),
        SOUND => AddSound,
        VIDEO => AddVideo,
        TIER_POINT => AddTierPoint,
        ARTIST_PACK or ARTIST_PACK_PACKAGE => AddArtistPack,
        LIMITED_CARD_SELECT => static (provide, data) => provide.PointRewardSelect.AddRange(data.ToPointRewardSelect() ?? []),
        EVENT_SELECT_CARD => AddEventCard,
        CARD_PACK_MATERIAL => AddCardPack_Material,
        _ when IsCardPackNormal(category) => AddCardPack_Normal,
        _ when IsCardPackSpecial(category) => AddCardPack_Special,
        _ when IsCardPackPremium(category) => AddCardPack_Premium,
        _ when IsCardPackYear(category) => AddCardPack_Year,
        _ => null,
    };

    /// <summary>Adds a bonus to the popup of a song's rhythm points, which then shows and pays it. Returns the bonus.</summary>
    public static int AddResultRhythmPoint(string srcTag, string dstTag)
    {
        if (FindProvide(srcTag) is not { } source || FindProvide(dstTag) is not { } target)
            return 0;

        int bonus = source.Data.Quantity;
        switch (srcTag)
        {
            case GrantTags.BurningTime: target.BurningTimeBonusRhythmPoint += bonus; break;
            case GrantTags.Comeback: target.ComebackBonusRhythmPoint += bonus; break;
            case GrantTags.League: target.LeagueBonusRhythmPoint += bonus; break;
            case GrantTags.Anniversary: target.AnniversaryBonusRhythmPoint += bonus; break;
        }

        return source.FreeRhythmPoint;
    }

    static void AddFreeDiamond(Provide provide, Data data)
    {
        if (data.Tag != GrantTags.Duplicate)
        {
            provide.FreeDiamond += data.Quantity;
            return;
        }

        // These rewards are shown as if they were new. The diamonds follow at the end, in their own popup.
        DuplicateRewardQuantity += data.Quantity;
        provide.MyLobbyCodeSheet.AddRange(DuplicateBgCodes.Select(static code => (short)code));
        if (DuplicateProfileCodes.Count > 0)
            provide.ProfileSheet.Add(DuplicateProfileCodes.ConvertAll(static code => new ProfileContext { profileCode = code }));

        DuplicateRewardString.AddRange(DuplicateBgCodes.Select(static code => LobbyBgDataControl.Find(code)?.ItemName).OfType<string>());
        DuplicateRewardString.AddRange(DuplicateProfileCodes.Select(static code => ProfileControl.Find(code)?.Name).OfType<string>());
        DuplicateBgCodes.Clear();
        DuplicateProfileCodes.Clear();
    }

    static void AddSelectCard(Provide provide, Data data)
    {
        foreach (ConsumableItemCount ticket in data.ToConsumableItem() ?? [])
        {
            provide.SelectCardSheet.Add(new ConsumableItemCount(data.PaymentCat, ticket.code, data.Quantity));
            if (!data.IsLoaded)
                UserControl.AddSelectCardCount(data.PaymentCat, ticket.code, data.Quantity);
        }
    }

    static void AddJumpUpTicket(Provide provide, Data data)
    {
        provide.JumpUpTicketCount += data.Quantity;
        if (!data.IsLoaded && data.ToConsumableItem() is [var ticket, ..])
            UserControl.AddJumpUpTicketCount(ticket.code, data.Quantity);
    }

    static void AddProfile(Provide provide, Data data)
    {
        if (data.ToProfile() is not { } profiles)
            return;

        provide.ProfileSheet.Add(profiles);
        UserControl.AddProfile(profiles);
    }

    static void AddMyLobbyBgItem(Provide provide, Data data) => data.ToMyLobbyBg()?.ForEach(background =>
    {
        provide.MyLobbyCodeSheet.Add(background.bgCode);
        MyLobbyControl.AddMyLobbBgList(background.bgCode);
    });

    static void AddSound(Provide provide, Data data) => data.ToSound()?.ForEach(sound =>
    {
        provide.SoundSheet.Add(sound.code);
        LiveThemeControl.AddLiveThemeSound(sound.code);
    });

    static void AddVideo(Provide provide, Data data) => data.ToVideo()?.ForEach(video =>
    {
        provide.VideoSheet.Add(video.code);
        LiveThemeControl.AddLiveThemeVideo(video.code);
    });

    /// <summary>The server has already raised the tier. So the old one is remembered before the new one is loaded.</summary>
    static void AddTierPoint(Provide provide, Data data)
    {
        (provide.TierPoint, provide.TierPointPassID) = (data.Quantity, data.StarPassID);
        if (data.StarPassID is not { } id || StarPassControl.GetDisplayData(id) is not { } pass)
            return;

        provide.PrevTierLevel = pass.CurrentStarPassTier();
        StarPassControl.RefreshStarPassInfo(LoadingIndicator.Until(static _ => { }), pass);
    }

    static void AddArtistPack(Provide provide, Data data)
    {
        provide.IsArtistPackPackage = data.PaymentCat == ARTIST_PACK_PACKAGE;
        if (data.ToAritstPack() is not { } packs)
            return;

        provide.ArtistPackSheet.Add(packs);
        packs.ForEach(static pack => ArtistPackDataControl.ChangePurchased(pack.artistPackCode, true));
    }

    static void AddEventCard(Provide provide, Data data) =>
        provide.EventSelectCardList.AddRange(
            Enumerable.Repeat(new EventSelectCard(data.ProvidableItemCode, data.PaymentCat), Math.Max(0, data.Quantity)));
}
