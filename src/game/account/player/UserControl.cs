using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Cards;
using Glimmerix.Events;
using Glimmerix.League;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Accounts;

/// <summary>
/// The signed-in player: the game server's last data, and what was spent and earned since. The server decides; this is only a copy. Without
/// a player all values are neutral, and changes are ignored. Screens listen to the <see cref="BroadcastTunnel{K,V}"/> and read a value
/// again when it has changed.
/// </summary>
public static partial class UserControl
{
    /// <summary>The tag of the player's tables, which are closed when the player leaves.</summary>
    const string AccountTag = "Account";

    public static Player? Me { get; private set; }
    public static bool IsOpened => Me != null;

    /// <summary>Products for beginners that are on offer.</summary>
    public static HashSet<short>? AvaliableBeginnerProducts { get; private set; }

    // The server's configuration can replace these.

    public static int InitMaxCardInvenCount { get; set; } = 200;
    public static int MaxCardInvenExpandCount { get; set; } = 300;

    /// <summary>The price for players without an item to change their nickname.</summary>
    public static int NicknameChangeDiamondCost { get; set; } = 50;

    public static int MinStatusMessageLength => 1;
    public static int MaxStatusMessageLength => 40;

    public static void Open(Player player)
    {
        Close();

        // Calls that were made for the previous player may have ended after that player had left.
        MyInfo = null;
        MyStatisticsInfoList = null;
        MyMusicContentInfoList = null;
        (Me, GivenHeadphones) = (player, 0);
        UserItemInit();
        Storage<short, Record>.Open(records: null, static record => record.musicID, AccountTag);
        Storage<long, Card>.Open(records: null, static card => card.objectID, AccountTag);
        Storage<long, Message>.Open(records: null, static message => message.objectID, AccountTag);

        ProvideControl.Open();
        MusicRankingControl.Open();
        TutorialControl.Open();
        AttendanceSystemControl.Open();
        MusicBattleControl.Open();
        MusicContentsMissionControl.Open();

        UpdateHeadphone(forced: false);
        NotifyUserData();

        // The language that was chosen on this device goes to the server.
        if ((short)player.language != LocaleControl.LanguageCode)
            ChangeLanguage(LocaleControl.LanguageCode);
    }

    public static void Close()
    {
        if (!IsOpened)
            return;

        Me = null;
        MyInfo = null;
        MyStatisticsInfoList = null;
        MyMusicContentInfoList = null;
        TutorialControl.Close();
        MusicRankingControl.Close();
        InventoryControl.Close();
        LiveThemeControl.Close();
        ProvideControl.Close();
        AttendanceSystemControl.Close();
        RecordControl.Close();
        MusicBattleControl.Close();
        MusicContentsMissionControl.Close();
        DisposeMap.DisposeAllByTag(AccountTag);
        remainingTimeMs = -1;
        favoriteGroups = null;
        lastPostVisit = null;
        AvaliableBeginnerProducts = null;
    }

    /// <summary>The platforms that sign in to this player, as far as the server has told.</summary>
    public static IReadOnlyList<SNSPlatformType> Links => Me?.links ?? [];

    /// <summary>Tells every screen to show the player's data again.</summary>
    public static void NotifyUserData()
    {
        Notify(BroadcastKey.UserProfile);
        Notify(BroadcastKey.UserNickname);
        Notify(BroadcastKey.UserLeague);
        Notify(BroadcastKey.UserEmblem);
        Notify(BroadcastKey.UserDiamond);
        Notify(BroadcastKey.UserRhythmPoint);
        Notify(BroadcastKey.UserQuorvaCoin);
        Notify(BroadcastKey.UserHeadphone);
        Notify(BroadcastKey.UserRemainingTime);
    }

    public static long ObjectID => Me?.objectID ?? -1;
    public static int UserType => Me?.userType ?? 0;
    public static short MySpecialUserType => Me?.specialUserCode ?? 0;

    public static string Nickname
    {
        get => Me?.nickname ?? "";
        set => Changed(Me?.nickname = value, BroadcastKey.UserNickname);
    }

    /// <summary>How many items the player has to change the nickname.</summary>
    public static int NicknameChanger
    {
        get => Me?.nicknameChanger ?? 0;
        set => Changed(Me?.nicknameChanger = value, BroadcastKey.UserNicknameChanger);
    }

    public static int ProfileCode
    {
        get => Me?.profileCode ?? -1;
        set => Changed(Me?.profileCode = value, BroadcastKey.UserProfile);
    }

    /// <summary>Setting it also changes the game's texts, even without a player. Null stands for the build's language.</summary>
    public static Language? Language
    {
        get => Me?.language;
        set
        {
            Language chosen = value ?? VersionControl.BuildLanguage;
            LocaleControl.LanguageCode = (short)chosen;
            Changed(Me?.language = chosen, BroadcastKey.UserLanguage);
        }
    }

    public static int TutorialStepValue
    {
        get => (int?)Me?.tutorialStep ?? -1;
        set => Me?.tutorialStep = (TutorialStep)value;
    }

    /// <summary>The music battle reward that the player hasn't received yet; -1 if there is none.</summary>
    public static int MusicBattleRewardCode
    {
        get => Me?.musicBattleCode ?? -1;
        set => Me?.musicBattleCode = value;
    }

    /// <summary>The artist pack in use; -1 for none.</summary>
    public static int ArtistPackCode
    {
        get => Me?.artistPack ?? -1;
        set => Me?.artistPack = (short)value;
    }

    /// <summary>How many items the player has to exchange a card's theme.</summary>
    public static int ThemeChanger
    {
        get => Me?.themeChanger ?? 0;
        set => Changed(Me?.themeChanger = value, BroadcastKey.ThemeExchangeRefresh);
    }

    /// <summary>How often the player has bought more room for cards.</summary>
    public static int CardInvenExpandCount
    {
        get => Me?.cardInvenExpandCount ?? 0;
        set => Changed(Me?.cardInvenExpandCount = value, BroadcastKey.UserCardInvenExpand);
    }

    /// <summary>How many cards the player has room for.</summary>
    public static int CardInvenMaxCount
    {
        get => Me?.maxCardInvenCount ?? 0;
        set => Changed(Me?.maxCardInvenCount = value, BroadcastKey.CardCount);
    }

    /// <summary>How many cards there would be room for if the player bought all extensions.</summary>
    public static int GetMaxExtendedInvenCount =>
        Me is { } me ? me.maxCardInvenCount + CardInvenExpandStoreControl.MaxExpandCount - me.cardInvenExpandCount : 0;

    /// <summary>The backgrounds that take turns in the player's lobby. This is the player's own list, not a copy.</summary>
    public static List<int> MyLobbySlide
    {
        get
        {
            if (Me is not { } me)
                return [];

            return me.equipedLobbyBgList ??= me.myLobbyBg is { } only and not -1 ? [only] : [];
        }
    }

    /// <param name="stored">The new value. Null without a player, since nothing has changed then.</param>
    static void Changed<T>(T stored, params ReadOnlySpan<string> keys)
    {
        if (stored is null)
            return;

        foreach (string key in keys)
            Notify(key);
    }

    static void Notify(string key) => BroadcastTunnel<string, object[]>.Notify(key);
}
