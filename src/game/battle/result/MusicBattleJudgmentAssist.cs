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
        LocalePopupControl.Data? texts = LocalePopupControl.Find(PopupCodes.MUSIC_BATTLE_JUDGMENT_POPUP);
        MusicControl.Data? song = GameControl.SelectedPVPMusic;
        PVPResultInfo? own = MusicBattleControl.MyResult;
        MusicBattleResultState state = MusicBattleControl.TotalScoreResultState;
        ViewControl.OpenPopup<MusicBattleJudgmentPopup>(new MusicBattleJudgmentPopup.Params
        {
            title = texts?.Title, btnOkText = texts?.GetButton(0), useBtnX = false,
            profilePath = ViewControl.ToProfilePath(UserControl.ProfileCode), nicknameParam = SpecialUserControl.GetNickNameParam(),
            albumImage = song?.AlbumImagePath, musicTitle = song?.MusicName ?? "",
            score = (own?.score + own?.bonusScore ?? 0).ToCommaSeparatedStringI(), state = state,
            playJudgmentSound = state == MusicBattleResultState.Win
                ? static () => MusicBattleControl.PlaySoundFx(MusicBattleCommonCodes.JUDGMENT_WIN_SOUND)
                : null,
        }, (_, _) => callback?.Invoke());
    }
}
