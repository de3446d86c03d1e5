/*
 * Offers three two-way choices and passes them on when the player presses OK. Register sets up the
 * rows and ties each tab to its row's Index, OnBuild fills the rows from Shown, and
 * OnClickOverride hands the Index values to the OnChange callbacks. Until then a new choice lives
 * in ChoiceRow.Index alone, so leaving the popup in another way drops it.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>Three settings of the personal area. They are only applied after OK.</summary>
public sealed class MyLobbyConfigPopup : Popup<MyLobbyConfigPopup.Params>
{
    const float RowHeight = 76, Gap = 8, TabWidth = 104;

    /// <param name="Index">0 for the first caption, 1 for the second.</param>
    public sealed record Choice(string Header, string Dec, string On, string Off, int Index, Action<int> OnChange);

    public new sealed class Params : Popup.Params
    {
        public required Choice liveTheme, emblem, lobbyType;
        public required string liveThemeNoTitle;
        public bool liveThemeOpen, liveThemeState;
    }

    public sealed class ChoiceRow : Component
    {
        public required Label title, subTitle;
        public required TicketTab[] toggles;

        public int Index { get; set; }

        public void Show(Choice choice)
        {
            title.Text = choice.Header;
            subTitle.Text = choice.Dec;
            // Must be set before the loop, which compares each tab with it: Index 1 switches tab 0
            // off and tab 1 on.
            Index = choice.Index;
            foreach ((int index, TicketTab tab) in toggles.Index())
            {
                ((Label)tab.Inked[0]).Text = index == 0 ? choice.On : choice.Off;
                // OnBuild may have hidden this row's tabs, so a row that is filled again needs
                // them switched back on.
                tab.Object.Active = true;
                tab.SetQuietly(index == Index);
            }
        }
    }

    public ChoiceRow liveThemeItem = null!, emblemItem = null!, lobbyTypeItem = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<MyLobbyConfigPopup>(
        "Custom/Popup_MyLobby_Config", PopupWidth.Medium, static (frame, popup) =>
    {
        popup.liveThemeItem = Row("LiveTheme");
        popup.emblemItem = Row("Emblem");
        popup.lobbyTypeItem = Row("LobbyType");
        popup.WithButtons(frame, hasCancel: true);
        frame.MessageBase.Active = false;
        frame.Insert(popup.liveThemeItem.Object, popup.emblemItem.Object, popup.lobbyTypeItem.Object);

        ChoiceRow Row(string name)
        {
            // The width that the texts leave free for both tabs: 2 * (104 + 8) + 16 = 240.
            const float Taken = 2 * (TabWidth + Gap) + 16;
            SceneObject tile = Tickets.Tile(name, frame.InnerWidth, RowHeight).High(RowHeight);
            ChoiceRow row = tile.Add(new ChoiceRow
            {
                title = Text.Row().Filling(20, 44, Taken, 6), subTitle = Text.Caption().Filling(20, 6, Taken, 32),
                toggles = [Tab(0), Tab(1)],
            });
            ToggleGroup group = tile.With(row.title, row.subTitle, row.toggles[0], row.toggles[1]).Add<ToggleGroup>();
            foreach ((int index, TicketTab tab) in row.toggles.Index())
            {
                (tab.Group, tab.Resting) = (group, Palette.Paper);
                tab.Changed = isOn =>
                {
                    // The tab that goes off must not write its own index over the one that has
                    // just been chosen.
                    if (!isOn)
                        return;

                    row.Index = index;
                    SoundFx.Play(AssetControl.SOUND_SELECT);
                };
            }

            return row;

            // Offsets count from the right edge: tab 0 gets -14 - 112 = -126 and tab 1 gets -14,
            // so the first caption stands on the left.
            TicketTab Tab(int index) =>
                Tickets.Tab("", icon: null, TabWidth, 44).Named(name + index).At(1, 0.5f, -14 - (1 - index) * (TabWidth + Gap));
        }
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        liveThemeItem.Show(Shown.liveTheme);
        emblemItem.Show(Shown.emblem);
        lobbyTypeItem.Show(Shown.lobbyType);
        liveThemeItem.Object.Active = emblemItem.Object.Active = Shown.liveThemeOpen;
        if (Shown.liveThemeState)
            return;

        // Without the live theme state the row explains itself and offers no tabs. Its Index keeps
        // the value from Show, which OK still reports.
        liveThemeItem.subTitle.Text = Shown.liveThemeNoTitle;
        foreach (TicketTab tab in liveThemeItem.toggles)
            tab.Object.Active = false;
    }

    protected override bool OnClickOverride(SceneObject? go)
    {
        // The null test matters when there is no OK button: a null go would then equal
        // btnOk?.gameObject and count as OK.
        IsOK = go != null && go == btnOk?.gameObject;
        if (IsOK)
        {
            // The callbacks also run for rows that are hidden or untouched; those report the index
            // that they were opened with.
            Shown.liveTheme.OnChange(liveThemeItem.Index);
            Shown.emblem.OnChange(emblemItem.Index);
            Shown.lobbyType.OnChange(lobbyTypeItem.Index);
        }

        return true;
    }
}
