/*
 * Shows a running collect event with the player's tickets and hands each press on a box to the
 * callbacks in Params. Register builds the template, OnBuild fills in what stays the same for the
 * event, and OnRefresh sets what changes as boxes are opened. EachFrame then watches the clock for
 * the event's end, a new day and the next free premium box. OnRefresh leaves lastTime, nextTime
 * and shownSecond for it to work with. The buttons are known by their index, which has to agree in
 * all these places.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Events;

/// <summary>The collect event's poster with the player's tickets, beside its two boxes. It closes when the event ends.</summary>
public sealed class CollectEventPopup : Popup<CollectEventPopup.Params>, IEachFrame
{
    const float PageHeight = 420, PosterWidth = 300, BoxWidth = 312, Gap = 20, ButtonWidth = BoxWidth - 40;

    public new sealed class Params : Popup.Params
    {
        public required CollectEventDataControl.Data running;
        public required DateTime endTime;
        public required Action<CollectEventPopup, CollectEventBoxOpenType> onOpen;

        /// <summary>Called to explain a box, with true for the premium one.</summary>
        public required Action<CollectEventPopup, bool> onInfo;

        /// <summary>Called when a new day has begun.</summary>
        public required Action<CollectEventPopup> onReset;
    }

    public RawImage bgIcon = null!, ownedIcon = null!, normalIcon = null!, premiumIcon = null!;
    public Label description = null!, ticketText = null!, totalCount = null!, normalBoxText = null!, premiumBoxText = null!, remark = null!;

    /// <summary>In the order of <see cref="CollectEventBoxOpenType"/>.</summary>
    public ButtonCache[] openButtons = [];

    /// <summary>
    /// Stays default until the first OnRefresh, and EachFrame does nothing before that. It is also
    /// the time from which a change of day is noticed.
    /// </summary>
    DateTime lastTime;

    /// <summary>When the premium box is free again, while the player waits for that.</summary>
    DateTime? nextTime;
    /// <summary>
    /// Keeps the countdown from being written in each frame. OnRefresh resets it because it also
    /// empties the remark in which the countdown stands.
    /// </summary>
    ShownSecond shownSecond;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<CollectEventPopup>(
        "Custom/Popup_Collect_Event", PopupWidth.Large, static (frame, popup) =>
    {
        popup.btnOk = new ButtonCache(frame.AddBack().Object);
        frame.Page(PageHeight, popup.BuildPoster(), popup.BuildBoxes());
    });

    SceneObject BuildPoster()
    {
        (bgIcon, ownedIcon) = (Remote("Poster"), Remote("Item"));
        description = Text.Small(color: Palette.PaperQuiet, align: TextAlign.Center).Named("Description").Sized(PosterWidth - 32, 60);
        ticketText = Text.Row(color: Palette.Paper).Named("Name").Filling(56, 2, 96, 2);
        totalCount = Text.Number(size: 26, color: Palette.Marigold).Named("Tickets").Sized(84, 40).At(1, 0.5f, -18);
        SceneObject owned = Pieces.Shape("Owned", Shapes.Pill, Palette.Night).Sized(PosterWidth - 40, 48).Object
            .With(ownedIcon.MiddleAt(0, 0.5f, 30), ticketText, totalCount);
        return Pieces.Shape("Poster", Shapes.Ticket(Bite.Large), Palette.Surface).Sized(PosterWidth, PageHeight).Object
            .With(bgIcon, description.At(0.5f, 0, 0, 70), owned.At(0.5f, 0, 0, 18));
    }

    SceneObject BuildBoxes()
    {
        // Two of these fit side by side in a box: 12 + 140 + 8 + 140 + 12 = 312.
        const float Half = (BoxWidth - 32) / 2;
        // The order is that of CollectEventBoxOpenType: the normal box, then the premium box for
        // free, for tickets and for diamonds. The prices in OnBuild and the indexes in OnRefresh
        // rely on it too. The free button may overlap the two paid ones, as they are not shown
        // together.
        TicketButton[] buttons =
        [
            Buttons.Make(ButtonLook.Secondary, "-", ButtonWidth, currency: "c-firefly").Named("BtnBasic").At(0.5f, 0, 0, 24),
            Buttons.Make(ButtonLook.Primary, "-", ButtonWidth).Named("BtnFree").At(0.5f, 0, 0, 24),
            Buttons.Make(ButtonLook.Secondary, "-", Half, 48, currency: "c-firefly").Named("BtnTickets").At(0, 0, 12, 28),
            Buttons.Make(ButtonLook.Secondary, "-", Half, 48, currency: "c-diamond").Named("BtnDiamonds").At(1, 0, -12, 28),
        ];
        // Each turn of the loop has its own index, so the button at index 2 passes GeneralBox + 2.
        // Shown is read at the press, since the template is built before there are any Params.
        foreach ((int index, TicketButton button) in buttons.Index())
            button.Clicked = ViewPieces.Pressing(() => Shown.onOpen(this, CollectEventBoxOpenType.GeneralBox + index));
        openButtons = Array.ConvertAll(buttons, static button => new ButtonCache(button.Object));
        (normalIcon, premiumIcon) = (PriceIcon(buttons[0]), PriceIcon(buttons[2]));
        remark = Text.Small(color: Palette.InkQuiet, align: TextAlign.Center).Named("Remark").Sized(ButtonWidth, 36).At(0.5f, 0, 0, 86);

        return Pieces.Row("Boxes", Gap,
            Box(isPremium: false, out normalBoxText).With(buttons[0]),
            Box(isPremium: true, out premiumBoxText).With(remark, buttons[1], buttons[2], buttons[3]))
            .Sized(2 * BoxWidth + Gap, PageHeight);

        // Each event brings the picture of its own tickets.
        static RawImage PriceIcon(TicketButton button)
        {
            Image drawing = button.Transform.Find("Base/Price/Icon")!.Get<Image>()!;
            RawImage icon = Remote("Item");
            // Only the image is turned off and not its object, because the event's own icon is
            // placed under that object.
            drawing.Enabled = false;
            drawing.Object.With(icon);
            return icon;
        }
    }

    SceneObject Box(bool isPremium, out Label name)
    {
        Button info = Buttons.Round("Help", 32, iconSize: 22).Named(isPremium ? "BtnPremiumInfo" : "BtnBasicInfo").At(1, 1, -10, -10);
        info.Clicked = ViewPieces.Pressing(() => Shown.onInfo(this, isPremium));
        SceneObject box = CollectEventOpenPopup.Box(isPremium, 168);
        SceneObject stage = isPremium
            ? Spotlight.Stage(BoxWidth - 24, 236, Spotlight.Light(140), box)
            : Spotlight.Stage(BoxWidth - 24, 236, box);
        name = Text.Button().Named("Name").Sized(ButtonWidth, 40).At(0.5f, 0, 0, 122);
        return Tickets.Tile(isPremium ? "Premium" : "Basic", BoxWidth, PageHeight, stage.With(info).At(0.5f, 1, 0, -12), name);
    }

    static RawImage Remote(string name) => SceneObject.WithRect(name).Add(new RawImage { Touchable = false });

    protected override void OnBuild()
    {
        base.OnBuild();
        CollectEventDataControl.Data running = Shown.running;
        bgIcon.ShowFitted(running.EventBgImagePath, new Vector2(PosterWidth, PageHeight));
        foreach ((RawImage picture, float size) in new[] { (ownedIcon, 40f), (normalIcon, 30), (premiumIcon, 30) })
            picture.ShowFitted(running.EventItemImagePath, new Vector2(size));

        // Tickets that are left at this time are lost.
        description.Text =
            $"{running.EventDescription}\n{TimeControl.EndTimeFormat(Shown.endTime, notUseTextFormat: false, engTurmEnd: false)}";
        ticketText.Text = LocaleText.Fill(COLLECT_POP_OWNED_TICKET, running.ItemName);
        normalBoxText.Text = Say(COLLECT_POP_BOX_NORMAL);
        // One price for each open button, by index. The 0 belongs to the free premium box.
        int[] prices = [running.GeneralBoxOpenItemValue, 0, running.PremiumBoxOpenItemValue, running.PremiumBoxOpenDiamondValue];
        foreach ((int index, ButtonCache button) in openButtons.Index())
        {
            button.Text = Say(index < 2 ? COLLECT_POP_OPEN_BOX1 : COLLECT_POP_OPEN_BOX2);
            // A button without this price label is skipped, as the assignment is not made when
            // Find returns null.
            button.transform!.Find("Base/Price/Text")?.Get<Label>()!.Text = $"{prices[index]}";
        }
    }

    /// <summary>
    /// The premium box has three states. When the day's limit is reached, the paid buttons are
    /// shown but disabled. When a box is free, only the free button is shown. Otherwise the paid
    /// buttons can be used while the player waits for the next free box.
    /// </summary>
    protected override void OnRefresh()
    {
        if (!IsOpened)
            return;

        int most = Shown.running.PremiunBoxOpenMaxCount;
        // The limit is tested first, so a box that would be free is not offered once the day's
        // count is used up.
        bool isDone = CollectEventControl.CheckExceedBoxOpenCount(), isFree = !isDone && CollectEventControl.GetPremiumBoxOpenAvailable();
        (lastTime, shownSecond) = (TimeControl.CurrentTime, default);
        // Null unless the player is waiting, which turns off both the refresh and the countdown in
        // EachFrame.
        nextTime = isDone || isFree ? null : CollectEventControl.GetPremiumBoxNextOpenTime();
        totalCount.Text = CollectEventControl.TicketCount.ToCommaSeparatedStringI();
        premiumBoxText.Text = LocaleText.Fill(COLLECT_POP_BOX_PREMIUM, $"{CollectEventControl.PremiumBoxOpenCount}/{most}");
        // Left empty while the player waits, for EachFrame to write the remaining time here.
        remark.Text = isDone ? LocaleText.Fill(COLLECT_POP_PREMIUM_DONE, most) : isFree ? Say(LOBBY_FREE_MARK) : "";
        openButtons[1].SetActive(isFree);
        // From index 2 on are the ticket and diamond buttons of the premium box. The normal box at
        // index 0 is not touched by the daily limit.
        foreach (ButtonCache paid in openButtons[2..])
        {
            paid.SetActive(!isFree);
            paid.Interactable = !isDone;
        }
    }

    /// <summary>
    /// At most one of the four cases runs in a frame, and the order matters: an event that is over
    /// closes before a new day or a free box is looked at.
    /// </summary>
    public void EachFrame()
    {
        if (!IsOpened || lastTime == default)
            return;

        DateTime now = TimeControl.CurrentTime;
        if (now > Shown.endTime)
        {
            Close();
        }
        else if (TimeControl.HasDayTurned(ref lastTime))
        {
            // Without an awaited time the two cases below do nothing, so the old countdown rests
            // until OnRefresh sets a new one.
            nextTime = null;
            Shown.onReset(this);
        }
        else if (now > nextTime)
        {
            // With nextTime null this comparison is false, and so is the pattern below, so neither
            // needs a null check. The refresh asks anew whether the box is free and replaces the
            // time that has passed.
            Refresh();
        }
        else if (nextTime - now is { } left && shownSecond.MovesTo(left))
        {
            remark.Text = LocaleText.Fill(COLLECT_POP_REMAINED_TIME, TimeControl.GetHoursString(left));
        }
    }
}
