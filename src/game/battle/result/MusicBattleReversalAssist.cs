using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>If the player has overtaken somebody in the season's ranking with the last battle, shows that.</summary>
public static class MusicBattleReversalAssist
{
    public static void Open(Action? callback)
    {
        if (MusicBattleControl.NextRankInfo is not { } passed || MusicBattleControl.MyRankInfo is not { } own)
        {
            callback?.Invoke();
            return;
        }

        NoticeTexts texts = Notices.Stock(PopupCodes.MUSIC_BATTLE_RANKING_REVERSAL_POPUP).WithoutIcon();
        ViewControl.OpenPopup<MusicBattleReversalPopup>(texts.Into(new MusicBattleReversalPopup.Params
        {
            highItemParams = new(own.rank, UserControl.Nickname, own.win, own.draw, own.lose)
            {
                profilePath = ViewControl.ToProfilePath(UserControl.ProfileCode), isPlayer = true, isPromote = true, isSelect = true,
            },
            lowItemParams = new(passed.rank, passed.nickName, passed.win, passed.draw, passed.lose)
            {
                profilePath = ViewControl.ToProfilePath(passed.profileImage), isPlayer = true,
            },
        }), (_, _) => callback?.Invoke());
    }
}
