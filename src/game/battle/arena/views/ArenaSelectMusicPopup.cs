/*
 * Offers two tickets and keeps the choice both in selectType and in the static
 * GameControl.LeagueMode. Taps go through Select, which sets both together with the OK button and
 * the marks on the tickets. Nothing is chosen on opening, and a click other than OK or a step back
 * returns the mode to Weekly.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.League;
using Glimmerix.Session;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>Asks whether the next play counts for the arena or for the weekly league. Only OK keeps the arena.</summary>
public sealed class ArenaSelectMusicPopup : Popup<ArenaSelectMusicPopup.Params>
{
    const float TileHeight = 204, CupSize = 132;

    /// <summary>
    /// The order matters: ARENA is 0 and STANDARD is 1, the places of their tabs in selectButton.
    /// NONE is 2, which matches neither tab and so clears both marks.
    /// </summary>
    public enum TYPE { ARENA, STANDARD, NONE }

    public new sealed class Params : Popup.Params
    {
        public string[] buttonNames = [];
    }

    public TicketTab[] selectButton = [];
    public TYPE selectType = TYPE.NONE;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<ArenaSelectMusicPopup>("Custom/Popup_Arena_Select_Music", PopupWidth.Medium, static (frame, popup) =>
        {
            float width = (frame.InnerWidth - 16) / 2;
            popup.selectButton =
            [
                popup.Choice("ArenaSelect", TYPE.ARENA, LeagueArt.ArenaTrophy(CupSize), width),
                popup.Choice("StandardSelect", TYPE.STANDARD, LeagueArt.Trophy((int)ArenaControl.EntryLeague, CupSize), width),
            ];
            popup.messageText = [frame.AddMessage()];
            popup.WithButtons(
                frame.Insert(Pieces.Row("Choices", 16, [.. popup.selectButton]).Sized(frame.InnerWidth, TileHeight).High(TileHeight)),
                hasCancel: true);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        // Zip stops at the shorter of the two, so a tab without a name keeps the empty title from
        // Choice.
        foreach ((TicketTab tab, string name) in selectButton.Zip(Shown.buttonNames))
            ((Label)tab.Inked[0]).Text = name;
        Select(TYPE.NONE);
    }

    // The code that opened this popup reads the league mode when it has closed, so the mode is reset before.
    protected override bool OnClickOverride(SceneObject? go)
    {
        if (!IsOK)
            GameControl.LeagueMode = GameControl.LEAGUE_TYPE.Weekly;
        return true;
    }

    public override void OnBack()
    {
        // Clearing the choice also sets LeagueMode to Weekly, which has to be done before the base
        // handles the step back.
        Select(TYPE.NONE);
        base.OnBack();
    }

    void Select(TYPE type)
    {
        (selectType, BtnOkEnable) = (type, type != TYPE.NONE);
        GameControl.LeagueMode = type == TYPE.ARENA ? GameControl.LEAGUE_TYPE.Arena : GameControl.LEAGUE_TYPE.Weekly;
        // Changed leads back into Select, so the marks are set by the quiet setter instead of one
        // that raises the event again.
        foreach ((int index, TicketTab tab) in selectButton.Index())
            tab.SetQuietly(index == (int)type);
    }

    TicketTab Choice(string name, TYPE type, Sprite cup, float width)
    {
        TicketTab tab = Tickets.Choice("", width, TileHeight).Named(name);
        // The insets leave a strip of 204 - 8 - 148 = 48 for the title, at the bottom of the tile
        // below the cup.
        Label title = ((Label)tab.Inked[0]).Filling(12, 8, 12, TileHeight - 56);
        title.Style = title.Style with { Size = 20, Weight = 800 };
        tab.Object.With(Pieces.Picture("Cup", cup).At(0.5f, 1, 0, -14));
        tab.Changed += _ =>
        {
            SoundFx.Play(AssetControl.SOUND_SELECT);
            Select(type);
        };
        return tab;
    }
}
