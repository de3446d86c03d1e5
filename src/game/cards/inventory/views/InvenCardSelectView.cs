/*
 * Shows one card at full height beside a ticket with its names, stats, theme and switches. Build
 * wires the card, the switches and the sell button to events on the view, and Refresh fills all of
 * it from one Params. The view keeps no copy of Params, so each call must bring the complete
 * state, even if only one flag has changed.
 */
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Ui;
using static Glimmerix.Cards.InvenPieces;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Cards;

/// <summary>A large card, and a ticket with all there is to know about it.</summary>
public sealed class InvenCardSelectView : View
{
    /// <summary>For the switches, the event's value is their new state.</summary>
    public enum EVENT { Sell, Lock, CardClick, LeaderCard }

    public sealed class Params
    {
        public required CardLargeView.Params cardParams;
        public required string groupName, artistName, themeName;

        /// <summary>Null if there is no card.</summary>
        public CardStatInfoView.Params? statParams;

        /// <summary>The differences from the card that it is compared with.</summary>
        public int deltaScore, deltaEnergy;

        public required CardThemeInfoView.Params themeParams;
        /// <summary>
        /// The equipped chip and the sell button share the lower right corner of the ticket, so
        /// isEquip and isSell should not both be true.
        /// </summary>
        public bool isEquip, isSell, isLeader, isLock;
    }

    /// <summary>
    /// Leaves 18 free on either side of the content: 316 - 36 = 280.
    /// </summary>
    const float TicketWidth = 316, Inner = TicketWidth - 36;

    /// <summary>
    /// The scale makes the card exactly as high as the panel.
    /// </summary>
    readonly CardLargeView card = CardPieces.Large(PanelHeight / CardPieces.LargeSize.Y);
    readonly CardStatInfoView stat = CardStatInfoView.Build(Inner);
    readonly CardThemeInfoView theme = CardThemeInfoView.Build(Inner);
    readonly SlideSwitch lockToggle = LockSwitch(140), leaderToggle = LeaderSwitch();
    readonly Label groupName = Text.Caption().AsName().Named("Group");
    readonly Label artistName = Text.Header(align: TextAlign.Left).AsName().Named("Member");
    readonly Label themeName = Text.Row(align: TextAlign.Right).AsName().Named("Theme");
    readonly SceneObject equipIcon = Marks.Chip(Say(INVENTORY_TEXT_EQUIPPED), Palette.Good, "i-check");
    readonly Button btnSell = TextButton("BtnSell", ButtonLook.Quiet, CARD_SELL_POP_BTN1, 128, 40, "TagOutline");

    public void Refresh(Params p)
    {
        card.Refresh(p.cardParams);
        // Follows the card's own refresh, so that it works on the card that is now shown.
        card.ShowReflection();
        groupName.Text = p.groupName;
        artistName.Text = p.artistName;
        themeName.Text = p.themeName;
        stat.Refresh(p.statParams);
        stat.ShowDifference(p.deltaScore, p.deltaEnergy);
        theme.Refresh(p.themeParams);
        (equipIcon.Active, btnSell.Object.Active) = (p.isEquip, p.isSell);
        // Missing stats mean that there is no card, and then there is nothing to lock or to make
        // leader.
        lockToggle.Object.Active = leaderToggle.Object.Active = p.statParams != null;
        // Changed is wired to send an event, so setting the switches in a way that fires it would
        // report the displayed state as if the player had chosen it.
        lockToggle.SetQuietly(p.isLock);
        leaderToggle.SetQuietly(p.isLeader);
    }

    internal static InvenCardSelectView Build()
    {
        var view = new InvenCardSelectView();
        view.card.Object.Pressable(view.card.photo).Raising(view, EVENT.CardClick);
        // The new state goes with the event, so the receiver need not ask the switch for it.
        view.lockToggle.Changed = isOn => view.DoEvent(EVENT.Lock, isOn);
        view.leaderToggle.Changed = isOn => view.DoEvent(EVENT.LeaderCard, isOn);
        SceneObject ticket = PaperPanel("Ticket").Sized(TicketWidth, PanelHeight).At(1, 0.5f).With(
            view.groupName.Sized(Inner - 52, 18).At(0, 1, 20, -10),
            view.artistName.Sized(Inner - 52, 34).At(0, 1, 20, -25),
            view.leaderToggle.At(1, 1, -18, -13),
            view.stat.At(0.5f, 1, 0, -58),
            Text.Small(Say(INVENTORY_INFO_TEXT_THEME_HEADER), Palette.InkQuiet).Named("ThemeHeader").Sized(84, 24).At(0, 1, 20, -140),
            view.themeName.Sized(Inner - 92, 24).At(1, 1, -20, -140),
            view.theme.At(0.5f, 1, 0, -167),
            view.lockToggle.At(0, 0, 18, 10),
            view.btnSell.Raising(view, EVENT.Sell).At(1, 0, -18, 14),
            view.equipIcon.At(1, 0, -18, 19));
        return Box("Selected", view.card.At(0, 0.5f, 4), ticket).Sized(PanelWidth, PanelHeight).Add(view);
    }
}
