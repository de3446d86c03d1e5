using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>Shows what was filed, one kind after the other.</summary>
public static partial class ProvideControl
{
    /// <summary>In the order in which they are shown. Headphones are a <see cref="Ticket"/>, coins are <see cref="Special"/>.</summary>
    public enum TYPE
    {
        Unlock, Card, Diamond, Rhythm, Ticket, NicknameChanger, CardInventoryExpand, Special, ThemeChanger, SelectCard, MaterialCard,
        JumpUpTicket, Profile, LiveThemeCard, Sound, Video, MyLobbyBg, TierPoint, PointRewardSelect, ArtistPack, ArtistPackPackage,
        EventSelectCard,

        /// <summary>Every kind but <see cref="Unlock"/>.</summary>
        All,
    }

    /// <summary>Asks for the popups of a kind. One of which nothing was granted is passed over.</summary>
    public sealed record Param
    {
        public TYPE type = TYPE.All;
        public string icon = "", title = "", message = "", btnOkText = "";

        /// <summary>It was bought: what can be used at once is offered for that.</summary>
        public bool isStore;

        /// <summary>Whether new grades of the card book are shown after the cards.</summary>
        public bool gradeUp = true;

        /// <summary>Whether rhythm points come with the offer of an ad.</summary>
        public bool showAd;

        /// <summary>All kinds, with the texts that most features use.</summary>
        public static Param Standard => Saying(Notices.Reward.Saying(LocaleCodes.REWARD_OBTAINED_MESSAGE));

        /// <summary>Only cards, with their own texts.</summary>
        public static Param NewCards => Saying(Notices.NewCards.Saying(LocaleCodes.REWARD_OBTAINED_MESSAGE)) with { type = TYPE.Card };

        public static Param Saying(NoticeTexts texts)
        {
            var p = texts.ToParams();
            return new Param { icon = p.icon ?? "", title = p.title ?? "", message = p.message ?? "", btnOkText = p.btnOkText ?? "" };
        }

        internal T Into<T>(T p) where T : Popup.Params
        {
            p.icon = icon;
            p.title = title;
            p.message = p.message ?? message;
            p.btnOkText = btnOkText;
            return p;
        }
    }

    static readonly List<Run> runs = [];
    static Queue<Param> viewQueue = [];

    /// <summary>How many grants wait for the card book.</summary>
    static int registering;

    /// <summary>Whether some rewards have yet to be shown, and so perhaps to be paid.</summary>
    public static bool IsShowing => registering > 0 || runs.Count > 0;

    /// <summary>The whole way of a reply's goods: into the card book, to the player, and through their popups.</summary>
    /// <inheritdoc cref="Open(Action{bool}?, string)"/>
    public static void Grant(List<RecentProvide>? granted, Param p, Action<bool>? callback, string tag = "")
    {
        // Whatever the book answers, the goods are the player's: the next sign-in registers what it missed.
        List<Data> list = CreateList(granted) ?? [];
        registering++;
        LoadingIndicator.Active();
        CardBookControl.RegistWithProvideList(list, _ =>
        {
            LoadingIndicator.Complete();
            registering = Math.Max(0, registering - 1);
            Show(list, p, callback, tag);
        }, tag, false);
    }

    /// <summary>The same for goods that the card book knows already.</summary>
    public static void Show(List<Data>? list, Param p, Action<bool>? callback, string tag = "")
    {
        Clear();
        AddRewards(list, tag);
        Open(p, callback, tag);
    }

    public static void AddParams(Param p)
    {
        if (p.type != TYPE.All)
        {
            viewQueue.Enqueue(p);
            return;
        }

        for (TYPE type = TYPE.Card; type < TYPE.All; type++)
            viewQueue.Enqueue(p with { type = type, gradeUp = true, showAd = false });
    }

    /// <inheritdoc cref="Open(Action{bool}?, string)"/>
    public static void Open(Param p, Action<bool>? callback, string tag)
    {
        AddParams(p);
        Open(callback, tag);
    }

