using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.League;

/// <summary>After a song and after signing in: takes the headphones from members who have passed the player, and shows each.</summary>
public static class TakeHeadphoneAssist
{
    static readonly NoticeTexts texts =
        new(LEAGUE_TAKE_HEADPHONE_POP_ICON, LEAGUE_TAKE_HEADPHONE_POP_TITLE, 0, LEAGUE_TAKE_HEADPHONE_POP_BTN1);

    /// <summary>If the call fails, the player is told, and the gifts stay on the server until the next time.</summary>
    public static void Open(Action? callback)
    {
        // When the week has ended, its result is shown first, and the gifts wait.
        if (!ViewControl.IsEscapeResult && !(ViewControl.IsEscapeTitle && !LeagueControl.IsReward(TimeControl.CurrentTime)))
        {
            callback?.Invoke();
            return;
        }

        LeagueControl.TakeLeagueGiftAll(LoadingIndicator.Until((int result, List<LeagueControl.LeagueTakeHeadphone>? gifts) =>
        {
            if (!result.IsOk)
                ApiExceptControl.Except(result, () => callback?.Invoke());
            else if (gifts == null)
                callback?.Invoke();
            else
                AssetControl.PreloadBusy(gifts.Select(static gift => gift.ProfilePath), () => Show(gifts, 0, callback));
        }));
    }

    /// <summary>Shows the gifts from this one on, each when the one before it closes.</summary>
    static void Show(List<LeagueControl.LeagueTakeHeadphone> gifts, int first, Action? callback)
    {
        if (first >= gifts.Count)
        {
            callback?.Invoke();
            return;
        }

        LeagueControl.LeagueTakeHeadphone gift = gifts[first];
        ViewControl.OpenPopup<TakeHeadphonePopup>(texts.Into(new TakeHeadphonePopup.Params
        {
            message = Fill(LEAGUE_TAKE_HEADPHONE_POP_MSG, gift.Nickname),
            profilePath = gift.ProfilePath, nickname = gift.Nickname, headphone = 1,
        }), (_, _) => Show(gifts, first + 1, callback));
    }
}
