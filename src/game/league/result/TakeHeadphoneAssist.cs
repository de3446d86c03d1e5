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
    public static async void Open(Action? callback)
    {
        // When the week has ended, its result is shown first, and the gifts wait.
        if (ViewControl.IsEscapeResult || ViewControl.IsEscapeTitle && !LeagueControl.IsReward(TimeControl.CurrentTime))
            await TakeAll();
        callback?.Invoke();
    }

    static async Task TakeAll()
    {
        (int result, List<LeagueControl.LeagueTakeHeadphone>? gifts) =
            await LoadingIndicator.While<int, List<LeagueControl.LeagueTakeHeadphone>?>(LeagueControl.TakeLeagueGiftAll);
        if (!result.IsOk)
            await Callback.Of(done => ApiExceptControl.Except(result, done));
        if (!result.IsOk || gifts == null)
            return;

        await Callback.Of(done => AssetControl.PreloadBusy(gifts.Select(static gift => gift.ProfilePath), done));
        foreach (LeagueControl.LeagueTakeHeadphone gift in gifts)
        {
            await ViewControl.Ask<TakeHeadphonePopup>(texts.Into(new TakeHeadphonePopup.Params
            {
                message = Fill(LEAGUE_TAKE_HEADPHONE_POP_MSG, gift.Nickname),
                profilePath = gift.ProfilePath, nickname = gift.Nickname, headphone = 1,
            }));
        }
    }
}