    /// <summary>Shows what was asked for of the goods that were filed under a tag.</summary>
    /// <param name="callback">After the last popup: whether the player chose to use something, or to see an ad.</param>
    public static void Open(Action<bool>? callback, string tag)
    {
        var run = new Run(FindProvide(KeyOf(tag)), viewQueue, tag, callback);
        viewQueue = [];
        runs.Add(run);
        if (!Client.isNewMessage)
        {
            run.Next();
            return;
        }

        // The post tells whether cards found no room. If it can't be had, the rest is shown all the same.
        LoadingIndicator.Active();
        MessageControl.GetMessageList(true, _ =>
        {
            LoadingIndicator.Complete();
            run.Next();
        });
    }

    /// <summary>One showing. It has its own goods and requests, because a card choice in the middle of it starts another.</summary>
    sealed class Run(Provide? provide, Queue<Param> requests, string tag, Action<bool>? callback)
    {
        public string Tag => tag;
        public Action<bool>? Callback => callback;
        public bool isUsing { get; set; }

        public void Next()
        {
            // The player has signed out meanwhile.
            if (!runs.Contains(this))
                return;

            if (requests.Count == 0)
                PayDuplicates();
            else if (provide != null)
                Present(requests.Dequeue(), provide);
            else if (Client.exceedMaxCardInventory)
                TellInventoryFull(Next);
            else
                End();
        }

        void Present(Param info, Provide goods) => Presentation(info.type)(goods, info, this);

        void PayDuplicates()
        {
            if (DuplicateRewardQuantity <= 0)
            {
                End();
                return;
            }

            ViewControl.OpenDuplicateRewardSupPopup(() =>
            {
                UserControl.FreeDiamond += DuplicateRewardQuantity;
                ForgetDuplicates();
                End();
            });
        }

        void End()
        {
            runs.Remove(this);
            callback?.Invoke(isUsing);
        }
    }

    /// <summary>Each ends by calling <see cref="Run.Next"/>, once.</summary>
    static Action<Provide, Param, Run> Presentation(TYPE type) => type switch
    {
        TYPE.Unlock => OpenUnlock,
        TYPE.Card => OpenCard,
        TYPE.Diamond => OpenDiamond,
        TYPE.Rhythm => OpenRhythmPoint,
        TYPE.Ticket => OpenHeadphone,
        TYPE.NicknameChanger => OpenNicknameChanger,
        TYPE.CardInventoryExpand => OpenCardInventoryExpand,
        TYPE.Special => OpenQuorvaCoin,
        TYPE.ThemeChanger => OpenThemeChanger,
        TYPE.SelectCard => OpenSelectCards,
        TYPE.MaterialCard => OpenMaterialCard,
        TYPE.JumpUpTicket => OpenJumpUpTicket,
        TYPE.Profile => OpenProfile,
        TYPE.LiveThemeCard => OpenLiveThemeCard,
        TYPE.Sound => OpenSound,
        TYPE.Video => OpenVideo,
        TYPE.MyLobbyBg => OpenMyLobbyBgItem,
        TYPE.TierPoint => OpenTierPoint,
        TYPE.PointRewardSelect => OpenPointRewardSelect,
        TYPE.ArtistPack => OpenArtistPack,
        TYPE.ArtistPackPackage => OpenArtistPackPackage,
        TYPE.EventSelectCard => OpenEventSelectCard,
        _ => static (_, _, run) => run.Next(),
    };

    /// <summary>Shows the entries of a sheet one by one, and takes each off it when it has been seen.</summary>
    static void ShowEach<T>(List<T> sheet, Action done, Action<T, Action> show)
    {
        if (sheet is not [var first, ..])
        {
            done();
            return;
        }

        show(first, () =>
        {
            sheet.Remove(first);
            ShowEach(sheet, done, show);
        });
    }

    static void TellInventoryFull(Action closed) => ViewControl.OpenInventoryFullPopup(() =>
    {
        MessageControl.IsNewInventoryFullMessage = false;
        closed();
    });
}
