using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

/// <summary>Says that a battle is over.</summary>
public sealed class MusicBattleEndPopup : Popup
{
    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<MusicBattleEndPopup>("Custom/Popup_MusicBattle_End", PopupWidth.Medium, static (frame, popup) =>
        {
            // The title is this popup's own: without these fields the parameters can't replace it.
            popup.title = null;
            popup.titleBase = null;
            frame.Title.Text = Say(MUSIC_BATTLE_TEXT);
            frame.Insert(SeasonArt.Poster(frame.InnerWidth, 200,
                Text.Header(Say(MUSIC_BATTLE_END_TITLE), Palette.Marigold, TextAlign.Left),
                Text.Row(Say(MUSIC_BATTLE_END_MESSAGE), Palette.Paper))).Buttons.Active = false;
        });
}

