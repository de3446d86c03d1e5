/*
 * Guards the season result popup, so that it opens only while a reward is still to be requested
 * and the server's answer holds a result. Each way through Open hands control on to the callback,
 * at once or by way of the popup, so a caller can chain its next step to it.
 */
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>Shows the player's place at the end of a season, once. If the request fails, the next visit to the lobby tries again.</summary>
public static class MusicBattleResultAssist
{
    public static void Open(Action? callback)
    {
        if (!MusicBattleControl.IsReqeustReward)
        {
            callback?.Invoke();
            return;
        }

        MusicBattleControl.GetMyRankAndReward(LoadingIndicator.Until(code =>
        {
            if (!code.IsOk || MusicBattleControl.SeasonResult is not { } result)
            {
                callback?.Invoke();
                return;
            }

            // Done only once a result is here. Clearing the code before the check above would lose
            // the later attempt after a failed request.
            MusicBattleControl.SetCurrentRewardSeasonCode(MusicBattleControl.NoSeason);
            ViewControl.OpenPopup<MusicBattleResultPopup>(GetParams(result), (_, _) => callback?.Invoke(),
                static _ => MusicBattleControl.ClearSeasonResult());
        }));
    }

    static MusicBattleResultPopup.Params GetParams(MusicBattleResult result)
    {
        // A season that can't be found gets the general name of the mode instead.
        string season = MusicBattleSeasonControl.Find(result.seasonCode)?.EventNameLocale ?? Say(LocaleCodes.MUSIC_BATTLE_TEXT);
        (string rank, string rate) = MusicBattleAssist.Standing(result.rank, result.rate);
        return Notices.Stock(PopupCodes.MUSIC_BATTLE_RESULT_POPUP).WithoutIcon().Into(new MusicBattleResultPopup.Params
        {
            rank = rank, rate = rate,
            endTitle = LocaleText.Fill(LocaleCodes.MUSIC_BATTLE_RESULT_POPUP_END_TEXT, season),
            message = Say(LocaleCodes.MUSIC_BATTLE_RESULT_POPUP_MESSAGE),
        });
    }
}
