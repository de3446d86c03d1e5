/*
 * Gathers the player's profile, the song, the score and the outcome from the controls into one set
 * of parameters and opens the judgment popup with them. Nothing is computed here but the total
 * score, and only a win brings a sound.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>Shows who has won the last battle, as the server has decided.</summary>
public static class MusicBattleJudgmentAssist
{
    public static void Open(Action? callback)
    {
        NoticeTexts texts = Notices.Stock(PopupCodes.MUSIC_BATTLE_JUDGMENT_POPUP).WithoutIcon();
        MusicControl.Data? song = GameControl.SelectedPVPMusic;
        // May be null. The sum of score and bonus is then null as a whole, and since + binds
        // tighter than ??, the popup shows 0.
        PVPResultInfo? own = MusicBattleControl.MyResult;
        MusicBattleResultState state = MusicBattleControl.TotalScoreResultState;
        ViewControl.OpenPopup<MusicBattleJudgmentPopup>(texts.Into(new MusicBattleJudgmentPopup.Params
        {
            useBtnX = false,
            profilePath = ViewControl.ToProfilePath(UserControl.ProfileCode), nicknameParam = SpecialUserControl.GetNickNameParam(),
            albumImage = song?.AlbumImagePath, musicTitle = song?.MusicName ?? "",
            score = (own?.score + own?.bonusScore ?? 0).ToCommaSeparatedStringI(), state = state,
            playJudgmentSound = state == MusicBattleResultState.Win
                ? static () => MusicBattleControl.PlaySoundFx(MusicBattleCommonCodes.JUDGMENT_WIN_SOUND)
                : null,
        }), (_, _) => callback?.Invoke());
    }
}
