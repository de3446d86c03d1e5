namespace Glimmerix.Util;

/// <summary>Every key of the <see cref="BroadcastTunnel{K,V}"/>, grouped by the payload that its channel carries.</summary>
public static class BroadcastKey
{
    const string kROOT = "com.quorvantix.";

    // object[], but always sent without one: the data has changed and has to be read again.

    public const string UserDiamond = kROOT + "account.user.diamond";
    public const string UserRhythmPoint = kROOT + "account.user.rhythmpoint";
    public const string UserHeadphone = kROOT + "account.user.headphone";
    public const string UserQuorvaCoin = kROOT + "account.user.quorvacoin";
    public const string UserArenaCoin = kROOT + "account.user.arenacoin";
    public const string UserRemainingTime = kROOT + "account.user.remainingtime";
    public const string UserNickname = kROOT + "account.user.nickname";
    public const string UserProfile = kROOT + "account.user.profile";
    public const string UserLeague = kROOT + "account.user.league";
    public const string UserEmblem = kROOT + "account.user.emblem";
    public const string UserMessage = kROOT + "account.user.message";
    public const string UserCardInvenExpand = kROOT + "account.user.cardinven.expand";
    public const string UserLanguage = kROOT + "account.user.language";
    public const string UserNicknameChanger = kROOT + "account.user.nickname.changer";

    public const string CardGet = kROOT + "inventory.card.get";
    public const string CardEquip = kROOT + "inventory.card.equip";
    public const string CardUnequip = kROOT + "inventory.card.unequip";
    public const string CardSell = kROOT + "inventory.card.sell";
    public const string CardCount = kROOT + "inventory.card.count";
    public const string CardAllLock = kROOT + "inventory.card.all.lock";
    public const string ThemeExchangeRefresh = kROOT + "inventory.themeexchange.refresh";

    public const string NewsUpdate = kROOT + "news.update";
    public const string LiveThemeCardRefresh = kROOT + "livethemecard.refresh";
    public const string LobbyShowLobby = kROOT + "lobby.showlobby";
    public const string AutographLobbyRefresh = kROOT + "autograph.lobby.refresh";
    public const string AutographSelectMusicRefresh = kROOT + "autograph.selectmusic.refresh";
    public const string AutographResultRefresh = kROOT + "autograph.result.refresh";

    public const string LiveThemeBookCardGet = kROOT + "livethemebook.livethemecard.get";
    public const string MusicBattleUserHeadphone = kROOT + "musicbattle.user.headphone";
    public const string StoreUserHeadphone = kROOT + "store.user.headphone";
    public const string MusicContentRefresh = kROOT + "musiccontent.refresh";
    public const string SelectMusicTouched = kROOT + "selectmusic.touched";
    public const string TopViewShare = kROOT + "topview.share";
    public const string TopViewText = kROOT + "topview.text";
    public const string UpdateBluetooth = kROOT + "update.bluetooth";

    // Vector2: the new size of the screen in pixels.

    public const string ScreenResolutionChecker = kROOT + "ScreenResolutionChecker";

    // bool: whether to load the data again.

    public const string CardBookCardNew = kROOT + "cardbook.card.new";
    public const string CardBookCollection = kROOT + "cardbook.collection";
    public const string CardBookBestCard = kROOT + "cardbook.bestCard";
    public const string CardBookFavoriteGroupRefresh = kROOT + "cardbook.user.favoritegroup.refresh";

    // bool: false while a content video plays in place of the preview music.

    public const string MusicContentPreviewBgm = kROOT + "musiccontent.preview.bgm";

    // int: the player's rank.

    public const string LeagueRankRefresh = kROOT + "leaguerank.refresh";

    // Action: run once the personal lobby has loaded.

    public const string LobbyMyLobby = kROOT + "lobby.mylobby";

    // object, but always sent without one.

    public const string MatchServerConnected = kROOT + "pvp.matchserver.connected";
    public const string GameServerConnected = kROOT + "pvp.gameserver.connected";

    // string: the game server's address.

    public const string MatchServerMatched = kROOT + "pvp.matchserver.matched";

    // Dictionary<string, object?>: the server's message.

    public const string MatchServerReject = kROOT + "pvp.matchserver.reject";
    public const string GameServerLoading = kROOT + "pvp.gameserver.loading";
    public const string GameServerReject = kROOT + "pvp.gameserver.reject";

    // (bool, int): whether the opponent missed, and the opponent's score.

    public const string GameServerPlay = kROOT + "pvp.gameserver.play";

    // (int, int): code and level of the item that the opponent used.

    public const string GameServerUse = kROOT + "pvp.gameserver.use";

    // bool: whether the player won.

    public const string GameServerResult = kROOT + "pvp.gameserver.result";

    // Integer keys with a bool: whether the screen is locked, and by whom.

    public const int LockPopup = 7771;
    public const int LockFade = 7772;
    public const int LockLoadingIndicator = 7773;
    public const int LockWait = 7774;
    public const int LockScene = 7775;
}
