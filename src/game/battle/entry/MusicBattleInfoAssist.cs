/*
 * Shows the season's announcement if a season is open and not yet marked as seen, and marks it
 * when the popup closes. The callback runs in either case, at once or after closing, so a caller
 * can chain its next step to it.
 */
using Glimmerix.App;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

/// <summary>Announces a season, once to each player.</summary>
public static class MusicBattleInfoAssist
{
    public static void Open(Action? callback)
    {
        if (!MusicBattleControl.IsOpenMusicBattle || MusicBattleControl.GetSeasonInfoCompleted(MusicBattleControl.CurrentSeasonCode))
        {
            callback?.Invoke();
            return;
        }

        // Kept in a local, so that the season marked on closing is the one announced, even if the
        // current one changes meanwhile.
        short season = MusicBattleControl.CurrentSeasonCode;
        NoticeTexts texts = Notices.Stock(PopupCodes.MUSIC_BATTLE_INFOMATION_POPUP).WithoutIcon();
        ViewControl.OpenPopup<MusicBattleInfoPopup>(texts.Into(new MusicBattleInfoPopup.Params
        {
            message = Say(MUSIC_BATTLE_INFO_POPUP_MESSAGE),
            startTitle = Say(MUSIC_BATTLE_INFO_POPUP_START_TITLE),
            musicBattleText = Say(MUSIC_BATTLE_INFO_POPUP_MUSIC_BATTLE_TEXT),
            seasonTitle = MusicBattleSeasonControl.Find(season)!.EventNameLocale,
        }), (_, _) =>
        {
            MusicBattleControl.SetSeasonInfoCompleted(season, true);
            callback?.Invoke();
        });
    }
}
