using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

public sealed partial class RewardPopup
{
    public const string Template = "Custom/Popup_Reward";

    /// <summary>For <see cref="Mic"/> and <see cref="ArenaCoin"/> there is nothing to see.</summary>
    public enum TYPE
    {
        Diamond, RhythmPoint, Headphone, Unlock, QuorvoCoin, ThemeChanger, SelectCard, MaterialCard, JumpUpTicket, Profile, Mic, ArenaCoin,
        Sound, Video, MyLobby, StarPass_Tier, TierPoint, ArtistPack, ArtistPackPackage, EventSelectCard,
    }

    /// <summary>Rhythm points on top of a song's own.</summary>
    public readonly record struct Bonus(string text, int bonus, Color? classColor = null)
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

        /// <summary>Of the cards that the ticket is for.</summary>
        public string ticketGrade = "";
        public Bonus burningTime, comeback, leagueBonus, anniversaryBonus;

        public List<WWWFile.DownloadPath> profileList = [];
        public string? profileMsg;

        /// <summary>The sounds, or the videos.</summary>
        public List<LiveThemeItem> liveThemeList = [];
        public LobbyBgDataControl.Data? myLobbyData;
        public string? starPassCurrentTier, starPassUpCountTier, eventSelectCardDesc;

        public ArtistStoreDataControl.Data? artistStoreData;

        // What a package of artist packs holds.
        public List<string> artistPackNameList = [];
        public bool artistPackVoiceOn, artistPackSignOn;

        /// <summary>What can be used is offered for that, with a choice to keep it in place of OK.</summary>
        public bool isStore;
        public string? btnUseText;

        /// <summary>The popup stays open, unless this closes it.</summary>
        public Action<RewardPopup>? callbackClickedUse;

        /// <summary>For diamonds, whose button then closes the popup, and for rhythm points, whose button doesn't.</summary>
        public bool showAd;
        public string? adText;
        public Action<RewardPopup>? callbackClickedAd;
    }
}
