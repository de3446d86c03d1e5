using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>Shows the filed items, one kind after the other.</summary>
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

    /// <summary>A request for the popups of one kind. If nothing of this kind was granted, it is skipped.</summary>
    public sealed record Param
    {
        public TYPE type = TYPE.All;
        public string icon = "", title = "", message = "", btnOkText = "";

        /// <summary>Whether the items were bought. The player can then use some of them at once.</summary>
        public bool isStore;

        /// <summary>Whether new grades of the card book are shown after the cards.</summary>
        public bool gradeUp = true;

        /// <summary>Whether an ad is offered with rhythm points.</summary>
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

    /// <summary>How many grants are still being added to the card book.</summary>
    static int registering;

    /// <summary>Whether some rewards still have to be shown. Their amounts may not have been paid yet.</summary>
    public static bool IsShowing => registering > 0 || runs.Count > 0;

    /// <summary>Does everything with the items of a reply: adds them to the card book, gives them to the player, and shows them.</summary>
    /// <inheritdoc cref="Open(Action{bool}?, string)"/>
    public static void Grant(List<RecentProvide>? granted, Param p, Action<bool>? callback, string tag = "")
    {
        // If the card book fails, the player has the items all the same. The next sign-in adds the missing ones to the book.
        List<Data> list = CreateList(granted) ?? [];
        registering++;
        CardBookControl.RegistWithProvideList(list, LoadingIndicator.Until(_ =>
        {
            registering = Math.Max(0, registering - 1);
            Show(list, p, callback, tag);
        }), tag, ignoreGradeup: false);
    }

    /// <summary>Gives items to the player and shows them. The card book must already know them.</summary>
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

    /// <summary>Shows the requested kinds among the items that were filed under a tag.</summary>
    /// <param name="callback">Called after the last popup. Gets whether the player wants to use something or to see an ad.</param>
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

        // The messages tell whether there was no room for some cards. If they can't be loaded, the rest is shown all the same.
        MessageControl.GetMessageList(isForce: true, LoadingIndicator.Until(_ => run.Next()));
    }

    /// <summary>One series of popups. It has its own items and requests, since a card choice in the middle starts another series.</summary>
    sealed class Run(Provide? provide, Queue<Param> requests, string tag, Action<bool>? callback)
    {
        public string Tag => tag;
        public Action<bool>? Callback => callback;
        public bool isUsing { get; set; }

        public void Next()
        {
            // The player has signed out in the meantime.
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

    /// <summary>The method that shows a kind. It must call <see cref="Run.Next"/> exactly once at its end.</summary>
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

    /// <summary>Shows the entries of a list one after the other, and removes each when the player has seen it.</summary>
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
