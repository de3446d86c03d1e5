using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

public sealed partial class RewardPopup
{
    /// <summary>For <see cref="Mic"/> and <see cref="ArenaCoin"/>, the popup shows no reward.</summary>
    public enum TYPE
    {
        Diamond, RhythmPoint, Headphone, Unlock, QuorvoCoin, ThemeChanger, SelectCard, MaterialCard, JumpUpTicket, Profile, Mic, ArenaCoin,
        Sound, Video, MyLobby, StarPass_Tier, TierPoint, ArtistPack, ArtistPackPackage, EventSelectCard,
    }

    /// <summary>Rhythm points that are added to those of the song.</summary>
    /// <param name="leagueClass">Only for the bonus of the player's league class, whose colour its text then has.</param>
    public readonly record struct Bonus(string text, int bonus, LeagueWeeklyClass? leagueClass = null, Color classColor = default)
    {
        public bool isValid => bonus > 0;
    }

    public sealed record LiveThemeItem(string artistName, string itemName);

    public new sealed class Params : Popup.Params
    {
        public TYPE type;
        public int value;

        /// <summary>The picture of a ticket, a material card or an event's card choice.</summary>
        public WWWFile.DownloadPath? itemPath;

        /// <summary>Whether a ticket is for a card, a member or a group.</summary>
        public PaymentCategory ticket = PaymentCategory.SELECT_CARD;

        public Bonus burningTime, comeback, leagueBonus, anniversaryBonus;

        public List<WWWFile.DownloadPath> profileList = [];
        public string? profileMsg;

        /// <summary>The sounds or videos that the player gets.</summary>
        public List<LiveThemeItem> liveThemeList = [];
        public LobbyBgDataControl.Data? myLobbyData;
        public string? starPassCurrentTier, starPassUpCountTier, eventSelectCardDesc;

        public ArtistStoreDataControl.Data? artistStoreData;

        // The contents of a package of artist packs.
        public List<string> artistPackNameList = [];
        public bool artistPackVoiceOn, artistPackSignOn;

        /// <summary>If the reward can be used at once, the popup has buttons for using and for keeping it, instead of OK.</summary>
        public bool isStore;
        public string? btnUseText;

        /// <summary>Called when the player wants to use the reward. The popup stays open, unless this closes it.</summary>
        public Action<RewardPopup>? callbackClickedUse;

        /// <summary>Whether to offer an ad. The button closes the popup for diamonds, but not for rhythm points.</summary>
        public bool showAd;
        public string? adText;
        public Action<RewardPopup>? callbackClickedAd;
    }
}
