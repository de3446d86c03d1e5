/*
 * Registers a builder for each of the two popups when the module is initialized, and lays out
 * their contents. The builders create the labels and toggles and put them into the fields that the
 * popups and views use later, in OnBuild and Refresh. A toggle reports to its view's OnToggle,
 * which sends the event that RehearsalConfigPopup has bound.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Session;

/// <summary>Builds the two popups that come before a practice.</summary>
static class RehearsalTemplates
{
    const float TileWidth = 474, Margin = 20, RowHeight = 48, RowGap = 12, RemarkHeight = 36, TabWidth = 116;

    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<RehearsalCautionPopup>("Custom/Popup_Rehearsal_Caution", PopupWidth.Medium, Caution);
        Popup.AddTemplate<RehearsalConfigPopup>("Custom/Popup_Rehearsal_Config", PopupWidth.Large, Config);
    }

    static void Caution(PopupFrame frame, RehearsalCautionPopup popup)
    {
        popup.messageText = [frame.AddMessage()];
        popup.DayCheckText = Text.Small().Filling(Margin, 4, 96, 4);
        popup.dayCheck = Bars.Switch().Named("DayCheck").At(1, 0.5f, -Margin);
        frame.Insert(Tickets.Tile("Today", frame.InnerWidth, 56, popup.DayCheckText, popup.dayCheck).High(56));
        popup.WithButtons(frame, hasCancel: false);
    }

    static void Config(PopupFrame frame, RehearsalConfigPopup popup)
    {
        // The popup's OnBuild binds to the views that it already holds. Those very objects have to
        // go into the tiles, or the toggles' events reach no callback.
        RehearsalDeckView deck = popup.DeckView;
        RehearsalBonusView bonus = popup.BonusView;

        // Both upper tiles hold rows of the same height: one large choice takes 108, as do two
        // small ones with their gap (48 + 12 + 48), and a gap of 12 and a remark of 36 make it
        // 156.
        SceneObject decks = Tile("Deck", deck, 184,
            Choice("Decks", "i-cards", deck, (int)RehearsalDeckView.EVENT.Deck, out deck.deck, isLarge: true), deck.description = Remark());
        SceneObject bonuses = Tile("Bonus", bonus, 184,
            Choice("Release", "Album", bonus, (int)RehearsalBonusView.EVENT.Release, out bonus.release),
            Choice("Birthday", "CakeVariant", bonus, (int)RehearsalBonusView.EVENT.Birthday, out bonus.birthday),
            bonus.description = Remark());
        SceneObject sound = Tile("Sound", popup.SEView, 80,
            Choice("Effects", "VolumeHigh", popup.SEView, (int)RehearsalSoundEffectView.EVENT.SoundEffect, out popup.SEView.sound));
        SceneObject counters = Tile("HUD", popup.HUDView, 80,
            Choice("Counters", "ChartBar", popup.HUDView, (int)RehearsalConditionView.EVENT.HUD, out popup.HUDView.hud));

        // Two rows of tiles with 16 between them: 184 + 16 + 80 = 280.
        frame.Insert(Pieces.Box("Settings", decks.At(0, 1), bonuses.At(1, 1), sound.At(0, 0), counters.At(1, 0))
            .Sized(frame.InnerWidth, 280).High(280));
        popup.WithButtons(frame, hasCancel: true);
    }

    static SceneObject Tile(string name, RehearsalView view, float height, params ReadOnlySpan<SceneObject> rows) =>
        Tickets.Tile(name, TileWidth, height, Pieces.Column("Rows", RowGap, rows).Filling(Margin, 0, Margin, 16)).Add(view).Object;

    static Label Remark() => Text.Caption().Sized(TileWidth - 2 * Margin, RemarkHeight);

    /// <param name="isLarge">Whether the values are below the name instead of beside it.</param>
    static SceneObject Choice(string name, string icon, RehearsalView view, int eventKey, out RehearsalChoice choice, bool isLarge = false)
    {
        const float Width = TileWidth - 2 * Margin, Gap = 8;
        // Width is 474 - 40 = 434. A small choice leaves its header 434 - 36 - 2 * (116 + 8) =
        // 150. A large one has tabs of (434 - 8) / 2 = 213 below the header, which then gets 398.
        float tabWidth = isLarge ? (Width - Gap) / 2 : TabWidth;
        Label header = Text.Row().Sized(Width - 36 - (isLarge ? 0 : 2 * (tabWidth + Gap)), RowHeight).At(0, 1, 36);
        SceneObject row = Pieces.Box(name, Pieces.Icon(icon, Palette.Blue).MiddleAt(0, 1, 12, -RowHeight / 2), header)
            .Sized(Width, isLarge ? 2 * RowHeight + RowGap : RowHeight);
        // Fill only switches the chosen toggle on, and relies on this group to switch the other
        // off.
        ToggleGroup group = row.Add<ToggleGroup>();

        choice = new RehearsalChoice(header, new TicketTab[2], new Label[2]);
        for (int i = 0; i < choice.Toggles.Length; i++)
        {
            // The name is the index that RehearsalConfigPopup parses. Offsets count from the right
            // edge: in a small choice the first tab is at -124 and the second at 0.
            TicketTab tab = Tickets.Tab("", width: tabWidth, height: RowHeight).Named($"{i}").At(1, 0, (i - 1) * (tabWidth + Gap));
            (tab.Group, tab.Resting) = (group, Palette.PaperEmpty);
            tab.Changed += _ => view.OnToggle(eventKey, tab);
            choice.Toggles[i] = tab;
            choice.Captions[i] = tab.Object.FindComponent<Label>("Text")!;
            choice.Captions[i].Align = TextAlign.Center;
            row.With(tab);
        }

        return row;
    }
}
